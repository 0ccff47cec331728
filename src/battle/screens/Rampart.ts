import { bundle, Component, type Node, Skeleton, type Sparks } from "#engine";
import { EnemySkillType } from "../../config/battle/EnemySkillType.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { BEATEN } from "../../core/figures/people.ts";
import { Board, Dragon } from "../sim/enums.ts";
import type { MonsterItem } from "../view/monsters/MonsterItem.tsx";
import "./hud/pictures.ts";

/** How far somebody ducks, and how high and wide a standing hero covers the field, in pixels. */
const [DUCK, TALL, WIDE] = [120, 200, 130];
/** How far the wall falls. */
const DEPTH = 210;

/** Bosses, the great dragon's head, and monsters that ram the wall: nothing may hide them. */
const isDangerous = ({ isBoss, configId, cfg }: MonsterItem) =>
  isBoss || configId === Dragon.HEAD_ID || cfg.skill1 === EnemySkillType.EST_DISAPPEAR;

/** The wall and those behind it: they duck when danger stands before them, and go down with the wall when it falls. */
export class Rampart extends Component {
  people: Node[] = [];
  rubble!: Sparks;

  /** Makes whoever hides a danger duck behind the battlements, and rise again afterwards. */
  watch(monsters: Iterable<MonsterItem>) {
    const near = [...monsters].filter(monster => isDangerous(monster) && -monster.posY > Board.PLAYERY - TALL);
    for (const person of this.people) {
      const hides = near.some(({ posX, cfg }) => Math.abs(posX - person.x) < (WIDE + cfg.model_size_w) / 2);
      const y = -Board.PLAYERY - (hides ? DUCK : 0);
      if (person.y !== y) this.tween(person).to(0.2, { y }, "quadOut");
    }
  }

  /** A monster hits the wall with all its weight, and flies off. */
  ram({ posX: x, cfg: { model } }: MonsterItem) {
    FEvent.emit("CameraShake");
    this.throwStones(x);
    const figure = bundle("Battle").puppet(`assets/spine/${model}/${model}`);
    const picture = figure?.pieces.find(({ name }) => name === "body")?.picture;
    if (picture)
      this.rubble.burst({
        x,
        y: 40 - Board.WALLY,
        picture,
        count: 1,
        seconds: 0.9,
        speed: 800,
        direction: x < Board.CENTERX ? 75 : 105,
      });
  }

  /** `lights`: what hangs and shines on the wall, and what counts down to waves that nobody awaits any more. */
  fall(lights: readonly Node[]) {
    AudioManager.inst.playOneShot("sound/wall_fall");
    for (const person of this.people) person.get(Skeleton).skin = BEATEN;
    for (const light of lights) this.tween(light).to(0.2, { opacity: 0 });
    this.tween(this.node)
      .to(0.12, { y: this.node.y - 14, angle: 0.8 })
      .wait(0.16)
      .to(0.1, { y: this.node.y - 30, angle: -0.8 })
      .wait(0.12)
      .to(0.5, { y: this.node.y - DEPTH, angle: 1.5 }, "quadIn");
    for (const at of [0, 0.28, 0.55]) this.after(at, () => this.crumble());
  }

  private crumble() {
    FEvent.emit("CameraShake");
    for (let x = 40; x < Board.WIDTH; x += 80) this.throwStones(x);
  }

  private throwStones(x: number) {
    const from = { x, y: -Board.WALLY - 40, spread: 30 };
    this.rubble.burst({
      ...from,
      picture: "effect/ice/puff",
      count: 1,
      colors: ["#b8b2c8", "#8f8aa8"],
      seconds: [0.6, 1.1],
      speed: [30, 120],
      scale: [0.7, 1.3],
      scaleTo: 1.8,
    });
    this.rubble.burst({
      ...from,
      picture: "hud/stone",
      count: 3,
      seconds: [0.7, 1.2],
      speed: [180, 520],
      direction: [50, 130],
      gravity: 1300,
      scale: [0.4, 1.1],
      spin: [-360, 360],
    });
  }
}
