import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import type { PetData } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

export function levelPets(
  { pets }: PlayerRecord,
  { petLevels }: { petLevels: readonly { uniId: number; level: number }[] },
) {
  for (const { uniId, level } of petLevels) pets[uniId].level = level;
}

/** Takes all levels back. */
export function resetPets({ pets }: PlayerRecord, { uniId }: { uniId: readonly number[] }) {
  for (const id of uniId) pets[id].level = 1;
}

/** Puts a pet into the team, in place of who is there, or back into the bag: grid 0. */
export function usePet({ pets }: PlayerRecord, { uniId, grid }: { uniId: number; grid: number }) {
  for (const other of Object.values(pets)) if (other.grid === grid) other.grid = 0;
  pets[uniId].grid = grid;
}

/** Merges two pets: one goes in any case, the other one rises by a colour if all went well. Returns the one that stays. */
export function mergePets(
  { pets }: PlayerRecord,
  { mainUniId, secondaryUniId }: { mainUniId: number; secondaryUniId: number },
  { success, uniId }: { success: boolean; uniId: number },
) {
  const isSecondary = success && uniId === secondaryUniId;
  const [stays, goes] = isSecondary ? [secondaryUniId, mainUniId] : [mainUniId, secondaryUniId];
  delete pets[goes];
  if (success) pets[stays].petId = StaticPetProxy.getPetImproveId(pets[stays].petId);
  return stays;
}

/** What became of pets that were merged in pairs. */
export function mergePetsQuick(
  { pets }: PlayerRecord,
  { petUpdated, petRemoved }: { petUpdated: readonly PetData[]; petRemoved: readonly number[] },
) {
  for (const pet of petUpdated) pets[pet.uniId] = pet;
  for (const uniId of petRemoved) delete pets[uniId];
}
