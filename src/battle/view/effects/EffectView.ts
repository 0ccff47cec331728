import type { AudioSource, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { BattleManager } from "../BattleManager.ts";
import { PooledView } from "../PooledView.ts";

/**
 * What a skill puts on the field. The playback takes it from its pool, places and adds its node, then calls `setData`;
 * later moves and the end of the effect follow. The screen pauses, resumes and re-times the views that are registered.
 */
export abstract class EffectView extends PooledView {
  /** The simulation's number of the effect. */
  id = 0;
  /** Where the simulation has the effect now, as a place on the field. */
  posX = 0;
  posY = 0;
  skillCfg!: SkillRow;
  /** Radius, or width of rays and waves; 0 for none. */
  range = 0;
  isMain = false;
  maxTimes = 0;
  /** All that follow the battle's speed and stand still in a pause. Bound in the prefab: `ref={view.skeletons[0]}`. */
  skeletons: Skeleton[] = [];
  /** What sounds as long as the effect lasts: its own looping source, which plays by itself. */
  hum: AudioSource | null = null;

  protected get gameRate() {
    return BattleManager.instance.gameRate;
  }

  /** Cards of the running battle: some change how a skill looks. */
  protected holdsCard(...cards: number[]) {
    const { battle } = BattleManager.instance;
    return !!battle && battle.Cards.some(card => cards.includes(card));
  }

  /** Plays an animation to its end, which frees the view. */
  protected playOnce(animation: string) {
    const [first, ...others] = this.skeletons;
    first.onComplete = () => this.reset();
    first.play(animation);
    for (const sp of others) sp.play(animation);
    this.setSpeed();
  }

  /** Takes over the speed of the battle. */
  setSpeed() {
    for (const sp of this.skeletons) sp.timeScale = this.gameRate;
  }

  /** Begins the effect. What `extra` is depends on the view. */
  setData(record: EffectRecord, row: SkillRow, _extra?: unknown) {
    this.begin();
    this.id = record.effectId;
    this.posX = record.pos?.x ?? 0;
    this.posY = -(record.pos?.y ?? 0);
    this.skillCfg = row;
    this.range = record.range ?? 0;
    this.isMain = record.isMain ?? false;
    this.maxTimes = record.maxTimes ?? 0;
    this.sound(true);
  }

  /** The effect has moved to another place on the field. */
  updatePos(x: number, y: number, _extra?: unknown) {
    this.posX = x;
    this.posY = y;
  }

  /** The simulation has ended the effect: the view finishes in its own way and calls `reset`. */
  end() {}

  resume() {
    this.setSpeed();
    this.sound(true);
  }

  pause() {
    this.sound(false);
    for (const sp of this.skeletons) sp.timeScale = 0;
  }

  private sound(on: boolean) {
    if (this.hum) this.hum.volume = on ? AudioManager.inst.soundValume : 0;
  }

  override reset(destroy = false) {
    this.sound(false);
    for (const sp of this.skeletons) {
      sp.onComplete = null;
      sp.stop();
    }
    super.reset(destroy);
  }
}
