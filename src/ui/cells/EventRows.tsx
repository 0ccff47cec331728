import { part } from "#engine";
import { Mission, Pack } from "../blocks/index.ts";
import { ItemIcon } from "./ItemIcon.tsx";
import { MissionCell } from "./MissionCell.ts";
import { SkillGiftCell } from "./SkillGiftCell.ts";

/** A task in an event's list. */
export const EventMission = ({ name }: { name: string }) => {
  const cell = part(MissionCell);
  return (
    <Mission name={name} of={cell} use={cell}>
      {[0, 1].map(i => (
        <ItemIcon size={84} ref={cell.rewardCell[i]!} />
      ))}
    </Mission>
  );
};

/** A pack in an event's list. */
export const EventPack = ({ name }: { name: string }) => {
  const cell = part(SkillGiftCell);
  return (
    <Pack name={name} of={cell} use={cell}>
      {[0, 1].map(i => (
        <ItemIcon size={84} ref={cell.rewardCell[i]!} />
      ))}
    </Pack>
  );
};
