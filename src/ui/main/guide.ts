import { type Component, hit, isNew, type Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";

/** The steps of the tutorial (`CData.guideStep`): what somebody new has to tap next. */
export enum Guide {
  FIRST_BATTLE = 0,
  REWARD = 1,
  EQUIPMENT = 2,
  WEAR = 3,
  RAISE = 4,
  BATTLE = 5,
  FIGHT = 6,
}

/**
 * Highlights a control from the next frame on, until GUIDE_CLOSE, but only while a finger there would touch it: whatever
 * else has come in its place, the player goes on without the highlight.
 */
export function pointAt(control: Node) {
  FEvent.emit(GameEvent.GUIDE_CLOSE); // one at a time
  const { gameM, background, center, top, popup } = GameMainManager.instance;
  const looking = gameM.every(0, () => {
    const { width, height, anchorX, anchorY } = control;
    const middle = control.pointTo(popup, width * (0.5 - anchorX), height * (0.5 - anchorY));
    const touched = hit(top, middle) ?? hit(center, middle) ?? hit(background, middle);
    if (touched !== control || isNew(control.sight)) popup.at("guidePanel").active = false;
    else FEvent.emit(GameEvent.GUIDE, { x: middle.x - width / 2, y: middle.y - height / 2, width, height });
  });
  FEvent.inst.once(GameEvent.GUIDE_CLOSE, () => looking.stop());
}

/** Leads through the character's screen: the new piece is worn, then raised. */
export function guideEquipment(screen: Component, wear: Node, raise: Node) {
  const buttons = new Map([
    [Guide.WEAR, wear],
    [Guide.RAISE, raise],
  ]);
  const point = () => {
    const button = buttons.get(CData.guideStep);
    if (button) pointAt(button);
  };
  for (const [step, button] of buttons)
    button.on("touchEnd", () => {
      if (!CData.needGuide || CData.guideStep !== step) return;
      FEvent.emit(GameEvent.GUIDE_CLOSE);
      CData.guideStep = step + 1;
      FEvent.emit(GameEvent.GUIDE_TRIGGER);
    });
  FEvent.inst.on(GameEvent.GUIDE_TRIGGER, point, screen);
  point();
}
