import {
  bundle,
  Component,
  type FlexStyle,
  type Label,
  type Node,
  type Part,
  type ProgressBar,
  part,
  Skeleton,
} from "#engine";
import { Bar, colours, Text } from "../../../blocks/index.ts";
import { monsters } from "../../../core/figures/monsters.ts";
import type { MonsterItem } from "../../view/monsters/MonsterItem.tsx";
import { Digits } from "./Digits.tsx";

/** The boss's portrait is so wide and high. */
const FACE = 38;
/** How far the lines of the top bar move up to make room for the strip. */
const RISE = 18;

/** The boss in the top bar: its portrait, its name and how much of it is left. */
export class BossBar extends Component {
  /** Gives its place to the strip, where there is a title in it. */
  title?: Node;
  /** These move up instead, in modes with room below them. */
  lines: Node[] = [];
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
    if (this.node.active !== !!boss) this.makeRoom(!!boss);
    if (boss) this.introduce(boss);
    this.show();
  }

  private makeRoom(isShown: boolean) {
    this.node.active = isShown;
    if (this.title) this.title.active = !isShown;
    for (const line of this.lines) line.y += isShown ? RISE : -RISE;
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

interface BossStripProps {
  bar: Part<BossBar>;
  /** Where there is little room, the portrait has to do. */
  isNamed: boolean;
  layout: FlexStyle;
}

export const BossStrip = ({ bar, isNamed, layout }: BossStripProps) => (
  <node name="boss" layout={{ row: true, align: "center", gap: 6, ...layout }} hidden use={bar}>
    <node name="portrait" layout={{ width: FACE, height: FACE }}>
      <node name="face" x={0} y={0} use={part(Skeleton, {}, bar.face)} />
    </node>
    <Bar name="hp" color="red" layout={{ grow: 1 }} ref={bar.hp}>
      <node
        name="words"
        layout={{ row: true, align: "center", justify: "end", gap: 8, pin: { left: 14, right: 12, top: 0, bottom: 0 } }}
      >
        <Text name="name" size={20} color={colours.cream} layout={{ grow: 1 }} hidden={!isNamed} ref={bar.nameLab} />
        <Digits name="percent" size={22} ref={bar.percent} />
      </node>
    </Bar>
  </node>
);
