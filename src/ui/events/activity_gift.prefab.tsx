import { part, prefab, Sprite } from "#engine";
import { List, PageBar, Podium, Stage, StageScreen, TimeLeft } from "../../blocks/index.ts";
import { ActivityGiftPanel } from "./ActivityGiftPanel.ts";
import { EventHead } from "./EventHead.tsx";
import { EventPack } from "./EventRows.tsx";

const GROUND = "event/BG";

/** The heap, from the back to the front: picture, place, size, turn. */
const heap = [
  ["event/present", -104, 176, 150, 12],
  ["event/present", 108, 170, 160, -10],
  ["event/chest", 0, 232, 230, 0],
  ["event/present", -150, 66, 150, -8],
  ["event/present", 152, 64, 146, 9],
  ["event/present", 0, 84, 190, 0],
] as const;

export default prefab("GameUI", "stagePanel/activity_gift", ActivityGiftPanel, panel => (
  <StageScreen ground={GROUND}>
    <Stage picture={GROUND} layout={{ minHeight: "33%", grow: 1, basis: 0 }}>
      <Podium tall={340} most={1.5}>
        {heap.map(([picture, x, y, size, angle]) => (
          <node
            name="gift"
            x={x}
            y={y}
            width={size}
            height={size}
            angle={angle}
            use={part(Sprite, { picture, keep: true })}
          />
        ))}
      </Podium>
    </Stage>
    <List
      row={128}
      fits
      picture={null}
      layout={{ grow: 0, padding: [0, 14], margin: { top: 12 } }}
      cell={<EventPack name="activity_thunder_gift_item" />}
      ref={panel.contenPar}
    />
    <PageBar
      tabs={{
        daily: ["entry/btn_7days", "每日特惠"],
        week: ["entry/btn_gift", "每周特惠"],
        perpetual: ["chest/3", "永久限购"],
      }}
      red={panel.tags}
      ref={panel.tabs}
    />
    <EventHead title="特惠礼包">
      <TimeLeft layout={{ pin: { left: 14, top: 132 } }} ref={panel.downTimeLabel} />
    </EventHead>
  </StageScreen>
));
