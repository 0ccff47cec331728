import type { Node, Point } from "#engine";
import type { BattleManager } from "../BattleManager.ts";
import { make } from "../Pool.ts";
import { written } from "./fonts.ts";
import { ObjPool } from "./ObjPool.ts";

/** While more than these are in the air, new ones are not shown. Heals and blocks always are. */
const MOST_NUMBERS = 300;
const MOST_MESSAGES = 50;
const MOST_PASSIVES = 100;

/** Makes all labels before the battle, so that none has to be made while it runs. */
export function initNumFloatNodes(manager: BattleManager, container: Node) {
  manager.numC = container;
  const numbered = <S extends "numFloat" | "messageFloat">(slot: S, index: number) => {
    const label = make(slot);
    label.index = index;
    return label;
  };
  manager.numFloatPool = new ObjPool(container, () => numbered("numFloat", manager.numFloatTotal++), MOST_NUMBERS);
  manager.msgFloatPool = new ObjPool(container, () => numbered("messageFloat", manager.msgFloatTotal++), MOST_MESSAGES);
  paintFonts();
}

/** A digit that is painted when it is first seen would halt the battle for a moment. */
function paintFonts() {
  const { lab } = make("numFloat");
  for (const [font, text] of written) Object.assign(lab, { font, text });
}

/** Only the element tower shows the numbers of its passives. */
export function initNumFloatPassive(manager: BattleManager, container: Node) {
  manager.passiveC = container;
  manager.elmFloatNumPool = new ObjPool(container, () => make("numFloatPassive"));
}

export function showHurtNum({ isShowDamage, numFloatPool }: BattleManager, pos: Point, value: number, crit: boolean) {
  if (!isShowDamage || !numFloatPool || numFloatPool.inFlight > MOST_NUMBERS) return;
  const label = at(numFloatPool.get(), pos);
  label.subHp(value, crit);
  label.makeRoom(numFloatPool.out);
}

export function showAddHpNum({ isShowDamage, numFloatPool }: BattleManager, pos: Point, value: number) {
  if (isShowDamage && numFloatPool) at(numFloatPool.get(), pos).addHp(value);
}

export function showMiss({ isShowDamage, msgFloatPool }: BattleManager, pos: Point) {
  if (!isShowDamage || !msgFloatPool || msgFloatPool.inFlight > MOST_MESSAGES) return;
  at(msgFloatPool.get(), pos).setInfo("Miss");
}

export function showBlock({ isShowDamage, msgFloatPool }: BattleManager, pos: Point) {
  if (isShowDamage && msgFloatPool) at(msgFloatPool.get(), pos).setInfo("Block");
}

export function showElmPassiveNum(
  { isShowDamage, elmFloatNumPool }: BattleManager,
  pos: Point,
  value: number,
  type: number,
) {
  if (!isShowDamage || !elmFloatNumPool || elmFloatNumPool.inFlight > MOST_PASSIVES) return;
  at(elmFloatNumPool.get(), pos).refresh(value, type);
}

export function destroyNumFloatNodes(manager: BattleManager) {
  for (const pool of [manager.numFloatPool, manager.msgFloatPool, manager.elmFloatNumPool]) pool?.clear();
  Object.assign(manager, { numC: null, passiveC: null, numFloatPool: null, msgFloatPool: null, elmFloatNumPool: null });
}

function at<Label extends { node: Node }>(label: Label, { x, y }: Point) {
  label.node.place(x, y).opacity = 255;
  return label;
}
