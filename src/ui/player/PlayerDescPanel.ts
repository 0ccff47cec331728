import { Component, type Label, type Node, type Skeleton } from "#engine";
import type { Cell, Face, StarRow } from "../../blocks/index.ts";
import { short } from "../../blocks/index.ts";
import { artifactFace, equipFace, followerFace, petFace } from "../../cells/faces.ts";
import { showHero } from "../../cells/figures.ts";
import { fitName } from "../../cells/fitName.ts";

interface Worn {
  configId: number;
  level: number;
}
/** Another player, as the rankings know him. */
export interface PlayerCard {
  name: string;
  level: number;
  heroId: number;
  heroStar?: number;
  atk: number;
  hp: number;
  power?: number;
  equips: (Worn & { grade: number })[];
  followers: (Worn & { star: number })[];
  artifacts?: Worn[];
  pets?: Worn[];
}

/** Shows what somebody else fights with. */
export class PlayerDescPanel extends Component {
  hero!: Skeleton;
  nameLabel!: Label;
  levelLabel!: Label;
  stars!: StarRow;
  atkLabel!: Label;
  hpLabel!: Label;
  power!: Node;
  powerLabel!: Label;
  equips: Cell[] = [];
  followers: Cell[] = [];
  artifacts: Cell[] = [];
  pets: Cell[] = [];

  updateInfo({ name, level, heroId, heroStar = 0, atk, hp, power = 0, ...worn }: PlayerCard) {
    fitName(this.nameLabel, name);
    this.levelLabel.text = String(level);
    this.stars.show(heroStar);
    this.atkLabel.text = String(atk);
    this.hpLabel.text = String(hp);
    this.power.active = power > 0;
    this.powerLabel.text = short(power);
    showHero(this.hero, heroId);

    show(this.equips, worn.equips, piece => equipFace({ ...piece, isTake: false }, 1));
    show(this.followers, worn.followers, follower => followerFace(follower.configId, follower));
    show(this.artifacts, worn.artifacts, artifact => artifactFace(artifact.configId, artifact));
    show(this.pets, worn.pets, ({ configId, level }) => petFace({ petId: configId, level, grid: 0 }));
  }
}

function show<Thing>(cells: Cell[], things: readonly Thing[] = [], face: (thing: Thing) => Face) {
  cells.forEach((cell, i) => {
    const thing = things[i];
    cell.node.active = !!thing;
    if (thing) cell.draw(face(thing));
  });
}
