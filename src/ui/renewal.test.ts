import { clone } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { each, Label, type Node, type Prefab, ScrollView } from "#engine";
import { SoloGame } from "../../tools/solo/SoloGame.ts";
import { openAny } from "../devtools/look/openAny.ts";
import { readyPlayers } from "../devtools/look/players.ts";
import { SPlayerInfoSchema } from "../proto/gen/pro_player_pb.ts";
import { CData } from "../state/CData.ts";

const prefabs = import.meta.glob<{ default: Prefab }>(["./**/*.prefab.tsx", "!./start/**"], { eager: true });

/** They tell how something stood when they were opened, and close at the next tap. */
const passing = [
  "common/ItemBuy",
  "common/ItemTips",
  "common/PowerUp",
  "equipPanel/EquipMergeSuccess",
  "equipPanel/HeroMerge",
  "equipPanel/RoleAttr",
  "equipPanel/TreatureTips",
  "raidPanel/DragonRank",
  "raidPanel/DragonReward",
  "shopPanel/mercenary_gacha_rate",
  "skillPanel/PetMergeSuccess",
  "skillPanel/SkillPreview",
  "stagePanel/element/ElementBadge",
  "stagePanel/element/ElementChoose",
];
/** Pages that the screen around them keeps up to date. */
const inner = ["equipPanel/FollowerBag", "equipPanel/FollowerWear", "equipPanel/TreasureWear"];

/** Names of things, times, and what isn't counted. */
const lasting = /Id$|Time$|^(icon|season|itemType|rewards|grade|grid|unlocks|finish|completeEpicStages)$/;

/** A day later: everything that can be counted has changed, and all missions and mails are done with. */
function age(part: object) {
  for (const [name, value] of Object.entries(part)) {
    if (lasting.test(name)) continue;
    const fields = part as Record<string, unknown>;
    if (name === "status") fields.status = "mailId" in part ? 2 : 3;
    else if (typeof value === "number") fields[name] = /times$|rewarded/i.test(name) ? value + 1 : value - +(value > 1);
    else if (typeof value === "object") age(value);
  }
}

function textsOf(root: Node) {
  const texts: string[] = [];
  each(root, node => {
    const text = node.live && node.seek(Label)?.plain.trim();
    if (text) texts.push(text);
  });
  return texts;
}

test("every open screen follows a record that comes whole", async () => {
  vi.useFakeTimers({ toFake: ["Date"] }); // a patrol finds more with every minute
  const game = new SoloGame(readyPlayers.rich(), { arrives: true });
  const { shell } = game;
  const before = clone(SPlayerInfoSchema, CData.playerInfo);
  const after = clone(SPlayerInfoSchema, before);
  age(after);
  const renew = async (record: typeof before) => {
    CData.renewData(clone(SPlayerInfoSchema, record));
    await game.loads();
    game.seconds(1);
  };
  const missing: Record<string, string[]> = {};
  for (const { name: screen } of Object.values(prefabs).map(file => file.default)) {
    if (passing.includes(screen) || inner.includes(screen)) continue;
    await renew(before);
    await openAny(game, shell, screen);
    await renew(after);
    const renewed = textsOf(shell.top);
    await openAny(game, shell, screen);
    game.seconds(1);
    const unseen = textsOf(shell.top).filter(text => !renewed.includes(text));
    if (unseen.length) missing[screen] = unseen;
  }
  game.close();
  expect(missing).toEqual({});
});

test("no open screen jumps when a record comes whole in which nothing has changed for it", async () => {
  const game = new SoloGame(readyPlayers.rich(), { arrives: true });
  const { shell } = game;
  const scrolls = () => {
    const all: ScrollView[] = [];
    each(shell.top, node => {
      const scroll = node.live && node.seek(ScrollView);
      if (scroll) all.push(scroll);
    });
    return all;
  };
  const jumps: Record<string, string> = {};
  for (const { name: screen } of Object.values(prefabs).map(file => file.default)) {
    if (passing.includes(screen) || inner.includes(screen)) continue;
    await openAny(game, shell, screen);
    game.seconds(1);
    for (const scroll of scrolls()) scroll.offset = 0.6 * scroll.reach;
    game.seconds(1);
    const places = scrolls().map(({ offset }) => Math.round(offset));
    const record = clone(SPlayerInfoSchema, CData.playerInfo);
    record.player!.createTime++;
    CData.renewData(record);
    await game.loads();
    game.seconds(1);
    const after = scrolls().map(({ offset }) => Math.round(offset));
    if (`${after}` !== `${places}`) jumps[screen] = `${places} -> ${after}`;
  }
  game.close();
  expect(jumps).toEqual({});
});
