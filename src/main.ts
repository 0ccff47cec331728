import { bundle, loadAtlas, show, stage } from "#engine";
import { defineBundles } from "./bundles.ts";
import { setShell } from "./core/Shell.ts";
import * as inside from "./devtools/inside.ts";
import { startAtlases } from "./firstPictures.ts";
import { errorReport } from "./net/errorReport.ts";
import { enterHost } from "./net/platform/enterHost.ts";
import { GameMainManager } from "./ui/shell/GameMainManager.ts";
import scene from "./ui/start/Main.prefab.tsx";

if (import.meta.env.DEV || import.meta.env.MODE === "test") Object.assign(window, { inside });

/** The page: shows the start scene, which does the rest. */
async function start() {
  if (!("toSorted" in Array.prototype)) await import("./olderBrowsers.ts");
  defineBundles();
  setShell(new GameMainManager());
  await enterHost();
  // Without its pictures the scene can still say what is wrong, and offer to start anew.
  const pictures = Promise.allSettled(startAtlases.map(loadAtlas));
  // The screens come while the scene is made, which asks again for what is missing.
  Promise.allSettled([bundle("GameUI").open()]);
  const game = await show();
  await pictures;
  stage.report = errorReport.reportError;
  game.root.add(scene.create());
  // The page's own picture goes when the scene has been drawn beneath it.
  requestAnimationFrame(() => requestAnimationFrame(() => document.getElementById("start")!.remove()));
}

// index.html says so when it fails. No module of the page may wait by itself: WebKit tells nobody what goes wrong in it.
Object.assign(window, { beginning: start() });
