import { FEvent } from "../../../core/FEvent.ts";
import type {
  AddHpCmd,
  BossRandomCardsCmd,
  EnemyDamageCmd,
  LevelUpCmd,
  SkillCdCmd,
  WaitNextEnemyCmd,
} from "../../sim/BattleCmd.ts";
import { BattleEvent } from "../BattleEvent.ts";
import type { BattleManager } from "../BattleManager.ts";
import type { BattleScreen } from "../BattleScreen.ts";
import { FightType } from "../FightType.ts";

/** Width of a full level bar. */
const FULL = 456;
/** Seconds for which a boss or a part of the dragon is seen to fall before cards lie over it. */
const FALL = 0.6;
/** Here every level is the fall of one. */
const GREAT = [FightType.DRAGON, FightType.ENDLESS];

/** The battle rests at once, and the cards come when the player has seen who left them. */
function afterFall(panel: BattleScreen, showCards: () => void) {
  panel.pauseGame();
  panel.after(FALL, () => {
    panel.pauseGame(); // the player may have paused meanwhile, and gone on
    showCards();
  });
}

export function hitWall({ effectId, sub, hp }: EnemyDamageCmd, panel: BattleScreen) {
  panel.monsterEffects.get(effectId)?.reset();
  panel.monsterEffects.delete(effectId);
  panel.wallHp = hp;
  FEvent.inst.emit(BattleEvent.DO_WALL_HURT, sub, true);
  panel.updateWallHp();
}

export function healWall({ add, hp }: AddHpCmd, panel: BattleScreen, manager: BattleManager) {
  const { random } = Math;
  manager.showAddHpNum({ x: 280 + 40 * random(), y: -1250 + 50 * random() }, add);
  panel.wallHp = hp;
  panel.updateWallHp();
}

/**
 * The screen has stopped for it. Without cards to choose it goes on at once and only shows the level: the tower has no
 * cards at all, and of two levels in one step both series of cards have come with the first.
 */
export function levelUp({ level, count }: LevelUpCmd, panel: BattleScreen, manager: BattleManager) {
  const { IsFinish, IsWin, WaitTimes } = manager.battle!;
  if (WaitTimes === 0) panel.isLogicBattleRunning = true;
  if (IsFinish || IsWin || (WaitTimes === 0 && manager.fightType === FightType.TOWER)) return;
  panel.curStageLvKilledMonsters = count;
  panel.curLevelTemp = level;
  panel.curExprienceLv = level - Math.max(0, WaitTimes - 1);
  manager.waveTimes = level;
  if (manager.fightType === FightType.ENDLESS && panel.stageTitle) panel.stageTitle.text = `第${level}波`;
  if (WaitTimes === 0) {
    panel.updateStageExprience?.();
    return;
  }
  manager.maxChoosedCardsTimes = WaitTimes;
  if (panel.exprienceBar) panel.exprienceBar.width = FULL;
  const offer = () => panel.chooseSkillPanel?.show();
  if (GREAT.includes(manager.fightType)) return afterFall(panel, offer);
  panel.pauseGame();
  offer();
}

export function showCooldowns({ cds }: SkillCdCmd, { skillCdPanel, archerxCdBar, wizardxCdBar }: BattleScreen) {
  for (const { skillId, cd, totalCD, times, maxTimes } of cds) {
    skillCdPanel?.updateSkillCd(skillId, cd, totalCD, times, maxTimes);
    for (const bar of [archerxCdBar, wizardxCdBar]) if (bar?.skillId === skillId) bar.updateCd(totalCD - cd, totalCD);
  }
}

export function awaitRound({ round }: WaitNextEnemyCmd, panel: BattleScreen, { fightType }: BattleManager) {
  if (fightType === FightType.MAIN) panel.storyIdx = 1;
  if (![FightType.TOWER, FightType.DIAMOND, FightType.DRAGON].includes(fightType))
    panel.round = panel.currentRound = round;
  panel.turnStartPanel?.show();
}

/** The cards are the hero's already: the player only sees them. */
export function showBossCards(
  { cards }: BossRandomCardsCmd,
  panel: BattleScreen,
  { battle, fightType }: BattleManager,
) {
  if (battle!.IsFinish && ![FightType.ELITE, FightType.TOWER].includes(fightType)) return;
  afterFall(panel, () => panel.bossSkillGetPanel?.show(cards));
}
