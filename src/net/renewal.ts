import { GameConfig } from "../core/GameConfig.ts";
import { host } from "../core/host.ts";
import { shell } from "../core/Shell.ts";
import { CData } from "../state/CData.ts";
import { battle_md5, tb_md5 } from "./fingerprints.ts";

const edition = tb_md5 + battle_md5;
/** Milliseconds to read why. */
const notice = 2000;

/**
 * The server has other tables or battle rules than this page, which would lose its battles: a newer page is loaded in
 * its place. The tab remembers which one it has left; where the same one comes again, the game goes on with it. Apps
 * and mini-games are brought up to date by their hosts.
 */
export function renewPage() {
  if (host.bytedance || host.wechat || host.android || history.state === edition) return;
  history.replaceState(edition, "");
  shell.showMsgLabel("游戏已更新，正在重新载入", "news");
  setTimeout(() => location.reload(), notice);
}

/** Whether this page came in place of an older one. True only once. */
export function isJustRenewed() {
  const { state } = globalThis.history ?? {};
  if (typeof state !== "string" || state === edition) return false;
  history.replaceState(null, "");
  return true;
}

/** In the tab's storage: who plays on a live page that is just being loaded anew, because its sources have changed. */
const PLAYING = "playing";
import.meta.hot?.on("vite:beforeFullReload", () => {
  if (CData.isLogin && GameConfig.platform === 0) sessionStorage.setItem(PLAYING, CData.sAuthVerify!.userId);
});

/** Who is to go on playing on a live page. Told only once. */
export function whoWasPlaying() {
  if (!import.meta.hot) return null;
  const userId = sessionStorage.getItem(PLAYING);
  sessionStorage.removeItem(PLAYING);
  return userId;
}
