import { st_skill_card } from "../../config/battle/st_skill_card.ts";
import { type StoryRow, st_story } from "../../config/stages/st_story.ts";
import type { Battle } from "./Battle.ts";
import { StaticData } from "./StaticData.ts";

const ALL_BASIC_CARDS = 2;
const ONE_CARD = 3;

/** A step of the story that has come. Its cards are the hero's already. */
export interface StoryStep {
  row: StoryRow;
  cards: number[];
}

/**
 * The story of a stage that the player has not won before. One step plays whenever monsters come in; each round has
 * its own. Its cards are in no replay record, so the screen and the server both ask here, after every run of the battle.
 */
export class Story {
  private readonly battle: Battle;
  private readonly rows: readonly StoryRow[];
  private round = 1;
  private order = 1;
  private created = 1;

  constructor(battle: Battle, stageId: number) {
    this.battle = battle;
    this.rows = st_story.filter(row => row.chapter === stageId);
  }

  /** Call it after every `Run`. A step that it returns stops the battle until the player has seen it. */
  afterRun(): StoryStep | null {
    const { _enemyIdGen: created, _stage: stage } = this.battle;
    const hasCome = created > this.created;
    this.created = created;
    const row =
      hasCome && this.rows.find(({ round, story_order }) => round === this.round && story_order === this.order);
    if (row) this.order += 1;
    if (stage && !stage.isFinish && stage.round + 1 !== this.round) {
      this.round = stage.round + 1;
      this.order = 1;
    }
    return row ? { row, cards: this.give(row) } : null;
  }

  private give(row: StoryRow) {
    const cards = row.type === ONE_CARD ? [row.arg1] : row.type === ALL_BASIC_CARDS ? this.missingCards(row.arg1) : [];
    for (const card of cards) this.battle.AddFixCard(card);
    return cards;
  }

  /** Every basic card of a family that the hero may still hold one more of. */
  private missingCards(family: number) {
    const held = this.battle.Cards.filter(card => st_skill_card[card].card_icon === family);
    const copies = (id: number) => held.filter(card => card === id).length;
    return StaticData.Instance.cards
      .filter(card => card.card_icon === family && card.is_basic === 1 && copies(card.config_id) < card.card_num)
      .map(card => card.config_id);
  }
}
