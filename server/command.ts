import type { DescMessage, DescMethod, DescMethodUnary, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { create, fromBinary, toBinary } from "@bufbuild/protobuf";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import { commandOf, GameCmd } from "../src/proto/GameCmd.ts";
import type { Request } from "./frames.ts";

/** A request that isn't granted: nothing changes, and the client gets the code. */
export class Refusal extends Error {
  constructor(readonly code: ErrInfo) {
    super(ErrInfo[code]);
  }
}

export function refuse(code: ErrInfo): never {
  throw new Refusal(code);
}

/** What must be there. A request that names something else is refused. */
export function known<Thing>(thing: Thing | undefined, code = ErrInfo.ERR_INVALID_ARG): Thing {
  return thing ?? refuse(code);
}

/**
 * Answers one kind of request on behalf of `Who`: a player, or a connection that has none yet. `prepare` does what
 * takes long, before the player's record is touched; its result is handed to `run`.
 */
export interface Command<Who, Reply> {
  prepare?(who: Who, request: Request): Promise<unknown>;
  run(who: Who, request: Request, prepared?: unknown): Reply;
  /** What a refusal has for a consequence. Without it a refused request leaves everything as it was. */
  refused?(who: Who, request: Request): void;
}

/** The commands that a player or a visitor may send, each with the function that handles it. */
export class CommandTable<Who, Reply extends Uint8Array | Promise<Uint8Array>> {
  private readonly commands = new Map<GameCmd, Command<Who, Reply>>();

  add(method: DescMethod, command: Command<Who, Reply>) {
    const name = commandOf(method);
    if (this.commands.has(name)) throw new Error(`two handlers for ${GameCmd[name]}`);
    this.commands.set(name, command);
  }

  find(name: GameCmd) {
    return this.commands.get(name);
  }

  get names() {
    return [...this.commands.keys()];
  }
}

/** Commands of connections that have no player yet. */
export class VisitorCommands<Who> extends CommandTable<Who, Promise<Uint8Array>> {
  /** `run` refuses by throwing; what it returns is the reply. */
  handle<Asked extends DescMessage, Answer extends DescMessage>(
    method: DescMethodUnary<Asked, Answer>,
    run: (who: Who, asked: MessageShape<Asked>) => MessageInitShape<Answer> | Promise<MessageInitShape<Answer>>,
  ) {
    this.add(method, {
      run: async (who, { body }) => encode(method.output, await run(who, decode(method.input, body))),
    });
  }
}

/** Commands of players. They run in one go: what a player's record says holds until the answer is given. */
export class PlayerCommands<Who> extends CommandTable<Who, Uint8Array> {
  /** `run` refuses by throwing, and whatever it has changed by then is forgotten; what it returns is the reply. */
  handle<Asked extends DescMessage, Answer extends DescMessage>(
    method: DescMethodUnary<Asked, Answer>,
    run: (who: Who, asked: MessageShape<Asked>) => MessageInitShape<Answer>,
  ) {
    this.add(method, { run: (who, { body }) => encode(method.output, run(who, decode(method.input, body))) });
  }
}

export const encode = <Answer extends DescMessage>(schema: Answer, content: MessageInitShape<Answer>) =>
  toBinary(schema, create(schema, content));

export function decode<Asked extends DescMessage>(schema: Asked, body: Uint8Array) {
  try {
    return fromBinary(schema, body);
  } catch {
    return refuse(ErrInfo.ERR_PROTO_ERROR);
  }
}
