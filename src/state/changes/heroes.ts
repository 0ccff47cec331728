import { create } from "@bufbuild/protobuf";
import { HeroDataSchema } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

export function unlockHero({ heros }: PlayerRecord, { heroId }: { heroId: number }) {
  heros[heroId] = create(HeroDataSchema, { heroId, level: 1, star: 1 });
}

export function useHero({ heros }: PlayerRecord, { heroId }: { heroId: number }) {
  for (const hero of Object.values(heros)) hero.isUse = hero.heroId === heroId;
}

export function levelHero({ heros }: PlayerRecord, { heroId, level }: { heroId: number; level: number }) {
  heros[heroId].level = level;
}

export function addHeroStar({ heros }: PlayerRecord, { heroId }: { heroId: number }) {
  heros[heroId].star++;
}
