import { StaticPetCombineProxy } from "../../src/config/accessors/StaticPetCombineProxy.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Pet } from "../../src/proto/gen/pro_pet_pb.ts";
import type { PetData } from "../../src/proto/gen/pro_player_pb.ts";
import { levelPets, mergePets, resetPets, usePet } from "../../src/state/changes/pets.ts";
import { petLadder } from "../../src/state/rules/growth.ts";
import { isPair, LOW_COLOUR, petColour } from "../../src/state/rules/pets.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import { happens } from "../draws.ts";
import type { Player } from "../Player.ts";
import { announce, Marquee } from "../rules/marquee.ts";
import { payLevels, refund } from "../rules/payment.ts";
import { grant, prop, type RewardLine } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { playerCommands } from "./tables.ts";

/** From this colour on others hear of a pet. */
const ANNOUNCED = 6;

const petOf = ({ record }: Player, uniId: number) => known(record.pets[uniId]);
const refundOf = (pet: PetData) => refund(pet, petLadder(pet.petId));

playerCommands.handle(Pet.method.petLevelUp, (player, { petLevels }) => {
  if (!petLevels.length) refuse(ErrInfo.ERR_INVALID_ARG);
  for (const step of petLevels) {
    const pet = petOf(player, step.uniId);
    payLevels(player, pet, petLadder(pet.petId), step.level);
    levelPets(player.record, { petLevels: [step] });
  }
  return {};
});

playerCommands.handle(Pet.method.recoverPet, (player, { uniId }) => {
  for (const id of uniId) {
    const pet = petOf(player, id);
    if (pet.level <= 1) refuse(ErrInfo.ERR_INVALID_ARG);
    grant(player, refundOf(pet));
    resetPets(player.record, { uniId: [id] });
  }
  return {};
});

playerCommands.handle(Pet.method.usePet, (player, asked) => {
  demand(player, Feature.PETS);
  petOf(player, asked.uniId);
  if (asked.grid > 3) refuse(ErrInfo.ERR_INVALID_ARG);
  usePet(player.record, asked);
  return {};
});

/**
 * Merges two pets of one colour. The second one goes in any case, and its levels are paid back; a failure leaves a
 * consolation.
 */
function merge(player: Player, main: PetData, second: PetData): { success: boolean; items: RewardLine[] } {
  const { upgrade_color_rate, fail_item, fail_item_num } = StaticPetCombineProxy.get(petColour(main));
  const success = happens(upgrade_color_rate, 1000);
  const items = refundOf(second);
  const { uniId } = main;
  mergePets(player.record, { mainUniId: uniId, secondaryUniId: second.uniId }, { success, uniId });
  if (!success) return { success, items: [prop(fail_item, fail_item_num), ...items] };
  if (petColour(main) >= ANNOUNCED) announce(player, Marquee.PET, { PET: main.petId });
  return { success, items };
}

playerCommands.handle(Pet.method.petCombine, (player, { mainUniId, secondaryUniId }) => {
  const [main, second] = [petOf(player, mainUniId), petOf(player, secondaryUniId)];
  if (!isPair(main, second)) refuse(ErrInfo.ERR_INVALID_ARG);
  const { success, items } = merge(player, main, second);
  return { success, uniId: mainUniId, items: grant(player, items) };
});

/** The pairs of one colour in the bag. The higher level of two pets stays. */
function pairsOf({ record }: Player, colour: number): [main: PetData, second: PetData][] {
  const bag = Object.values(record.pets)
    .filter(pet => !pet.grid && petColour(pet) === colour)
    .sort((a, b) => b.level - a.level);
  return Array.from({ length: Math.floor(bag.length / 2) }, (_, i) => [bag[i], bag[bag.length - 1 - i]]);
}

/** Merges the bag's pets in pairs, each of them once. */
playerCommands.handle(Pet.method.petCombineQuick, (player, { petColor }) => {
  if (petColor > LOW_COLOUR) refuse(ErrInfo.ERR_INVALID_ARG);
  const pairs = Array.from({ length: petColor }, (_, i) => pairsOf(player, i + 1)).flat();
  if (!pairs.length) refuse(ErrInfo.ERR_INVALID_ARG);
  const merged = pairs.map(([main, second]) => ({ main, second, ...merge(player, main, second) }));
  return {
    items: grant(
      player,
      merged.flatMap(({ items }) => items),
    ),
    petUpdated: merged.filter(({ success }) => success).map(({ main }) => main),
    petRemoved: merged.map(({ second }) => second.uniId),
  };
});
