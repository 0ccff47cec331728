import type { Label } from "#engine";
import { short } from "../../../blocks/index.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { finishGoldStage } from "../../../state/changes/raids.ts";
import type { MonsterItem } from "../../view/monsters/MonsterItem.tsx";
import { ending } from "../ending.ts";
import { FightScreen } from "../FightScreen.ts";

/** The gold mine: every monster that falls is worth something, and bosses burst with gold at every hit. */
export class GoldFightPanel extends FightScreen {
  goldLabel!: Label;
  /** What has been collected. It is only shown: the server pays for kills. */
  gettedGold = 0;
  protected override readonly ending = ending(
    Stage.method.finishGoldStage,
    ({ isWin, battle }) => ({ isFinish: isWin, bossHpPercent: battle.DamageBossHpPercent }),
    finishGoldStage,
    GameEvent.GOLD_DUNGEON_FINISH,
  );

  setData() {
    this.collect(0);
    this.chooseStartCards();
    this.present(this.battleManger.curStageCfg.name);
  }

  private collect(gold: number) {
    this.gettedGold += gold;
    this.goldLabel.text = short(this.gettedGold);
  }

  protected override countKill(monster: MonsterItem) {
    super.countKill(monster);
    const { gold_boss = 0, gold_small = 0 } = this.battleManger.curStageCfg;
    if (!monster.isBoss) AudioManager.inst.playOneShot("sound/dead_gold");
    this.collect(monster.isBoss ? gold_boss : gold_small);
  }

  protected override showDeath({ node: { x, y } }: MonsterItem) {
    const coins = this.battleManger.getGoldMonsterDeadEffect();
    this.monsterC.add(coins.node.place(x, y));
    coins.setData();
  }
}
