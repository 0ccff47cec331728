import { Component, part, type Slot } from "#engine";
import { colours, Icon, pop, sizes, Text } from "../../blocks/index.ts";
import { type Common, outer } from "../../blocks/parts.ts";
import { SkillLine } from "../../cells/skillLines.ts";
import { StaticSkillBookProxy } from "../../config/accessors/StaticSkillBookProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { SkillHelper } from "../../state/SkillHelper.ts";

const KINDS = [0, 1, 2, 3, 4];

/** What a skill does in numbers, and what its next level would make of them. */
export class SkillAttributes extends Component {
  lines: SkillLine[] = [];
  private skill = 0;

  /** `top`: the level after which nothing comes; 0 shows no next values at all. */
  draw(skillId: number, level: number, top = 0) {
    const skill = StaticSkillProxy.getSkillById(skillId);
    const books = StaticSkillBookProxy.getSkillBookBySkill(skillId) ?? [];
    const shown = KINDS.flatMap(kind => {
      const { isShow, value } = SkillHelper.showAttr(kind, level, skill, books);
      const next = SkillHelper.showAttr(kind, level + 1, skill, books).value;
      return isShow
        ? [[Text_ch.Skill_Attr_Text[kind]!, value, level < top && next !== value ? next : ""] as const]
        : [];
    });
    const isSame = this.skill === skillId;
    this.skill = skillId;
    this.lines.forEach((line, i) => {
      const [name = "", value = "", next = ""] = shown[i] ?? [];
      if (isSame && line.num.text !== value) pop(line.num.node);
      line.show(name, value, next);
    });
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
