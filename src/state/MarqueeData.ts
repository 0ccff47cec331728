import { FEvent } from "../core/FEvent.ts";
import { GameEvent } from "../core/GameEvent.ts";
import type { SystemMarquee } from "../proto/gen/pro_player_pb.ts";

/** What waits to run across the sky: others' luck, and the operator's notice. */
export class MarqueeData {
  static marquees: Pick<SystemMarquee, "configId" | "params">[] = [];
  static notice: string | undefined;

  /** A notice outlives a new login: it ends when it has been shown. */
  static initData() {
    this.marquees = [];
  }

  static pushMarqueeList(list: readonly Pick<SystemMarquee, "configId" | "params">[]) {
    this.marquees.push(...list);
    if (this.marquees.length) FEvent.emit(GameEvent.MARQUEE_REFRESH);
  }

  /** Takes the oldest message out of the queue. */
  static getMarqueeList() {
    return this.marquees.shift();
  }
}
