import { readdirSync, readFileSync } from "node:fs";
import { clone } from "@bufbuild/protobuf";
import { addAtlas, after, bundle, Player } from "#engine";
import { readRequest, writeFrames } from "../../server/frames.ts";
import { SoloServer } from "../../server/SoloServer.ts";
import { allPuppets } from "../../src/core/figures/index.ts";
import { enterGame, LineSocket } from "../../src/devtools/enterGame.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { GameCmd } from "../../src/proto/GameCmd.ts";
import { type SPlayerInfo, SPlayerInfoSchema } from "../../src/proto/gen/pro_player_pb.ts";
import { CData } from "../../src/state/CData.ts";
import { combatPower, heroRecord } from "../../src/state/rules/heroRecord.ts";
import type { Screens } from "../../src/ui/screens.ts";
import type { GameMainManager } from "../../src/ui/shell/GameMainManager.ts";
import { differences } from "./differences.ts";
import "../../src/ui/prefabs.ts";

for (const [home, path, puppet] of allPuppets()) bundle(home).addPuppet(path, puppet);

/** Pictures with their real sizes, so that screens are laid out as in the browser. */
export function addPictures() {
  const folder = ".cache/assets/atlas";
  for (const file of readdirSync(folder).filter(name => name.endsWith(".json") && name !== "index.json"))
    addAtlas(JSON.parse(readFileSync(`${folder}/${file}`, "utf8")));
}

const unseen = new Set([GameCmd.HeartCmd, GameCmd.ReconnectCmd]);

/** The whole game in Node: the real shell and session, and at the other end the server's own commands. */
export class SoloGame extends Player {
  readonly server: SoloServer;
  readonly shell: GameMainManager;
  /** The names of all requests that the player's taps have sent. */
  readonly asked: string[] = [];
  /** Puts back what the game has replaced in the session, and takes its screens away: the next game's news isn't theirs. */
  readonly close: () => void;
  private socket!: LineSocket;
  /** Replies that are kept back. */
  private held: Uint8Array[][] | null = null;
  /** Requests are answered in turn: this is the last of those that take their time. */
  thinking: Promise<unknown> | null = null;
  private refusal = ErrInfo.SUCCESS;

  constructor(record: SPlayerInfo, { arrives = false } = {}) {
    super();
    this.server = new SoloServer(record, { arrives });
    const { shell, leave } = enterGame(this, clone(SPlayerInfoSchema, this.server.record), () => {
      this.socket = new LineSocket(request => void this.answer(request));
      return this.socket;
    });
    this.shell = shell;
    this.close = () => {
      leave();
      for (const node of this.root.children) node.destroy();
      this.frames(1, 0);
    };
    this.socket.open();
  }

  private async answer(request: Uint8Array) {
    const { command, sequence } = readRequest(request)!;
    if (!unseen.has(command)) this.asked.push(GameCmd[command]);
    const { refusal, socket } = this;
    this.refusal = ErrInfo.SUCCESS;
    if (refusal) this.deliver(socket, writeFrames(command, refusal, sequence, new Uint8Array()));
    else if (this.thinking || this.server.needsTime(command)) {
      const answer = (this.thinking ?? Promise.resolve()).then(() => this.server.answer(request));
      this.thinking = answer;
      this.deliver(socket, await answer);
      if (this.thinking === answer) this.thinking = null;
    } else this.deliver(socket, this.server.answerAtOnce(request));
  }

  /** Replies arrive with the next frame: never within the tap that asked. */
  private deliver(socket: LineSocket, frames: Uint8Array[]) {
    if (this.held) return void this.held.push(frames);
    after(0, () => {
      if (socket !== this.socket) return;
      socket.hear(frames);
      this.server.confirm();
    });
  }

  /** From now on replies are late: they wait until `release`. */
  hold() {
    this.held ??= [];
  }
  release() {
    const late = this.held ?? [];
    this.held = null;
    for (const frames of late) this.deliver(this.socket, frames);
    this.frames();
  }

  /** The next request is refused. */
  refuse(error: ErrInfo) {
    this.refusal = error;
  }

  /** The line breaks, and replies under way are lost. Returns when the game has found its way back, and does something on it. */
  async drop(onTheWay = () => {}) {
    this.held = null;
    const { socket } = this;
    socket.drop();
    while (this.socket === socket) await new Promise(resolve => setTimeout(resolve, 1));
    onTheWay();
    this.socket.open();
    this.frames(3);
  }

  /** Opens a screen as the shell does, and waits until it stands. */
  async open<Path extends keyof Screens>(path: Path, setUp?: (panel: Screens[Path]) => void) {
    this.shell.showTopPanel(path, setUp);
    await this.rest();
  }

  /** Taps, and waits until what the tap has opened stands. */
  async press(path: string) {
    this.tap(path);
    await this.rest();
  }

  async rest() {
    await this.loads();
    this.seconds(0.5);
  }

  /** Where the page's record isn't what the server's is, by field, and whether the combat power shown is an old one. */
  get differences() {
    const power = combatPower(heroRecord(CData.playerInfo));
    return [
      ...differences(CData.playerInfo, this.server.record),
      ...(CData.power === power ? [] : [`combat power: ${CData.power} is shown, ${power} is true`]),
    ];
  }
}
