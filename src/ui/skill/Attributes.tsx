import { Component, part, type Slot } from "#engine";
import { colours, Icon, pop, sizes, Text } from "../../blocks/index.ts";
import { type Common, outer } from "../../blocks/parts.ts";
import { SkillLine, showSkillLines } from "../../cells/skillLines.ts";

const KINDS = [0, 1, 2, 3, 4];

/** What a skill does in numbers, and what its next level would make of them. */
export class SkillAttributes extends Component {
  lines: SkillLine[] = [];
  private skill = 0;

  /** `top`: the level after which nothing comes; 0 shows no next values at all. */
  draw(skillId: number, level: number, top = 0) {
    const before = this.lines.map(({ num }) => num.text);
    showSkillLines(this.lines, skillId, level, { hasNext: level < top });
    if (skillId === this.skill)
      this.lines.forEach(({ num }, i) => {
        if (num.text !== before[i]) pop(num.node);
      });
    this.skill = skillId;
  }
}

export const Attributes = ({ ref, ...rest }: Common & { ref?: Slot<SkillAttributes> }) => {
  const attributes = part(SkillAttributes, {}, ref);
  return (
    <node {...outer(rest, "attrs", { grow: 1, shrink: 1, gap: 4 }, attributes)}>
      {KINDS.map(i => {
        const line = part(SkillLine, {}, attributes.lines[i]);
        return (
          <node name={`attr_${i + 1}`} layout={{ row: true, gap: 10, height: 36, align: "center" }} use={line}>
            <Text name="text" size={sizes.small} color={colours.soft} layout={{ width: 104 }} ref={line.nameLabel} />
            <Text name="num" size={sizes.small} ref={line.num} />
            <node name="next" layout={{ row: true, gap: 6, align: "center" }} node={line.nextNode}>
              <Icon picture="sign/right" size={24} color={colours.gain} />
              <Text name="num" size={sizes.small} color={colours.gain} ref={line.next} />
            </node>
          </node>
        );
      })}
    </node>
  );
};
