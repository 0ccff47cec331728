import type { Label, Node, Point, Skeleton } from "#engine";
import type { ChainLightning } from "./effects/contracts.ts";
import type { EffectView } from "./effects/EffectView.ts";
import type { MonsterItem } from "./monsters/MonsterItem.tsx";
import type { MonsterMissileItem } from "./monsters/MonsterMissileItem.tsx";

/** The layers of the field, from the back. They all begin at its upper left corner: see `onField`. */
export interface BattleLayers {
  battleC: Node;
  underEffectC: Node;
  monsterShaderC: Node;
  monsterC: Node;
  /** On the node "LightenFrameItem". */
  lightenFrame: ChainLightning;
  effectC: Node;
  numC: Node;
}

interface CdBar {
  skillId: number;
  updateCd(passed: number, total: number): void;
}

/** What the playback needs of the fight screen on which it shows a battle. What a mode doesn't have is left out. */
export interface BattleScreen extends BattleLayers {
  /** Monsters on the field, and their shadows, by enemy id. */
  readonly monsters: Map<number, MonsterItem>;
  readonly monsterShaders: Map<number, Node>;
  /** What monsters have thrown and what skills have put on the field, by effect id. */
  readonly monsterEffects: Map<number, MonsterMissileItem>;
  readonly playerEffects: Map<number, EffectView>;
  /** The banner that announces a boss; it has a skeleton with "animation". */
  warning: Node;
  isThunderMasterStarted: boolean;
  thunderBall: Node | null;

  /** Who stands behind the wall. */
  heroSpine?: Skeleton;
  archerxSpine?: Skeleton;
  wizardxSpine?: Skeleton;

  wallHp: number;
  updateWallHp(): void;
  /** Shows how a monster rams the wall, before it is gone. */
  ram?(monster: MonsterItem): void;
  /** The screen steps the simulation. */
  isLogicBattleRunning: boolean;
  pauseGame(): void;
  after(seconds: number, run: () => void): void;
  /** Draws the monsters nearer to the wall above the others. */
  updateSibling(): void;
  /** Pauses for the pet's entrance. Without it the pet's skill shows at once. */
  useDragonSkill?(): void;

  chooseSkillPanel?: { show(): void };
  turnStartPanel?: { show(): void };
  bossSkillGetPanel?: { show(cards: number[]): void };
  skillCdPanel?: { updateSkillCd(skillId: number, cd: number, totalCD: number, times: number, maxTimes: number): void };
  archerxCdBar?: CdBar;
  wizardxCdBar?: CdBar;
  /** Its width shows how much of a level is done. */
  exprienceBar?: Node;
  stageTitle?: Label;
  curStageLvKilledMonsters: number;
  /** The level of the last level-up. */
  curLevelTemp: number;
  /** The level that is shown: one for which cards have been chosen. */
  curExprienceLv: number;
  /** Draws the level and its bar anew. */
  updateStageExprience?(): void;
  storyIdx: number;
  round: number;
  currentRound: number;
  /** The lanes of a duel. */
  pvpBars?: readonly { updatePos(position: Point, isBoss: boolean): void }[];
}
