import type { ScrollView } from "#engine";
import { showSteps } from "../../blocks/index.ts";
import { cardText, showCards } from "../../cells/cardText.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";

const PASSIVE = 1;

/** What the levels of an artifact bring. */
export function showArtifactEffects(ladder: ScrollView, artifact: number, level: number) {
  showSteps(ladder, StaticArtifactProxy.getArtifactEffectByTypeId(artifact), ({ level: from, desc }) => {
    const { text, cards } = cardText(desc);
    const enlarge = cards.length ? () => showCards(cards) : undefined;
    return { isReached: level >= from, caption: `Lv.${from}`, text, enlarge };
  });
}

/** What is in force at a level: cards and attributes, then the highest passive if there is still room. */
export function effectsInForce(artifact: number, level: number, room: number) {
  const rows = StaticArtifactProxy.getArtifactEffectByTypeId(artifact).filter(row => level >= row.level);
  const lines = rows.filter(row => row.effect !== PASSIVE).slice(0, room);
  const passive = rows.filter(row => row.effect === PASSIVE).at(-1);
  return [...lines, ...(passive && lines.length < room ? [passive] : [])].map(row => cardText(row.desc).text);
}
