import type { Shell } from "./Shell.ts";

/**
 * A shell without a screen, for tests: `calls` holds what it was asked, in order, `waiting` and `masked` whether the
 * player could touch anything now.
 */
export function recordingShell() {
  const calls: [name: keyof Shell, ...args: unknown[]][] = [];
  const record = {
    calls,
    waiting: false,
    masked: false,
    /** What the player was told, in passing lines and dialogs. */
    get texts() {
      return calls
        .filter(([name]) => name === "showMsgLabel" || name.startsWith("showConfirm"))
        .map(([, text]) => text);
    },
  };
  return new Proxy(record as typeof record & Shell, {
    get(_, name: keyof Shell) {
      if (name in record) return record[name as never];
      return (...args: unknown[]) => {
        calls.push([name, ...args]);
        if (name === "inTurn") (args[1] as () => void)();
        if (name === "showLoading") record.waiting = true;
        if (name === "hideLoading" || name.startsWith("showConfirm") || name === "clearFightPanels")
          record.waiting = false;
        if (name === "setMask") record.masked = args[0] === true;
        return true;
      };
    },
  });
}
