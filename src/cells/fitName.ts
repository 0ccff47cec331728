import type { Label } from "#engine";
import { StringUtil } from "../core/StringUtil.ts";

/** Writes as much of a player's name as there is room for: made smaller, a long one couldn't be read. */
export function fitName(label: Label, name: string) {
  const letters = [...StringUtil.playerName(name)];
  label.text = letters.join("");
  const room = label.node.width;
  while (room && label.written.width > room && letters.length > 1) {
    letters.pop();
    label.text = `${letters.join("")}...`;
  }
}
