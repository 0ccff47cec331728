import type { ScrollView } from "#engine";
import { showSteps } from "../../blocks/index.ts";
import { StaticHeroLevelEffectProxy } from "../../config/accessors/StaticHeroLevelEffectProxy.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillCardProxy } from "../../config/accessors/StaticSkillCardProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { stars } from "../../state/rules/heroes.ts";

const FOR_ALL = 2;

/** The card that each star brings a hero, from the second on. */
export function showStarCards(ladder: ScrollView, hero: number, star: number) {
  const row = StaticHeroProxy.getHeroById(hero);
  showSteps(ladder, stars, at => {
    const card = StaticSkillCardProxy.getSkillCardById(10 * row[`skill_card${at}`] + 1);
    return { isReached: star >= at, caption: String(at), text: card?.card_desc ?? "" };
  });
}

/** What the levels bring a hero, and sometimes all heroes. */
export function showLevelEffects(ladder: ScrollView, hero: number, level: number) {
  const rows = StaticHeroLevelEffectProxy.getHeroEIdsByHeroId(hero).map(i =>
    StaticHeroLevelEffectProxy.getEffectyById(i),
  );
  showSteps(ladder, rows, ({ level: from, desc, effect }) => ({
    isReached: level >= from,
    caption: `Lv.${from}`,
    ahead: `Lv.${from}${Text_ch.Unlock_Text}`,
    text: desc,
    isForAll: effect === FOR_ALL,
  }));
}
