import type { Node } from "#engine";
import { StaticSkillProxy } from "../config/accessors/StaticSkillProxy.ts";
import { Text_ch } from "../core/Text_ch.ts";
import { UITool } from "../core/UITool.ts";
import { SkillHelper } from "../state/SkillHelper.ts";

/**
 * Writes what the skill of a hero or a follower does in numbers, one kind a row: damage, shots, interval, area, cooldown.
 * With `hasNext` also what its next level makes of them, where that differs.
 */
export function showSkillLines(
  rows: readonly Node[],
  skillId: number,
  level: number,
  { factor = 1, hasNext = false, hasCooldown = false } = {},
) {
  const skill = StaticSkillProxy.getSkillById(skillId);
  const lines = Text_ch.Skill_Attr_Text.slice(0, hasCooldown ? 5 : 4)
    .map((name, kind) => {
      const at = (level: number) => SkillHelper.showAttr(kind, level, skill, [], kind ? 1 : factor);
      return { name, ...at(level), next: at(level + 1).value };
    })
    .filter(line => line.isShow);
  rows.forEach((row, i) => {
    const line = lines[i];
    row.active = !!line;
    if (!line) return;
    UITool.SetLable(row, "text", line.name);
    UITool.SetLable(row, "num", line.value);
    const next = row.find("next");
    if (!next) return;
    UITool.SetLable(next, "numadd", line.next);
    next.active = hasNext && line.next !== line.value;
  });
}
