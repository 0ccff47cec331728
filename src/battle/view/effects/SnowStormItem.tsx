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
/** Seconds from one gust to the next. After a pause the storm has spent its first fury. */
const [EVERY, EVERY_LATER] = [0.15, 0.5];
/** How far the wind takes a flake to the left on its way down. */
const DRIFT = 450;

/** The blizzard (1014): over the whole field, down to the wall. */
export class SnowStormItem extends EffectView {
  /** A white flash when it breaks loose. */
  snowstart!: Node;
  /** What makes the field pale as long as it lasts. */
  snowBottom!: Node;
  /** Flakes by the hundred, driven across the field. */
  flurry!: Sparks;
  private points: Point[] = [];

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.snowstart.opacity = 200;
    this.tween(this.snowstart).to(0.6 / this.gameRate, { opacity: 0 });
    this.snowBottom.opacity = 85;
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
const white = paint("battle/white", 8, 8, (pen, width, height) => {
  pen.fillStyle = "#ffffff";
  pen.fillRect(0, 0, width, height);
});
/** Frost creeps in from the sides. */
const frost = paint("battle/frost", 90, 180, (pen, width, height) => {
  pen.fillStyle = "#cfeeff";
  pen.fillRect(0, 0, width, height);
  for (const from of [0, width]) {
    const fog = pen.createLinearGradient(from, 0, width / 2, 0);
    fog.addColorStop(0, "#ffffff");
    fog.addColorStop(1, "#ffffff00");
    pen.fillStyle = fog;
    pen.fillRect(0, 0, width, height);
  }
});
const overField = { anchor: [0, 0], y: -Board.PLAYERY, width: Board.WIDTH, height: Board.PLAYERY + SKY } as const;

enterView("snowStorm", "SnowStormItem", SnowStormItem, storm => (
  <node>
    <node name="snowBottom" {...overField} node={storm.snowBottom} use={part(Sprite, { picture: frost })} />
    <node name="flurry" use={part(Sparks, {}, storm.flurry)} />
    <node name="snowstart" {...overField} node={storm.snowstart} use={part(Sprite, { picture: white })} />
  </node>
));
