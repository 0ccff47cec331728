import type { Skeleton } from "#engine";
import { st_skill } from "../../../config/battle/st_skill.ts";
import { SkillKind } from "../../sim/enums.ts";
import type { BattleScreen } from "../BattleScreen.ts";

const CAST = "cast1";

/** Whoever has the skill swings the staff, once for all spells that come together. Pets are not on the field. */
export function swingStaff(skillId: number, { heroSpine, archerxSpine, wizardxSpine }: BattleScreen) {
  const kind = st_skill[skillId]?.skill_type;
  if (kind === SkillKind.ARCHER) swing(archerxSpine);
  else if (kind === SkillKind.WIZARD) swing(wizardxSpine);
  else if (kind !== SkillKind.PET) swing(heroSpine);
}

function swing(figure?: Skeleton) {
  const stance = figure?.animation;
  if (!stance || stance === CAST || !figure.has(CAST)) return;
  figure.play(CAST);
  figure.onComplete = () => {
    figure.onComplete = null;
    figure.play(stance, true);
  };
}
