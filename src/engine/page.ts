import { CanvasPool, Container, TexturePool, WebGLRenderer } from "pixi.js";
import { sound } from "./audio.ts";
import { loadLayouts } from "./flex.ts";
import { loadFont } from "./font.ts";
import { Finger, hit } from "./input.ts";
import type { Node, Point } from "./node.ts";
import { Player } from "./player.ts";
import { ScrollView } from "./scroll.ts";
import { makeRoom, renew, uploadBy } from "./sheet.ts";
import { stage } from "./stage.ts";
import { pass } from "./still.ts";

const frame = 1000 / 60;
/** Pixels of the page that stay free between a field and the keyboard. */
const edge = 24;
/** Seconds. A longer frame counts as this long: the machine may have slept. */
const longest = 1;

/**
 * Shows the stage in an element, as wide as that allows and at least 720 x 1280, and keeps it going.
 * Returns the player that tests use; while developing and testing it is `game` in the console.
 */
export async function show(parent: HTMLElement = document.body): Promise<Player> {
  await Promise.all([loadFont(), loadLayouts()]);
  const renderer = new WebGLRenderer();
  await renderer.init({
    background: "#1d1640", // also seen wherever a screen with a Cover paints no ground of its own
    antialias: devicePixelRatio < 2 && hasGraphicsCard(), // nobody sees it on finer screens, where it takes 60 MB
    autoDensity: true,
    skipExtensionImports: true, // events and filters, which the game does without, would come in files of their own
  });
  renderer.limits.maxBatchableTextures = 4; // fewer branches for every pixel: twice as fast on slow machines
  const { canvas } = renderer;
  canvas.style.cssText = "position:absolute;left:50%;transform:translate(-50%,-50%);touch-action:none";
  parent.append(canvas);
  uploadBy(source => {
    source.unload(); // it may have been drawn without its pixels
    renderer.texture.initSource(source);
  });
  let isBlank = false;
  canvas.addEventListener("webglcontextrestored", async () => {
    isBlank = true; // drawing without pictures would only hold them up
    await renew();
    isBlank = false;
  });

  const player = new Player();
  const world = new Container();
  world.addChild(player.root.view);

  /** Nothing can be drawn: the game rests, or a battle would go on unseen. */
  const isDark = () => isBlank || renderer.context.isLost;
  let scale = 1;
  let [width, height, middle] = [0, 0, 0];
  const fit = () => {
    const { clientWidth, clientHeight } = parent;
    const typing = document.activeElement;
    if (typing instanceof HTMLInputElement && clientWidth === width && clientHeight < height) {
      // an older phone's keyboard leaves less of the page: the game keeps its size, and moves up until the field is seen
      middle -= Math.max(0, typing.getBoundingClientRect().bottom + edge - parent.getBoundingClientRect().bottom);
      canvas.style.top = `${middle}px`;
      return;
    }
    [width, height, middle] = [clientWidth, clientHeight, clientHeight / 2];
    canvas.style.top = `${middle}px`;
    scale = Math.min(width / stage.width, height / 1280);
    stage.height = Math.min(height / scale, 1680);
    player.root.height = stage.height;
    renderer.resize(stage.width * scale, stage.height * scale, Math.min(devicePixelRatio, 3));
    world.scale.set(scale);
    world.position.set((stage.width * scale) / 2, (stage.height * scale) / 2);
    stage.layOut();
    if (!isDark()) renderer.render(world); // the new size has cleared the canvas, and the next frame may be skipped
  };
  fit();
  addEventListener("resize", fit);
  // no keyboard was in the way, if the page is still lower some time after the typing
  addEventListener("blur", () => setTimeout(() => parent.clientHeight !== height && fit(), 1000), true);

  stage.onPage = (node: Node) => {
    const box = canvas.getBoundingClientRect();
    const { width, height, anchorX, anchorY } = node;
    const from = node.pointTo(player.root, -width * anchorX, height * (1 - anchorY));
    const to = node.pointTo(player.root, width * (1 - anchorX), -height * anchorY);
    return {
      left: box.left + (from.x + stage.width / 2) * scale,
      top: box.top + (stage.height / 2 - from.y) * scale,
      width: (to.x - from.x) * scale,
      height: (from.y - to.y) * scale,
      scale,
    };
  };
  listen(canvas, player, event => {
    const box = canvas.getBoundingClientRect();
    return {
      x: (event.clientX - box.left) / scale - stage.width / 2,
      y: stage.height / 2 - (event.clientY - box.top) / scale,
    };
  });

  let last = performance.now();
  let due = last;
  const tick = (now: number) => {
    requestAnimationFrame(tick);
    if (document.hidden) return; // some browsers still draw now and then
    if (now < due - 2) return; // screens faster than 60 frames a second skip some
    due = Math.max(due + frame, now);
    const seconds = Math.min(longest, Math.max(0, now - last) / 1000);
    last = now;
    if (isDark()) stage.idle(seconds);
    else if (pass(seconds)) renderer.render(world);
  };
  requestAnimationFrame(tick);
  // pictures of closed screens would stay until others need their room, and what gone texts were written on for ever
  setInterval(() => {
    makeRoom();
    TexturePool.clear();
    CanvasPool.clear();
  }, 10_000);
  restWhileHidden(() => {
    last = performance.now();
  });

  if (import.meta.env.DEV || import.meta.env.MODE === "test") Object.assign(window, { game: player });
  return player;
}

/** Without one, smooth edges make every frame several times as slow. */
function hasGraphicsCard() {
  const gl = document.createElement("canvas").getContext("webgl2");
  const info = gl?.getExtension("WEBGL_debug_renderer_info");
  const name = info ? String(gl!.getParameter(info.UNMASKED_RENDERER_WEBGL)) : "";
  gl?.getExtension("WEBGL_lose_context")?.loseContext();
  return !/swiftshader|llvmpipe|software/i.test(name);
}

/** Each finger, or the mouse, by itself. */
function listen(canvas: HTMLCanvasElement, player: Player, at: (event: MouseEvent) => Point) {
  const fingers = new Map<number, Finger>();
  canvas.onpointerdown = event => {
    if (event.button) return; // only a mouse's main one taps
    sound.touched();
    (document.activeElement as HTMLElement | null)?.blur(); // what was being typed is there before the touch counts
    canvas.setPointerCapture(event.pointerId);
    fingers.get(event.pointerId)?.cancel(); // nobody told when it was lifted
    fingers.set(event.pointerId, new Finger(player.root, at(event)));
  };
  canvas.onpointermove = event => fingers.get(event.pointerId)?.move(at(event));
  canvas.onpointerup = event => {
    sound.touched();
    fingers.get(event.pointerId)?.end(at(event));
    fingers.delete(event.pointerId);
  };
  canvas.onpointercancel = event => {
    fingers.get(event.pointerId)?.cancel();
    fingers.delete(event.pointerId);
  };
  // a page that was left with a finger on it may never hear that it was lifted
  document.addEventListener("visibilitychange", () => {
    for (const finger of fingers.values()) finger.cancel();
    fingers.clear();
  });
  canvas.onwheel = event => {
    for (let node = hit(player.root, at(event)); node; node = node.parent) {
      const view = node.seek(ScrollView);
      if (view) return view.wheel(event.deltaY);
    }
  };
  canvas.oncontextmenu = event => event.preventDefault();
}

/** Time while the page is hidden is left out of every frame; only what belongs to no node goes on, once a second. */
function restWhileHidden(shown: () => void) {
  let timer: ReturnType<typeof setInterval> | undefined;
  const follow = () => {
    sound.hide(document.hidden);
    clearInterval(timer);
    if (document.hidden) {
      let last = performance.now();
      timer = setInterval(() => {
        const now = performance.now();
        stage.idle(Math.min(60, (now - last) / 1000));
        last = now;
      }, 1000);
    } else shown();
  };
  document.addEventListener("visibilitychange", follow);
  follow(); // it may have been opened behind another one
}
