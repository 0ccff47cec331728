import { Component, part, type Slot } from "#engine";
import { BattleManager } from "../../view/BattleManager.ts";
import { cardsOf } from "../cards/cardsOf.ts";
import { type SkillCdItem, SkillSlot } from "./SkillCdItem.tsx";

/** What a hero can learn in a battle. */
const MOST_SKILLS = 5;
const NO_PET = -1;
/** The followers' skills have bars of their own; those beyond are the pets'. */
const isFollowers = (skill: number) => skill >= 7000 && skill <= 7999;
const isPets = (skill: number) => skill > 9000;

/** The skills that the hero has learned in this battle, in the order in which they came, and the pet's. */
export class SkillCdPanel extends Component {
  skillItems!: SkillCdItem[];
  petSkillItem!: SkillCdItem;
  skills: number[] = [];
  petSkillId = NO_PET;

  get hasSkillNum() {
    return this.skills.length;
  }

  override onLoad() {
    this.reset();
  }

  reset() {
    this.skills = [];
    for (const item of [...this.skillItems, this.petSkillItem]) item.reset();
    this.petSkillId = NO_PET;
    this.petSkillItem.node.active = false;
  }

  /** A card has come. The first one of a skill teaches it, every further one is a level. */
  addSkill(skillId: number) {
    if (!skillId || isFollowers(skillId)) return;
    const level = () => cardsOf(skillId, BattleManager.instance.battle!.Cards) - 1;
    if (isPets(skillId)) {
      if (this.petSkillId !== NO_PET) return this.petSkillItem.addLv(level());
      this.petSkillId = skillId;
      this.petSkillItem.node.active = true;
      return this.petSkillItem.setData(skillId);
    }
    const place = this.skills.indexOf(skillId);
    if (place >= 0) return this.skillItems[place].addLv(level());
    if (this.hasSkillNum >= MOST_SKILLS) return console.log("addSkill error > 5", skillId, this.skills);
    this.skillItems[this.skills.push(skillId) - 1].setData(skillId);
  }

  updateSkillCd(skillId: number, cd: number, totalCD: number, times: number, maxTimes: number) {
    const items =
      skillId === this.petSkillId ? [this.petSkillItem] : this.skillItems.filter(item => item.skillId === skillId);
    for (const item of items) {
      if (times) item.updateAttackCd(maxTimes - times, maxTimes);
      else item.updateCd(cd, totalCD);
    }
  }

  /** The level of each skill; empty slots stand for skill 0. */
  getSkillLvs(): Record<number, number> {
    return Object.fromEntries(this.skillItems.map(({ skillId, lv }) => [skillId, lv]));
  }
}

export const SkillBar = ({ ref }: { ref: Slot<SkillCdPanel> }) => {
  const panel = part(SkillCdPanel, {}, ref);
  return (
    <node name="skillCdPanel" layout={{ pin: { left: 0, right: 0, bottom: 8 }, align: "center" }} use={panel}>
      <node name="Node" layout={{ row: true, gap: 16 }}>
        {Array.from({ length: MOST_SKILLS }, (_, i) => (
          <SkillSlot name={`skillCdItem${i}`} ref={panel.skillItems[i]} />
        ))}
        <SkillSlot name="skillCdPet" ref={panel.petSkillItem} />
      </node>
    </node>
  );
};
