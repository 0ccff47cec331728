/**
 * Draws puppets in several moments of an animation, to see how they move.
 *
 * Usage: npx tsx assets/pictures/show-puppet.ts OUT.png SET[,SET] ANIMATION MOMENTS PUPPET...
 * A puppet is named by the end of its path: 1001, or hero/6001/6001.
 */
import { writeFileSync } from "node:fs";
import { type Canvas, createCanvas, ImageData } from "@napi-rs/canvas";
import { allPuppets } from "../../src/core/figures/index.ts";
import type { Piece, Pose } from "../../src/engine/puppet.ts";
import { render } from "./picture.ts";
import { sets } from "./sets.ts";

const [out, from, animation, count, ...paths] = process.argv.slice(2);
if (!paths.length) {
  console.error("Usage: npx tsx assets/pictures/show-puppet.ts OUT.png SET[,SET] ANIMATION MOMENTS PATH...");
  process.exit(1);
}
const pictures = new Map(
  from.split(",").flatMap(name => {
    const { scale, pictures } = sets[name]();
    return pictures.map(picture => [
      picture.name,
      { picture, scale, image: null as Canvas | null, origin: [0, 0] as readonly [number, number] },
    ]);
  }),
);

const puppets = [...allPuppets()];
const side = Number(process.env.SIDE ?? 150);
const moments = Number(count);
const columns = Math.max(1, Math.floor(1500 / side / moments));
const canvas = createCanvas(columns * moments * side, Math.ceil(paths.length / columns) * side);
const pen = canvas.getContext("2d");
pen.fillStyle = "#4f8a66";
pen.fillRect(0, 0, canvas.width, canvas.height);
for (const [i, path] of paths.entries()) {
  for (let moment = 0; moment < moments; moment++) {
    pen.save();
    const ground = /effect|light|pet_skill|spine.300/.test(fullPath(path)) ? 0.5 : 0.88; // effects are placed by their middle
    pen.translate(((i % columns) * moments + moment + 0.5) * side, (Math.floor(i / columns) + ground) * side);
    drawPuppet(path, moments === 1 ? 0 : moment / moments);
    pen.restore();
  }
}
writeFileSync(out, canvas.toBuffer("image/png"));

function fullPath(path: string) {
  return puppets.find(([, name]) => `/${name}`.endsWith(`/${path}`))?.[1] ?? "";
}

function drawPuppet(path: string, t: number) {
  const [, , puppet] = puppets.find(([, name]) => `/${name}`.endsWith(`/${path}`)) ?? [];
  if (!puppet) throw new Error(`no puppet at ${path}`);
  const poses = Object.fromEntries(
    puppet.pieces.map(({ name }): [string, Pose] => [name, { x: 0, y: 0, angle: 0, scaleX: 1, scaleY: 1, alpha: 1 }]),
  );
  const plays = puppet.animations[animation];
  if (!plays) throw new Error(`${path} has no animation "${animation}", but ${Object.keys(puppet.animations)}`);
  plays.pose(t, poses);

  const place = (piece: Piece) => {
    const parent = puppet.pieces.find(p => p.name === piece.parent);
    if (parent) place(parent);
    const pose = poses[piece.name];
    const [x, y] = piece.joint ?? [0, 0];
    pen.globalAlpha *= pose.alpha;
    pen.translate(x + pose.x + (piece.x ?? 0), -(y + pose.y + (piece.y ?? 0)));
    pen.rotate((-(pose.angle + (piece.angle ?? 0)) * Math.PI) / 180);
    pen.scale(pose.scaleX * (piece.scale ?? 1), pose.scaleY * (piece.scale ?? 1));
    pen.translate(-x, y);
  };
  const layer = (key: "rim" | "picture", ground: boolean) => {
    for (const piece of puppet.pieces) {
      const name = piece[key];
      if (!name || !!piece.ground !== ground) continue;
      pen.save();
      place(piece);
      if (piece.additive) pen.globalCompositeOperation = "lighter";
      const { origin, scale, ...drawn } = imageOf(name);
      const image = piece.color ? tinted(drawn.image, piece.color) : drawn.image;
      pen.drawImage(image, -origin[0] / scale, -origin[1] / scale, image.width / scale, image.height / scale);
      pen.restore();
    }
  };
  layer("picture", true);
  layer("rim", false);
  layer("picture", false);
}

function imageOf(name: string) {
  const entry = pictures.get(name);
  if (!entry) throw new Error(`no picture ${name} in ${from}`);
  if (!entry.image) {
    const { width, height, origin, pixels } = render(entry.picture, entry.scale);
    entry.image = createCanvas(width, height);
    entry.image.getContext("2d").putImageData(new ImageData(new Uint8ClampedArray(pixels), width, height), 0, 0);
    entry.origin = origin;
  }
  return { image: entry.image, origin: entry.origin, scale: entry.scale };
}

function tinted(image: Canvas, color: string) {
  const copy = createCanvas(image.width, image.height);
  const brush = copy.getContext("2d");
  brush.fillStyle = color;
  brush.fillRect(0, 0, copy.width, copy.height);
  brush.globalCompositeOperation = "multiply";
  brush.drawImage(image, 0, 0);
  brush.globalCompositeOperation = "destination-in";
  brush.drawImage(image, 0, 0);
  return copy;
}
