import { type Node, type Point, paint, part, Sparks, Sprite } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { Board } from "../../sim/enums.ts";
import { BattleManager } from "../BattleManager.ts";
import { onField } from "../onField.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";
import { Snow } from "./Snow.tsx";

/** Gusts fall on so many places, each in its own part of the field, before they begin anew. */
const PLACES = 30;
/** Seconds from one gust to the next; the second number counts once a pause has interrupted the storm. */
const [EVERY, EVERY_LATER] = [0.15, 0.5];
/** How far the wind takes a flake to the left on its way down. */
const DRIFT = 450;

/** The blizzard (1014): over the whole field, down to the wall. */
export class SnowStormItem extends EffectView {
  /** Frost that shoots in from the edges when it breaks loose. */
  snowstart!: Node;
  /** Frost on the edges of the field as long as it lasts. */
  snowBottom!: Node;
  /** Flakes by the hundred, driven across the field. */
  flurry!: Sparks;
  private points: Point[] = [];

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.snowstart.opacity = 255;
    this.tween(this.snowstart).to(0.8 / this.gameRate, { opacity: 0 });
    this.snowBottom.opacity = 170;
    this.createNewPoints();
    this.blow(EVERY);
  }

  private blow(every: number) {
    this.every(every / this.gameRate, this.createSnows);
    this.every(0.05, this.drive);
  }

  private drive = () => {
    const { gameRate } = this;
    for (let i = 0; i < 9; i++)
      this.flurry.burst({
        picture: "effect/circle",
        count: 1,
        x: Math.random() * (Board.WIDTH + DRIFT),
        y: 40,
        seconds: [1 / gameRate, 1.5 / gameRate],
        speed: [850 * gameRate, 1150 * gameRate],
        direction: [242, 250],
        scale: [0.05, 0.2],
        colors: ["#ffffff", "#ffffffc0", "#d6f6ff"],
      });
  };

  private createNewPoints() {
    this.points = distributePointsInPlane(Board.WIDTH, Board.WALLY, PLACES)
      .map(point => ({ point, turn: Math.random() }))
      .sort((a, b) => a.turn - b.turn)
      .map(({ point }) => point);
  }

  private createSnows = () => {
    const point = this.points.pop();
    if (!point) return this.createNewPoints();
    const snow = BattleManager.instance.getsnowItem();
    const { x, y } = onField(point);
    this.node.add(snow.node.place(x, y));
    snow.setData();
  };

  override pause() {
    this.stopTimers();
  }

  override resume() {
    this.blow(EVERY_LATER);
  }

  /** The last gusts still come down. */
  override end() {
    this.stopTimers();
    this.tween(this.snowBottom).to(0.3 / this.gameRate, { opacity: 0 });
    this.after(2 / this.gameRate, () => this.reset());
  }

  override reset(destroy = false) {
    for (const child of this.node.children) child.seek(Snow)?.reset();
    this.flurry.clear();
    super.reset(destroy);
  }
}

/** Scatters points evenly: each lies in the upper left quarter of a cell of its own. */
export function distributePointsInPlane(width: number, height: number, count: number): Point[] {
  const columns = Math.ceil(Math.sqrt(count));
  const rows = Math.ceil(count / columns);
  const [across, down] = [width / columns, height / rows];
  return Array.from({ length: rows * columns }, (_, i) => ({
    x: ((i % columns) + Math.random() / 2) * across,
    y: (Math.floor(i / columns) + Math.random() / 2) * down,
  }));
}

/** So far above the field it is seen on tall screens. Below, it goes on behind the wall. */
const SKY = 400;
/** Frost as far from both sides as `reach`, with needles of ice. The middle of the field stays clear. */
const frostOf = (name: string, reach: number) =>
  paint(`battle/${name}`, 180, 360, (pen, width, height) => {
    pen.beginPath();
    pen.rect(0, 0, width, height);
    pen.clip();
    for (const side of [0, 1]) {
      const at = (x: number) => (side ? width - x : x);
      const fog = pen.createLinearGradient(at(0), 0, at(reach), 0);
      fog.addColorStop(0, "#ffffffd0");
      fog.addColorStop(0.3, "#e6f8ff90");
      fog.addColorStop(1, "#cfeeff00");
      pen.fillStyle = fog;
      pen.fillRect(side ? width - reach : 0, 0, reach, height);
      pen.fillStyle = "#ffffff70";
      for (let y = 0, i = 0; y < height; y += 2.5, i++) {
        const long = reach * (0.2 + 0.75 * ((i * 0.618) % 1) ** 2);
        pen.beginPath();
        pen.moveTo(at(0), y - 1.6);
        pen.lineTo(at(long), y + 16 * (((i * 0.37) % 1) - 0.5));
        pen.lineTo(at(0), y + 1.6);
        pen.fill();
      }
    }
  });
const [frost, onset] = [frostOf("frost", 26), frostOf("onset", 52)];
const overField = { anchor: [0, 0], y: -Board.PLAYERY, width: Board.WIDTH, height: Board.PLAYERY + SKY } as const;

enterView("snowStorm", "SnowStormItem", SnowStormItem, storm => (
  <node>
    <node name="snowBottom" {...overField} node={storm.snowBottom} use={part(Sprite, { picture: frost })} />
    <node name="flurry" use={part(Sparks, {}, storm.flurry)} />
    <node name="snowstart" {...overField} node={storm.snowstart} use={part(Sprite, { picture: onset })} />
  </node>
));
