import type { Figure } from "../figure.ts";
import { GOLD, ICE, STEEL, thing } from "./thing.ts";

/** Artifacts by their numbers, as in "treasure/8001". */
export const artifacts: Record<number, Figure> = {
  // 先锋盾, 生命之芽, 勇者之剑, 龙息长枪, 巫毒娃娃, 勇者日记, 战歌号角, 命运之骰
  8001: thing("viking-shield", "#b5683a", STEEL), 8002: thing("sprout", "#7ed04a"), 8003: thing("broadsword", STEEL, GOLD), 8004: thing("barbed-spear", "#ff7043", GOLD),
  8005: thing("voodoo-doll", "#c99a5a", "#7a2f5a"), 8006: thing("secret-book", "#a8562e", GOLD), 8007: thing("mighty-horn", "#f0d9a8", GOLD), 8008: thing("rolling-dices", "#f4f0ff", "", { holes: "#d0304a" }),
  // 霜之哀伤, 红宝石之心, 深渊之瞳, 荣光圣杯, 雷神之锤, 朗基努斯之枪, 厄运沙漏, 无限手套
  8009: thing("rune-sword", ICE, "#5a7ac0", { holes: "#2a5ac0" }), 8010: thing("mineral-heart", "#ff3f5e"), 8011: thing("warlock-eye", "#8a4ae0", "#ff5ad0"), 8012: thing("holy-grail", GOLD, "#fff4d8"),
  8013: thing("thor-hammer", STEEL, "#8a5a3a"), 8014: thing("spear-hook", "#e03a4a", "#8a1f3a"), 8015: thing("sands-of-time", "#8a5ad0", "#ffe08a"), 8016: thing("gauntlet", GOLD, "#ff5a8a"),
  // 窃魂之书, 龙息长弓, 戒律之石, 魔戒, 炎魔之锤, 永冻晶体, 闪电之盾, 英雄王冠
  8017: thing("evil-book", "#fff0d0", "#a8ff5a", { deep: "#6a38b0" }), 8018: thing("pocket-bow", "#ff7043", GOLD), 8019: thing("stone-tablet", "#d8cba8", GOLD), 8020: thing("linked-rings", GOLD, "#b48cff", { open: true }),
  8021: thing("warhammer", "#ff6a3c", "#7a2a3a"), 8022: thing("floating-crystal", ICE, "#e6faff"), 8023: thing("lightning-shield", "#ffe45c", "#ffe45c", { deep: "#3a4fb0" }), 8024: thing("jewel-crown", GOLD, "#ff4b6e"),
};
