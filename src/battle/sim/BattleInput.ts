/** Offers of `randomCount` cards, `chooseCount` of them to be picked, `times` in a row. */
export interface ChooseRule {
  randomCount: number;
  chooseCount: number;
  times: number;
}

/** The hero as the player has made it. */
export interface HeroRecord {
  /** The skill that the battle begins with. */
  defaultSkill: number;
  /** Cards (`config_id`) kept from the battle before. */
  inheritCards: number[];
  /** Every skill that the player owns. */
  skillLevels: Record<number, { level: number; isWish: boolean }>;
  /** Attributes 101 to 120 in order. */
  attrs: number[];
  roleSkills: Record<number, { level: number; cards: number[] }>;
  pet?: { skillId: number; skillLevel: number; cards: number[] } | null;
  /** Random cards of the default skill at the start. */
  initCardCount: number;
  /** Cards (`card_id`) opened for this hero's offers. */
  addCardPool: number[];
  /** Cards (`card_id`) that come along with their skill. */
  addLearnCards: number[];
  /** `st_passive_skill` ids. */
  passiveSkills: number[];
  /** Cards for a dead boss; 1 when absent, 0 for none. */
  bossCard?: number;
  /** Hit points of the wall at the start, 0 for all. */
  hp?: number;
  /** The default skill waits for the player's order. */
  isManual?: boolean;
}

export interface FollowerEntry {
  /** `st_follower` id. */
  config_id: number;
  skill_level: number;
}

/** Everything that a battle depends on beside its seed and its monsters. An absent rule is the battle's own. */
export interface BattleInput {
  player: HeroRecord;
  follower?: { archer?: FollowerEntry | null; wizard?: FollowerEntry | null } | null;
  /** `st_buff` ids that every monster, and that every boss enters with. */
  enemy?: { enemyBuffs: number[]; bossBuffs: number[] } | null;
  choose?: { union?: ChooseRule | null; start?: ChooseRule | null; level?: ChooseRule | null } | null;
}

/** One choice of cards as it was made. */
export interface ReplayEntry {
  /** Offers drawn: 1, and 1 more for every refresh. */
  times: number;
  /** Positions in the last offer, from 1, and the cards that lay there. */
  chooses: { idx: number; cid: number }[];
}

/** Every choice of a battle: with its seed and its input it is fought again exactly. */
export interface ReplayRecord {
  unions: ReplayEntry[];
  starts: ReplayEntry[];
  levels: ReplayEntry[];
}
