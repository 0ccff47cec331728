import { Component, type Label, Material, type Node, type Skeleton, type Sprite } from "#engine";
import { Cell, qualityColours, showFigure } from "../../blocks/index.ts";
import { showFollower, showHero } from "../../cells/figures.ts";
import { type RewardLook, rewardLook } from "../../cells/rewardLook.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { type Action, runAction } from "../../core/Handler.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import type { Won } from "../shell/LoopPanel.ts";
import type { Seal } from "./Seal.tsx";

/** Of the supply boxes; no chest stands in the circle when followers or artifacts are called. */
export type Chest = 0 | 1 | 2;

/** Seconds from one to the next, when many come. */
const PACE = 0.14;
/** Where they come to rest: on both sides of the middle, from below to above. */
const RING = { x: 265, y: 320, middle: 60, from: -55, step: 27.5 };

/**
 * The moment before a draw's rewards are listed: light gathers, whatever has come steps out, the least first, and at last
 * it bursts in the colour of the best. A tap leads on at once.
 */
export class DrawMoment extends Component {
  vault!: Node;
  treasury!: Node;
  /** All that stands in the middle. */
  middle!: Node;
  seal!: Seal;
  light!: Skeleton;
  who!: Skeleton;
  chest!: Sprite;
  /** One of the others. */
  pattern!: Node;
  prize!: Sprite;
  flash!: Sprite;
  /** Dims the room, so that the colour of what has come stands out. */
  dusk!: Node;
  /** What has come, on a strip of its quality. */
  ribbon!: Node;
  plate!: Sprite;
  nameLab!: Label;
  /** Who steps out, when it is a hero: the reward then is his shard. */
  hero = 0;
  private listed?: Action;

  override onUpdate(dt: number) {
    this.seal.speed = Math.min(600, this.seal.speed + 500 * dt);
  }

  /** `listed` shows the rewards. */
  setData(won: readonly Won[], chest: Chest, listed?: Action) {
    this.listed = listed;
    const lookOf = ({ rewardType, rewardId, rewardNum }: Won) => rewardLook(rewardType, rewardId, rewardNum);
    /** Of equals, whatever has come whole. */
    const worth = (reward: Won) =>
      2 * (lookOf(reward)?.quality ?? 0) + Number(!reward.isSherd && reward.rewardType !== RewardType.ARTIFACT_CHIP);
    const others = won.toSorted((a, b) => worth(a) - worth(b));
    const best = others.pop()!;
    const { quality = 1, icon = null } = lookOf(best) ?? {};
    const color = qualityColours[quality - 1];
    this.vault.active = this.who.node.active = !chest;
    this.treasury.active = this.chest.node.active = !!chest;
    this.seal.node.active = !chest;
    this.flash.color = color;
    const { name } = this.hero
      ? StaticHeroProxy.getHeroById(this.hero)
      : CommonUtils.instance.getLootData(best.rewardType, best.rewardId);
    this.nameLab.text = name ?? "";
    this.plate.picture = `equip/bottom_weapon_lv${quality}`;
    showFigure(this.light, `light/draw${quality}`, "gather");
    AudioManager.inst.playOneShot("sound/gather");
    if (chest) this.open(chest, icon);
    else this.call(best, icon);
    this.tween(this.middle)
      .to(1.1, { scale: 1.12 }, "quadIn")
      .call(() => {
        if (chest && others.length) this.chest.picture = `shop/box${chest}-open`;
        others.forEach((other, i) => {
          this.stepOut(lookOf(other), i);
        });
      })
      .wait(others.length * PACE)
      .call(() => this.burst(chest))
      .to(0.3, { scale: 1 }, "backOut");
  }

  /** A shadow that nobody knows yet: somebody, or a thing that hovers. */
  private call({ rewardType, rewardId }: Won, picture: string | null) {
    const isSomebody = this.hero > 0 || rewardType === RewardType.FOLLOWER;
    if (this.hero) {
      showHero(this.who, this.hero);
      this.who.node.scale = 1.4; // heroes are drawn larger
    } else if (isSomebody) showFollower(this.who, Number(picture?.split("/")[1]));
    else this.prize.picture = rewardType === RewardType.ARTIFACT ? `treasure_big/${rewardId}` : picture;
    const { node } = isSomebody ? this.who : this.prize;
    this.who.material = new Material({ fixColor: [0.1, 0.05, 0.25, 1] });
    this.prize.color = "#1a0d40";
    if (!isSomebody) Object.assign(node, { y: 90, scale: 1.5 });
    node.opacity = 0;
    this.tween(node).wait(0.3).to(0.5, { opacity: 255 });
  }

  private open(chest: Chest, picture: string | null) {
    this.chest.picture = `shop/box${chest}`;
    this.prize.picture = picture;
    const shake = this.tween(this.chest.node);
    for (let i = 1; i < 10; i++) shake.to(0.11, { angle: (i % 2 ? 1 : -1) * (1 + i * 0.9) }, "quadInOut");
    shake.to(0.08, { angle: 0 });
  }

  private stepOut(look: RewardLook | undefined, i: number) {
    const item = this.middle.add(this.pattern.clone());
    item.active = true;
    item.get(Cell).draw({ quality: 1, icon: null, ...look });
    const angle = ((RING.from + RING.step * Math.floor(i / 2)) * Math.PI) / 180;
    const x = (i % 2 ? 1 : -1) * RING.x * Math.cos(angle);
    const y = RING.middle + RING.y * Math.sin(angle);
    Object.assign(item, { scale: 0, x: 0, y: 0 });
    this.tween(item)
      .wait(i * PACE)
      .call(() => AudioManager.inst.playOneShot("sound/rise"))
      .to(0.4, { scale: 1, x, y }, "backOut");
  }

  private burst(chest: Chest) {
    AudioManager.inst.playOneShot("sound/merge_success");
    this.light.play("burst");
    this.light.onComplete = () => this.light.play("idle1", true);
    this.flash.node.opacity = 230;
    this.tween(this.flash.node).to(0.7, { opacity: 0 }, "quadOut");
    this.dusk.opacity = 140;
    this.who.material = null;
    this.prize.color = "#ffffff";
    if (chest) {
      this.chest.picture = `shop/box${chest}-open`;
      this.prize.node.scale = 0.2;
      this.prize.node.opacity = 255;
      this.tween(this.prize.node).to(0.5, { scale: 1, y: 250 }, "backOut");
    }
    this.ribbon.scale = 0;
    this.ribbon.opacity = 255;
    this.tween(this.ribbon)
      .wait(0.25)
      .to(0.3, { scale: 1 }, "backOut")
      .wait(1.3)
      .call(() => this.end());
  }

  end() {
    this.node.destroy();
    runAction(this.listed);
  }
}
