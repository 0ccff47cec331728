import { GameConfig } from "../../core/GameConfig.ts";
import { host } from "../../core/host.ts";

/** Loads the adapter of the place that the game runs in. A browser needs none. */
export async function enterHost() {
  const { wx, tt } = globalThis as { wx?: object; tt?: object };
  const isMiniGame = (runtime?: object) => runtime !== undefined && "getLaunchOptionsSync" in runtime;
  if (isMiniGame(tt)) host.bytedance = new (await import("./ByteDanceGame.ts")).ByteDanceGame();
  else if (isMiniGame(wx)) host.wechat = new (await import("./WeChatGame.ts")).WeChatGame();
  else if (GameConfig.type === 7) host.android = (await import("./JavaManager.ts")).JavaManager.inst;
  else if (GameConfig.type === 4) host.aggregator = new (await import("./AggregatorPage.ts")).AggregatorPage();
}
