import { Component, type Label, part, prefab, Sprite } from "#engine";
import { GameAssetManager } from "../../../core/GameAssetManager.ts";
import { StringUtil } from "../../../core/StringUtil.ts";
import { colours, Icon, sizes, Text } from "../../../ui/blocks/index.ts";

/** What one skill has done in a battle. */
export class FinshSkillItem extends Component {
  damageLab!: Label;
  skillIcon!: Sprite;
  skillLvLab!: Label;

  setData(damage: number, skillId: number, level: number) {
    this.damageLab.text = StringUtil.numStringState(damage);
    this.skillLvLab.text = String(level);
    GameAssetManager.setSprite(this.skillIcon, "resources", `skillIcon/${skillId}`, false, true);
  }
}

export const finishSkillItem = prefab("Battle", "Prefab/ui/finishSkillItem", FinshSkillItem, item => (
  <node
    layout={{ row: true, height: 76, padding: { left: 20, right: 20, bottom: 4 }, align: "center" }}
    use={part(Sprite, { picture: "ui/row" })}
  >
    <node name="bottom_skill_battle" layout={{ width: 160 }}>
      <Icon name="icon" size={60} ref={item.skillIcon} />
    </node>
    <Text name="level" size={sizes.body} align="center" layout={{ width: 120 }} ref={item.skillLvLab} />
    <Text
      name="damage"
      size={sizes.large}
      color={colours.gold}
      align="right"
      layout={{ grow: 1 }}
      ref={item.damageLab}
    />
  </node>
));

/** Over a list of them. */
export const SkillColumns = () => (
  <node name="columns" layout={{ row: true, padding: [0, 24], align: "center" }}>
    <Text name="skill" text="技能" size={sizes.small} color={colours.soft} layout={{ width: 160 }} />
    <Text name="level" text="等级" size={sizes.small} color={colours.soft} align="center" layout={{ width: 120 }} />
    <Text name="damage" text="伤害" size={sizes.small} color={colours.soft} align="right" layout={{ grow: 1 }} />
  </node>
);
