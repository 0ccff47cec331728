import { fromBinary } from "@bufbuild/protobuf";
import { bundle, each, type Node, type Player, ScrollView, show } from "#engine";
import { defineBundles } from "../../bundles.ts";
import { SPlayerInfoSchema } from "../../proto/gen/pro_player_pb.ts";
import { enterGame, LineSocket } from "../enterGame.ts";
import { openAny } from "./openAny.ts";

/** What `npm run look` lends the page: the server's side of one player. Bytes travel as plain numbers. */
declare const serverRecord: () => Promise<number[]>;
declare const serverAnswer: (request: number[]) => Promise<number[][]>;

defineBundles();
const game = await show();
await Promise.all([bundle("GameUI").open(), bundle("Battle").open()]);
const record = fromBinary(SPlayerInfoSchema, new Uint8Array(await serverRecord()));
const { shell } = enterGame(game, record, () => {
  const socket = new LineSocket(async request => {
    const frames = await serverAnswer([...request]);
    socket.hear(frames.map(frame => new Uint8Array(frame)));
  });
  setTimeout(() => socket.open());
  return socket;
});
shell.initBattleManger();

/**
 * A path from the root, or only its last words: "btn_getall", "bg/btn_back". What lies above wins. With a question mark
 * before it, it may be missing.
 */
function find(game: Player, path: string) {
  const found: Node[] = [];
  each(game.root, node => {
    if (node.live && `/${node.path}`.endsWith(`/${path.replace("?", "")}`)) found.push(node);
  });
  if (found.length) return found.at(-1)!.path.replace(/^stage\//, "");
  if (path.startsWith("?")) return "";
  const names = new Set(game.reachable().map(path => path.split("/").slice(-2).join("/")));
  throw new Error(`Nothing that is shown is named ${path}. Within reach are ${[...names].join(", ")}`);
}

/** Scrolls to what may lie further down. */
function reveal(node: Node) {
  for (let { parent } = node; parent; { parent } = parent) parent.seek(ScrollView)?.reveal(node);
}

/** Waits until everything has come and moved in. */
async function settle() {
  await game.loads();
  await new Promise(done => setTimeout(done, 100)); // replies
  await game.loads();
  game.seconds(1);
  await game.loads();
}

Object.assign(globalThis, {
  screens: bundle("GameUI").paths,
  async look(screen: string, taps: readonly string[]) {
    await openAny(game, shell, screen);
    await settle();
    for (const path of taps) {
      const [, seconds] = /^(\d+)s$/.exec(path) ?? [];
      if (seconds) game.seconds(Number(seconds));
      const found = !seconds && find(game, path);
      if (!found) continue;
      reveal(game.at(found));
      game.frames();
      game.tap(found);
      await settle();
    }
  },
});
