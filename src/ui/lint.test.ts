import { test } from "vitest";
import { each, Label, type Node } from "#engine";
import { openScreen } from "../../e2e/openScreen.ts";
import type { SPlayerInfo } from "../proto/gen/pro_player_pb.ts";
import { newPlayer, richPlayer } from "../state/fixtures.ts";
import type { Screens } from "./screens.ts";

const boxOf = (node: Node, root: Node) => {
  const { width: w, height: h, anchorX, anchorY } = node;
  const a = node.pointTo(root, -w * anchorX, -h * anchorY);
  const b = node.pointTo(root, w * (1 - anchorX), h * (1 - anchorY));
  return { left: a.x, bottom: a.y, right: b.x, top: b.y, w: b.x - a.x, h: b.y - a.y };
};

test.each<[keyof Screens, SPlayerInfo]>([
  ["mailPanel/Email", richPlayer({ mails: [{ mailId: 1, status: 1, configId: 14, createTime: 1.7e9 }] })],
  ["equipPanel/EquipPanel", richPlayer()],
  ["equipPanel/EquipPanel", newPlayer()],
  ["raidPanel/raidPanel", richPlayer()],
  ["raidPanel/raidPanel", newPlayer()],
  ["raidPanel/EndlessStageDesc", richPlayer()],
  ["raidPanel/EndlessStageDesc", newPlayer()],
  ["raidPanel/DragonStagePanel", richPlayer()],
  ["raidPanel/GoldStageDesc", richPlayer()],
  ["raidPanel/GoldStageDesc", newPlayer()],
  ["stagePanel/element/ElementStagePanel", richPlayer()],
  ["common/Confirm", newPlayer()],
  ["common/Help", newPlayer()],
])("%s", async (path, record) => {
  const { game, shell } = await openScreen(path, record);
  if (path.includes("EquipPanel") && record.player?.name === "rich") {
    shell.showEquipLvUp(Object.values(record.equips)[0]!);
    await game.loads();
    game.seconds(0.5);
  }
  const said: string[] = [];
  each(shell.top, node => {
    if (!node.live) return;
    const box = boxOf(node, game.root);
    const label = node.seek(Label);
    if (node.touchable && (box.w < 63.5 || box.h < 63.5))
      said.push(`touch ${Math.round(box.w)}x${Math.round(box.h)} ${node.path}`);
    if (label?.text && label.size < 20) said.push(`tiny text ${label.size} ${node.path}`);
    if (label?.text && !label.wrap) {
      const natural = (label as unknown as { natural: { width: number } }).natural.width;
      if (natural > node.width + 1)
        said.push(`squeezed ${Math.round(natural)} into ${Math.round(node.width)} "${label.text}" ${node.path}`);
    }
    if (label?.text && (box.left < -361 || box.right > 361)) said.push(`off the screen ${node.path}`);
    if (label?.text && node.parent) {
      const outer = boxOf(node.parent, game.root);
      if (!node.parent.clips && box.h - outer.h > 8)
        said.push(`taller than its parent by ${Math.round(box.h - outer.h)} ${node.path}`);
    }
  });
  console.log(path, record.player?.name, said.length, `\n${said.join("\n")}`);
});
