import { Component, type Player } from "#engine";
import { AudioManager } from "../core/AudioManager.ts";
import { setShell } from "../core/Shell.ts";
import { CNet } from "../net/CNet.ts";
import { HttpUtil } from "../net/HttpUtil.ts";
import { SocketClient } from "../net/SocketClient.ts";
import type { SPlayerInfo } from "../proto/gen/pro_player_pb.ts";
import { CData } from "../state/CData.ts";
import { play } from "../state/fixtures.ts";
import { GameMainManager } from "../ui/shell/GameMainManager.ts";
import scene from "../ui/start/Main.prefab.tsx";

const CONNECTING = 0;
const OPEN = 1;
const CLOSED = 3;

/** As much of a WebSocket as the session needs. It opens by itself, a moment after it was made. */
export class LineSocket {
  readonly CONNECTING = CONNECTING;
  readonly OPEN = OPEN;
  readyState = CONNECTING;
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (message: { data: ArrayBuffer }) => void;

  constructor(readonly send: (request: Uint8Array) => void) {}

  open() {
    this.readyState = OPEN;
    this.onopen?.();
  }
  hear(frames: readonly Uint8Array[]) {
    for (const frame of frames) if (this.readyState === OPEN) this.onmessage?.({ data: new Uint8Array(frame).buffer });
  }
  /** The line breaks by itself. */
  drop() {
    this.readyState = CLOSED;
    this.onclose?.();
  }
  close() {
    this.readyState = CLOSED;
  }
}

/**
 * Puts a player into the game without start screen, login and network: the real shell and session, with `connect` in
 * place of the way to the server. `leave` puts back what it has replaced.
 */
export function enterGame(game: Player, record: SPlayerInfo, connect: () => LineSocket) {
  play(record);
  CData.isBattle = CData.isNewDay = false; // whatever another game has left
  AudioManager.inst.init();
  const shell = setShell(new GameMainManager());
  const main = scene.create();
  main.components.length = 0; // the scene without what leads through the start
  shell.init(game.root.add(main).use(Component as new () => Component));
  for (const name of ["start", "version", "top/12TipsBtn", "top/NoticeTeenager"]) main.at(name).destroy();

  const { GET } = HttpUtil;
  const { WebSocket, patience } = SocketClient;
  const { retryDelay } = CNet;
  HttpUtil.GET = async (_address, _parameters, done) => done(true, JSON.stringify({ ret: 0, data: "ws://here" }));
  SocketClient.WebSocket = function Line() {
    return connect();
  } as never;
  CNet.retryDelay = 0;
  SocketClient.patience = 2 ** 30; // this line never dies by itself, however long a busy machine takes
  CData.loginInfo = { ...CData.loginInfo!, playerId: 1 };
  CData.sAuthVerify = { ...CData.sAuthVerify!, userId: "here" };
  CNet.connectServer(() => {
    CData.isLogin = true;
  });
  const leave = () => {
    CNet.end();
    CData.isLogin = false;
    HttpUtil.GET = GET;
    Object.assign(SocketClient, { WebSocket, patience });
    CNet.retryDelay = retryDelay;
  };
  return { shell, leave };
}
