import type { Label } from "#engine";
import { AudioManager } from "../../../core/AudioManager.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { StringUtil } from "../../../core/StringUtil.ts";
import type { PackageIn } from "../../../net/PackageIn.ts";
import { PackageOut } from "../../../net/PackageOut.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishGoldStage } from "../../../state/changes/raids.ts";
import type { MonsterItem } from "../../view/monsters/MonsterItem.tsx";
import { FightScreen } from "../FightScreen.ts";
import { verifyRecord } from "../verifyRecord.ts";

/** The gold mine: every monster that falls is worth something, and bosses burst with gold at every hit. */
export class GoldFightPanel extends FightScreen {
  goldLabel!: Label;
  /** What has been collected. It is only shown: the server pays for kills. */
  gettedGold = 0;
  private level = 0;

  setData() {
    const { curStageCfg } = this.battleManger;
    this.level = curStageCfg.config_id!;
    this.collect(0);
    this.chooseStartCards();
    this.present(curStageCfg.name);
  }

  private collect(gold: number) {
    this.gettedGold += gold;
    this.goldLabel.text = StringUtil.numStringState(this.gettedGold);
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

  protected override packFinish(sequence: number) {
    const { randomSeed: seed, battle } = this.battleManger;
    const { Level: gameLevel, KillCount: monsterCount, DamageBossHpPercent: bossHpPercent } = battle!;
    const verifyData = verifyRecord(this.battleManger);
    const finish = { seed, verifyData, gameLevel, monsterCount, bossHpPercent, isFinish: this.isWin };
    return PackageOut.pack(Stage.method.finishGoldStage, finish, sequence);
  }

  override onFightFinishBack(reply: PackageIn) {
    this.showResult(reply.getProtoFormatData(Stage.method.finishGoldStage.output));
    finishGoldStage(CData.playerInfo, { stageId: this.level, isWin: this.isWin });
    FEvent.emit(GameEvent.GOLD_DUNGEON_FINISH);
    CData.battleSendOver = false;
  }
}
