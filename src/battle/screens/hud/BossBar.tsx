import { bundle, Component, type Label, type ProgressBar, part, Skeleton, type Slot } from "#engine";
import { monsters } from "../../../core/figures/monsters.ts";
import { Bar, colours, Text } from "../../../ui/blocks/index.ts";
import type { MonsterItem } from "../../view/monsters/MonsterItem.tsx";
import { Digits } from "./Digits.tsx";

/** The boss's portrait is so wide and high. */
const FACE = 64;

/** Above the field: who rules the monsters, and how much of them is left. */
export class BossBar extends Component {
  face!: Skeleton;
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
    if (boss) this.introduce(boss);
    this.show();
  }

  private introduce({ cfg: { monster_name, model } }: MonsterItem) {
    const { face } = this;
    this.nameLab.text = monster_name;
    face.puppet = bundle("Battle").puppet(`assets/spine/${model}/${model}`) ?? null;
    const scale = FACE / (monsters[Number(model)]?.size ?? FACE);
    face.node.scale = scale;
    face.node.y = FACE / 2 - scale * face.top;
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
    <node name="boss" layout={{ row: true, self: "center", align: "end", width: 500, gap: 8 }} hidden use={bar}>
      <node name="portrait" layout={{ width: FACE, height: FACE }}>
        <node name="face" x={0} y={0} use={part(Skeleton, {}, bar.face)} />
      </node>
      <node name="lines" layout={{ grow: 1 }}>
        <Text name="name" size={22} color={colours.cream} layout={{ margin: { left: 8 } }} ref={bar.nameLab} />
        <Bar name="hp" color="red" ref={bar.hp} />
        <Digits name="percent" size={22} layout={{ pin: { right: 18, bottom: 4 } }} ref={bar.percent} />
      </node>
    </node>
  );
};
