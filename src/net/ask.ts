import type { DescMessage, DescMethodUnary, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { commandOf } from "../proto/GameCmd.ts";
import { CNet } from "./CNet.ts";
import { PackageOut } from "./PackageOut.ts";

/**
 * Asks the server for something: `ask(Mail.method.readMail, { mailId }, ({ rewards }) => ...)`. `granted` gets what a
 * good reply says; a refusal is shown by itself. While the same command's reply is awaited, another call does nothing.
 */
export function ask<Asked extends DescMessage, Reply extends DescMessage>(
  method: DescMethodUnary<Asked, Reply>,
  fields: MessageInitShape<Asked>,
  granted?: (reply: MessageShape<Reply>) => void,
) {
  if (CNet.isAwaited(commandOf(method))) return;
  CNet.call(PackageOut.pack(method, fields), reply => granted?.(reply.getProtoFormatData(method.output)));
}
