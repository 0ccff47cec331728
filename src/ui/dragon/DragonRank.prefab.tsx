import { part, prefab, type Slot, Sprite } from "#engine";
import { Box, colours, Icon, List, Nothing, share, sizes, Text } from "../../blocks/index.ts";
import { DragonRankCell } from "./DragonRankCell.ts";
import { DragonRankPanel } from "./DragonRankPanel.ts";
import { DragonWindow } from "./DragonWindow.tsx";

/** A player: the place, the face, the skills of the best battle, and the tier that comes next. */
const RankItem = ({ name = "RankItem", ref }: { name?: string; ref?: Slot<DragonRankCell> }) => {
  const cell = part(DragonRankCell, {}, ref);
  return (
    <node name={name} layout={{ height: 124, padding: [3, 0] }} use={cell}>
      <node
        name="bg"
        layout={{ row: true, grow: 1, gap: 12, padding: { left: 10, right: 14 }, align: "center" }}
        use={part(Sprite, {}, cell.ground)}
      >
        <Text name="rank" size={sizes.large} align="center" layout={{ width: 54 }} ref={cell.rankLabel} />
        <node name="hero" layout={{ width: 84, align: "center" }} touchable tap={cell.descClick}>
          <Icon name="icon" size={82} ref={cell.heroIcon} />
          <Text name="level" size={sizes.least} layout={{ margin: { top: -14 } }} ref={cell.levelLab} />
          <Icon
            name="btn_enlarge"
            picture="sign/magnifier"
            size={34}
            layout={{ pin: { right: -8, top: -2 } }}
            node={cell.descNode}
          />
        </node>
        <node name="lines" layout={{ grow: 1, shrink: 1, basis: 0, gap: 6 }}>
          <node name="who" layout={{ row: true, justify: "between", align: "center" }}>
            <Text name="name" size={sizes.small} layout={share} ref={cell.nameLab} />
            <Text name="score" size={sizes.small} color={colours.gold} ref={cell.scoreLabel} />
          </node>
          <node name="skills" layout={{ row: true, gap: 6, height: 52 }}>
            {[0, 1, 2, 3, 4].map(i => (
              <node name={`skill${i + 1}`} layout={{ width: 52, height: 52 }}>
                <Icon size={52} ref={cell.skillIcon[i]} />
                <Text name="lv" size={sizes.least} layout={{ pin: { right: 0, bottom: -4 } }} ref={cell.skillLv[i]} />
              </node>
            ))}
          </node>
        </node>
        <node name="dan" layout={{ width: 96, align: "center" }}>
          <Icon name="icon" size={96} ref={cell.danIcon} />
          <Icon
            name="rise"
            picture="sign/up"
            size={34}
            layout={{ pin: { right: -4, bottom: 0 } }}
            node={cell.riseNode}
          />
          <node name="fall" layout={{ pin: { right: -4, bottom: 0 }, width: 34, height: 34 }} node={cell.fallNode}>
            <Icon
              name="sign"
              picture="sign/up"
              size={34}
              color="#ff8a7a"
              layout={{ pin: { left: 0, top: 0 } }}
              angle={180}
            />
          </node>
        </node>
      </node>
    </node>
  );
};

export default prefab("GameUI", "raidPanel/DragonRank", DragonRankPanel, panel => (
  <DragonWindow title="积分排行">
    <Text name="tips" size={sizes.least} color={colours.cream} align="center" ref={panel.tipLabel} />
    <List row={124} cell={<RankItem />} ref={panel.list} />
    <Nothing text="暂无积分" node={panel.nothing} />
    <Box name="own" picture={null} layout={{ padding: [0, 8] }}>
      <Text name="head" text="我的排名" size={sizes.small} color={colours.gold} layout={{ margin: { bottom: 2 } }} />
      <RankItem name="RankItem_2" ref={panel.oneSelf} />
    </Box>
  </DragonWindow>
));
