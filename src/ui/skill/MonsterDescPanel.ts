import { Component, type Label, type Skeleton, type Sprite } from "#engine";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { homeOf, presentMonster } from "./habitats.ts";

/** What a monster is weak against is good news, what it withstands is not. */
const coloured = (text: string) =>
  text
    .replace(/弱点：[^\s　]+/, "<color=#8df07a>$&</color>")
    .replace(/抗性：[^\s　]+/, "<color=#ff9a8a>$&</color>")
    .replaceAll("\n", "<br/>");

/** One monster where it is at home, and what is known of it. */
export class MonsterDescPanel extends Component {
  title!: Label;
  ground!: Sprite;
  sp!: Skeleton;
  desc!: Label;

  updateInfo(monster: number) {
    const { monster_name, desc } = StaticMonsterProxy.getMonsterById(monster);
    this.ground.picture = `battle/${homeOf(monster)}`;
    presentMonster(this.sp, monster, 1.9);
    this.title.text = monster_name;
    this.desc.text = coloured(desc);
  }
}
