import { bundle, Component, Player, type Prefab } from "#engine";
import { Refusal } from "../server/command.ts";
import { playerCommands } from "../server/commands/index.ts";
import { readRequest, writeFrames } from "../server/frames.ts";
import { newLedger } from "../server/Ledger.ts";
import { news } from "../server/news.ts";
import { Player as ServerPlayer } from "../server/Player.ts";
import { settle } from "../server/rules/settle.ts";
import { GameMainManager as Access } from "../src/core/Shell.ts";
import { CNet } from "../src/net/CNet.ts";
import { PackageIn } from "../src/net/PackageIn.ts";
import { GameCmd } from "../src/proto/GameCmd.ts";
import type { SPlayerInfo } from "../src/proto/gen/pro_player_pb.ts";
import { play } from "../src/state/fixtures.ts";
import type { Screens } from "../src/ui/screens.ts";
import { GameMainManager } from "../src/ui/shell/GameMainManager.ts";
import scene from "../src/ui/start/Main.prefab.tsx";
import "../src/ui/prefabs.ts";

/** For tests: a player before an open screen, and the server's real rules at the other end, without a line between. */
export async function openScreen(path: keyof Screens, record: SPlayerInfo) {
  const game = new Player();
  const server = new ServerPlayer(0, record, newLedger());
  const { record: bytes } = server.write();
  play(ServerPlayer.read(0, { record: bytes, ledger: server.write().ledger }).record);
  const shell = new GameMainManager();
  Access.instance = shell;
  const main = scene.create();
  main.components.length = 0;
  shell.init(game.root.add(main).use(Component as new () => Component));
  for (const name of ["start", "version"]) main.at(name).destroy();

  /** The names of all requests. */
  const asked: string[] = [];
  const hear = (...said: Parameters<typeof writeFrames>) => {
    for (const frame of writeFrames(...said)) CNet.rpcCallBack(PackageIn.parse(frame));
  };
  CNet.isConnect = true;
  CNet._socketClient = {
    sendEntity(buffer: Uint8Array) {
      const request = readRequest(buffer)!;
      const { command, sequence } = request;
      asked.push(GameCmd[command]);
      const before = ServerPlayer.read(0, server.write()).record;
      try {
        const reply = playerCommands.find(command)!.run(server, request);
        settle(server);
        for (const push of news(before, server.record, server)) hear(push.command, 0, 0, push.body);
        hear(command, 0, sequence, reply);
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        hear(command, error.code, sequence, new Uint8Array());
      }
    },
  } as never;
  shell.showTopPanel(path);
  await game.loads();
  game.seconds(0.5);
  return { game, server, asked, shell, name: (bundle("GameUI").prefab(path) as Prefab).name };
}
