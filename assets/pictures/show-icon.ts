/**
 * Draws icons of the set with the numbers of their pieces and a grid, to be read when a figure is painted.
 * Green numbers are solid pieces, red ones are holes.
 *
 * Usage: npx tsx assets/pictures/show-icon.ts OUT.png ICON... (a part of a name shows all that contain it: "wing*")
 */
import { readFileSync, writeFileSync } from "node:fs";
import { Resvg } from "@resvg/resvg-js";
import { pointsOf, silhouette } from "./silhouette.ts";

const [out, ...wanted] = process.argv.slice(2);
if (!out?.endsWith(".png") || !wanted.length) {
  console.error("Usage: npx tsx assets/pictures/show-icon.ts OUT.png ICON...");
  process.exit(1);
}
const file = new URL("../../node_modules/@iconify-json/game-icons/icons.json", import.meta.url);
const all = Object.keys(JSON.parse(readFileSync(file, "utf8")).icons);
const names = wanted.flatMap(name =>
  name.includes("*") ? all.filter(n => n.includes(name.replaceAll("*", ""))) : [name],
);
if (!names.length) {
  console.error(`No icon is named like ${wanted.join(" ")}`);
  process.exit(1);
}

const side = names.length > 24 ? 180 : 330;
const columns = Math.min(names.length, Math.floor(1500 / side));
const height = Math.ceil(names.length / columns) * (side + 20);
writeFileSync(
  out,
  new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${columns * side}" height="${height}">` +
      `<rect width="100%" height="100%" fill="#20263f"/>${names.map(draw).join("")}</svg>`,
    { font: { defaultFontFamily: "DejaVu Sans" } },
  )
    .render()
    .asPng(),
);
console.log(`${names.length} icons in ${out}`);

function draw(name: string, i: number) {
  const [x, y] = [(i % columns) * side, Math.floor(i / columns) * (side + 20)];
  const { path, outlines } = silhouette(name);
  const numbers = outlines.map(({ path, isHole }, n) => {
    const points = pointsOf(path);
    const [xs, ys] = [points.map(p => p[0]), points.map(p => p[1])];
    const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
    if ((right - left) * (bottom - top) < 150) return "";
    return (
      `<text x="${(left + right) / 2}" y="${(top + bottom) / 2 + 8}" font-size="${outlines.length > 30 ? 15 : 22}"` +
      ` text-anchor="middle" fill="${isHole ? "#c00020" : "#0a7a30"}" stroke="#fff" stroke-width="4" paint-order="stroke"` +
      ` font-weight="bold">${n}</text>`
    );
  });
  return (
    `<svg x="${x}" y="${y}" width="${side - 6}" height="${side - 6}" viewBox="0 0 512 512">` +
    `<path d="${path}" fill="#9aa3c8"/>${grid()}${numbers.join("")}</svg>` +
    `<text x="${x + side / 2}" y="${y + side + 10}" font-size="13" text-anchor="middle" fill="#fff">${name}</text>`
  );
}

function grid() {
  let lines = "";
  for (let at = 64; at < 512; at += 64) {
    const main = at % 128 === 0;
    lines += `<path d="M${at} 0V512M0 ${at}H512" stroke="${main ? "#ffd000" : "#fff"}" stroke-opacity="${main ? 0.45 : 0.2}"/>`;
    if (main)
      lines += `<g font-size="16" fill="#ffd000"><text x="${at + 2}" y="14">${at}</text><text y="${at - 2}">${at}</text></g>`;
  }
  return lines;
}
