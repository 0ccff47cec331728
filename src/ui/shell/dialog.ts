import type { Component } from "#engine";
import { UITool } from "../../core/UITool.ts";
import type { Screens } from "../screens.ts";
import { GameMainManager } from "./GameMainManager.ts";

/** A tap on any of these nodes closes the dialog. */
export function closedBy(dialog: Component, ...paths: string[]) {
  for (const path of paths) UITool.SetButton(dialog.node, path, () => dialog.node.destroy());
}

/** Opens a screen above all others and tells it what to show. */
export function openTop<Path extends keyof Screens>(path: Path, setUp?: (panel: Screens[Path]) => void) {
  GameMainManager.instance.showTopPanel(path, setUp);
}
