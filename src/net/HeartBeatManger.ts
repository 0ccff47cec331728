import { DateManager } from "../core/DateManager.ts";
import { isMiniGame } from "../core/host.ts";
import { shell } from "../core/Shell.ts";
import { GameCmd } from "../proto/GameCmd.ts";
import { Account } from "../proto/gen/pro_player_pb.ts";
import { CData } from "../state/CData.ts";
import { complete } from "../state/PlayerRecord.ts";
import { CNet } from "./CNet.ts";
import { PackageOut } from "./PackageOut.ts";

/** No day of any month. */
const yesterday = 0;

/** Speaks up when the server has been silent for long, and notices that a new day has begun. */
export class HeartBeatManger {
  static readonly instance = new HeartBeatManger();

  /** Milliseconds of silence before a heartbeat. */
  timeOut = 50000;
  private timer?: ReturnType<typeof setInterval>;
  private midnight?: ReturnType<typeof setTimeout>;
  /** The record of the new day was asked for and hasn't come yet. */
  private isReloading = false;

  /** Begins to count the silence anew: for every frame that arrives. */
  start() {
    this.close();
    this.timer = setInterval(() => {
      CNet.call(PackageOut.pack(Account.method.heart, {}), () => this.start());
    }, this.timeOut);
    this.checkDay();
  }

  close() {
    clearInterval(this.timer);
    clearTimeout(this.midnight);
  }

  /** Looks again at midnight, without waiting for a frame: what is bought from then on belongs to the next season. */
  private checkDay() {
    clearTimeout(this.midnight);
    this.midnight = setTimeout(() => this.checkDay(), 1000 * DateManager.instance.getTodayLeftTime());
    if (this.isReloading && !CNet.isAwaited(GameCmd.PlayerInfoCmd)) {
      // The request was refused or got lost. Without this the old day would last until the next start.
      this.isReloading = false;
      CData.nowDay = yesterday;
    }
    const { nowDay, isBattle } = CData;
    const isOver = nowDay !== undefined && nowDay !== DateManager.instance.getDayIndex();
    if (!isOver && !CData.isNewDay) return;
    CData.nowDay = undefined;
    // a battle's result asks when it opens; had it done so before the day began, this asks once it is closed
    CData.isNewDay = isBattle;
    if (!isBattle) this.reOpenGameTip();
  }

  reOpenGameTip() {
    const reopen = () => this.reOpenGame();
    shell.showConfirmPanel("新的一天数据刷新", reopen, reopen);
  }

  /** Takes the game into the new day. */
  reOpenGame() {
    if (CData.isBattle) {
      // It began beneath the question, whose answer would throw it away: its end asks again.
      CData.isNewDay = true;
      return;
    }
    if (isMiniGame()) {
      CData.isNewDay = false;
      return CNet.reload();
    }
    CNet.whenBack(() => this.loadNewDay());
  }

  private loadNewDay() {
    const { playerId } = CData.loginInfo!;
    this.isReloading = true;
    CNet.call(PackageOut.pack(Account.method.playerInfo, { playerId }), reply => {
      this.isReloading = false;
      const playerInfo = complete(reply.getProtoFormatData(Account.method.playerInfo.output));
      // Only now: had the request been lost, the player would sit before an empty screen.
      shell.closeAllPanel();
      CData.isNewDay = false;
      CData.playerInfo = playerInfo;
      CData.initData();
      shell.showMainPanel();
    });
  }
}
