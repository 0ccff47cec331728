import type { Label } from "#engine";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { shell } from "../../../core/Shell.ts";
import type { PvpOpponent } from "../../../proto/gen/pro_pvp_pb.ts";
import { CData } from "../../../state/CData.ts";
import { FightScreen } from "../FightScreen.ts";
import type { PvpHpBar } from "../hud/PvpHpBar.tsx";

const LANES = 5;
/** Seconds that such a battle lasts. */
const LENGTH = 120;
/** Segments that have been shown before a piece changes sides for the first time. */
const SETTLED = 4;

/** A duel that the server has fought already: the hero attacks the pieces while the lanes show how it went. */
export class PvpFightPanel extends FightScreen {
  ownNameLab!: Label;
  otherNameLab!: Label;
  pvpBars: PvpHpBar[] = [];
  enemyData!: PvpOpponent;
  /** Segments of the server's record for every step. */
  updateBarTimes = 0;
  /** Segments that have been shown. */
  nowDamageIdx = 0;
  ownDamges = [0, 0, 0, 0, 0];
  otherDamages = [0, 0, 0, 0, 0];
  /** The lanes in which the player leads, as the pieces show it. */
  ownChesses = [true, true, true, true, true];

  setData(opponent: PvpOpponent) {
    this.enemyData = opponent;
    this.ownNameLab.text = CData.playerInfo.player?.name ?? "";
    this.otherNameLab.text = opponent.name;
    this.chooseStartCards();
    this.present();
  }

  override startBattle() {
    super.startBattle();
    this.updateBarTimes = (this.battleManger.pvpData.posDamagesSelf.length / LANES / LENGTH) * 0.05;
  }

  override onUpdate(dt: number) {
    const isRunning = this.isLogicBattleRunning && !this.isGamePause;
    super.onUpdate(dt);
    if (isRunning) this.showLanes();
  }

  /** Adds the segments that are due by now, and lets the pieces change sides. */
  private showLanes() {
    const { posDamagesSelf: own, posDamagesOpp: other } = this.battleManger.pvpData;
    const shown = this.nowDamageIdx;
    const due = Math.min(Math.floor(this.battleManger.usedTime * this.updateBarTimes), own.length / LANES);
    if (due <= shown) return;
    for (let i = shown * LANES; i < due * LANES; i++) {
      this.ownDamges[i % LANES] += own[i];
      this.otherDamages[i % LANES] += other[i];
    }
    this.nowDamageIdx = due;
    for (let lane = 0; lane < LANES; lane++) {
      const [mine, theirs] = [this.ownDamges[lane], this.otherDamages[lane]];
      this.pvpBars[lane].updateHp(mine, mine + theirs);
      const leads = mine >= theirs;
      if (leads === this.ownChesses[lane] || shown < SETTLED) continue;
      this.ownChesses[lane] = leads;
      this.monsters.get(lane + 1)?.pvpChange(leads);
    }
  }

  /** What the server has decided holds, however the battle looked here. */
  protected override showResult() {
    FEvent.emit(GameEvent.STAGE_BASE);
    shell.showPvpFightFinishPanel(this.battleManger.pvpData.isWin, this.enemyData);
  }
}
