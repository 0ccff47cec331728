import { AudioSource, Component, each, type Node, stage } from "#engine";
import { Pool } from "../battle/view/Pool.ts";
import { above } from "../core/Shell.ts";
import { CData } from "../state/CData.ts";

/** What a battle that is over has left behind: screens, views in use, what goes on unseen, sounds, locks. */
export function remains(root: Node) {
  const manager = above.BattleManager as unknown as Record<string, unknown>;
  const found = root
    .at("Main/top")
    .children.map(({ name }) => name)
    .filter(name => name.includes("Fight"));
  for (const name of ["FightPause", "mask", "waiting"]) if (root.find(`Main/popup/${name}`)?.live) found.push(name);
  for (const pool of Object.values(manager))
    if (pool instanceof Pool) for (const view of pool.used) found.push(view.constructor.name);
  for (const { owner } of stage.running(({ owner }) => !!owner?.isValid)) {
    const { path } = owner instanceof Component ? owner.node : (owner as Node);
    if (!root.find(path.replace("stage/", ""))) found.push(`what goes on in ${path}`);
  }
  each(root, node => {
    for (const part of node.components)
      if (part instanceof AudioSource && part.playing && part.playing !== "sound/bgm_main") found.push(part.playing);
  });
  if (manager.numC || manager.numFloatPool) found.push("numbers");
  if (manager.gameRate !== 1) found.push(`speed ${manager.gameRate}`);
  if (CData.isBattle) found.push("isBattle");
  return found;
}
