import { part, prefab } from "#engine";
import { CellIcon, colours, List, mainBars, sizes, Text } from "../../blocks/index.ts";
import { SHEET, STAGE } from "../../cells/CharacterPage.tsx";
import { HeroBagCell, HeroBagPanel } from "./HeroBagPanel.ts";

const HeroCard = () => {
  const cell = part(HeroBagCell);
  return (
    <node layout={{ align: "center", justify: "center", gap: 14 }} use={cell}>
      <CellIcon size={112} wornText="上阵中" ref={cell.icon} />
      <Text name="name" size={sizes.least} color={colours.cream} align="center" ref={cell.nameLab} />
    </node>
  );
};

/** It lies over the whole page and leaves room for the stage, the tabs, and the hero's skill below them. */
export default prefab("GameUI", "equipPanel/RoleBag", HeroBagPanel, panel => (
  <node layout={{ pin: { left: 0, right: 0, ...mainBars } }}>
    <node name="stage" layout={STAGE} />
    <node name="sheet" layout={{ ...SHEET, padding: { left: 20, right: 20, top: 272, bottom: 16 } }}>
      <List row={170} columns={4} cell={<HeroCard />} ref={panel.content} />
    </node>
  </node>
));
