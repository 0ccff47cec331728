import { AudioSource, Material, type Node, type Point, part, Skeleton, Sprite } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { rays } from "../../../core/figures/rays.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { aim, onField } from "../onField.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** From this width on the ray is a torrent. */
const WIDE = 50;
/** So much further than its end it goes on, beyond the edge of every screen. */
const BEYOND = 280;
/** Where it comes out from behind the hero's hat. */
export const HAT = 240;

/** Flames run along the ray as long as it burns. */
const burning = new Material({ scroll: [0, 1.6] });

/** The fire ray (1005). It burns from the hero to the field's edge, and the second one sweeps to and fro. */
export class LinearLaserItem extends EffectView {
  mouth!: Node;
  light!: Node;
  narrowBar!: Node;
  wideBar!: Node;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    const isWide = this.range >= WIDE;
    this.narrowBar.active = !isWide;
    this.wideBar.active = isWide;
    this.bar.get(Sprite).material = burning;
    this.mouth.scale = (1.5 * this.range) / 30;
    this.mouth.opacity = this.light.opacity = 255;
    this.skeletons[0].play("idle1", true);
    this.setSpeed();
    this.reach(onField(record.toPos!));
  }

  /** Its origin stays; where it ends has moved. */
  override updatePos(x: number, y: number) {
    this.reach({ x, y });
  }

  private get bar() {
    return this.wideBar.active ? this.wideBar : this.narrowBar;
  }

  private reach(end: Point) {
    const { bar, light, posX: x, posY: y } = this;
    this.node.angle = aim({ x, y }, end);
    bar.width = this.range;
    light.width = this.range * 4;
    bar.height = light.height = Math.hypot(end.x - x, end.y - y) + BEYOND;
  }

  /** It grows thin and faint and is gone, at any speed of the battle. */
  override end() {
    this.tween(this.bar)
      .to(0.5, { width: 0 })
      .call(() => this.reset());
    for (const shine of [this.mouth, this.light]) this.tween(shine).to(0.5, { opacity: 0 });
    this.tween(this.hum!).to(0.5, { volume: 0 });
  }

  override reset(destroy = false) {
    this.bar.get(Sprite).material = null;
    super.reset(destroy);
  }
}

enterView("linearLaserItem", "LinearLaserItem", LinearLaserItem, ray => (
  <node use={part(AudioSource, { clip: "sound/ray_1005", loop: true, autoplay: true, volume: 0 }, ray.hum)}>
    <node
      name="light"
      anchor={[0.5, 0]}
      node={ray.light}
      use={part(Sprite, { picture: "effect/halo", color: "#ff6a1eb0", material: new Material({ glow: 1 }) })}
    />
    <node
      name="bar_loading2"
      anchor={[0.5, 0]}
      node={ray.narrowBar}
      use={part(Sprite, { picture: "effect/fire/stream" })}
    />
    <node
      name="bar_loading3"
      anchor={[0.5, 0]}
      node={ray.wideBar}
      use={part(Sprite, { picture: "effect/fire/torrent" })}
    />
    <node name="Tx_fireray1" y={HAT} node={ray.mouth} use={part(Skeleton, { puppet: rays.fire }, ray.skeletons[0])} />
  </node>
));
