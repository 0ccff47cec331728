import { constant } from "../../config/accessors/constant.ts";
import { StaticPetCardProxy } from "../../config/accessors/StaticPetCardProxy.ts";
import { StaticPetPassiveProxy } from "../../config/accessors/StaticPetPassiveProxy.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import type { PetData, SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add, reached } from "./bonus.ts";
import { grown } from "./heroes.ts";
import { itemCount } from "./items.ts";

const ATTRIBUTE = 1;
/** Pets of this colour can't be merged any further. */
export const TOP_COLOUR = 7;
/** The highest colour that is merged without asking which. */
export const LOW_COLOUR = 3;

export const petColour = ({ petId }: Pick<PetData, "petId">) => StaticPetProxy.getPet(petId).pet_color;

/** The best before others; what is alike, the newest first. */
export const bestFirst = (a: PetData, b: PetData) =>
  petColour(b) - petColour(a) || b.level - a.level || b.petId - a.petId || b.uniId - a.uniId;

/** The team in its order, then the best. */
export const teamFirst = (a: PetData, b: PetData) =>
  Number(!a.grid) - Number(!b.grid) || a.grid - b.grid || bestFirst(a, b);

/** Two pets that can be merged: both in the bag, and of one colour that isn't the last. */
export const isPair = (a: PetData, b: PetData) =>
  a.uniId !== b.uniId && !a.grid && !b.grid && petColour(a) === petColour(b) && petColour(a) < TOP_COLOUR;

/** The goods that hatch each egg. */
export const goodsOfEgg: Record<number, number> = {
  [Prop.COMMON_EGG]: 30001,
  [Prop.RARE_EGG]: 30002,
  [Prop.FINE_EGG]: 30003,
  [Prop.EPIC_EGG]: 30004,
};

/** Goods that are eggs: two after advertisements, and one for diamonds. */
export const eggsForSale = [30017, 30018, 30019];

export function petValue(petId: number, level: number) {
  const { hp_base, hp_per_level, atk_base, atk_per_level, def_base, def_per_level } = StaticPetProxy.getPet(petId);
  return {
    hp: grown(hp_base, hp_per_level, level),
    atk: grown(atk_base, atk_per_level, level),
    def: grown(def_base, def_per_level, level),
  };
}

/** The pets in the team: the main one, then the two that assist it. */
export function petTeam({ pets }: SPlayerInfo): (PetData | undefined)[] {
  const team = Object.values(pets).filter(pet => pet.grid);
  return [1, 2, 3].map(grid => team.find(pet => pet.grid === grid));
}

/** The cards of its skill that a pet has reached; the first one is the skill itself. */
export function petCards({ petId, level }: PetData, skill: number) {
  const { pet_color } = StaticPetProxy.getPet(petId);
  return reached(
    StaticPetCardProxy.getById(skill),
    row => pet_color >= row.need_pet_color && level >= row.need_hero_skill_card,
  );
}

/** The levels of a passive that a pet has reached. */
export const petPassiveLevels = ({ level }: PetData, passive: number) =>
  reached(StaticPetPassiveProxy.GetById(passive), row => level >= row.need_pet_level);

/** What a pet's passives give, each at the highest level reached. */
export function petPassives(pet: PetData, isMain: boolean) {
  const row = StaticPetProxy.getPet(pet.petId);
  const passives = isMain
    ? [row.main_effect1, row.main_effect2, row.main_effect3]
    : [row.assist1, row.assist2, row.assist3, row.assist4];
  const attr: { id: number; val: number }[] = [];
  const passiveSkills: number[] = [];
  for (const passive of passives) {
    const best = petPassiveLevels(pet, passive).at(-1);
    if (best?.effect === ATTRIBUTE) attr.push({ id: best.arg1, val: best.arg2 });
    else if (best) passiveSkills.push(best.arg1);
  }
  return { attr, passiveSkills };
}

export interface PetSkill {
  skillId: number;
  skillLevel: number;
  cards: number[];
}

/** What the pet team brings into a battle. */
export function petBonus(player: SPlayerInfo) {
  const attr: Attributes = { 101: 0, 102: 0, 103: 0 };
  const passiveSkills: number[] = [];
  const bonus: { attr: Attributes; passiveSkills: number[]; pet?: PetSkill } = { attr, passiveSkills };
  const assistance = constant("st_pet_assist_property");
  for (const [i, pet] of petTeam(player).entries()) {
    if (!pet) continue;
    const isMain = i === 0;
    const percent = isMain ? 100 : assistance;
    const { hp, atk, def } = petValue(pet.petId, pet.level);
    attr[101] += Math.floor((hp * percent) / 100);
    attr[102] += Math.floor((atk * percent) / 100);
    attr[103] += Math.floor((def * percent) / 100);
    const passives = petPassives(pet, isMain);
    for (const { id, val } of passives.attr) add(attr, id, val);
    passiveSkills.push(...passives.passiveSkills);
    const { skill } = StaticPetProxy.getPet(pet.petId);
    if (isMain && skill) {
      const cards = petCards(pet, skill)
        .slice(1)
        .map(row => row.skill_card);
      bonus.pet = { skillId: skill, skillLevel: 1 + cards.length, cards };
    }
  }
  return bonus;
}

/** Whether the bag has two pets of one low colour, which can be merged. */
export function hasPetPair({ pets }: SPlayerInfo) {
  const colours = new Set<number>();
  return Object.values(pets).some(pet => {
    const colour = petColour(pet);
    if (pet.grid || colour > LOW_COLOUR) return false;
    const isPair = colours.has(colour);
    colours.add(colour);
    return isPair;
  });
}

/** An egg can be hatched, or a pair merged. */
export const arePetsWaiting = (player: SPlayerInfo) =>
  Object.keys(goodsOfEgg).some(egg => itemCount(player, Number(egg)) > 0) || hasPetPair(player);
