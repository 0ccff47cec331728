import { part, prefab, Skeleton, Sprite, ToggleGroup } from "#engine";
import { Box, Button, colours, Icon, List, share, sizes, Tab, Text, Tip } from "../../blocks/index.ts";
import { AttributeCell, ElementResonancePanel } from "./ElementResonancePanel.ts";
import { LadderRow } from "./LadderRow.tsx";
import { Spirit, TowerPage } from "./tower.tsx";

/** Round the level, as the elements stand round it. */
const circle = [
  [-228, 286],
  [-164, 404],
  [0, 446],
  [164, 404],
  [228, 286],
] as const;

const Attribute = () => {
  const cell = part(AttributeCell);
  return (
    <node name="attr" layout={{ padding: [3, 4] }} use={cell}>
      <node
        name="bg"
        layout={{
          row: true,
          grow: 1,
          gap: 8,
          padding: { left: 12, right: 16, bottom: 4 },
          align: "center",
        }}
        use={part(Sprite, { picture: "ui/row" })}
      >
        <Icon name="sign" size={38} ref={cell.sign} />
        <Text name="text" size={sizes.least} color={colours.soft} layout={{ grow: 1 }} ref={cell.nameLabel} />
        <Text name="num" size={sizes.small} ref={cell.value} />
        <node name="UI_shua1" x={0} y={0} hidden use={part(Skeleton, {}, cell.flash)} />
      </node>
    </node>
  );
};

export default prefab("GameUI", "stagePanel/element/ElementResonance", ElementResonancePanel, panel => (
  <TowerPage
    share="30%"
    isFitting
    figures={[
      <node
        name="glow"
        x={0}
        y={300}
        width={560}
        height={440}
        opacity={210}
        use={part(Sprite, { picture: "effect/glow", color: "#d8b0ff" })}
      />,
      circle.map(([x, y], i) => <Spirit i={i} x={x} y={y} scale={0.7} />),
    ]}
    stage={[
      <Tip text="共鸣等级将在本期元素之塔结束后清零" layout={{ pin: { left: 0, right: 0, bottom: 12 } }} />,
      <node
        name="nextlv_1"
        layout={{ pin: { left: 200, right: 200, bottom: 40 }, height: 170, align: "center", justify: "center" }}
      >
        <Text text="共鸣等级" size={sizes.small} color={colours.cream} />
        <node name="lv" layout={{ align: "center" }}>
          <Text name="num" size={84} color={colours.gold} ref={panel.levelLabel} />
        </node>
      </node>,
    ]}
  >
    <node name="next" layout={{ row: true, gap: 12, height: 130 }} node={panel.next}>
      <Box name="points" layout={{ width: 236, padding: [12, 12], gap: 8, align: "center" }}>
        <Text text="下一级" size={sizes.small} color={colours.gold} />
        <Text name="num" size={sizes.small} align="center" ref={panel.pointsLabel} />
      </Box>
      <Box name="nextlv_2" layout={{ grow: 1, basis: 0, padding: [12, 16], gap: 6 }}>
        <node name="lv" layout={{ row: true, justify: "between" }}>
          <Text name="text" size={sizes.small} color={colours.gold} ref={panel.nextLevel} />
          <Text name="all" text="全体英雄生效" size={sizes.least} color={colours.soft} />
        </node>
        <Text name="num" size={sizes.least} wrap ref={panel.nextText} />
      </Box>
    </node>
    <node
      name="tab_bg"
      layout={{ row: true, gap: 8, height: 64, padding: [0, 12] }}
      use={part(ToggleGroup, {}, panel.tabs)}
    >
      <Tab name="attr" text="属性" isChecked />
      <Tab name="effect" text="效果" />
    </node>
    <node name="lists" layout={{ height: 576, shrink: 1, margin: { top: -10 } }}>
      <List row={62} columns={2} cell={<Attribute />} ref={panel.attrs} />
      <List name="effects" row={112} cell={<LadderRow sign="item/8" />} ref={panel.passive} />
    </node>
    <node name="lvUp" layout={{ row: true, gap: 16, align: "center" }} node={panel.levelUp}>
      <node name="consume" layout={{ width: 196, gap: 2 }}>
        <Text text="消耗：" size={sizes.least} color={colours.soft} />
        <node name="item" layout={{ row: true, gap: 6, align: "center" }}>
          <Icon name="icon" picture="item/8" size={44} />
          <Text name="text" size={sizes.small} ref={panel.cost} />
        </node>
      </node>
      <Button
        name="btn_lvupOnetouch"
        text="一键升级"
        look="plain"
        layout={share}
        node={panel.all}
        tap={panel.levelUpAll}
      />
      <Button name="btn_lvup" text="升 级" look="go" layout={share} node={panel.one} tap={panel.levelUpOnce} />
    </node>
  </TowerPage>
));
