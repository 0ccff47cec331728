import { CanvasSource, Rectangle, Texture, TextureSource } from "pixi.js";
import { addPainted, type Borders } from "./atlas.ts";
import { Sheet } from "./sheet.ts";
import { stage } from "./stage.ts";

/** Canvas pixels to one pixel of the game: sharp on phones too. */
const sharpness = 2;
const side = { width: 1024, height: 512 };
const gap = 2;
/** Pixels of the game from which on a picture has a sheet of its own: it comes and goes alone. */
const large = 100_000;

type Draw = (pen: CanvasRenderingContext2D, width: number, height: number) => void;

/** Paints a picture by itself: its shadow or glow would show at its neighbours' edges. */
function alone(width: number, height: number, draw: Draw) {
  const canvas = document.createElement("canvas");
  canvas.width = (width + gap) * sharpness;
  canvas.height = (height + gap) * sharpness;
  const pen = canvas.getContext("2d")!;
  pen.scale(sharpness, sharpness);
  pen.translate(gap / 2, gap / 2);
  draw(pen, width, height);
  return canvas;
}

/** A sheet that painted pictures share, filled shelf by shelf. What is too large for a shelf gets one of its own. */
class Canvas {
  private readonly sheet: Sheet;
  private readonly pen: CanvasRenderingContext2D;
  private readonly source: CanvasSource;
  private readonly painted: (() => void)[] = [];
  private x = gap;
  private y = gap;
  private shelf = 0;
  private isStale = false;

  constructor(
    private readonly width = side.width,
    private readonly height = side.height,
  ) {
    const canvas = document.createElement("canvas");
    canvas.width = width * sharpness;
    canvas.height = height * sharpness;
    this.pen = canvas.getContext("2d")!;
    this.source = new CanvasSource({ resource: canvas, resolution: sharpness, autoGenerateMipmaps: true });
    this.sheet = new Sheet(this.source, {
      bring: decode => {
        decode();
        canvas.width = width * sharpness;
        canvas.height = height * sharpness;
        for (const paint of this.painted) paint();
        this.renew();
      },
      drop: () => {
        canvas.width = canvas.height = 1;
        this.isStale = false;
      },
    });
  }

  /** Finds room for a picture and paints it there, now and whenever the sheet has to be painted anew. */
  add(width: number, height: number, draw: Draw) {
    const place = this.room(width, height);
    if (!place) return null;
    this.sheet.use();
    const paint = () => {
      const picture = alone(width, height, draw);
      this.pen.drawImage(picture, (place.x - gap / 2) * sharpness, (place.y - gap / 2) * sharpness);
      picture.width = 0; // or phones keep its pixels for a while
    };
    this.painted.push(paint);
    paint();
    this.renew();
    return { texture: new Texture({ source: this.source, frame: place }), sheet: this.sheet };
  }

  private room(width: number, height: number) {
    if (this.x + width + gap > this.width) {
      this.x = gap;
      this.y += this.shelf + gap;
      this.shelf = 0;
    }
    if (this.y + height + gap > this.height) return null;
    const place = new Rectangle(this.x, this.y, width, height);
    this.x += width + gap;
    this.shelf = Math.max(this.shelf, height);
    return place;
  }

  /** The graphics card gets the whole sheet: once a frame, however much was painted on it. */
  private renew() {
    this.isStale = true;
    stage.onceLaidOut(() => {
      if (this.isStale) this.source.update();
      this.isStale = false;
    });
  }
}
let shared: Canvas | null = null;

/**
 * A picture painted by code, once, when it is first shown. It is then used by its name like any other.
 * With borders, they keep their size when the picture is stretched.
 */
export function paint(name: string, width: number, height: number, draw: Draw, borders?: Borders) {
  let cut: { texture: Texture; sheet?: Sheet } | null = null;
  addPainted({
    name,
    width,
    height,
    originX: width / 2,
    originY: height / 2,
    ...(borders && { borders }),
    get texture() {
      cut ??=
        typeof document === "undefined"
          ? { texture: new Texture({ source: new TextureSource({ width, height }) }) }
          : place(width, height, draw);
      cut.sheet?.use();
      return cut.texture;
    },
  });
  return name;
}

function place(width: number, height: number, draw: Draw) {
  const own = width * height > large ? new Canvas(width + 2 * gap, height + 2 * gap) : shared;
  const found = own?.add(width, height, draw);
  if (found) return found;
  shared = new Canvas();
  return shared.add(width, height, draw)!;
}
