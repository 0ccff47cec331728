import type { Label } from "#engine";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { shell } from "../../../core/Shell.ts";
import { Dragon } from "../../../proto/gen/pro_dragon_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishDragon } from "../../../state/changes/raids.ts";
import { isDragonGone } from "../../../state/rules/dragon.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { ending } from "../ending.ts";
import { FightScreen } from "../FightScreen.ts";
import type { EpicFightMonsterBuffs } from "../overlays/EpicFightMonsterBuffs.tsx";

const score = () => Math.floor(Math.sqrt(BattleManager.instance.battle!.TotalDamage));

/** The dragon raid: nobody wins it, all that counts is the damage until the dragon is at the wall. */
export class DragonFightPanel extends FightScreen {
  fightBuff!: EpicFightMonsterBuffs;
  scoreLab!: Label;
  protected override readonly ending = ending(
    Dragon.method.finishDragonBattle,
    (_, verify) => ({ verify, score: score() }),
    record => {
      // one that has outlived its season counts for nothing, and as none of today's
      if (!CData.dragonData || !isDragonGone(CData.dragonData)) finishDragon(record);
    },
    GameEvent.STAGE_BASE,
  );

  override onLoad() {
    super.onLoad();
    FEvent.inst.on(BattleEvent.GAME_DRAGON_CONFIRM_BUFF, this.goStartGame, this);
  }

  setData() {
    this.fightBuff.setInfo();
    this.present();
  }

  goStartGame() {
    this.chooseStartCards();
  }

  /** The score is told anew; the segments lie as they came. */
  protected override watchField() {
    this.updateDamage();
    this.rampart.watch(this.monsters.values());
  }
  updateDamage() {
    this.scoreLab.text = String(score());
  }

  /** Called for every new segment: the newest lies lowest, the head above all. */
  override updateSibling() {
    if (this.isGamePause) return;
    const fromTail = [...this.monsters.values()].sort((a, b) => b.id - a.id);
    for (const [i, segment] of fromTail.entries()) segment.updateSibling(i);
  }

  protected override showResult() {
    this.battleManger.dragonFinshScore = score();
    shell.showDragonFightFinishPanel(this.isWin);
  }
}
