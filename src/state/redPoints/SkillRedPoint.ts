import { storage } from "#engine";
import { CData } from "../CData.ts";
import { arePetsWaiting } from "../rules/pets.ts";
import { SkillHelper } from "../SkillHelper.ts";
import { RedPoint } from "./RedPoint.ts";

/** A new skill hasn't been looked at, a skill can rise, or pets have something to do. */
export class SkillRedPoint extends RedPoint {
  showRedPoint() {
    return storage.get("NewSkill") === "1" || SkillHelper.hasSkillUp() || arePetsWaiting(CData.playerInfo);
  }
}
