import { Component, part, Skeleton, type Slot } from "#engine";
import type { Common } from "../blocks/parts.ts";
import { shell } from "../core/Shell.ts";
import { bossOf, monstersOf } from "../state/rules/waves.ts";
import { showMonster } from "./figures.ts";

const SLOTS = 5;
const APART = 100;
/** Beside a boss the others are a little smaller, and he is so much taller than the tallest of them. */
const [SMALLER, TALLER] = [0.8, 1.3];

/** Who comes in a battle: the boss in the middle, the others to its right and left in turn. A tap tells more of one. */
export class MonstersView extends Component {
  monster: Skeleton[] = [];
  monsterIds: number[] = [];

  override onLoad() {
    this.monster.forEach((view, i) => {
      view.node.parent!.onTap(() => this.monsterClick(i));
    });
  }

  createMonster(group: number) {
    this.monsterIds = monstersOf(group).slice(0, bossOf(group) ? SLOTS : SLOTS - 1);
    const isEven = this.monsterIds.length % 2 === 0;
    this.monster.forEach((view, i) => {
      const id = this.monsterIds[i];
      const place = view.node.parent!;
      place.active = id !== undefined;
      Object.assign(place, { scale: 1, width: APART });
      if (!id) return;
      showMonster(view, id);
      const aside = isEven ? APART * (Math.floor(i / 2) + 0.5) : APART * Math.ceil(i / 2);
      place.x = i % 2 === (isEven ? 0 : 1) ? aside : -aside;
    });
    if (bossOf(group)) this.exalt();
  }

  /** Makes the first one the greatest. */
  private exalt() {
    const [boss = 0, ...others] = this.monster.map(({ top, node }) => (node.live ? top * node.scale : 0));
    const tallest = Math.max(...others);
    if (!boss || !tallest) return;
    this.monster.forEach(({ node }, i) => {
      const scale = i ? SMALLER : (SMALLER * TALLER * tallest) / boss;
      Object.assign(node.parent!, { scale, width: APART / scale }); // each is touched where it stands
    });
  }

  monsterClick(i: number) {
    shell.showTopPanel("common/MonsterDesc", desc => desc.updateInfo(this.monsterIds[i]));
  }
}

/** They stand beside each other; the boss stands before the others. */
export const Monsters = ({ ref, ...rest }: Common & { ref?: Slot<MonstersView> }) => {
  const view = part(MonstersView, {}, ref);
  return (
    <node name="monster" {...rest} use={view}>
      {[4, 3, 2, 1, 0].map(i => (
        <node name={String(i + 1)} y={-45} width={APART} height={130} anchor={[0.5, 0]} touchable>
          <node name="sp" use={part(Skeleton, {}, view.monster[i])} />
        </node>
      ))}
    </node>
  );
};
