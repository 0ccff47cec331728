import type { ScrollView } from "#engine";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticSkillCardProxy } from "../../config/accessors/StaticSkillCardProxy.ts";
import { showSteps } from "../blocks/index.ts";

const PASSIVE = 1;
const CARD = 2;

/** Cards are named where a text only numbers them: six digits mean the first level of a card. */
const named = (text: string) =>
  text.replace(/\[#(\d+)\]/g, (_, card: string) => {
    const id = card.length === 6 ? Number(`${card}1`) : Number(card);
    return `[${StaticSkillCardProxy.getCardNameById(id)}]`;
  });

/** What the levels of an artifact bring. */
export function showArtifactEffects(ladder: ScrollView, artifact: number, level: number) {
  showSteps(ladder, StaticArtifactProxy.getArtifactEffectByTypeId(artifact), ({ level: from, desc, effect }) => ({
    isReached: level >= from,
    caption: `Lv.${from}`,
    text: named(desc),
    hasCards: effect === CARD,
  }));
}

/** What is in force at a level: cards and attributes, then the highest passive if there is still room. */
export function effectsInForce(artifact: number, level: number, room: number) {
  const rows = StaticArtifactProxy.getArtifactEffectByTypeId(artifact).filter(row => level >= row.level);
  const lines = rows.filter(row => row.effect !== PASSIVE).slice(0, room);
  const passive = rows.filter(row => row.effect === PASSIVE).at(-1);
  return [...lines, ...(passive && lines.length < room ? [passive] : [])].map(row => named(row.desc));
}
