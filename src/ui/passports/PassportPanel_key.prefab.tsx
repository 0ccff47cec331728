import { part, prefab, Sprite } from "#engine";
import { Box, Figure, Float, Icon, Podium, Stage, StageScreen, share, TimeLeft } from "../../blocks/index.ts";
import { EventHead } from "../events/EventHead.tsx";
import { ClaimAll } from "./parts.tsx";
import { SignPassportPanel } from "./SignPassportPanel.ts";
import { Week } from "./Week.tsx";

const GROUND = "event/BG";

export default prefab("GameUI", "stagePanel/PassportPanel_key", SignPassportPanel, panel => (
  <StageScreen ground={GROUND}>
    <Stage picture={GROUND} layout={share}>
      <Icon name="treasure" picture="chest/2" size={150} layout={{ pin: { left: 36, bottom: 44 } }} />
      <Icon name="treasure" picture="chest/3-open" size={150} layout={{ pin: { right: 36, bottom: 44 } }} />
      <Podium tall={400} most={1.2}>
        <Figure path="light/reward" animation="animation" y={200} scale={2.4} />
        <node
          name="prize"
          x={0}
          y={200}
          width={270}
          height={270}
          use={[part(Sprite, { keep: true }, panel.bgSprite), part(Float, { up: 12, seconds: 3.5 })]}
        />
      </Podium>
    </Stage>
    <Week
      badge={() => "ui/level"}
      cells={panel.cells}
      buy={panel.buyClick}
      cost={panel.costLabel}
      lock={panel.costLock}
      owned={panel.costUnLock}
    />
    <Box
      name="foot"
      picture="ui/bottom"
      layout={{ height: 116, align: "center", justify: "center", margin: { top: 16 } }}
    >
      <ClaimAll node={panel.getNode} tap={panel.getClick} />
    </Box>
    <EventHead title="签到战令">
      <TimeLeft layout={{ pin: { left: 14, top: 132 } }} ref={panel.downTime} />
    </EventHead>
  </StageScreen>
));
