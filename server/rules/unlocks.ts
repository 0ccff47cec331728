import { create } from "@bufbuild/protobuf";
import { st_unlock, type UnlockRow } from "../../src/config/general/st_unlock.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { UnlockDataSchema } from "../../src/proto/gen/pro_player_pb.ts";
import { openFeature } from "../../src/state/changes/features.ts";
import type { PlayerRecord } from "../../src/state/PlayerRecord.ts";
import { MissionStatus } from "../../src/state/rules/missions.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { settings } from "../settings.ts";
import { dayOf, now, today } from "../time.ts";
import { enterDragonSeason } from "./dragon.ts";
import { beginElementSeason } from "./element.ts";

/** Opens every feature whose conditions are met. Returns whether there was one. */
export function openFeatures(player: Player) {
  const opened = Object.values(st_unlock).filter(
    row => !player.record.unlocks[row.config_id] && isMet(player.record, row),
  );
  for (const { config_id } of opened) {
    openFeature(player.record, create(UnlockDataSchema, { configId: config_id, unlockTime: now() }));
    if (config_id === Feature.DRAGON) enterDragonSeason(player);
    if (config_id === Feature.ELEMENT_TOWER) beginElementSeason(player);
  }
  return opened.length > 0;
}

function isMet({ player, stages, missions }: PlayerRecord, row: UnlockRow) {
  const { is_release, level, main_chapter, day, mission } = row;
  return (
    (is_release !== 0 || settings.development) &&
    player.level >= level &&
    main_chapter in stages &&
    // the day on which the player was made is the first
    today() - dayOf(player.createTime) + 1 >= day &&
    (!mission || missions[mission]?.status >= MissionStatus.DONE)
  );
}

/** Refuses what belongs to a feature that isn't open to the player. */
export function demand({ record }: Player, feature: Feature) {
  if (!record.unlocks[feature]) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
}
