import { create } from "@bufbuild/protobuf";
import { ArtifactDataSchema } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** Makes an artifact of its chips. */
export function unlockArtifact({ artifacts }: PlayerRecord, { configId }: { configId: number }) {
  artifacts[configId] ??= create(ArtifactDataSchema, { configId, level: 1 });
  return artifacts[configId];
}

export function levelArtifact({ artifacts }: PlayerRecord, { configId, level }: { configId: number; level: number }) {
  artifacts[configId].level = level;
}

/** Grid 0 takes it off. */
export function useArtifact({ artifacts }: PlayerRecord, { configId, grid }: { configId: number; grid: number }) {
  artifacts[configId].grid = grid;
}

/** `times`: draws since the artifact that the pool is named after. */
export function drawArtifacts({ artifactExtract }: PlayerRecord, { times }: { times: number }) {
  artifactExtract.times = times;
}
