import { forgetAtlases } from "./atlas.ts";
import { sound } from "./audio.ts";
import { loading } from "./bundle.ts";
import { EditBox } from "./editbox.ts";
import { Finger, hit, isNew, liftAll } from "./input.ts";
import { wake } from "./life.ts";
import { each, Node, type Point } from "./node.ts";
import { stage } from "./stage.ts";
import { storage } from "./storage.ts";
import { Label } from "./text.ts";

/**
 * Plays the game by hand: shows frames, taps what is named by its path, reads what is written.
 * The same in Node and in a real page. A new one clears the stage, so every test begins with one.
 */
export class Player {
  readonly root = new Node("stage");

  constructor() {
    (stage.root as Node | undefined)?.bury(); // what was there must hear of nothing any more
    stage.reset();
    liftAll();
    sound.reset();
    if (typeof document === "undefined") {
      storage.clear();
      forgetAtlases();
    }
    stage.root = this.root;
    this.root.layout({ width: stage.width, height: stage.height });
    wake(this.root);
  }

  /** Shows so many frames. */
  frames(count = 1, dt = 1 / 60) {
    for (let i = 0; i < count; i++) stage.frame(dt);
  }

  /** Lets time pass, frame by frame. */
  seconds(seconds: number) {
    this.frames(Math.round(seconds * 60));
  }

  /** Waits until nothing is being loaded any more, and shows a frame. */
  async loads() {
    do await new Promise(resolve => setTimeout(resolve));
    while (loading());
    this.frames();
  }

  at(path: string): Node {
    return this.root.at(path);
  }

  /** What a label says, or the label in a button. */
  text(path: string) {
    const node = this.at(path);
    let found = node.seek(Label);
    each(node, n => {
      found ??= n.seek(Label);
    });
    if (!found) throw new Error(`${node.path} says nothing`);
    return found.plain;
  }

  /** The paths of all that is active, to look round. */
  paths() {
    const all: string[] = [];
    each(this.root, n => n.live && all.push(n.path));
    return all;
  }

  /** The paths of all that a finger can reach now: touchable, on the screen, and nothing lies over their middle. */
  reachable() {
    const all: string[] = [];
    each(this.root, node => {
      if (!node.touchable || !node.live) return;
      const path = exact(node);
      if (hit(this.root, this.spot(path)) === node) all.push(path);
    });
    return all;
  }

  /** Whether a node is there, and what a finger touches at its place has been for as long as somebody takes to see it. */
  isSeen(path: string) {
    const node = this.root.find(path);
    return !stage.isStill && !!node?.live && !isNew((hit(this.root, this.spot(path)) ?? node).sight);
  }

  /** Taps where the node is seen: what lies above it takes the tap. */
  tap(path: string) {
    this.touch(path).end();
    this.frames();
  }

  /** Taps one place quickly, more often than somebody sees what the taps before have brought. */
  async hammer(path: string, taps = 2) {
    const spot = this.spot(path);
    this.tap(path);
    for (let i = 1; i < taps; i++) {
      await this.loads();
      this.seconds(0.15);
      new Finger(this.root, spot).end();
    }
    await this.loads();
  }

  /** Taps in the corner of the screen, as soon as it is seen, if a finger touches one of these nodes there, or what is in it. */
  tapCorner(nodes: readonly Node[]) {
    const { width, height, anchorX, anchorY } = this.root;
    const corner = { x: 8 - width * anchorX, y: 8 - height * anchorY };
    let touched = hit(this.root, corner);
    while (touched && !nodes.includes(touched)) touched = touched.parent;
    if (!touched) return;
    while (isNew(touched.sight)) this.frames();
    new Finger(this.root, corner).end();
    this.frames();
  }

  /** Puts a finger down on a node as soon as that is seen; move and end it, or put down another. */
  touch(path: string) {
    for (; ; this.frames()) {
      const spot = this.spot(path);
      if (this.isSeen(path)) return new Finger(this.root, spot);
    }
  }

  /** Drags a node by so much, in a few frames. */
  drag(path: string, dx: number, dy: number, steps = 8) {
    const finger = this.touch(path);
    const { x, y } = this.spot(path);
    for (let i = 1; i <= steps; i++) {
      finger.move({ x: x + (dx * i) / steps, y: y + (dy * i) / steps });
      this.frames();
    }
    finger.end({ x: x + dx, y: y + dy });
    this.frames();
  }

  /** Types into an edit box and finishes. */
  type(path: string, text: string) {
    this.at(path).get(EditBox).enter(text);
    this.frames();
  }

  /** The middle of a node on the page, for a real mouse. */
  onPage(path: string): Point {
    const { left, top, width, height } = stage.onPage!(this.at(path));
    return { x: left + width / 2, y: top + height / 2 };
  }

  private spot(path: string): Point {
    const node = this.at(path);
    if (!node.live) throw new Error(`${node.path} is hidden`);
    const { width, height, anchorX, anchorY } = node;
    return node.pointTo(this.root, width * (0.5 - anchorX), height * (0.5 - anchorY));
  }
}

/** A path that leads to this very node, also where others beside it have the same name. */
function exact(node: Node): string {
  const { parent, name } = node;
  if (!parent) return "";
  const isFirst = parent.find(name) === node;
  const own = isFirst ? name : `#${parent.children.indexOf(node)}`;
  return parent.parent ? `${exact(parent)}/${own}` : own;
}
