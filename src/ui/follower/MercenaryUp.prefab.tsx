import { part, prefab, Skeleton } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Box, Button, Cost, colours, Rising, Showcase, Stars, share, Text, Window } from "../blocks/index.ts";
import { FollowerCostPanel } from "./FollowerCostPanel.ts";

export default prefab("GameUI", "equipPanel/MercenaryUp", FollowerCostPanel, panel => (
  <Window label={panel.title} close="btn_back" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase ground={panel.ground}>
      <node name="figure" x={0} y={-98} scale={1.5} use={part(Skeleton, {}, panel.figure)} />
      <Rising layout={{ pin: { right: 44, top: 78 } }} ref={panel.level} />
      <Box name="stars" picture="ui/veil" layout={{ pin: { bottom: 20 }, self: "center", padding: [4, 18] }}>
        <Stars size={44} ref={panel.stars} />
      </Box>
    </Showcase>
    <Text name="question" align="center" color={colours.cream} wrap layout={{ self: "center" }} ref={panel.question} />
    <Cost ref={panel.cost} />
    <node name="btn" layout={{ row: true, gap: 16, margin: { top: 4 } }}>
      <Button
        name="btn_lvupall"
        text="一键升级"
        look="quiet"
        layout={share}
        node={panel.allNode}
        tap={panel.lvAllClick}
      />
      <Button name="btn_lvup" text="升 级" look="go" layout={share} node={panel.oneNode} tap={panel.lvUpClick} />
      <Button
        name="btn_starup"
        text="升 星"
        look="claim"
        layout={share}
        node={panel.starNode}
        tap={panel.starUpClick}
      />
    </node>
  </Window>
));
