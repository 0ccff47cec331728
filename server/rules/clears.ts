import type { MessageInitShape } from "@bufbuild/protobuf";
import type { StageFinishDataSchema } from "../../src/proto/gen/pro_stage_pb.ts";
import type { Player } from "../Player.ts";
import type { SharedKey } from "../Store.ts";
import { cardOf } from "./card.ts";

type Clear = MessageInitShape<typeof StageFinishDataSchema>;

/** Others are shown with whom the latest players got through. */
const SHOWN = 3;
const keyOf = (stage: number): SharedKey => ["clears", stage];

/** The latest players who cleared a stage for the first time, the newest one first. */
export const latestClears = ({ shared }: Player, stage: number) => shared.get<Clear[]>(keyOf(stage)) ?? [];

export function enterClear(player: Player, stage: number, skillCards: { [skill: number]: number }) {
  const clear = { ...cardOf(player.record), skillCards };
  player.shared.set(keyOf(stage), [clear, ...latestClears(player, stage)].slice(0, SHOWN));
}
