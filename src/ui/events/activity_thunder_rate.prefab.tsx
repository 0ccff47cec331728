import { part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import { Box, colours, Figure, Float, List, StageWindow, share, sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ActivityPoolRatePanel, RateCell } from "./ActivityPoolRatePanel.ts";

/** The great prize has a golden line of its own. */
const Line = ({ isGreat = false, ref }: { isGreat?: boolean; ref?: Slot<RateCell> }) => {
  const cell = part(RateCell, {}, ref);
  return (
    <node name="item" layout={{ padding: [3, 0] }} use={cell}>
      <Box
        name="bg"
        picture={isGreat ? "rank/bottom_ranking_1" : "ui/row"}
        layout={{
          row: true,
          grow: 1,
          gap: 18,
          minHeight: isGreat ? 96 : 76,
          padding: { left: 18, right: 26, bottom: isGreat ? 0 : 5 },
          align: "center",
        }}
      >
        <ItemIcon size={isGreat ? 72 : 64} ref={cell.item} />
        <Text name="text" size={isGreat ? sizes.body : sizes.small} layout={share} ref={cell.text} />
        <Text name="rate" color={isGreat ? colours.gold : colours.cream} ref={cell.rate} />
      </Box>
    </node>
  );
};

export default prefab("GameUI", "stagePanel/activity_thunder_rate", ActivityPoolRatePanel, panel => (
  <StageWindow
    ground="event/BG"
    stage={230}
    title="概率公示"
    tallest="78%"
    figures={[
      <Figure path="light/shine5" y={140} scale={1.1} />,
      <node name="hero" x={0} y={0} scale={0.8} use={part(Skeleton, {}, panel.hero)} />,
      <node
        name="weapon"
        x={0}
        y={140}
        width={230}
        height={230}
        use={[part(Sprite, { keep: true }, panel.weapon), part(Float, { up: 12, seconds: 3.5 })]}
      />,
    ]}
    use={part(UiOpenAnim)}
  >
    <Line isGreat ref={panel.itemNode} />
    <List
      row={84}
      fits
      picture={null}
      layout={{ padding: 0, margin: { top: -8 } }}
      cell={<Line />}
      ref={panel.parNode}
    />
  </StageWindow>
));
