import { readdirSync } from "node:fs";
import { beforeEach, describe, expect, test } from "vitest";
import { ShopList } from "../economy/ShopList.ts";
import { st_mission } from "../economy/st_mission.ts";
import { st_reward } from "../economy/st_reward.ts";
import { st_reward_pool } from "../economy/st_reward_pool.ts";
import { st_shop } from "../economy/st_shop.ts";
import { st_follower_passive } from "../followers/st_follower_passive.ts";
import { st_pet_level } from "../followers/st_pet_level.ts";
import { st_artifact_extract } from "../gear/st_artifact_extract.ts";
import { PropFunc } from "../general/PropFunc.ts";
import { st_prop } from "../general/st_prop.ts";
import { st_element_badge } from "../seasonal/st_element_badge.ts";
import { st_element_chapter } from "../seasonal/st_element_chapter.ts";
import { st_element_effect } from "../seasonal/st_element_effect.ts";
import { st_diamond_dungeon } from "../stages/st_diamond_dungeon.ts";
import { st_gold_dungeon } from "../stages/st_gold_dungeon.ts";
import { st_tower_dungeon } from "../stages/st_tower_dungeon.ts";
import { accessors, loadTables } from "./loadTables.ts";
import { StaticActiveDragoncaveCardProxy } from "./StaticActiveDragoncaveCardProxy.ts";
import { StaticActiveHeroXEquipBarProxy } from "./StaticActiveHeroXEquipBarProxy.ts";
import { StaticActiveHeroXEquipProxy } from "./StaticActiveHeroXEquipProxy.ts";
import { StaticActiveSevendaysProxy } from "./StaticActiveSevendaysProxy.ts";
import { StaticActiveSkillLearnBarProxy } from "./StaticActiveSkillLearnBarProxy.ts";
import { StaticActiveSkillLearnProxy } from "./StaticActiveSkillLearnProxy.ts";
import { StaticArtifactProxy } from "./StaticArtifactProxy.ts";
import { StaticCDKeyProxy } from "./StaticCDKeyProxy.ts";
import { StaticConstDataProxy } from "./StaticConstDataProxy.ts";
import { StaticDiamondDungeonProxy } from "./StaticDiamondDungeonProxy.ts";
import { StaticDiamondGetProxy } from "./StaticDiamondGetProxy.ts";
import { StaticElementProxy } from "./StaticElementProxy.ts";
import { StaticEpicChapterProxy } from "./StaticEpicChapterProxy.ts";
import { StaticEquipProxy } from "./StaticEquipProxy.ts";
import { StaticFollowerCardProxy } from "./StaticFollowerCardProxy.ts";
import { StaticFollowerProxy } from "./StaticFollowerProxy.ts";
import { StaticGoldDungeon } from "./StaticGoldDungeon.ts";
import { StaticHeroLevelEffectProxy } from "./StaticHeroLevelEffectProxy.ts";
import { StaticInfinityProxy } from "./StaticInfinityProxy.ts";
import { StaticMainChapterProxy } from "./StaticMainChapterProxy.ts";
import { StaticMissionProxy } from "./StaticMissionProxy.ts";
import { StaticMonsterGroupProxy } from "./StaticMonsterGroupProxy.ts";
import { StaticPassportProxy } from "./StaticPassportProxy.ts";
import { StaticPermantPassportProxy } from "./StaticPermantPassportProxy.ts";
import { StaticPermantPassportTypeProxy } from "./StaticPermantPassportTypeProxy.ts";
import { StaticPetCardProxy } from "./StaticPetCardProxy.ts";
import { StaticPetLevelProxy } from "./StaticPetLevelProxy.ts";
import { StaticPetPassiveProxy } from "./StaticPetPassiveProxy.ts";
import { StaticPetProxy } from "./StaticPetProxy.ts";
import { StaticPlayerLevelProxy } from "./StaticPlayerLevelProxy.ts";
import { StaticPropProxy } from "./StaticPropProxy.ts";
import { StaticPvpProxy } from "./StaticPvpProxy.ts";
import { StaticRechargBonusProxy } from "./StaticRechargBonusProxy.ts";
import { StaticRewardChoiceProxy } from "./StaticRewardChoiceProxy.ts";
import { StaticRewardPoolProxy } from "./StaticRewardPoolProxy.ts";
import { StaticRewardProxy } from "./StaticRewardProxy.ts";
import { StaticShopProxy } from "./StaticShopProxy.ts";
import { StaticSignPassportProxy } from "./StaticSignPassportProxy.ts";
import { StaticSkillBookProxy } from "./StaticSkillBookProxy.ts";
import { StaticSkillCardProxy } from "./StaticSkillCardProxy.ts";
import { StaticSkillProxy } from "./StaticSkillProxy.ts";
import { StaticSkillUnionProxy } from "./StaticSkillUnionProxy.ts";
import { StaticStoryProxy } from "./StaticStoryProxy.ts";
import { StaticTowerDungeonProxy } from "./StaticTowerDungeonProxy.ts";
import { StaticUnlockProxy } from "./StaticUnlockProxy.ts";

beforeEach(loadTables);

test("every table's accessor is made ready", () => {
  const files = readdirSync("src/config/accessors").filter(file => file.startsWith("Static"));
  expect(accessors.map(({ name }) => `${name}.ts`).sort()).toEqual(files.sort());
});

const size = (rows: object) => Object.keys(rows).length;
const rewardOf = (id: number | string) =>
  StaticRewardProxy.getRIdsByConfId(id)?.map(i => {
    const { prop_id, arg1 } = StaticRewardProxy.getRewardByIndex(i);
    return [prop_id, arg1];
  });

/** What is asked, and what a designer reading the table would answer. `undefined` is the answer to what is not there. */
describe.each([
  [
    "items and constants",
    [
      ["a price is text", () => typeof StaticConstDataProxy.getValueByKey("energy_buy_price"), "string"],
      ["a key that only objects have", () => StaticConstDataProxy.getValueByKey("constructor" as never), undefined],
      ["stones by part", () => [1, 6, 7].map(part => StaticPropProxy.getEquipMap(part)), [106, 111, undefined]],
      ["books by skill", () => [1001, 0, 100].map(arg => StaticPropProxy.getSkillMap(arg)), [1001, 999, 113]],
      [
        "the bag",
        () => StaticPropProxy.getAllBag(),
        Object.values(st_prop).flatMap(prop =>
          prop.func === PropFunc.BOX || prop.func === PropFunc.CHOICE ? prop.config_id : [],
        ),
      ],
      [
        "levels 0, 200 and 201",
        () => [0, 200, 201].map(lv => StaticPlayerLevelProxy.getPlayerLevelByLv(lv)?.level),
        [undefined, 200, undefined],
      ],
      ["a locked artifact slot", () => StaticUnlockProxy.getUnlockById(34).config_id, 34],
    ],
  ],
  [
    "skills and monsters",
    [
      [
        "arcane skills, last unlocked first",
        () => StaticSkillProxy.getSkillType(1).map(skill => skill.config_id),
        [1012, 1008, 1001],
      ],
      ["a sixth kind of damage", () => StaticSkillProxy.getSkillType(5), undefined],
      ["the step from level 49", () => StaticSkillProxy.getSkillLvData(48).level, 49],
      ["steps that give wish slots", () => StaticSkillUnionProxy.getWishLv(), [2, 5, 6, 8]],
      ["a fifth wish slot", () => StaticSkillUnionProxy.getWishLvByLv(4), undefined],
      [
        "cards of one picture, in order",
        () => StaticSkillCardProxy.getSkillCardGroup(1001).slice(0, 3),
        [1001011, 1001021, 1001022],
      ],
      [
        "rounds of a group",
        () => StaticMonsterGroupProxy.getMonsterGroupByConfigId(1002).map(round => round.round),
        Array.from({ length: 15 }, (_, i) => i + 1),
      ],
      ["a group without monsters", () => StaticMonsterGroupProxy.getMonsterGroupByConfigId(999), undefined],
    ],
  ],
  [
    "heroes, gear, followers and pets",
    [
      [
        "a skill's book",
        () => StaticSkillBookProxy.getSkillBookBySkill(1002),
        [10, 11, 12, 13, 14, 15, 16, 17, 18, 19],
      ],
      [
        "levels that bring cards",
        () => [1001022, 1001031, 1001011].map(card => StaticSkillBookProxy.getSkillCardLockLv(card)),
        [5, 40, undefined],
      ],
      ["a hero's gains", () => StaticHeroLevelEffectProxy.getHeroEIdsByHeroId(6002)[0], 16],
      [
        "grades by part, S level and grade",
        () => [StaticEquipProxy.getEquipGrade(1, 2, 15), StaticEquipProxy.getEquipGrade(7, 0, 1)],
        [expect.objectContaining({ equip_part: 1, has_s: 2, equip_grade: 15 }), undefined],
      ],
      ["a grade that no part has", () => StaticEquipProxy.getEquipGrade(1, 0, 16), undefined],
      [
        "an artifact's last levels, by place",
        () => [49, 50].map(i => StaticArtifactProxy.getArtifactUpgradeById(i, 4)?.level),
        [50, undefined],
      ],
      ["artifact pools", () => StaticArtifactProxy.getExtarctPoolLen(), size(st_artifact_extract)],
      ["cards of a better follower", () => StaticFollowerCardProxy.getGroupById(7001).length, 10],
      ["follower passives", () => StaticFollowerProxy.getPassiveLen(), size(st_follower_passive)],
      [
        "what pets have cost",
        () => [1, 3].map(level => StaticPetLevelProxy.GetTotalCost(level)),
        [
          { gold: 0, item: 0 },
          {
            gold: st_pet_level[1].next_level_gold + st_pet_level[2].next_level_gold,
            item: st_pet_level[1].next_level_item + st_pet_level[2].next_level_item,
          },
        ],
      ],
      ["a pet one colour up", () => StaticPetProxy.getPetImproveId(9004), 9005],
      ["levels of a pet's passive", () => StaticPetPassiveProxy.GetById(1011)[0].passive_id, 1011],
      ["cards of a pet's skill", () => StaticPetCardProxy.getById(9001).length, 8],
    ],
  ],
  [
    "stages and missions",
    [
      ["the first stage", () => StaticMainChapterProxy.getAllStages()[0].config_id, 1001],
      [
        "story steps of a stage",
        () => Object.keys(StaticStoryProxy.getStoryData(1001) ?? {}),
        ["1001", "10001", "10002", "10003"],
      ],
      ["a stage without a story", () => StaticStoryProxy.getStoryData(1005), undefined],
      ["elite rows in order", () => StaticEpicChapterProxy.getGroups().slice(8, 11), [9, 10, 11]],
      [
        "difficulties by row number",
        () => [5, 0, 81].map(row => StaticEpicChapterProxy.getGroupIdsByIdx(row)),
        [[2013, 2014, 2015], undefined, undefined],
      ],
      [
        "dungeon ends",
        () => [
          StaticGoldDungeon.getMaxLv(),
          StaticDiamondDungeonProxy.getStageCount(),
          StaticTowerDungeonProxy.getMaxTower(),
        ],
        [st_gold_dungeon, st_diamond_dungeon, st_tower_dungeon].map(size),
      ],
      [
        "a floor by number and by place",
        () => [StaticTowerDungeonProxy.getDataByConfigId(5), StaticTowerDungeonProxy.getDataById(4)].map(r => r.name),
        ["深渊第5层", "深渊第5层"],
      ],
      ["a treasure tier by place", () => StaticDiamondGetProxy.getDataById(7).config_id, 8],
      [
        "the main line",
        () => StaticMissionProxy.getMainTaskMissions().map(mission => mission.config_id),
        Object.values(st_mission).flatMap(mission => (mission.mission_class === 1 ? mission.config_id : [])),
      ],
      ["a class without missions", () => StaticMissionProxy.getIdsByType(3), undefined],
    ],
  ],
  [
    "rewards and shops",
    [
      [
        "a reward in its order, asked for by text",
        () => rewardOf("119"),
        st_reward.flatMap(line => (line.reward_id === 119 ? [[line.prop_id, line.arg1]] : [])),
      ],
      [
        "the line that stands for a reward",
        () => StaticRewardProxy.getRewardById(303),
        st_reward.find(line => line.reward_id === 303),
      ],
      ["no reward", () => [rewardOf(0), StaticRewardProxy.getRewardById(0)], [undefined, undefined]],
      [
        "a pool",
        () => StaticRewardPoolProxy.getRewardListByRewardId(103).length,
        st_reward_pool.filter(entry => entry.reward_id === 103).length,
      ],
      ["the third choice of a box", () => StaticRewardChoiceProxy.GetChoice(2005, 2)?.order, 3],
      ["a box without a choice", () => StaticRewardChoiceProxy.GetChoices(3001), undefined],
      [
        "the gold shop",
        () => StaticShopProxy.getShopTypeById(ShopList.GOLD),
        Object.values(st_shop).flatMap(goods => (goods.shop_id === ShopList.GOLD ? goods.config_id : [])),
      ],
      [
        "chapter gifts by stage",
        () => [1003, 1000, 1101].map(stage => StaticShopProxy.getDataByStageId(stage)?.config_id),
        [3003, undefined, undefined],
      ],
      [
        "ladders of recharging and spending",
        () => [0, 1, 2, 3, 4].map(i => StaticRechargBonusProxy.getTypeData(i).map(row => row.reward)[0]),
        [51001, 51101, 52001, 52101, 51201],
      ],
      ["a sixth ladder", () => StaticRechargBonusProxy.getTypeData(5), undefined],
      ["any gift code", () => StaticCDKeyProxy.isHasCDKey("QUARNEL888"), undefined],
    ],
  ],
  [
    "events and seasons",
    [
      [
        "a day of the seven",
        () => [StaticActiveSevendaysProxy.getDataByDays(2), StaticActiveSevendaysProxy.getDataByDays(8)],
        [[6, 7, 8, 9, 10], undefined],
      ],
      ["gifts of a season, type first", () => StaticActiveSkillLearnProxy.getSkillTypeById(3, 2), [26, 27, 28, 29, 30]],
      ["a season that is not there", () => StaticActiveSkillLearnProxy.getSkillTypeById(1, 9), []],
      ["bar steps by place", () => StaticActiveSkillLearnBarProxy.getDataBySeason(2), [6, 7, 8, 9, 10, 11]],
      ["the draw of a season", () => StaticActiveHeroXEquipProxy.getPoolIdx(3), 3],
      ["a season's bar", () => StaticActiveHeroXEquipBarProxy.getSeasonData(10), [55, 56, 57, 58, 59, 60]],
      ["passport levels", () => StaticPassportProxy.getSeasonData(2).slice(0, 2), [31, 32]],
      ["sign days", () => StaticSignPassportProxy.getDataByType(3), [15, 16, 17, 18, 19, 20, 21]],
      ["the longest fund", () => StaticPermantPassportProxy.getMaxLength(), 20],
      [
        "funds by type from 0",
        () => [1, 5].map(i => StaticPermantPassportTypeProxy.getDataByType(i)?.map(row => row.passport_id)),
        [[11, 12], undefined],
      ],
      [
        "dragon-cave chains",
        () => [301, 104, 206].map(card => StaticActiveDragoncaveCardProxy.getNextCardById(card)),
        [401, undefined, undefined],
      ],
      [
        "badges: the best of each kind",
        () => StaticElementProxy.getBadge(9),
        Object.fromEntries(
          Object.values(st_element_badge).flatMap(({ badge_num, type, arg }) => (badge_num <= 9 ? [[type, arg]] : [])),
        ),
      ],
      ["no badges", () => StaticElementProxy.getBadge(0), {}],
      [
        "the next passive of the tower",
        () => [0, 1, 25, 480, 500].map(level => StaticElementProxy.nextSpecialEffId(level)),
        [1, 25, 50, 500, 500],
      ],
      [
        "floors and levels",
        () => [StaticElementProxy.chapterLen, StaticElementProxy.maxLv],
        [size(st_element_chapter), size(st_element_effect)],
      ],
      ["the reward of wave 100, by place", () => StaticInfinityProxy.getRewardIdById(99).reward, 42100],
      ["line-ups of other players", () => StaticPvpProxy.getData(1), undefined],
    ],
  ],
] as [string, [string, () => unknown, unknown][]][])("%s", (_, cases) => {
  test.each(cases)("%s", (_, ask, answer) => {
    expect(ask()).toEqual(answer);
  });
});

test("a book's text calls every card by its name", () => {
  const upgrade = StaticSkillBookProxy.getSkillBookBySkill(1001)[0];
  const [card, better] = [1001021, 1001022].map(id => StaticSkillCardProxy.getCardNameById(id));
  expect(StaticSkillBookProxy.getSkillDesc(upgrade)).toBe(`将[${card}]升级为[${better}]`);
});

test("screens may sort a list for themselves, and everybody sees it sorted", () => {
  StaticActiveSevendaysProxy.getDataByDays(2).reverse();
  expect(StaticActiveSevendaysProxy.getDataByDays(2)).toEqual([10, 9, 8, 7, 6]);
});
