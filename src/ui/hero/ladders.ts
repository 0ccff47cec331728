import type { ScrollView } from "#engine";
import { StaticHeroLevelEffectProxy } from "../../config/accessors/StaticHeroLevelEffectProxy.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillCardProxy } from "../../config/accessors/StaticSkillCardProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { stars } from "../../state/rules/heroes.ts";
import { Milestone } from "../blocks/index.ts";

const FOR_ALL = 2;

/** The card that each star brings a hero, from the second on. */
export function showStarCards(ladder: ScrollView, hero: number, star: number) {
  const row = StaticHeroProxy.getHeroById(hero);
  UITool.RefreshScrollView(
    ladder.node.at("view/content"),
    (step, i) => {
      const at = stars[i]!;
      const card = StaticSkillCardProxy.getSkillCardById(10 * row[`skill_card${at}`] + 1);
      step.get(Milestone).show(star >= at, String(at), card?.card_desc ?? "");
    },
    stars.length,
  );
}

/** What the levels bring a hero, and sometimes all heroes. */
export function showLevelEffects(ladder: ScrollView, hero: number, level: number) {
  const rows = StaticHeroLevelEffectProxy.getHeroEIdsByHeroId(hero).map(i =>
    StaticHeroLevelEffectProxy.getEffectyById(i),
  );
  UITool.RefreshScrollView(
    ladder.node.at("view/content"),
    (step, i) => {
      const { level: from, desc, effect } = rows[i]!;
      step.get(Milestone).show(level >= from, `Lv.${from}`, desc, { isForAll: effect === FOR_ALL });
    },
    rows.length,
  );
  return rows;
}
