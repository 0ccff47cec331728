import { Component, type Label, type Node } from "#engine";
import { StaticSkillBookProxy } from "../config/accessors/StaticSkillBookProxy.ts";
import { StaticSkillProxy } from "../config/accessors/StaticSkillProxy.ts";
import { Text_ch } from "../core/Text_ch.ts";
import { SkillHelper } from "../state/SkillHelper.ts";

/** One number of a skill, and what its next level makes of it, where the screen has room for that. */
export class SkillLine extends Component {
  nameLabel!: Label;
  num!: Label;
  next: Label | null = null;
  nextNode: Node | null = null;

  /** Without a name the line goes. */
  show(name = "", value = "", next = "") {
    this.node.active = !!name;
    this.nameLabel.text = name;
    this.num.text = value;
    if (this.next) this.next.text = next;
    if (this.nextNode) this.nextNode.active = !!next;
  }
}

/**
 * Writes what a skill does in numbers, one kind a row: damage, shots, interval, area, cooldown. With `hasNext` also what its
 * next level makes of them, where that differs.
 */
export function showSkillLines(
  rows: readonly SkillLine[],
  skillId: number,
  level: number,
  { factor = 1, hasNext = false, hasCooldown = true } = {},
) {
  const skill = StaticSkillProxy.getSkillById(skillId);
  const books = StaticSkillBookProxy.getSkillBookBySkill(skillId);
  const lines = Text_ch.Skill_Attr_Text.slice(0, hasCooldown ? 5 : 4)
    .map((name, kind) => {
      const at = (level: number) => SkillHelper.showAttr(kind, level, skill, books, kind ? 1 : factor);
      return { name, ...at(level), next: at(level + 1).value };
    })
    .filter(line => line.isShow);
  rows.forEach((row, i) => {
    const { name, value, next } = lines[i] ?? {};
    row.show(name, value, hasNext && next !== value ? next : "");
  });
}
