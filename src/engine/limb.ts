import { picture } from "./atlas.ts";
import { type Colour, parts } from "./color.ts";
import type { Point } from "./node.ts";
import { Cut } from "./paper.ts";
import type { Piece, Pose } from "./puppet.ts";

const radians = Math.PI / 180;

/** A piece of a puppet on the screen: its pose, its place in the figure, and the cut-outs that follow it. */
export class Limb {
  readonly pose: Pose = { x: 0, y: 0, angle: 0, scaleX: 1, scaleY: 1, alpha: 1 };
  readonly cuts: Cut[] = [];
  /** Pictures whose atlas isn't here yet. */
  readonly missing: string[] = [];
  private x: number;
  private y: number;
  private jointX: number;
  private jointY: number;
  private angle: number;
  private scale: number;
  /** From the piece's pixels to the figure; y grows downward. */
  private a = 1;
  private b = 0;
  private c = 0;
  private d = 1;
  private tx = 0;
  private ty = 0;
  private alpha = 1;

  constructor(
    readonly piece: Piece,
    private parent: Limb | null,
  ) {
    [this.jointX, this.jointY] = piece.joint ?? [0, 0];
    this.x = this.jointX + (piece.x ?? 0);
    this.y = this.jointY + (piece.y ?? 0);
    this.angle = piece.angle ?? 0;
    this.scale = piece.scale ?? 1;
  }

  /** Adds a picture that follows the piece. */
  wear(name: string) {
    const cut = new Cut();
    const shown = picture(name);
    if (shown) {
      const { texture, width, height, originX, originY } = shown;
      cut.texture = texture;
      Object.assign(cut.bounds, { minX: -originX, minY: -originY, maxX: width - originX, maxY: height - originY });
    } else this.missing.push(name);
    cut.glow = this.piece.additive ? 1 : 0;
    cut.plain = this.piece.ground ?? false;
    this.cuts.push(cut);
    return cut;
  }

  /** Multiplies the piece's own colour by the figure's. What lies on the ground keeps its own. */
  paint(colour: Colour) {
    const own = parts(this.piece.color ?? "#ffffff");
    const whole = this.piece.ground ? ([255, 255, 255] as const) : parts(colour);
    const [red, green, blue] = [0, 1, 2].map(i => Math.round((own[i] * whole[i]) / 255)) as [number, number, number];
    for (const cut of this.cuts) cut.tint = (blue << 16) | (green << 8) | red;
  }

  rest() {
    const { pose } = this;
    pose.x = pose.y = pose.angle = 0;
    pose.scaleX = pose.scaleY = pose.alpha = 1;
  }

  /** Follows its pose and the piece that it hangs on, which has moved already. */
  move(opacity: number) {
    const { pose, parent, scale, jointX, jointY } = this;
    const turn = -(pose.angle + this.angle) * radians;
    const cos = turn ? Math.cos(turn) : 1;
    const sin = turn ? Math.sin(turn) : 0;
    const a = cos * pose.scaleX * scale;
    const b = sin * pose.scaleX * scale;
    const c = -sin * pose.scaleY * scale;
    const d = cos * pose.scaleY * scale;
    const tx = this.x + pose.x - a * jointX + c * jointY;
    const ty = -this.y - pose.y - b * jointX + d * jointY;
    if (parent) {
      this.a = parent.a * a + parent.c * b;
      this.b = parent.b * a + parent.d * b;
      this.c = parent.a * c + parent.c * d;
      this.d = parent.b * c + parent.d * d;
      this.tx = parent.a * tx + parent.c * ty + parent.tx;
      this.ty = parent.b * tx + parent.d * ty + parent.ty;
      this.alpha = parent.alpha * pose.alpha;
    } else {
      this.a = a;
      this.b = b;
      this.c = c;
      this.d = d;
      this.tx = tx;
      this.ty = ty;
      this.alpha = pose.alpha;
    }
    for (const cut of this.cuts) {
      cut.place.set(this.a, this.b, this.c, this.d, this.tx, this.ty);
      cut.alpha = this.alpha * opacity;
    }
  }

  /** Where its joint stands in the figure. */
  get joint(): Point {
    const { a, b, c, d, tx, ty, jointX: x, jointY: y } = this;
    return { x: a * x - c * y + tx, y: -(b * x - d * y + ty) };
  }
}
