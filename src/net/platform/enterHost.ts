import { GameConfig } from "../../core/GameConfig.ts";
import { host } from "../../core/host.ts";

/** Loads the adapter of the place that this build is made for. A browser needs none. */
export async function enterHost() {
  if (GameConfig.type === 7) host.android = (await import("./JavaManager.ts")).JavaManager.inst;
}
