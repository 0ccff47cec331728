import { Component, type Label, ProgressBar, part, prefab, Sprite } from "#engine";
import { colours, Icon, short, sizes, Text } from "../../../blocks/index.ts";
import { GameAssetManager } from "../../../core/GameAssetManager.ts";

/** What one skill has done in a battle. */
export class FinshSkillItem extends Component {
  damageLab!: Label;
  skillIcon!: Sprite;
  skillLvLab!: Label;
  bar!: ProgressBar;
  fill!: Sprite;

  setData(damage: number, skillId: number, level: number) {
    this.damageLab.text = short(damage);
    this.skillLvLab.text = String(level);
    GameAssetManager.setSprite(this.skillIcon, "resources", `skillIcon/${skillId}`, false, true);
  }

  /** Beside the strongest skill, whose bar is full and golden. */
  compare(part: number) {
    this.fill.picture = `ui/bar/${part === 1 ? "gold" : "blue"}`;
    this.bar.value = 0;
    this.tween(this.bar).wait(0.3).to(0.7, { value: part }, "quartOut");
  }
}

/** Height of a row, and what lies between two of them. */
export const [ROW, GAP] = [68, 5];

export const finishSkillItem = prefab("Battle", "Prefab/ui/finishSkillItem", FinshSkillItem, item => {
  const bar = part(ProgressBar, {}, item.bar);
  return (
    <node
      layout={{ row: true, height: ROW, padding: { left: 14, right: 20, bottom: 4 }, gap: 12, align: "center" }}
      use={part(Sprite, { picture: "ui/row" })}
    >
      <node name="bottom_skill_battle" layout={{}}>
        <Icon name="icon" size={54} ref={item.skillIcon} />
      </node>
      <Text name="level" size={sizes.body} align="center" layout={{ width: 60 }} ref={item.skillLvLab} />
      <node
        name="share"
        layout={{ grow: 1, height: 26, padding: 5 }}
        use={[part(Sprite, { picture: "ui/track" }), bar]}
      >
        <node name="fill" layout={{ height: "100%", minWidth: 18 }} node={bar.bar} use={part(Sprite, {}, item.fill)} />
      </node>
      <Text
        name="damage"
        size={sizes.large}
        color={colours.gold}
        align="right"
        layout={{ width: 150 }}
        ref={item.damageLab}
      />
    </node>
  );
});

/** Over a list of them. */
export const SkillColumns = () => (
  <node name="columns" layout={{ row: true, padding: { left: 14, right: 20 }, gap: 12, align: "center" }}>
    <Text name="skill" text="技能" size={sizes.small} color={colours.soft} align="center" layout={{ width: 54 }} />
    <Text name="level" text="等级" size={sizes.small} color={colours.soft} align="center" layout={{ width: 60 }} />
    <Text name="damage" text="伤害" size={sizes.small} color={colours.soft} align="right" layout={{ grow: 1 }} />
  </node>
);
