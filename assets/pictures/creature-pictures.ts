import { type Creature, hasRims, pictureOf } from "../../src/core/figures/creature.ts";
import { drawPieces, type Figure, type Look, newId, numberAnew } from "./figure.ts";
import type { Picture } from "./picture.ts";

/** Cut pieces reach a little beneath each other, so that no gap opens when they move. */
const OVERLAP = 16;
const EVERYTHING = "M-400 -400H912V912H-400Z";

/** The pictures of all pieces of a creature, each with its rim where that is a picture of its own. */
export function creaturePictures(name: string, figure: Figure, creature: Creature, look: Look): Picture[] {
  const rims = hasRims(creature);
  const cuts = Object.entries(creature.limbs).flatMap(([limb, { cut }]) => (cut ? [[limb, cut] as const] : []));
  const clip = ([left, top, right, bottom]: readonly number[], wider: number) =>
    `M${left - wider} ${top - wider}H${right + wider}V${bottom + wider}H${left - wider}Z`;

  const picture = (piece: string, layer: "rim" | "body" | "both", region?: string): Picture => ({
    name: pictureOf(name, piece) + (layer === "rim" ? "/rim" : ""),
    size: creature.size,
    frame: creature.feet,
    draw() {
      numberAnew();
      const layers = drawPieces(figure, look).get(
        piece in creature.limbs && !creature.limbs[piece].cut ? piece : "body",
      );
      if (!layers) throw new Error(`the drawing of ${name} has no piece "${piece}"`);
      const svg = layer === "both" ? layers.rim + layers.body : layers[layer];
      if (!region) return svg;
      const id = newId();
      return `<clipPath id="${id}"><path clip-rule="evenodd" d="${region}"/></clipPath><g clip-path="url(#${id})">${svg}</g>`;
    },
  });
  const both = (piece: string, region?: string) =>
    rims ? [picture(piece, "rim", region), picture(piece, "body", region)] : [picture(piece, "both", region)];

  const rest = cuts.length ? EVERYTHING + cuts.map(([, cut]) => clip(cut, -OVERLAP)).join("") : undefined;
  return [
    ...both("body", rest),
    ...Object.entries(creature.limbs).flatMap(([limb, { cut }]) => both(limb, cut && clip(cut, 0))),
  ];
}
