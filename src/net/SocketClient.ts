import { FEvent } from "../core/FEvent.ts";
import { GameEvent } from "../core/GameEvent.ts";
import { log } from "../core/log.ts";
import { HttpUtil } from "./HttpUtil.ts";
import { PackageIn, Split } from "./PackageIn.ts";

/** One connection to the game server. It joins split messages and hands on whole ones. */
export class SocketClient {
  /** Where the run time brings no WebSocket of its own, one is put here. */
  static WebSocket: typeof WebSocket = globalThis.WebSocket;

  /**
   * Milliseconds in which an open line must give a sign of life once something is sent: a slow answer takes 5 s, and may
   * stand still for another 8. Whoever has lost a line without a word waits for it in vain, so it isn't longer.
   */
  static patience = 14_000;

  private socket?: WebSocket;
  private listening?: ReturnType<typeof setInterval>;
  /** The first part of a split message, with what has been joined to it. */
  private held?: PackageIn;

  /** `received` gets null for a frame that can't be read. */
  connect(address: string, opened: () => void, received: (frame: PackageIn | null) => void) {
    const socket = new SocketClient.WebSocket(address);
    this.socket = socket;
    socket.binaryType = "arraybuffer";
    this.listen(HttpUtil.patience);
    socket.onopen = () => {
      this.rest();
      log("ws onopen", address);
      opened();
    };
    socket.onmessage = ({ data }) => {
      this.rest();
      if (data instanceof ArrayBuffer) this.join(new Uint8Array(data), received);
    };
    socket.onerror = () => {
      FEvent.emit(GameEvent.SOCKET_ERROR);
      log("ws error");
    };
    socket.onclose = () => {
      FEvent.emit(GameEvent.SOCKET_CLOSE);
      log("ws close");
    };
  }

  /** A line that stays silent now has died without a word, as phones leave them behind when they sleep or change networks. */
  listen(patience = SocketClient.patience) {
    let looks = 0;
    // the second look counts: after a sleep, the first may come before what has arrived meanwhile
    this.listening ??= setInterval(() => {
      if (++looks === 2) FEvent.emit(GameEvent.SOCKET_CLOSE);
    }, patience / 2);
  }
  private rest() {
    clearInterval(this.listening);
    this.listening = undefined;
  }

  private join(bytes: Uint8Array, received: (frame: PackageIn | null) => void) {
    const frame = PackageIn.parse(bytes);
    if (!frame) {
      console.error("A frame breaks off", bytes.length);
      return received(null);
    }
    log("ws onmessage pIn.ext, pIn.rpcName", frame.ext, frame.rpcName, frame.content.length);
    let whole = frame;
    if (frame.ext === Split.part || frame.ext === Split.last) {
      if (!this.held && frame.ext === Split.last) return console.error("分包错误");
      if (this.held) this.held.addContent(frame.content);
      else this.held = frame;
      if (frame.ext === Split.part) return this.listen();
      whole = this.held;
      this.held = undefined;
    }
    received(whole);
  }

  /** A connection that the game closes itself says nothing more: no frame, no event. */
  close() {
    this.rest();
    const { socket } = this;
    if (!socket) return;
    socket.onopen = socket.onmessage = socket.onclose = null;
    socket.onerror = () => {}; // some report an error when they are closed while opening
    socket.close();
    this.socket = undefined;
  }

  /** Of the socket; without one there is none. */
  get readyState() {
    return this.socket?.readyState;
  }

  get isOpen() {
    return this.socket !== undefined && this.readyState === this.socket.OPEN;
  }

  get isOpening() {
    return this.socket !== undefined && this.readyState === this.socket.CONNECTING;
  }

  /** What is sent over a connection that has just gone is lost without a word. */
  sendEntity(bytes: Uint8Array<ArrayBuffer>) {
    if (!this.isOpen) return;
    this.socket!.send(bytes);
    this.listen();
  }
}
