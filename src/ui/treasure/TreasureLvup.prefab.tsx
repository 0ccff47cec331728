import { part, prefab, Skeleton, Sprite } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import {
  Box,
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
import { ArtifactLvupPanel } from "./ArtifactLvupPanel.ts";

export default prefab("GameUI", "equipPanel/TreasureLvup", ArtifactLvupPanel, panel => (
  <Window title="圣物" close="btn_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase picture="chamber/alcove">
      <node name="light" x={0} y={26} scale={0.8} use={part(Skeleton, {}, panel.light)} />
      <node name="float" layout={{ width: 190, height: 190 }} x={0} y={30} node={panel.float}>
        <Icon name="icon" size={190} ref={panel.picture} />
      </node>
      <CellIcon size={104} layout={{ pin: { left: 26, bottom: 28 } }} ref={panel.cell} />
      <node name="lv" layout={{ pin: { right: 28, bottom: 24 }, align: "center", gap: 2 }}>
        <Text name="num" size={sizes.body} ref={panel.nowLvLab} />
        <node name="next" layout={{ align: "center", gap: 2 }} node={panel.nextNodes[0]}>
          <Icon picture="sign/up" size={40} />
          <Text name="numadd" size={sizes.large} color={colours.gain} ref={panel.nextLv} />
        </node>
      </node>
    </Showcase>
    <Box
      name="plate"
      picture="ui/badge"
      layout={{
        height: 56,
        margin: { top: -44 },
        padding: { left: 30, right: 30 },
        self: "center",
        align: "center",
        justify: "center",
      }}
    >
      <Text name="name" size={sizes.large} ref={panel.nameLab} />
    </Box>
    <node name="attrs" layout={{ row: true, gap: 12 }}>
      <Growing
        name="atk"
        picture="sign/attack"
        text="攻击力"
        now={panel.atkLab}
        next={panel.atkNextLab}
        nextNode={panel.nextNodes[1]}
      />
      <Growing
        name="hp"
        picture="sign/hp"
        text="生命值"
        now={panel.hpLab}
        next={panel.hpNextLab}
        nextNode={panel.nextNodes[2]}
      />
    </node>
    <Text text="等级效果" layout={{ self: "center" }} color={colours.cream} />
    <Scroll
      layout={{ padding: [10, 10] }}
      rows={{ gap: 8 }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.ladder}
    >
      <MilestoneRow name="effect" />
    </Scroll>
    <Cost ref={panel.cost} />
    <node name="btn" layout={{ row: true, gap: 12 }}>
      <Button name="btn_wear" text="穿戴" look="quiet" layout={share} node={panel.wearNode} />
      <Button name="btn_lvupall" text="一键强化" look="plain" layout={share} node={panel.lvupAllNode} />
      <Button name="btn_lvup" text="强 化" look="go" layout={share} node={panel.lvupNode} />
    </node>
  </Window>
));
