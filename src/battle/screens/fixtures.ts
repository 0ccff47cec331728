import {
  create,
  type DescMessage,
  fromBinary,
  type MessageInitShape,
  type MessageShape,
  toBinary,
} from "@bufbuild/protobuf";
import { vi } from "vitest";
import { bundle, Player, type Prefab, sound, storage, type Touch } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { allPuppets } from "../../core/figures/index.ts";
import { recordingShell } from "../../core/recordingShell.ts";
import { above, setShell } from "../../core/Shell.ts";
import { CNet } from "../../net/CNet.ts";
import { frame } from "../../net/fakeServer.ts";
import { PackageIn } from "../../net/PackageIn.ts";
import type { PackageOut } from "../../net/PackageOut.ts";
import type { GameCmd } from "../../proto/GameCmd.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, play } from "../../state/fixtures.ts";
import controller from "../view/BattleManager.prefab.tsx";
import { BattleManager } from "../view/BattleManager.ts";
import type { FightScreen } from "./FightScreen.ts";
import { mainFight } from "./Fights.prefab.tsx";
import { FightPanel } from "./modes/FightPanel.ts";

interface Sent {
  command: GameCmd;
  sequence: number;
  body: Uint8Array;
  answer(reply: PackageIn): void;
}

/** Where it is makes no difference. */
const touch = { x: 0, y: 0 } as Touch;

/** For tests: a stage with a player, a shell that records and a session that answers when the test says so. */
export class Table {
  readonly game = new Player();
  readonly shell = recordingShell();
  readonly sent: Sent[] = [];
  readonly manager: BattleManager;

  constructor(record: SPlayerInfo = newPlayer()) {
    for (const [home, path, puppet] of allPuppets()) bundle(home).addPuppet(path, puppet);
    setShell(this.shell);
    AudioManager.inst.init();
    play(record);
    CNet.isConnect = true;
    vi.spyOn(CNet, "call").mockImplementation((request: PackageOut, answer) => {
      const { buffer, rpcName: command } = request;
      const sequence = new DataView(buffer.buffer).getUint16(4, true);
      this.sent.push({ command, sequence, body: buffer.slice(6), answer: answer as Sent["answer"] });
    });
    vi.spyOn(CNet, "isAwaited").mockImplementation(command => this.sent.some(request => request.command === command));
    this.game.root.add(controller.create());
    this.manager = BattleManager.instance;
  }

  /** Opens a screen as the shell does, and lets its pictures come. */
  async open<Screen extends FightScreen>(prefab: Prefab, kind: abstract new () => Screen, ...start: unknown[]) {
    const node = prefab.create();
    node.layout({ pin: { left: 0, right: 0, top: 0, bottom: 0 } });
    const screen = this.game.root.add(node).get(kind);
    Reflect.apply(screen.setData, screen, start);
    await this.game.loads();
    return screen;
  }

  /** Opens the battle of a main stage. */
  openStage(stageId = 1001, seed = 7) {
    CData.selectStageConfigId = stageId;
    this.manager.curStageInfo = { seed };
    return this.open(mainFight, FightPanel);
  }

  /** Plays the battle to its end, or until `until` holds, and takes the first cards of every offer. */
  fight(screen: FightScreen, until = () => false, dt = 1 / 10) {
    for (let frames = 0; frames < 40_000 && !screen.isGoFinish && !until(); frames++) {
      this.game.frames(1, dt);
      this.decide(screen);
    }
  }

  /** What a player does before the battle can go on. */
  decide(screen: FightScreen) {
    const { chooseSkillPanel: offer, bossSkillGetPanel: given } = screen;
    if (given?.node.active) given.confirmBtn.tell("touchEnd", touch);
    const story = screen.node.seek(FightPanel)?.storyPanel?.node;
    if (story?.active) story.tell("touchEnd", touch);
    if (!offer?.node.active || offer.isEnd) return;
    const [first, second] = offer.cardItems;
    if (!first?.isEnable || !second?.isEnable) return;
    first.onTouchEnd();
    if (offer.isEnd) return;
    second.onTouchEnd();
    offer.confirm();
  }

  /** The last request of a command, decoded. */
  request<M extends DescMessage>(command: GameCmd, message: M): MessageShape<M> & { sequence: number } {
    const { body, sequence } = this.sent.findLast(request => request.command === command)!;
    return Object.assign(fromBinary(message, body), { sequence });
  }

  /** Answers the last request of a command. */
  answer<M extends DescMessage>(command: GameCmd, message: M, fields: MessageInitShape<M>) {
    const at = this.sent.findLastIndex(request => request.command === command);
    const [request] = this.sent.splice(at, 1);
    request.answer(PackageIn.parse(frame(command, toBinary(message, create(message, fields))))!);
  }

  /** The fights and results that the shell was asked for. */
  get opened() {
    return this.shell.calls.filter(([name]) => /^show.*Fight/.test(name));
  }

  close() {
    this.game.root.empty();
    this.game.frames();
    FEvent.inst.offAll(this);
    above.BattleManager = undefined;
    CNet.isConnect = false;
    sound.reset();
    storage.clear();
    vi.restoreAllMocks();
  }
}
