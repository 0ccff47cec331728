import { bundle, part, Skeleton, Tatters } from "#engine";
import type { MonsterRow } from "../../../config/battle/st_monster.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { deaths } from "../../../core/figures/effects.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";

/** How a monster dies: torn to scraps, with a sign of its kind. */
export class DeadItem extends OneShot {
  body!: Tatters;

  setData({ dead, model, model_size_w }: MonsterRow) {
    const { sp, body } = this;
    AudioManager.inst.playOneShot(`sound/dead_${1 + Math.floor(Math.random() * 4)}`);
    sp.node.scale = model_size_w / (dead === 1 ? 120 : 100);
    sp.node.angle = dead === 1 ? 45 + 90 * Math.random() : 0;
    sp.puppet = dead === 0 ? deaths.dead0 : dead === 1 ? deaths.dead2 : deaths.dead3;
    this.playOnce(dead === 0 ? "dead1" : dead === 1 ? "idle3" : `${dead}`);
    const figure = bundle("Battle").puppet(`assets/spine/${model}/${model}`);
    body.timeScale = sp.timeScale;
    if (figure) body.tear(figure, 0.45);
  }

  override reset(destroy = false) {
    this.body.clear();
    super.reset(destroy);
  }
}

enterView("deadEffct", "DeadItem", DeadItem, death => (
  <node>
    <node name="body" use={part(Tatters, {}, death.body)} />
    <node name="sp" use={part(Skeleton, {}, death.sp)} />
  </node>
));
