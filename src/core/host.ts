import type { Node } from "#engine";
import type { Action } from "./Handler.ts";

/**
 * The runtimes that the game can live in, beside a plain browser. Each has an adapter that puts itself here before the
 * game starts; in a browser all are absent.
 */
export const host: { wechat?: WeChat; bytedance?: ByteDance; android?: Android; aggregator?: Aggregator } = {};

/** What a player is about to pay for. */
export interface Order {
  /** As the order service knows it. */
  id: string;
  tier: { readonly config_id: number; readonly name: string; readonly desc: string; readonly price_cn: number };
}

interface Runtime {
  restart(): void;
  /** The player's record is there: time to tell the runtime who plays, and to make ready for advertisements. */
  playerArrived(): void;
  pay(order: Order): void;
  showAd(ok?: Action<[watched: true]>, fail?: Action): void;
  /** Puts a text into the clipboard. `copied` is told where the runtime can say so. */
  copy(text: string, copied: () => void): void;
}

/** Players type there on the runtime's own keyboard. */
interface MiniGame extends Runtime {
  /** The game has been launched: time for the runtime's own affairs, such as updates and sharing. */
  initPlatformOpt(): void;
  /** Hears each text that was typed, until the returned function is called. */
  onTyped(typed: (text: string) => void): () => void;
}

/** The runtime's own button above the game, which opens the game club. */
export interface ClubButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

/** The WeChat mini-game runtime, with the channel aggregator's SDK for logging in. */
export interface WeChat extends MiniGame {
  readonly isIos: boolean;
  /** False for a build that is only being tried out. */
  readonly isRelease: boolean;
  /** Of the link that started the game. */
  readonly launchQuery: { readonly [name: string]: string };
  /** No user: the login failed. */
  login(done: (user?: { uid: string; token: string; openId: string; sessionKey: string }) => void): void;
  /** Whether others may read a text of the player's. */
  checkText(text: string, checked: (isFit: boolean) => void): void;
  /** Asks the player to agree to what others see of them; the game club needs it. Nothing comes of a refusal. */
  askPrivacy(agreed: () => void): void;
  /** The player sends friends a link into the game. */
  invite(): void;
  /** Lays it over a button of the game's. */
  clubButton(over: Node): ClubButton;
  /** A fight has begun or ended: time to tidy up, on devices that are short of memory. */
  doWxGc(): void;
}

/** The ByteDance mini-game runtime. */
export interface ByteDance extends MiniGame {
  /** Tells from where the game was opened, each time that it comes to the front. */
  onShow(shown: (location?: string) => void): void;
  readonly isIos: boolean;
  /** No code: the player refused, and only the anonymous code is known. */
  login(done: (codes: { code?: string; anonymousCode: string }) => void): void;
  userInfo(done: (user?: { nickName: string }) => void): void;
  /** A conversation with customer service. */
  openService(): void;
  /** Tells whether the player's app has the side bar that games are opened from. */
  findSideBar(found: (isThere: boolean) => void): void;
  openSideBar(): void;
  /** Tells the platform's statistics what the player does. */
  reportAnalytics(event: "mission" | "shop" | "getChapterReward", data: { [name: string]: number }): void;
}

/** Where the player sees how far an update of the game's files has come. */
export interface UpdateScene {
  setProgressBar(part: number, kind: number): void;
  /** Nobody needs to start anew. */
  upToDate(): void;
}

/** The Android app around the game. It logs in by itself, once its files are up to date. */
export interface Android extends Runtime {
  /** Nothing is loaded before its SDK is ready. */
  isInitSDK(): boolean;
  /** Hears who has logged in. */
  onLogin(done: (user: { userId: string; token: string }) => void): void;
  /** Brings the game's files up to date, then logs in; returns the version that they have now. */
  hotUpdate(scene: UpdateScene): string;
  /** Its own advertisement covers the game; a socket error is no news then. */
  readonly isAd: boolean;
}

/** The channel aggregator's page around the game. */
export interface Aggregator {
  initSDK(): void;
  /** Resolves when the order is with the aggregator. */
  pay(order: Order): Promise<void>;
  /** 1 a role was created, 2 the main screen is there, 3 the level changed, 4 equipment was put on. */
  juheUploadInfo(event: 1 | 2 | 3 | 4): void;
}

/** Mini-games start anew where others reload the player's record. */
export const isMiniGame = () => host.wechat !== undefined || host.bytedance !== undefined;
