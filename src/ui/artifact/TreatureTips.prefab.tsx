import { part, prefab, Skeleton, Sprite } from "#engine";
import { Box, CellIcon, colours, Icon, Scroll, Showcase, share, sizes, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ArtifactTipCell, ArtifactTipPanel } from "./ArtifactTipPanel.ts";

/** Where the artifacts float over the pedestals of the treasury. */
const places = [
  [-238, 30, 104],
  [-82, 10, 132],
  [82, 10, 132],
  [238, 30, 104],
] as const;
const LINES = 5;

const Worn = () => {
  const cell = part(ArtifactTipCell);
  return (
    <Box
      name="artifact"
      picture="ui/row"
      layout={{ row: true, gap: 18, padding: { left: 18, right: 18, top: 16, bottom: 20 }, align: "center" }}
      use={cell}
    >
      <CellIcon size={112} ref={cell.icon} />
      <node name="lines" layout={{ grow: 1, shrink: 1, basis: 0, gap: 4 }}>
        <Text name="name" color={colours.gold} ref={cell.nameLab} />
        {Array.from({ length: LINES }, (_, i) => (
          <node name={`line_${i + 1}`} layout={{ row: true, gap: 8 }} node={cell.lines[i]}>
            <Icon picture="ui/star" size={24} />
            <Text name="text" size={sizes.least} wrap layout={share} ref={cell.descLabs[i]} />
          </node>
        ))}
      </node>
    </Box>
  );
};

export default prefab("GameUI", "equipPanel/TreatureTips", ArtifactTipPanel, panel => (
  <Window title="圣物效果" close="btn_back" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase
      picture="chamber/vault"
      height={300}
      low={44}
      scale={1}
      floor={places.map(([x, y, size], i) => (
        <node name={`grid_${i + 1}`} x={x} y={y + 98} node={panel.places[i]}>
          <node name="light" x={0} y={0} scale={size / 340} use={part(Skeleton, {}, panel.lights[i])} />
          <node x={0} y={0} layout={{ width: size, height: size }}>
            <Icon size={size} ref={panel.pictures[i]} />
          </node>
        </node>
      ))}
    />
    <Scroll
      fits
      rows={{ gap: 12 }}
      layout={{ padding: [12, 12] }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.list}
    >
      <Worn />
    </Scroll>
  </Window>
));
