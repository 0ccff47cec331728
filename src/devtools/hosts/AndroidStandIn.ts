import type { AssetsManager } from "../../net/platform/HotUpdate.ts";
import type { AndroidApp, JavaManager } from "../../net/platform/JavaManager.ts";
import { StandIn } from "./StandIn.ts";

/** The Android app around the game. */
export class AndroidStandIn extends StandIn {
  readonly buildType = 7;
  readonly questions = ["update", "login", "payment", "advertisement"] as const;
  isReady = true;

  /** Fetches nothing, but says how far it has come. */
  readonly files: AssetsManager = {
    home: "https://files.example/project.manifest",
    searchPaths: ["old"],
    localManifest: () => ({ version: "1.0.9", searchPaths: ["new"] }),
    checkUpdate: () => {
      const found = () => this.files.hear({ code: "NEW_VERSION_FOUND", totalBytes: 3_000_000 });
      this.answer("update", {
        "newest already": () => this.files.hear({ code: "ALREADY_UP_TO_DATE" }),
        "new version": found,
        "breaks off": found,
        "no connection": () => this.files.hear({ code: "ERROR_DOWNLOAD_MANIFEST" }),
      });
    },
    update: () => this.download(1),
    // The game puts its own rules here.
    folder: "",
    mayFetch: () => false,
    compare: () => 0,
    verify: () => false,
    hear() {},
  };
  readonly objects = {
    quarnelApp: this.overhear<AndroidApp>({
      isInitSDK: () => this.isReady,
      send: (message, text = "") => this.hear(message, text),
      restart: () => this.restart(),
      end() {},
      files: this.overhear(this.files),
    }),
  };
  override readonly acts = { "log in anew": () => this.game.tapReLogin() };

  /** The app knows the game's side by this name only. */
  get game() {
    return (globalThis as unknown as { JavaManager: typeof JavaManager }).JavaManager.inst;
  }

  /** What the game has told the app, in order. */
  get messages() {
    return this.calls.filter(([name]) => name === "send").map(([, ...message]) => message as [string, string?]);
  }

  /** What the game said last under this name, as the app reads it. */
  heard(name: string) {
    return JSON.parse(String(this.messages.findLast(([message]) => message === name)?.[1] ?? "null"));
  }

  private hear(message: string, text: string) {
    if (message === "login")
      this.answer("login", { ok: () => this.game.tapLoginCallBack('{"userId":"u1","token":"t"}') });
    if (message === "pay") this.answer("payment", { paid: () => this.paid(JSON.parse(text).amount) });
    if (message === "initAD")
      this.answer("advertisement", {
        watched: () => this.game.tapRewardAdCallBack(),
        "left early": () => this.game.AdPayFail(),
        "none there": () => this.game.playVirtualAd(),
        "can't be shown": () => this.game.AdPayFail(),
      });
  }

  private download(quarter: number) {
    const fetched = () => {
      this.files.hear({ code: "UPDATE_PROGRESSION", downloadedBytes: quarter, totalBytes: 4 });
      if (quarter < 4) return this.download(quarter + 1);
      this.answers.update = "newest already";
      this.files.hear({ code: "UPDATE_FINISHED" });
    };
    this.answer("update", {
      "new version": fetched,
      "breaks off": quarter < 3 ? fetched : () => this.files.hear({ code: "UPDATE_FAILED" }),
    });
  }
}
