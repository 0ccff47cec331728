import type { Component, Node } from "#engine";
import { UITool } from "../../core/UITool.ts";
import { GameMainManager } from "./GameMainManager.ts";
import { call } from "./Layers.ts";

/** A tap on any of these nodes closes the dialog. */
export function closedBy(dialog: Component, ...paths: string[]) {
  for (const path of paths) UITool.SetButton(dialog.node, path, () => dialog.node.destroy());
}

/** Opens a screen above all others and tells it what to show. */
export function openTop(path: string, method?: string, ...shown: unknown[]) {
  GameMainManager.instance.showTopPanel(path, (node: Node) => {
    if (method) call(node, method, ...shown);
  });
}
