import { Component, type Label, type Node, part, type Slot, Sprite, stopTweens } from "#engine";
import { Icon, whole } from "../../../blocks/index.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameAssetManager } from "../../../core/GameAssetManager.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { Digits } from "./Digits.tsx";
import { fraction } from "./FollowCdBarItem.tsx";
import { largeDigits } from "./fonts.ts";
import "./pictures.ts";

/** Cooldowns shorter than this, in milliseconds, are over before a number could be read. */
const READABLE = 3000;

/** A skill of the hero: its level in this battle, and how soon it comes again. A tap shows its cards. */
export class SkillCdItem extends Component {
  icon!: Sprite;
  lvLab!: Label;
  badge!: Node;
  cd!: Sprite;
  seconds!: Label;
  /** How much of a cast is still to come. */
  casting!: Sprite;
  /** 0 for an empty slot. */
  skillId = 0;
  lv = 0;
  skillTimes = 0;

  override onTouchEnd() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    if (this.skillId) FEvent.emit(BattleEvent.SHOW_CHOOSED_SKILLS_DESC, this.skillId);
  }

  setData(skillId: number) {
    this.skillId = skillId;
    GameAssetManager.setSprite(this.icon, "resources", `skillIcon/${skillId}`, false, true);
    this.hop();
  }

  /** The first card only teaches the skill: there is no number to show yet. */
  addLv(lv: number) {
    const hasGrown = lv > this.lv;
    this.lv = lv;
    this.lvLab.text = lv ? String(lv) : "";
    this.badge.active = lv > 0;
    if (hasGrown) this.hop();
  }

  private hop() {
    const { node } = this;
    stopTweens(node);
    node.scale = 1;
    this.tween(node).to(0.08, { scale: 1.16 }, "quadOut").to(0.22, { scale: 1 }, "backOut");
  }

  updateCd(cd: number, total: number) {
    this.cd.fill = fraction(cd, total);
    this.seconds.text = total < READABLE || cd <= 0 ? "" : String(Math.ceil(cd / 1000));
  }

  updateAttackCd(count: number, max: number) {
    this.skillTimes = count;
    this.casting.fill = count > 0 ? fraction(count, max) : 0;
  }

  reset() {
    this.skillId = this.lv = 0;
    this.lvLab.text = this.seconds.text = "";
    this.badge.active = false;
    this.cd.fill = this.casting.fill = 0;
    this.icon.picture = null;
  }
}

export const SkillSlot = ({ name, hidden, ref }: { name: string; hidden?: boolean; ref: Slot<SkillCdItem> }) => {
  const item = part(SkillCdItem, {}, ref);
  return (
    <node
      name={name}
      layout={{ width: 96, height: 96 }}
      hidden={hidden}
      use={[part(Sprite, { picture: "hud/socket" }), item]}
    >
      <node name="mask" layout={whole}>
        <Icon name="icon" layout={{ pin: { left: 0, top: 0 }, width: 96, height: 96 }} ref={item.icon} />
      </node>
      <node name="cd" layout={whole} use={part(Sprite, { picture: "hud/shade", fillTo: "round", fill: 0 }, item.cd)} />
      <node
        name="lasttime_skill_battle"
        layout={whole}
        use={part(Sprite, { picture: "hud/ring", color: "#ffe45c", fillTo: "round", fill: 0 }, item.casting)}
      />
      <Digits name="seconds" font={largeDigits} size={40} layout={whole} ref={item.seconds} />
      <node
        name="level"
        layout={{ pin: { right: -8, bottom: -6 }, width: 42, height: 42, align: "center", justify: "center" }}
        hidden
        node={item.badge}
        use={part(Sprite, { picture: "hud/badge/gold" })}
      >
        <Digits name="lv" size={26} ref={item.lvLab} />
      </node>
    </node>
  );
};
