import type { DescMessage, DescMethodUnary, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { StaticArtifactProxy } from "../../src/config/accessors/StaticArtifactProxy.ts";
import { StaticElementProxy } from "../../src/config/accessors/StaticElementProxy.ts";
import { StaticEquipProxy } from "../../src/config/accessors/StaticEquipProxy.ts";
import { StaticHeroProxy } from "../../src/config/accessors/StaticHeroProxy.ts";
import { StaticMainChapterProxy } from "../../src/config/accessors/StaticMainChapterProxy.ts";
import { StaticPetProxy } from "../../src/config/accessors/StaticPetProxy.ts";
import { StaticPlayerLevelProxy } from "../../src/config/accessors/StaticPlayerLevelProxy.ts";
import { StaticPropProxy } from "../../src/config/accessors/StaticPropProxy.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Cheat } from "../../src/proto/gen/pro_cheat_pb.ts";
import { clearStages, goToFloor } from "../../src/state/changes/cheats.ts";
import { addItem } from "../../src/state/changes/items.ts";
import { petLadder } from "../../src/state/rules/growth.ts";
import { closeBattle } from "../battles/leave.ts";
import { known, refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { learnSkills } from "../rules/experience.ts";
import { addEquipment, addPet, addProp } from "../rules/rewards.ts";
import { settings } from "../settings.ts";
import { playerCommands } from "./tables.ts";

/** A command that answers nothing, and only on servers that are made for developers. */
function handle<Asked extends DescMessage, Answer extends DescMessage>(
  method: DescMethodUnary<Asked, Answer>,
  change: (player: Player, asked: MessageShape<Asked>) => void,
) {
  playerCommands.handle(method, (player, request) => {
    if (!settings.development) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
    change(player, request);
    return {} as MessageInitShape<Answer>;
  });
}

handle(Cheat.method.cheatAddProp, (player, { props }) => {
  player.countsItems = true;
  for (const { propId, num } of props) {
    known(StaticPropProxy.getPropById(propId));
    addProp(player, propId, num);
  }
});

handle(Cheat.method.cheatAddChip, (player, { chips }) => {
  player.countsItems = true;
  for (const { configId, num } of chips) {
    known(StaticHeroProxy.getHeroById(configId), ErrInfo.ERR_HERO_ID);
    addItem(player.record, RewardType.HERO_SHARD, configId, num);
  }
});

handle(Cheat.method.cheatAddArtifactChip, (player, { chips }) => {
  for (const { configId, num } of chips) {
    known(StaticArtifactProxy.getArtifactById(configId));
    addItem(player.record, RewardType.ARTIFACT_CHIP, configId, num);
  }
});

const MOST_PIECES = 100;

handle(Cheat.method.cheatAddEquip, (player, { configId, grade, num }) => {
  const { part, s_number } = known(StaticEquipProxy.getEquipById(configId), ErrInfo.ERR_EQUIP_INFO);
  known(StaticEquipProxy.getEquipGrade(part, s_number, grade), ErrInfo.ERR_EQUIP_INFO);
  if (num > MOST_PIECES) refuse(ErrInfo.ERR_INVALID_ARG);
  for (let i = 0; i < num; i++) addEquipment(player, configId, grade);
});

handle(Cheat.method.cheatAddPet, (player, { configId, level }) => {
  known(StaticPetProxy.getPet(configId));
  addPet(player, configId, Math.min(Math.max(level, 1), petLadder(configId).top));
});

handle(Cheat.method.cheatSetLevel, (player, { level, exp }) => {
  const { next_level_exp } = known(StaticPlayerLevelProxy.getPlayerLevelByLv(level));
  Object.assign(player.record.player, { level, exp: Math.min(exp, next_level_exp - 1) });
  learnSkills(player);
});

handle(Cheat.method.cheatSetStage, (player, asked) => {
  known(StaticMainChapterProxy.getStagesById(asked.stageId));
  clearStages(player.record, asked);
  closeBattle(player);
});

// ---- The element tower

handle(Cheat.method.cheatSetElementStage, ({ record }, asked) => {
  if (asked.chapterId > StaticElementProxy.chapterLen) refuse(ErrInfo.ERR_INVALID_ARG);
  goToFloor(record, asked);
});

handle(Cheat.method.cheatSetElementEffect, ({ record: { element } }, { elementEffect }) => {
  if (!elementEffect || elementEffect > StaticElementProxy.maxLv) refuse(ErrInfo.ERR_INVALID_ARG);
  element.elementEffect = elementEffect;
});

handle(Cheat.method.cheatAddElementPoints, ({ record: { element } }, { elementPoints }) => {
  element.elementPoints += elementPoints;
});

handle(Cheat.method.cheatSetElementBadge, ({ record: { element } }, { badge }) => {
  element.badge = badge;
});
