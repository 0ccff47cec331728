import { writeFileSync } from "node:fs";
import { join } from "node:path";
import { MaxRectsPacker } from "maxrects-packer/dist/maxrects-packer.mjs";
import sharp from "sharp";
import type { Atlas, Borders, Frame } from "../../src/engine/atlas.ts";
import { type Picture, type PictureSet, type Rendered, render } from "./picture.ts";

/** Phones of all makes take sheets up to this size. */
const LARGEST = 2048;
/** Between pictures, so that none shows at its neighbour's edge when the sheet is drawn small. */
const GAP = 4;

/** A drawing, where the packer has put it, and the pictures that it serves: what looks the same is there once. */
interface Placed {
  x: number;
  y: number;
  width: number;
  height: number;
  rendered: Rendered;
  pictures: Picture[];
}

/** Renders a set, packs it on one sheet and writes `<name>.webp` and `<name>.json`. */
export async function writeAtlas(
  name: string,
  { scale, pictures, quality = 86, widest = LARGEST }: PictureSet,
  folder: string,
) {
  const packer = new MaxRectsPacker<Placed>(widest, LARGEST, GAP, { smart: true, pot: false, square: false });
  packer.addArray(renderAll(pictures, scale));
  const [sheet, ...more] = packer.bins;
  if (!sheet || more.length) {
    const left = more.reduce((sum, bin) => sum + bin.rects.length, 0);
    throw new Error(`${left} pictures of "${name}" don't fit on its sheet: split the set or lower its scale`);
  }

  const { width, height } = sheet;
  const pixels = Buffer.alloc(width * height * 4);
  const atlas: Atlas = { size: [width, height], scale, frames: {}, slices: {} };
  for (const { x, y, rendered, pictures } of sheet.rects) {
    const copy = (row: number, to: number) => {
      const from = row * rendered.width * 4;
      if (to >= 0 && to < height) rendered.pixels.copy(pixels, (to * width + x) * 4, from, from + rendered.width * 4);
    };
    for (let row = 0; row < rendered.height; row++) copy(row, y + row);
    if (pictures.some(picture => picture.endless)) {
      // no gap shines through where one follows the other
      copy(rendered.height - 1, y - 1);
      copy(0, y + rendered.height);
    }
    for (const { name, borders, size } of pictures) {
      atlas.frames[name] = [x, y, rendered.width, rendered.height, ...rounded(rendered.origin)] as unknown as Frame;
      if (borders) atlas.slices![name] = rounded(borders.map(b => (b * size * scale) / 512)) as unknown as Borders;
    }
  }
  await sharp(pixels, { raw: { width, height, channels: 4 } })
    .webp({ quality, alphaQuality: 100, smartSubsample: true, effort: 4 })
    .toFile(join(folder, `${name}.webp`));
  writeFileSync(join(folder, `${name}.json`), JSON.stringify(atlas));
}

const rounded = (numbers: readonly number[]) => numbers.map(n => Math.round(n * 100) / 100);

function renderAll(pictures: readonly Picture[], scale: number): Placed[] {
  const drawings = new Map<string, Placed>();
  for (const picture of pictures) {
    const same = JSON.stringify([picture.draw(), picture.size, picture.frame]);
    const known = drawings.get(same);
    if (known) known.pictures.push(picture);
    else {
      const rendered = render(picture, scale);
      const { width, height } = rendered;
      drawings.set(same, { x: 0, y: 0, width, height, rendered, pictures: [picture] });
    }
  }
  return [...drawings.values()];
}
