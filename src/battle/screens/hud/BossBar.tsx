import { Component, type Label, type ProgressBar, part, type Slot, Sprite } from "#engine";
import { Bar, colours, sizes, Text } from "../../../ui/blocks/index.ts";
import type { MonsterItem } from "../../view/monsters/MonsterItem.tsx";
import { Digits } from "./Digits.tsx";

/** Above the field: who rules the monsters, and how much of them is left. */
export class BossBar extends Component {
  nameLab!: Label;
  hp!: ProgressBar;
  percent!: Label;
  private boss: MonsterItem | null = null;

  /** The boss that came first of those who are still there. */
  follow(monsters: Iterable<MonsterItem>) {
    let boss: MonsterItem | null = null;
    for (const monster of monsters)
      if (monster.isBoss) {
        boss = monster;
        break;
      }
    if (boss === this.boss) return;
    this.boss = boss;
    this.node.active = !!boss;
    if (boss) this.nameLab.text = boss.cfg.monster_name;
    this.show();
  }

  override onUpdate() {
    this.show();
  }

  private show() {
    if (!this.boss) return;
    const { hp, maxHp } = this.boss;
    const part = Math.max(0, hp) / maxHp;
    if (this.hp.value === part) return;
    this.hp.value = part;
    this.percent.text = `${Math.ceil(100 * part)}%`;
  }
}

export const BossStrip = ({ ref }: { ref: Slot<BossBar> }) => {
  const bar = part(BossBar, {}, ref);
  return (
    <node name="boss" layout={{ row: true, gap: 10, self: "center", align: "center", width: 520 }} hidden use={bar}>
      <node name="skull" layout={{ width: 52, height: 52 }} use={part(Sprite, { picture: "sign/kills", keep: true })} />
      <node name="lines" layout={{ grow: 1 }}>
        <Text name="name" size={sizes.small} color={colours.cream} ref={bar.nameLab} />
        <Bar name="hp" color="red" ref={bar.hp}></Bar>
      </node>
      <Digits name="percent" size={24} ref={bar.percent} />
    </node>
  );
};
