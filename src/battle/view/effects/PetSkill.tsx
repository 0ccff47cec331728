import { part, Skeleton, type Tween } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** Pixels that it rises: farther than the field is high. */
const AWAY = 2000;
/** Seconds that it goes on after its last hit. */
const REST = 2;

/** A pet's breath (9001 to 9005). It waits unseen until the battle goes on after the pet's entrance. */
export class PetSkill extends EffectView {
  doTween: Tween<EffectView["node"]> | null = null;

  private get skillSp() {
    return this.skeletons[0];
  }

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.setSpeed();
    this.skillSp.node.place(0, 0);
    this.node.active = false;
    this.bring(`assets/spine/pet_skill/${row.config_id}`, breath => {
      this.skillSp.puppet = breath;
      this.skillSp.timeScale = 0;
      this.skillSp.play("idle1", true);
    });
  }

  override resume() {
    super.resume();
    const { node } = this.skillSp;
    this.node.active = true;
    this.doTween?.stop();
    this.doTween = this.tween(node).to((AWAY - node.y) / this.skillCfg.speed / this.gameRate, { y: AWAY });
  }
  override pause() {
    super.pause();
    this.doTween?.stop();
  }

  override end() {
    if (this.node.active) this.after(REST / this.gameRate, () => this.reset());
    else this.reset();
  }

  override reset(destroy = false) {
    this.node.active = true;
    super.reset(destroy);
  }
}

enterView("petItem", "PetSkill", PetSkill, breath => (
  <node>
    <node name="skillSp" use={part(Skeleton, {}, breath.skeletons[0])} />
  </node>
));
