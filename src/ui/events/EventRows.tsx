import { part } from "#engine";
import { Mission, Pack } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { SevenMissionCell } from "./SevenMissionCell.ts";
import { SkillGiftCell } from "./SkillGiftCell.ts";

/** A task in an event's list. */
export const EventMission = ({
  name,
  ...ways
}: { name: string } & Partial<Pick<SevenMissionCell, "jumpsAhead" | "goes">>) => {
  const cell = part(SevenMissionCell, ways);
  return (
    <Mission name={name} of={cell} use={cell}>
      {[0, 1].map(i => (
        <ItemIcon size={84} ref={cell.rewardCell[i]} />
      ))}
    </Mission>
  );
};

/** A pack in an event's list. `sold` lies over it when there is none left. */
export const EventPack = ({ name, sold }: { name: string; sold?: string }) => {
  const cell = part(SkillGiftCell);
  return (
    <Pack name={name} of={cell} use={cell} {...(sold && { sold })}>
      {[0, 1].map(i => (
        <ItemIcon size={84} ref={cell.rewardCell[i]} />
      ))}
    </Pack>
  );
};
