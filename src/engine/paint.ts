import { CanvasSource, Rectangle, Texture, TextureSource } from "pixi.js";
import { addPainted, type Borders } from "./atlas.ts";
import { stage } from "./stage.ts";

/** Canvas pixels to one pixel of the game: sharp on phones too. */
const sharpness = 2;
const side = 1024;
const gap = 2;

/** A sheet that painted pictures share, filled shelf by shelf. */
class Sheet {
  readonly pen: CanvasRenderingContext2D;
  readonly source: CanvasSource;
  private x = gap;
  private y = gap;
  private shelf = 0;
  private isStale = false;

  constructor() {
    const canvas = document.createElement("canvas");
    canvas.width = canvas.height = side * sharpness;
    this.pen = canvas.getContext("2d")!;
    this.source = new CanvasSource({ resource: canvas, resolution: sharpness, autoGenerateMipmaps: true });
  }

  room(width: number, height: number) {
    if (this.x + width + gap > side) {
      this.x = gap;
      this.y += this.shelf + gap;
      this.shelf = 0;
    }
    if (this.y + height + gap > side) return null;
    const place = new Rectangle(this.x, this.y, width, height);
    this.x += width + gap;
    this.shelf = Math.max(this.shelf, height);
    return place;
  }

  /** The graphics card gets the whole sheet: once a frame, however much was painted on it. */
  renew() {
    this.isStale = true;
    stage.onceLaidOut(() => {
      if (this.isStale) this.source.update();
      this.isStale = false;
    });
  }
}
const sheets: Sheet[] = [];

/**
 * A picture painted by code, once, when it is first shown. It is then used by its name like any other.
 * With borders, they keep their size when the picture is stretched.
 */
export function paint(
  name: string,
  width: number,
  height: number,
  draw: (pen: CanvasRenderingContext2D, width: number, height: number) => void,
  borders?: Borders,
) {
  let texture: Texture | null = null;
  addPainted({
    name,
    width,
    height,
    originX: width / 2,
    originY: height / 2,
    ...(borders && { borders }),
    get texture() {
      texture ??=
        typeof document === "undefined"
          ? new Texture({ source: new TextureSource({ width, height }) })
          : cut(width, height, draw);
      return texture;
    },
  });
  return name;
}

function cut(
  width: number,
  height: number,
  draw: (pen: CanvasRenderingContext2D, width: number, height: number) => void,
) {
  let sheet = sheets.at(-1);
  let frame = sheet?.room(width, height);
  if (!sheet || !frame) {
    sheet = new Sheet();
    sheets.push(sheet);
    frame = sheet.room(width, height);
    if (!frame) throw new Error(`${width} x ${height} is too large to be painted`);
  }
  const { pen, source } = sheet;
  pen.save();
  pen.scale(sharpness, sharpness);
  pen.translate(frame.x, frame.y);
  draw(pen, width, height);
  pen.restore();
  sheet.renew();
  return new Texture({ source, frame });
}
