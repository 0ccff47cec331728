import { writeFileSync } from "node:fs";
import { join } from "node:path";
import { MaxRectsPacker } from "maxrects-packer/dist/maxrects-packer.mjs";
import sharp from "sharp";
import type { Atlas, Frame } from "../../src/engine/atlas.ts";
import { type Picture, type PictureSet, type Rendered, render } from "./picture.ts";

/** Phones of all makes take sheets up to this size. */
const LARGEST = 2048;
/** Between pictures, so that none shows at its neighbour's edge when the sheet is drawn small. */
const GAP = 4;

/** Where the packer has put a picture. */
interface Placed {
  x: number;
  y: number;
  width: number;
  height: number;
  picture: Picture;
  rendered: Rendered;
}

const round = (n: number) => Math.round(n * 100) / 100;

/** Renders a set, packs it on one sheet and writes `<name>.webp` and `<name>.json`. */
export async function writeAtlas(name: string, { scale, pictures }: PictureSet, folder: string) {
  const packer = new MaxRectsPacker<Placed>(LARGEST, LARGEST, GAP, { smart: true, pot: false, square: false });
  packer.addArray(
    pictures.map(picture => {
      const rendered = render(picture, scale);
      return { x: 0, y: 0, width: rendered.width, height: rendered.height, picture, rendered };
    }),
  );
  const [sheet, another] = packer.bins;
  if (!sheet || another)
    throw new Error(`the pictures of "${name}" don't fit on one sheet: split the set or lower its scale`);

  const [width, height] = [sheet.width, sheet.height];
  const pixels = Buffer.alloc(width * height * 4);
  const atlas: Atlas = { image: `${name}.webp`, size: [width, height], scale, frames: {}, slices: {} };
  for (const { x, y, picture, rendered } of sheet.rects) {
    for (let row = 0; row < rendered.height; row++) {
      const from = row * rendered.width * 4;
      rendered.pixels.copy(pixels, ((y + row) * width + x) * 4, from, from + rendered.width * 4);
    }
    const { origin } = rendered;
    atlas.frames[picture.name] = [
      x,
      y,
      rendered.width,
      rendered.height,
      round(origin[0]),
      round(origin[1]),
    ] satisfies Frame;
    if (picture.borders) {
      const unit = (picture.size * scale) / 512;
      const [left, top, right, bottom] = picture.borders;
      atlas.slices![picture.name] = [round(left * unit), round(top * unit), round(right * unit), round(bottom * unit)];
    }
  }
  await sharp(pixels, { raw: { width, height, channels: 4 } })
    .webp({ quality: 86, alphaQuality: 100, smartSubsample: true, effort: 4 })
    .toFile(join(folder, atlas.image));
  writeFileSync(join(folder, `${name}.json`), JSON.stringify(atlas));
  return { width, height, pictures: pictures.length };
}
