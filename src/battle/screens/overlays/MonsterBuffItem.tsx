import { Component, type Label, part, prefab, Sprite } from "#engine";
import { colours, Icon, sizes, Text } from "../../../blocks/index.ts";
import { StaticBuffProxy } from "../../../config/accessors/StaticBuffProxy.ts";
import { GameAssetManager } from "../../../core/GameAssetManager.ts";

const showIcon = (icon: Sprite, buffId: number) => {
  const row = StaticBuffProxy.getBuffById(buffId);
  GameAssetManager.setSprite(icon, "resources", `buffIcon/${row.buff_icon}`, false, true);
  return row;
};

/** What strengthens the monsters, as a small sign. */
export class MonsterBuffItem extends Component {
  icon!: Sprite;

  setInfo(buffId: number) {
    showIcon(this.icon, buffId);
  }
}

const frames: Record<number, string> = { 3: "ssr", 2: "sr" };

/** The same with its name, what it does, and a frame that says how dangerous it is. */
export class MonsterBuffBigItem extends Component {
  icon!: Sprite;
  title!: Label;
  desc!: Label;
  bg!: Sprite;

  setInfo(buffId: number) {
    const row = showIcon(this.icon, buffId);
    this.title.text = row.buff_name;
    this.desc.text = row.desc;
    GameAssetManager.setSprite(this.bg, "Battle", `UI/bottom_debuff_${frames[row.warning] ?? "r"}`);
  }
}

/** Height of a large one. */
export const CARD = 124;

export const buffIcon = prefab("Battle", "Prefab/ui/BuffIcon", MonsterBuffItem, item => (
  <node layout={{ width: 76, height: 76 }}>
    <node name="mask" layout={{ width: 76, height: 76 }}>
      <Icon name="icon" size={76} ref={item.icon} />
    </node>
  </node>
));

export const fightBuffBig = prefab("Battle", "Prefab/ui/FightBuffBig", MonsterBuffBigItem, item => (
  <node
    layout={{ row: true, height: CARD, gap: 18, padding: [12, 16], align: "center" }}
    use={part(Sprite, { picture: "ui/row" })}
  >
    <node
      name="bg"
      layout={{ width: 100, height: 100, align: "center", justify: "center" }}
      use={part(Sprite, {}, item.bg)}
    >
      <node name="mask" layout={{ width: 72, height: 72 }}>
        <Icon name="icon" size={72} ref={item.icon} />
      </node>
    </node>
    <node name="words" layout={{ grow: 1, shrink: 1, gap: 4 }}>
      <Text name="title" color={colours.gold} ref={item.title} />
      <Text name="desc" size={sizes.small} color={colours.cream} wrap ref={item.desc} />
    </node>
  </node>
));
