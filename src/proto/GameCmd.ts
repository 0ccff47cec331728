import type { DescMethod } from "@bufbuild/protobuf";
import { GameCmd } from "./gen/game_cmd_pb.ts";

/** The number of every request, reply and push; `GameCmd[number]` is its name. */
export { GameCmd };

/** The number under which a request travels: `ReadMailCmd` for `Mail.method.readMail`. */
export function commandOf({ name }: DescMethod): GameCmd {
  const command = GameCmd[`${name}Cmd` as keyof typeof GameCmd];
  if (!command) throw new Error(`${name} has no number in game_cmd.proto`);
  return command;
}
