import { ELEMENTS, type Element, elements, QUALITIES, shade } from "./colours.ts";
import { drawFigure, type Figure, LOOKS, type Look, newId, numberAnew } from "./figure.ts";
import type { Picture } from "./picture.ts";
import { bandOf, downward, glowing, inset, medal, qualityFrame, skillTile } from "./plates.ts";
import { artifacts } from "./tables/artifacts.ts";
import { buffs, signs } from "./tables/buffs.ts";
import { equipment } from "./tables/equipment.ts";
import { items } from "./tables/items.ts";
import { followers, heroes } from "./tables/people.ts";
import { pet } from "./tables/pets.ts";
import { skills } from "./tables/skills.ts";

/** The size that icons are made for: they are shown between 60 and 110 pixels wide. */
const ICON = 92;

/** A picture of its own square, drawn when it is needed. */
export const icon = (name: string, draw: () => string, more: Partial<Picture> = {}): Picture => ({
  name,
  size: ICON,
  ...more,
  draw() {
    numberAnew();
    return draw();
  },
});
export const figureIcon = (name: string, figure: Figure, look: Look = LOOKS.icon, more?: Partial<Picture>) =>
  icon(name, () => drawFigure(figure, look), more);
const whole = { frame: [0, 0, 512, 512] } as const;

const many = <T>(table: Record<number, T>, picture: (id: number, row: T) => Picture) =>
  Object.entries(table).map(([id, row]) => picture(Number(id), row));

/** Somebody's head with all that is worn on it. */
const portrait = (figure: Figure): Figure => {
  const parts = [...(figure.behind ?? []), ...(figure.before ?? [])];
  const shown = parts.filter(part => ["hair", "halo", "head"].includes(part.piece ?? ""));
  const [first, ...rest] = shown;
  return { ...first, before: rest };
};

/** A splinter with a picture on it: so many of them make the whole. */
function shard(content: string, quality: number, scale = 0.66, lower = 0) {
  const [band, light] = [newId(), newId()];
  const { plate } = QUALITIES[quality - 1];
  const edge = "M206 8L372 34L498 176L470 336L506 420L330 504L186 470L96 498L14 330L60 214L22 118Z";
  return (
    `<defs>${downward(band, bandOf(quality), quality === 7)}${glowing(light, shade(plate, 0.06), shade(plate, -0.2))}</defs>` +
    `<path d="${edge}" fill="#1a1230" stroke="#1a1230" stroke-width="24" stroke-linejoin="round"/><path d="${edge}" fill="url(#${band})"/>` +
    `<path d="${edge}" transform="translate(30,30) scale(.883)" fill="url(#${light})" stroke="#1a1230" stroke-width="11" stroke-linejoin="round"/>` +
    `<path d="M206 8L372 34L256 96L60 214L22 118Z" fill="#fff" opacity=".16"/>` +
    inset(content, scale, 256, 256 + lower)
  );
}
const artifactQuality = (id: number) => (id < 8005 ? 4 : id < 8009 ? 5 : 7);
const heroQuality = (id: number) => (id === 6001 ? 4 : id < 6004 ? 5 : 6);

export const skillPictures = (): Picture[] => [
  ...many(skills, (id, [name, element]) => icon(`skillIcon/${id}`, () => skillTile(name, element), whole)),
  icon("skillIcon/1000", () => skillTile("heart-plus", 1), whole),
  // cards that strengthen a whole element
  ...elements.map(element => icon(`skillIcon/${2000 + element}`, () => skillTile(signs[element], element), whole)),
  ...elements.map(element => figureIcon(`skill/skill_${element}`, signOf(element), LOOKS.icon, { size: 56 })),
];
export const buffPictures = (): Picture[] =>
  many(buffs, (id, [name, colour, grade]) =>
    icon(`buffIcon/${id}`, () => medal(name, colour, grade), { ...whole, size: 72 }),
  );
export const signOf = (element: Element): Figure => ({
  icon: signs[element],
  colour: ELEMENTS[element].main,
  deep: ELEMENTS[element].plate,
});

export const gearPictures = (): Picture[] => [
  ...many(equipment, (id, figure) => figureIcon(`equip_icon/${id}`, figure, LOOKS.framed)),
  ...many(artifacts, (id, figure) => figureIcon(`treasure/${id}`, figure, LOOKS.framed)),
  ...many(artifacts, (id, figure) =>
    icon(`treasure_piece/${id}`, () => shard(drawFigure(figure, LOOKS.framed), artifactQuality(id))),
  ),
  ...QUALITIES.map((_, i) => icon(`equip/itemframe_lv${i + 1}`, () => qualityFrame(i + 1), { ...whole, size: 112 })),
];

/** Heroes and followers. They are seen everywhere, so they don't wait for all items. */
export const facePictures = (): Picture[] =>
  many({ ...heroes, ...followers }, (id, figure) => figureIcon(`hero_icon/${id}`, portrait(figure), LOOKS.framed));

export const itemPictures = (): Picture[] => [
  ...many(items, (id, figure) => figureIcon(`item/${id}`, figure)),
  ...many(heroes, (id, figure) =>
    icon(`item/${id}`, () => shard(drawFigure(portrait(figure), LOOKS.framed), heroQuality(id), 0.82, 44)),
  ),
  ...many(followers, (id, figure) =>
    icon(`item/${id}`, () => shard(drawFigure(portrait(figure), LOOKS.framed), 6, 0.82, 44)),
  ),
  ...elements.flatMap(element =>
    QUALITIES.map((_, i) =>
      figureIcon(`pet_icon/${9000 + 10 * (element - 1) + i + 1}`, pet(element, i + 1), LOOKS.framed),
    ),
  ),
];

/** The artifacts as large as on a pool's banner, or on their pedestals. */
export const treasurePictures = (): Picture[] =>
  many(artifacts, (id, figure) => figureIcon(`treasure_big/${id}`, figure, LOOKS.large, { size: 260 }));
