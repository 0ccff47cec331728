/** The number of every request, reply and push; `GameCmd[number]` is its name. */
export { GameCmd } from "../proto/gen/game_cmd_pb.ts";
