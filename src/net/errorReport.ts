import { FEvent } from "../core/FEvent.ts";
import { GameConfig } from "../core/GameConfig.ts";
import { log } from "../core/log.ts";
import { CData } from "../state/CData.ts";

/** Reports that went out: an error of every frame is told once. */
const sent = new Set<string>();

/** Sends unexpected errors to the build's crash-report endpoint, if it has one. Never throws. */
export const errorReport = {
  userId: "before-login",

  /** From now on every error that nobody caught is reported. */
  initReport() {
    errorReport.trackUser();
    FEvent.report = errorReport.reportError;
    globalThis.addEventListener?.("error", event => errorReport.reportError(event.error ?? event.message));
    globalThis.addEventListener?.("unhandledrejection", event => errorReport.reportError(event.reason));
    log("ErrorReport  init:", GameConfig.dsn !== "");
  },

  /** Reports name the account as soon as the server knows it. */
  trackUser() {
    errorReport.userId = CData.sAuthVerify?.userId ?? "before-login";
  },

  reportError(error: unknown) {
    console.error("reportError", error);
    const { userId } = errorReport;
    const { message, stack } = error instanceof Error ? error : { message: String(error), stack: undefined };
    const key = `${userId} ${stack ?? message}`;
    if (!GameConfig.dsn || sent.has(key)) return;
    sent.add(key);
    const report = { message, stack, version: GameConfig.showVersion, tags: { userId }, user: { id: userId } };
    send(GameConfig.dsn, JSON.stringify(report));
  },
};

/** An endpoint reads scheme://key@host/project. */
async function send(endpoint: string, report: string) {
  try {
    const { protocol, username, host, pathname } = new URL(endpoint);
    await fetch(`${protocol}//${host}${pathname}?key=${username}`, { method: "POST", body: report, keepalive: true });
  } catch (problem) {
    log("A crash report got lost", problem);
  }
}
