import { part, prefab, Skeleton } from "#engine";
import { Box, centred, Float, Icon, RedDot, sizes, Text } from "../../blocks/index.ts";
import { EdgeButton, Plaque, StageEdge, Upper } from "../../cells/CharacterPage.tsx";
import { ArtifactPanel, FLOAT, Pedestal } from "./ArtifactPanel.ts";

/** Where the pedestals of the treasury stand: their middle, and their top above the stage's lower edge. */
const places = [
  [96, 176, 136],
  [272, 144, 164],
  [448, 144, 164],
  [624, 176, 136],
] as const;

export default prefab("GameUI", "equipPanel/TreasureWear", ArtifactPanel, panel => (
  <Upper>
    {places.map(([x, top, size], i) => {
      const cell = part(Pedestal, {}, panel.cells[i]);
      return (
        <node
          name={`grid_${i + 1}`}
          layout={{ pin: { left: x - 80, bottom: top - 70 }, width: 160, height: size + 130, ...centred }}
          touchable
          use={cell}
        >
          <node
            name="light"
            x={0}
            y={FLOAT}
            scale={size / 300}
            node={cell.shine}
            use={part(Skeleton, {}, cell.light)}
          />
          <node name="float" layout={{ width: size, height: size }} x={0} y={FLOAT} node={cell.float}>
            <Icon name="icon" size={size} ref={cell.icon} use={part(Float, { up: 7, seconds: 3.5, phase: i * 0.3 })} />
          </node>
          <Icon name="empty" picture="ui/plus" size={64} color="#cfc6f490" node={cell.empty} />
          <Box
            name="level"
            picture="ui/badge"
            layout={{ pin: { bottom: 10 }, height: 38, padding: { left: 12, right: 12 }, ...centred }}
            node={cell.plate}
          >
            <Text name="lv" size={sizes.least} ref={cell.lv} />
          </Box>
          <node name="lock" layout={{ pin: { bottom: 92 }, gap: 4, ...centred }} hidden node={panel.locks[i]}>
            <Icon picture="sign/lock" size={72} />
            <Box name="sheet" picture="ui/veil" layout={{ padding: [6, 14] }}>
              <Text name="text" size={sizes.least} align="center" wrap ref={panel.lockLabs[i]} />
            </Box>
          </node>
          <RedDot layout={{ pin: { right: 20, bottom: 96 } }} node={panel.tagNodes[i]} />
        </node>
      );
    })}
    <StageEdge>
      <Plaque name="owned" picture="entry/btn_treasure" layout={{ width: 168, height: 64 }} ref={panel.owned} />
      <EdgeButton name="btn_desc" text="效果预览" look="plain" tap={panel.showEffects} node={panel.descNode} />
    </StageEdge>
  </Upper>
));
