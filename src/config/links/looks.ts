/*
 * Checks that the pictures, sounds, figures and animations which table rows call for really exist
 * among the assets. Two indexes are built once on loading, picture names and figures by path, and
 * the helpers below put together a name from a cell and look it up there. The table list then says
 * which prefix or path belongs to which column. As in the other link files, undefined means that
 * nothing is wrong.
 */
import { sets } from "../../../assets/pictures/sets.ts";
import { sounds } from "../../../assets/sound/sounds.ts";
import { allPuppets } from "../../core/figures/index.ts";
import { st_buff } from "../battle/st_buff.ts";
import { st_monster } from "../battle/st_monster.ts";
import { st_skill } from "../battle/st_skill.ts";
import { st_skill_card } from "../battle/st_skill_card.ts";
import { st_skill_sound } from "../battle/st_skill_sound.ts";
import { ShopList } from "../economy/ShopList.ts";
import { st_shop } from "../economy/st_shop.ts";
import { st_follower } from "../followers/st_follower.ts";
import { st_pet } from "../followers/st_pet.ts";
import { st_pet_passive } from "../followers/st_pet_passive.ts";
import { st_artifact } from "../gear/st_artifact.ts";
import { st_artifact_extract } from "../gear/st_artifact_extract.ts";
import { st_equip } from "../gear/st_equip.ts";
import { st_prop } from "../general/st_prop.ts";
import { st_hero } from "../heroes/st_hero.ts";
import { st_main_chapter } from "../stages/st_main_chapter.ts";
import { links, orNone } from "./link.ts";

/**
 * Each entry of `sets` is a function that must be called to get its pictures. All names go into
 * one set, so a picture counts as found whichever set it is in.
 */
const pictures = new Set(Object.values(sets).flatMap(set => set().pictures.map(({ name }) => name)));
/**
 * Keyed by the full path, which is how `figure` and `animation` ask. Both must spell the path
 * exactly as `allPuppets` gives it.
 */
const figures = new Map([...allPuppets()].map(([, path, puppet]) => [path, puppet]));

/** There must be a picture of this name, whatever stands before the id. */
const picture =
  (...before: string[]) =>
  (id: number | string) => {
    // Every prefix needs its own picture, and the first one missing is told. With "treasure/" and
    // "treasure_piece/", id 12 needs both "treasure/12" and "treasure_piece/12".
    const missing = before.map(start => start + id).find(name => !pictures.has(name));
    // If nothing is missing, this returns the undefined from `find`, which `broken` takes as no
    // fault.
    return missing && `there is no picture "${missing}"`;
  };

/** There must be a moving figure below this path. */
const figure = (path: string) => (name: string) =>
  figures.has(`${path}/${name}`) ? undefined : `there is no figure "${path}/${name}"`;

/** The figure must know this animation; "0" stands for none. */
const animation = (figure: string, name: string) =>
  name === "0" || figures.get(figure)?.animations[name] ? undefined : `"${figure}" has no animation "${name}"`;

/** What is seen and heard of the rows: everything that the assets' code draws and plays under their names. */
export const lookLinks = [
  links("st_prop", st_prop, { icon: picture("item/") }),
  links("st_skill", st_skill, { config_id: picture("skillIcon/") }),
  links("st_skill_card", st_skill_card, { card_icon: picture("skillIcon/") }),
  links("st_skill_sound", st_skill_sound, {
    // The text "0" stands for no sound and must be let through before the lookup.
    shoot_sound_effect: name => (name === "0" || name in sounds ? undefined : `there is no sound "${name}"`),
  }),
  links("st_buff", st_buff, { buff_icon: orNone(picture("buffIcon/")) }),
  links("st_monster", st_monster, { model: id => figure("assets/spine")(`${id}/${id}`) }),
  links("st_main_chapter", st_main_chapter, { island: picture("main/stage_") }),
  links("st_equip", st_equip, { config_id: picture("equip_icon/") }),
  links("st_artifact", st_artifact, { config_id: picture("treasure/", "treasure_piece/") }),
  links("st_artifact_extract", st_artifact_extract, { guarantee_item_id: picture("treasure_big/") }),
  links("st_hero", st_hero, { config_id: picture("hero_icon/", "item/") }),
  links("st_follower", st_follower, { icon_id: picture("hero_icon/", "item/") }),
  links("st_pet", st_pet, {
    config_id: picture("pet_icon/"),
    spine_name: figure("assets/spine/pet"),
    // The animation is sought in the pet's own figure. If `spine_name` is wrong, no figure is
    // found and the animation columns of that row fail along with it, unless they hold "0"; mend
    // the name first.
    spine_action: (name, pet) => animation(`assets/spine/pet/${pet.spine_name}`, name),
    cutin_action: (name, pet) => animation(`assets/spine/pet/${pet.spine_name}`, name),
    // Unlike the two above, this animation belongs to one figure that all pets share, so the row
    // isn't needed.
    spine_cutin_back: name => animation("light/cutin_back", name),
  }),
  links("st_pet_passive", st_pet_passive, { icon_id: picture("buffIcon/") }),
  links("st_shop", st_shop, {
    // The shop decides the prefix, and the id follows without a slash: 3 becomes "shop/gem3" among
    // the diamonds and "shop/gold3" in any other shop. 0 means no icon.
    icon: (id, { shop_id }) => orNone(picture(shop_id === ShopList.DIAMONDS ? "shop/gem" : "shop/gold"))(id),
  }),
];
