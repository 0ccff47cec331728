import { Label, part, Skeleton } from "#engine";
import { EffectView } from "../../battle/view/effects/EffectView.ts";
import { enterMark, enterView, isEntered } from "../../battle/view/Pool.ts";
import { effect } from "../../core/figures/effect.ts";

/** After the real views have entered themselves. */
import "../../battle/view/views.ts";

const ring = effect({
  idle1: { seconds: 0.6, flashes: [{ picture: "effect/ring", scale: [0.5, 1], fade: 0 }] },
});

/** Stands for effects that nobody has drawn yet: a ring where the effect is, with its skill's number. */
class StandIn extends EffectView {
  lab!: Label;
  isSmall = false;
  isLastPath = false;
  override setData(record: never, row: never) {
    if (typeof record === "object") super.setData(record, row);
    else this.begin();
    this.lab.text = String(this.skillCfg?.config_id ?? record);
    this.skeletons[0].play("idle1", true);
    this.setSpeed();
    this.after(2, () => this.reset());
  }
  override updatePos(x: number, y: number) {
    super.updatePos(x, y);
    this.node.place(x, y);
  }
  override end() {
    this.reset();
  }
  resetTarget() {}
  doExplode() {}
  setEffectPrev() {}
}

const slots =
  "petHurtBuff boomItem missileItem waveItem linearLaserItem frozenRing fireImpact fireUnderImpact shengJieMain " +
  "shengJieSp electricWeb focusLaserBoom lightingStroke snowStorm sacredPear sacredPearShake wallLaser wallMissile " +
  "wallLightShining Phoenixfly ice6006 skill6007 skill6008 skill6008Branch wushiMissibleItem wushiImpactItem petItem";
for (const slot of (slots.split(" ") as "missileItem"[]).filter(slot => !isEntered(slot)))
  enterView(slot, `standIn/${slot}`, StandIn, view => (
    <node>
      <node scale={0.4} use={part(Skeleton, { puppet: ring }, view.skeletons[0])} />
      <node use={part(Label, { size: 20 }, view.lab)} />
    </node>
  ));
if (!isEntered("thunderMasterBall")) enterMark("thunderMasterBall", "standIn/ball", () => <node />);
