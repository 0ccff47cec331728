import { part, prefab } from "#engine";
import {
  Box,
  Button,
  CellIcon,
  Cost,
  colours,
  Ladder,
  Price,
  Showcase,
  Stars,
  sizes,
  Text,
  Tip,
  Window,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { HeroStarUpPanel } from "./HeroStarUpPanel.ts";

export default prefab("GameUI", "equipPanel/RoleStarup", HeroStarUpPanel, panel => (
  <Window title="英雄升星" close="btn_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase figure={panel.figure} ground={panel.ground}>
      <CellIcon size={104} layout={{ pin: { left: 26, bottom: 28 } }} ref={panel.icon} />
    </Showcase>
    <Box
      name="stars"
      picture="ui/pill"
      layout={{ gap: 4, margin: { top: -44 }, padding: { left: 30, right: 30, top: 12, bottom: 18 }, self: "center" }}
    >
      <node name="now" layout={{ row: true, gap: 14, align: "center" }}>
        <Text text="当前星级：" size={sizes.small} color={colours.soft} />
        <Stars size={40} ref={panel.stars} />
      </node>
      <node name="next" layout={{ row: true, gap: 14, align: "center" }} node={panel.nextNode}>
        <Text text="升星星级：" size={sizes.small} color={colours.gold} />
        <Stars size={40} ref={panel.nextStars} />
      </node>
      <node name="surplus" layout={{ align: "center" }} node={panel.surplusNode}>
        <Text name="total" size={sizes.small} color={colours.gold} ref={panel.surplus} />
      </node>
    </Box>
    <Text text="星级效果" layout={{ self: "center" }} color={colours.cream} />
    <Ladder step="RoleStarItem" sign="ui/star" ref={panel.ladder} />
    <Tip name="tip" text="" node={panel.tipNode} ref={panel.tip} />
    <Cost node={panel.costNode}>
      <Price name="item" picture="item/112" ref={panel.cost} />
    </Cost>
    <Button
      name="btn_starup"
      text="升 星"
      look="claim"
      size="large"
      layout={{ self: "center", width: 320 }}
      node={panel.starUpNode}
      tap={panel.starUpClick}
    />
  </Window>
));
