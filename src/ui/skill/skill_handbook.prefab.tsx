import { part, prefab, Skeleton, Sprite } from "#engine";
import { Box, List, sizes, TabBar, Text, whole } from "../../blocks/index.ts";
import { BookCell, BookPanel } from "./BookPanel.ts";
import { Path } from "./Horde.tsx";

/** A case with a monster in it, and its name on a plate. */
function Case() {
  const cell = part(BookCell);
  return (
    <node layout={{ align: "center" }} touchable use={cell}>
      <Box name="ground" layout={{ width: 224, height: 196 }} ref={cell.ground} />
      <node name="sp" x={0} y={-48} use={part(Skeleton, {}, cell.sp)} />
      <Box
        name="plate"
        picture="ui/pill"
        layout={{
          pin: { left: 34, right: 34, bottom: 8 },
          height: 44,
          padding: { bottom: 4 },
          align: "center",
          justify: "center",
        }}
      >
        <Text name="name" size={sizes.least} align="center" ref={cell.nameLabel} />
      </Box>
    </node>
  );
}

export default prefab("GameUI", "skillPanel/skill_handbook", BookPanel, panel => (
  <node layout={whole}>
    <node name="scene" layout={{ basis: 390, grow: 1, margin: { top: -64 } }} clips>
      <node x={0} y={-420} width={720} height={1300} use={part(Sprite, {}, panel.sky)} />
      <Path layout={whole} ref={panel.horde} />
    </node>
    <TabBar
      name="Toggle"
      tabs={{ monster: "怪物", boss: "BOSS" }}
      layout={{ margin: { top: -72 }, padding: [0, 120] }}
      ref={panel.tabs}
    />
    <Box name="cabinet" picture="ui/sheet" layout={{ basis: 560, grow: 3, shrink: 1, padding: { top: 12 } }}>
      <List row={218} columns={3} cell={<Case />} layout={{ padding: [6, 10] }} ref={panel.list} />
    </Box>
  </node>
));
