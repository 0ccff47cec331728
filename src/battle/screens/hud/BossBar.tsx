import { Component, type Label, type ProgressBar, part, type Slot } from "#engine";
import { Bar, colours, Icon, sizes, Text } from "../../../ui/blocks/index.ts";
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
    <node name="boss" layout={{ row: true, self: "center", align: "center", width: 500, height: 44 }} hidden use={bar}>
      <Bar name="hp" color="red" layout={{ grow: 1, margin: { left: 24 } }} ref={bar.hp} />
      <Icon name="skull" picture="sign/kills" size={48} layout={{ pin: { left: 0, top: -2 } }} />
      <Text
        name="name"
        size={sizes.least}
        color={colours.cream}
        layout={{ pin: { left: 58, top: 8 } }}
        ref={bar.nameLab}
      />
      <Digits name="percent" size={22} layout={{ pin: { right: 18, top: 7 } }} ref={bar.percent} />
    </node>
  );
};
