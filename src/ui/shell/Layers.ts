import { bundle, type Component, type Node, type Prefab, stage, standStill, type Timer } from "#engine";
import type { Bundles } from "../../engine/prefab.ts";
import { errorReport } from "../../net/errorReport.ts";
import type { Screens } from "../screens.ts";

const whole = { pin: { left: 0, right: 0, top: 0, bottom: 0 } };
/** Seconds after which an input mask has been forgotten: nothing that raises one lasts so long. */
const longestMask = 10;

export interface Opening<Panel> {
  /** Nothing can be touched until the screen is there. */
  isMasked?: boolean;
  /** Its set-up. When it throws, the screen is taken away again. */
  setUp?: (panel: Panel) => void;
  /** The screen couldn't be opened; the player has been told. */
  failed?: () => void;
}

/** The layers of the start scene, the two overlays that block touches, and the one way in which screens open. */
export class Layers {
  gameM!: Component;
  /** From the back: the tab screen, the main screen and its panels, fights and panels above all that, dialogs. */
  background!: Node;
  center!: Node;
  top!: Node;
  popup!: Node;
  mask!: Node;
  loading!: Node;
  /** The scene's own children of the popup layer, which stay. */
  popupLen = 0;
  /** How many windows are on their way. */
  opening = 0;
  private maskTimer?: Timer;

  /** Takes over the start scene. Before anything else. */
  init(scene: Component) {
    this.gameM = scene;
    const layer = (name: string) => scene.node.at(name);
    [this.background, this.center, this.top, this.popup] = ["background", "center", "top", "popup"].map(layer) as [
      Node,
      Node,
      Node,
      Node,
    ];
    this.mask = this.popup.at("mask");
    this.loading = this.popup.at("waiting");
    this.popupLen = this.popup.children.length;
    this.setMask(false);
    this.hideLoading();
  }

  /** All that lies over the main screen, but for dialogs. */
  get windows() {
    return [...this.center.children.slice(1), ...this.top.children];
  }

  /** The width is the same everywhere; the height follows the screen. */
  getScreenSize() {
    return { width: stage.width, height: stage.height };
  }
  get safeScreenSize() {
    return this.getScreenSize();
  }
  /** Lets a screen fill its layer, also when the window changes. */
  setSize(node: Node) {
    node.layout(whole);
  }

  /** The waiting overlay: a reply or a runtime is awaited. */
  showLoading() {
    this.loading.active = true;
  }
  hideLoading() {
    this.loading.active = false;
  }

  /** The input mask, for the short time in which a screen opens or changes. One that was forgotten comes down by itself. */
  setMask(on: boolean) {
    this.mask.active = on;
    this.maskTimer?.stop();
    if (!on) return;
    this.maskTimer = this.gameM.after(longestMask, () => {
      this.setMask(false);
      errorReport.reportError(new Error("The input mask was left on"));
    });
  }

  /** A passing line of text. */
  showMsgLabel(text: string) {
    this.fetch("GameUI", "common/Tips").then(
      node => {
        if (!this.popup.isValid) return node.destroy(); // the game is over
        this.popup.add(node);
        driverOf<"common/Tips">(node).showMsg(text);
      },
      error => errorReport.reportError(error), // told with a message, it would come round in circles
    );
  }

  open<Path extends keyof Screens>(layer: Node, path: Path, opening?: Opening<Screens[Path]>) {
    return this.openFrom("GameUI", layer, path, opening);
  }

  /** Opens a screen in a layer. Whatever happens on the way, the mask comes down again. */
  async openFrom<Home extends keyof Bundles, Path extends keyof Bundles[Home] & string>(
    home: Home,
    layer: Node,
    path: Path,
    { isMasked = false, setUp, failed }: Opening<Bundles[Home][Path]> = {},
  ) {
    let node: Node | undefined;
    this.opening++;
    if (isMasked) this.setMask(true);
    try {
      const coming = this.fetch(home, path);
      if (layer.live) standStill(coming);
      node = await coming;
      this.setSize(node);
      layer.add(node);
      setUp?.(driverOf<Path, Bundles[Home]>(node));
      if (node.live) standStill(); // the main screen comes behind the first battle
    } catch (error) {
      errorReport.reportError(error);
      node?.destroy();
      this.showMsgLabel("打开失败，请稍后再试");
      failed?.();
    } finally {
      this.opening--;
      if (isMasked) this.setMask(false);
    }
  }

  async fetch(home: string, path: string) {
    const prefab = (await bundle(home).load(path)) as Prefab;
    return prefab.create();
  }
}

/** The component that drives a screen: the last one of its root. Its class is known only where its bundle is loaded. */
export const driverOf = <Path extends keyof Home, Home = Screens>(screen: Node) =>
  screen.components.at(-1) as Home[Path];
