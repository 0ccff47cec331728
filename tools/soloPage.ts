import { toBinary } from "@bufbuild/protobuf";
import type { Page } from "playwright-core";
import { SoloServer } from "../server/SoloServer.ts";
import { type ReadyPlayer, readyPlayers } from "../src/devtools/look/players.ts";
import { SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";

/** Gives the page of src/devtools/look a player, and a server of their own that runs here. */
export async function serveAlone(page: Page, player: ReadyPlayer) {
  const server = new SoloServer(readyPlayers[player](), { arrives: true });
  await page.exposeFunction("serverRecord", () => [...toBinary(SPlayerInfoSchema, server.record)]);
  await page.exposeFunction("serverAnswer", async (request: number[]) => {
    const frames = await server.answer(new Uint8Array(request));
    server.confirm();
    return frames.map(frame => [...frame]);
  });
}
