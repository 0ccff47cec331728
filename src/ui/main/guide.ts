import type { Component, Node } from "#engine";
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
 * Highlights a control from the next frame on, until GUIDE_CLOSE. The highlight follows the control when the window
 * changes, and isn't there while something lies over the screen.
 */
export function pointAt(screen: Component, control: Node) {
  const { top, popup } = GameMainManager.instance;
  let shown = "";
  const look = () => {
    if (!control.live || top.children.some(({ live, touchable }) => live && touchable)) {
      if (shown) popup.at("guidePanel").active = false;
      shown = "";
      return;
    }
    const { width, height, anchorX, anchorY } = control;
    const { x, y } = control.pointTo(popup, width * (0.5 - anchorX), height * (0.5 - anchorY));
    const area = { x: x - width / 2, y: y - height / 2, width, height };
    const now = Object.values(area).map(Math.round).join();
    if (now !== shown) FEvent.emit(GameEvent.GUIDE, area);
    shown = now;
  };
  const looking = screen.every(0, look);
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
    if (button) pointAt(screen, button);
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
