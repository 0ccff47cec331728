import { Component, part, prefab, Sprite } from "#engine";
import { barFill, barFrame } from "../pictures.ts";

/** What is left of a boss, above its head. */
export class BossHpBar extends Component {
  hpRange!: Sprite;

  /** One that begins at its left end. */
  static create(width: number) {
    const node = made.create();
    node.width = width;
    return node.get(BossHpBar);
  }

  updateHp(hp: number, maxHp: number) {
    this.hpRange.fill = hp / maxHp;
  }
}

const made = prefab("Battle", "Prefab/effect/BossHpBar", BossHpBar, bar => (
  <node x={0} y={0} layout={{ height: 18 }} anchor={[0, -1.8]} use={part(Sprite, { picture: barFrame })}>
    <node
      name="bar_bosshp"
      layout={{ pin: { left: 4, right: 4, top: 4, bottom: 4 } }}
      use={part(Sprite, { picture: barFill }, bar.hpRange)}
    />
  </node>
));
