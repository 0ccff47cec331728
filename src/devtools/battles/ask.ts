import type { DescMessage, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { CNet } from "../../net/CNet.ts";
import type { GameCmd } from "../../net/GameCmd.ts";
import { PackageOut } from "../../net/PackageOut.ts";

/** Sends a request and hands over what its reply says. */
export function ask<Asked extends DescMessage, Answer extends DescMessage>(
  command: GameCmd,
  asked: Asked,
  fields: MessageInitShape<Asked>,
  answer: Answer,
  done: (reply: MessageShape<Answer>) => void,
) {
  CNet.call(PackageOut.pack(command, asked, fields), reply => done(reply.getProtoFormatData(answer)));
}
