import { StaticArtifactProxy } from "../../src/config/accessors/StaticArtifactProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Artifact } from "../../src/proto/gen/pro_artifact_pb.ts";
import { drawArtifacts, levelArtifact, unlockArtifact, useArtifact } from "../../src/state/changes/artifacts.ts";
import { gridFeatures } from "../../src/state/rules/artifacts.ts";
import { artifactLadder } from "../../src/state/rules/growth.ts";
import { artifactPool } from "../../src/state/rules/infinity.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { summon } from "../rules/artifactDraws.ts";
import { announce, Marquee } from "../rules/marquee.ts";
import { happened } from "../rules/missions.ts";
import { pay, payLevels, payShards } from "../rules/payment.ts";
import { grant } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { playerCommands } from "./tables.ts";

const artifactOf = ({ record }: Player, id: number) => known(record.artifacts[id]);

/** Of this quality an artifact is worth telling others. */
const ANNOUNCED = 7;

playerCommands.handle(Artifact.method.extractArtifact, (player, { isTen, configId, useDiamond }) => {
  demand(player, Feature.INFINITY);
  const row = known(StaticArtifactProxy.getExtarctDataById(configId));
  const { artifactPassport, artifactExtract } = player.record;
  // whoever has the passport draws from any pool
  if (!artifactPassport.isBuy && configId !== artifactPool(player.record).pool + 1) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
  const count = isTen ? 10 : 1;
  if (useDiamond) pay(player, Prop.DIAMOND, count * row.need_diamond_num);
  else pay(player, row.need_item_id, count * row.need_item_num);
  happened(player, MissionType.ARTIFACT_DRAW, count);
  const drawn = { times: artifactExtract.times };
  const rewards = Array.from({ length: count }, () => summon(row, drawn));
  drawArtifacts(player.record, drawn);
  for (const { rewardId: ARTIFACT } of rewards.filter(reward => reward.rewardType === RewardType.ARTIFACT)) {
    if (StaticArtifactProxy.getArtifactById(ARTIFACT).quality >= ANNOUNCED)
      announce(player, Marquee.ARTIFACT, { ARTIFACT });
  }
  grant(player, rewards);
  return { rewards, ...drawn };
});

playerCommands.handle(Artifact.method.upgradeArtifact, (player, asked) => {
  const { configId, level } = asked;
  payLevels(player, artifactOf(player, configId), artifactLadder(configId), level);
  levelArtifact(player.record, asked);
  return {};
});

playerCommands.handle(Artifact.method.useArtifact, (player, asked) => {
  const { configId, grid } = asked;
  const artifact = artifactOf(player, configId);
  if (grid > gridFeatures.length) refuse(ErrInfo.ERR_INVALID_ARG);
  const feature = gridFeatures[grid - 1];
  if (feature) demand(player, feature);
  const isTaken = Object.values(player.record.artifacts).some(other => other.grid === grid);
  if (grid && (isTaken || artifact.grid)) refuse(ErrInfo.ERR_INVALID_ARG);
  useArtifact(player.record, asked);
  return {};
});

/** Makes an artifact of its chips. */
playerCommands.handle(Artifact.method.unlockArtifact, (player, asked) => {
  const { configId } = asked;
  const { synthesis } = known(StaticArtifactProxy.getArtifactById(configId));
  if (player.record.artifacts[configId]) refuse(ErrInfo.ERR_ACTIVATE_REPEAT);
  payShards(player, RewardType.ARTIFACT_CHIP, configId, synthesis);
  return { artifact: unlockArtifact(player.record, asked) };
});
