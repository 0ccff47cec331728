import type { DescMessage, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { create, fromBinary, toBinary } from "@bufbuild/protobuf";
import { ErrInfo } from "../src/net/ErrInfo.ts";
import { GameCmd } from "../src/net/GameCmd.ts";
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

/** Answers one kind of request on behalf of `Who`: a player, or a connection that has none yet. */
export type Command<Who> = (who: Who, request: Request) => Promise<Uint8Array>;

/** The commands that one kind of asker may send, each with the function that checks, changes and answers. */
export class CommandTable<Who> {
  private readonly commands = new Map<GameCmd, Command<Who>>();

  /** `run` refuses by throwing; what it returns is the reply. */
  handle<Asked extends DescMessage, Answer extends DescMessage>(
    command: GameCmd,
    asked: Asked,
    answer: Answer,
    run: (
      who: Who,
      asked: MessageShape<Asked>,
      request: Request,
    ) => MessageInitShape<Answer> | Promise<MessageInitShape<Answer>>,
  ) {
    if (this.commands.has(command)) throw new Error(`two handlers for ${GameCmd[command]}`);
    this.commands.set(command, async (who, request) => {
      const reply = await run(who, decode(asked, request.body), request);
      return toBinary(answer, create(answer, reply));
    });
  }

  find(command: GameCmd) {
    return this.commands.get(command);
  }
}

function decode<Asked extends DescMessage>(schema: Asked, body: Uint8Array) {
  try {
    return fromBinary(schema, body);
  } catch {
    return refuse(ErrInfo.ERR_PROTO_ERROR);
  }
}
