import type { Skeleton } from "#engine";
import { BattleManager } from "./BattleManager.ts";
import { PooledView } from "./PooledView.ts";

/** A view that plays one animation and frees itself when it is over. */
export abstract class OneShot extends PooledView {
  sp!: Skeleton;

  /** Begins the use. It plays at the battle's speed unless another is given. */
  protected playOnce(animation: string, speed = BattleManager.instance.gameRate) {
    this.begin();
    this.sp.timeScale = speed;
    this.sp.onComplete = () => this.reset();
    this.sp.play(animation);
  }

  override reset(destroy = false) {
    this.sp.onComplete = null;
    this.sp.stop();
    super.reset(destroy);
  }
}
