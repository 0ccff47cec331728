/**
 * Draws the pictures of a set side by side under their names, to be looked at.
 *
 * Usage: npx tsx assets/pictures/show-sheet.ts OUT.png SET [part of the names] [pixels a picture]
 */
import { writeFileSync } from "node:fs";
import { createCanvas, GlobalFonts, ImageData } from "@napi-rs/canvas";
import { render } from "./picture.ts";
import { sets } from "./sets.ts";

const [out, name, part = "", pixels = "120"] = process.argv.slice(2);
const set = sets[name ?? ""]?.();
if (!out?.endsWith(".png") || !set) {
  console.error(
    `Usage: npx tsx assets/pictures/show-sheet.ts OUT.png SET [part of the names] [pixels]\nSets: ${Object.keys(sets).join(" ")}`,
  );
  process.exit(1);
}
const font = "node_modules/@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2";
GlobalFonts.registerFromPath(font, "ZCOOL KuaiLe");

const side = Number(pixels);
const pictures = set.pictures.filter(p => p.name.includes(part));
const columns = Math.min(pictures.length, Math.floor(1500 / side));
const canvas = createCanvas(columns * side, Math.ceil(pictures.length / columns) * (side + 18));
const pen = canvas.getContext("2d");
pen.fillStyle = "#55705a";
pen.fillRect(0, 0, canvas.width, canvas.height);
pen.textAlign = "center";
for (const [i, picture] of pictures.entries()) {
  const { width, height, pixels } = render(picture, set.scale);
  const image = createCanvas(width, height);
  image.getContext("2d").putImageData(new ImageData(new Uint8ClampedArray(pixels), width, height), 0, 0);
  const [x, y] = [(i % columns) * side, Math.floor(i / columns) * (side + 18)];
  const size = Math.min((side - 8) / width, (side - 8) / height);
  pen.drawImage(image, x + (side - width * size) / 2, y + (side - height * size) / 2, width * size, height * size);
  pen.fillStyle = "#fff";
  pen.font = `${picture.name.length > side / 7 ? 9 : 12}px "ZCOOL KuaiLe"`;
  pen.fillText(picture.name, x + side / 2, y + side + 10);
}
writeFileSync(out, canvas.toBuffer("image/png"));
console.log(`${pictures.length} pictures in ${out}`);
