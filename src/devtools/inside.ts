/** What browser tests take hold of beside the screens, while the game runs. In a built page it is there for them alone. */
export { stage } from "#engine";
export { GameConfig } from "../core/GameConfig.ts";
export { above, shell } from "../core/Shell.ts";
export { CNet } from "../net/CNet.ts";
export { CData } from "../state/CData.ts";
export { PushFaceHelper } from "../state/PushFaceHelper.ts";
export { remains } from "./remains.ts";
