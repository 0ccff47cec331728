import { part, prefab, Sprite } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import {
  Button,
  CellIcon,
  Cost,
  colours,
  Growing,
  Icon,
  MilestoneRow,
  Scroll,
  Showcase,
  share,
  sizes,
  Text,
  Window,
} from "../blocks/index.ts";
import { HeroLvUpPanel } from "./HeroLvUpPanel.ts";

export default prefab("GameUI", "equipPanel/RoleLvup", HeroLvUpPanel, panel => (
  <Window title="英雄升级" close="btn_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase figure={panel.figure} ground={panel.ground}>
      <CellIcon size={104} layout={{ pin: { left: 26, bottom: 28 } }} ref={panel.icon} />
      <node name="lv" layout={{ pin: { right: 28, bottom: 24 }, align: "center", gap: 2 }}>
        <Text name="num" size={sizes.body} ref={panel.level} />
        <node name="next" layout={{ align: "center", gap: 2 }} node={panel.nextNodes[0]}>
          <Icon picture="sign/up" size={40} />
          <Text name="numadd" size={sizes.large} color={colours.gain} ref={panel.nextLevel} />
        </node>
      </node>
    </Showcase>
    <node name="attrs" layout={{ row: true, gap: 12 }}>
      <Growing name="atk" picture="sign/attack" text="攻击力" now={panel.attack} next={panel.nextAttack} />
      <Growing name="hp" picture="sign/hp" text="生命值" now={panel.health} next={panel.nextHealth} />
    </node>
    <Scroll
      layout={{ padding: [10, 10] }}
      rows={{ gap: 8 }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.ladder}
    >
      <MilestoneRow name="RoleLevelItem" />
    </Scroll>
    <Cost ref={panel.cost} />
    <node name="btn" layout={{ row: true, gap: 16 }}>
      <Button name="btn_lvupall" text="一键升级" look="quiet" layout={share} node={panel.allNode} />
      <Button name="btn_lvup" text="升 级" look="go" layout={share} node={panel.oneNode} />
    </node>
  </Window>
));
