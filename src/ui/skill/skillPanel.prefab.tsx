import { type Part, part, prefab, Skeleton, Sprite } from "#engine";
import {
  Box,
  Button,
  colours,
  Icon,
  MagicCircle,
  mainBars,
  RedDot,
  Scroll,
  sizes,
  TabScreen,
  Text,
  whole,
} from "../../blocks/index.ts";
import { SkillBook } from "../../cells/SkillBook.tsx";
import { Bookmarks } from "./Bookmarks.tsx";
import { SkillPanel, shelves } from "./SkillPanel.ts";
import { Wish } from "./WishCell.tsx";

/** The mage among his wishes. */
const Wishes = ({ panel }: { panel: Part<SkillPanel> }) => (
  <node name="wish" layout={{ height: 384 }}>
    <Box picture="magic/dusk" layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: 150 }} />
    <MagicCircle x={0} y={24} size={320} />
    <node x={0} y={-96} width={290} height={81} use={part(Sprite, { picture: "magic/dais" })} />
    <node name="hero" x={0} y={-94} scale={0.46} use={part(Skeleton, {}, panel.hero)} />
    {[
      [-284, -10],
      [-162, 56],
      [162, 56],
      [284, -10],
    ].map(([x, y], i) => (
      <Wish name={`wish_${i + 1}`} x={x} y={y} phase={i * 0.4} ref={panel.wishes[i]} />
    ))}
    <node layout={{ pin: { left: 0, right: 0, bottom: 2 }, align: "center" }}>
      <Text name="title" text="心愿技能设定" color={colours.gold} />
      <node name="lock" layout={{ row: true, gap: 8, align: "center" }} node={panel.wishLock}>
        <Icon picture="sign/lock" size={30} />
        <Text text="魔法共鸣3级解锁" size={sizes.least} color={colours.soft} />
      </node>
      <Text
        text="心愿魔法和它的升级卡牌将有更高概率在战斗中出现"
        size={sizes.least}
        color={colours.soft}
        node={panel.wishNote}
      />
    </node>
  </node>
);

const Shelf = ({ panel, row }: { panel: Part<SkillPanel>; row: number }) => (
  <node name={`row_${row + 1}`} layout={{ padding: { top: 12 } }}>
    <node layout={{ row: true, height: 196, gap: 8, padding: { left: 10, right: 12 } }}>
      <Box
        name="title"
        picture="magic/pennant2"
        layout={{ width: 52, margin: { top: -14, bottom: 10 }, padding: { top: 12 }, gap: 4, align: "center" }}
        ref={panel.pennants[row]}
      >
        <Icon name="icon" picture={`skill/skill_${shelves[row]}`} size={42} />
        <Text name="text" size={sizes.small} align="center" ref={panel.titles[row]} />
      </Box>
      {[0, 1, 2].map(i => (
        <SkillBook name={`cell_${i + 1}`} ref={panel.cells[3 * row + i]} />
      ))}
    </node>
    <Box name="board" picture="magic/shelf" layout={{ height: 24, margin: { top: -4 } }} />
  </node>
);

export default prefab("GameUI", "skillPanel/skillPanel", SkillPanel, panel => (
  <TabScreen picture="skill/BG" color="#9a90c4">
    <node name="content" layout={{ grow: 1, shrink: 1 }} node={panel.content}>
      <node name="magic" layout={whole} node={panel.magic}>
        <Wishes panel={panel} />
        <Box
          name="cornice"
          picture="ui/row"
          layout={{ row: true, height: 80, padding: { left: 16, right: 16, bottom: 6 }, gap: 10, align: "center" }}
        >
          <Icon picture="item/999" size={60} />
          <node layout={{ grow: 1, shrink: 1 }}>
            <Text name="num" size={sizes.large} color={colours.gold} ref={panel.books} />
            <Text text="万能魔法书可用于任意魔法升级" size={sizes.least} color={colours.soft} />
          </node>
          <Button name="btn_resonance" text="魔法共鸣" look="claim" tap={panel.openResonance}>
            <RedDot layout={{ pin: { right: -8, top: -10 } }} node={panel.resonanceRed} />
          </Button>
        </Box>
        <Scroll name="skills" use={part(Sprite, { picture: "magic/niche" })}>
          {shelves.map((_, row) => (
            <Shelf panel={panel} row={row} />
          ))}
        </Scroll>
      </node>
    </node>
    <Bookmarks
      tabs={{ tab_magic: "魔法", tab_pet: "宠物", tab_book: "图鉴" }}
      red={panel.dots}
      layout={{ pin: { left: 0, right: 0, top: mainBars.top - 14 } }}
      ref={panel.tabs}
    />
  </TabScreen>
));
