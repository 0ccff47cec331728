/*
 * Builds the table of artifacts from a short list of id, quality and name. Everything else follows
 * from the quality or is the same for all, so artifacts of one quality have equal stats. The ids
 * are also the ones that st_artifact_effect uses to attach effects.
 */
import { grid, keyed } from "../table.ts";

export interface ArtifactRow {
  config_id: number;
  icon_id: number;
  /** 4, 5 or 7: frame, price ladder and order in the bag. */
  quality: number;
  name: string;
  start_hp: number;
  start_atk: number;
  hp_per_level: number;
  atk_per_level: number;
  /** Chips for which the artifact is made. */
  synthesis: number;
  /** Chips that a drawn duplicate turns into. */
  same_chip: number;
}

/**
 * Keyed by quality. Object.assign skips undefined, so an artifact whose quality has no entry here
 * would get no stats, and no error would be raised.
 */
const numbers: Record<number, Pick<ArtifactRow, "start_hp" | "start_atk" | "hp_per_level" | "atk_per_level" | "same_chip">> = {
  4: { start_hp:  110, start_atk:  33, hp_per_level:  10, atk_per_level:  3, same_chip: 10 },
  5: { start_hp:  165, start_atk:  55, hp_per_level:  15, atk_per_level:  5, same_chip: 10 },
  7: { start_hp: 1100, start_atk: 130, hp_per_level: 100, atk_per_level: 30, same_chip: 20 },
};

const artifacts = grid<ArtifactRow>()(["config_id", "quality", "name"], [
  [8001, 4, "先锋盾"],
  [8002, 4, "生命之芽"],
  [8003, 4, "勇者之剑"],
  [8004, 4, "龙息长枪"],
  [8005, 5, "巫毒娃娃"],
  [8006, 5, "勇者日记"],
  [8007, 5, "战歌号角"],
  [8008, 5, "命运之骰"],
  [8009, 7, "霜之哀伤"],
  [8010, 7, "红宝石之心"],
  [8011, 7, "深渊之瞳"],
  [8012, 7, "荣光圣杯"],
  [8013, 7, "雷神之锤"],
  [8014, 7, "朗基努斯之枪"],
  [8015, 7, "厄运沙漏"],
  [8016, 7, "无限手套"],
  [8017, 7, "窃魂之书"],
  [8018, 7, "龙息长弓"],
  [8019, 7, "戒律之石"],
  [8020, 7, "魔戒"],
  [8021, 7, "炎魔之锤"],
  [8022, 7, "永冻晶体"],
  [8023, 7, "闪电之盾"],
  [8024, 7, "英雄王冠"],
]);

/**
 * Fills the listed objects in place and returns them. With 40 chips to make one, four duplicates
 * of quality 4 or 5 yield that many, or two of quality 7.
 */
export const st_artifact = keyed("config_id", artifacts.map((artifact): ArtifactRow =>
  Object.assign(artifact, numbers[artifact.quality], { icon_id: artifact.config_id, synthesis: 40 })));
