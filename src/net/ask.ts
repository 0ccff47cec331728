import type { DescMessage, DescMethodUnary, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { commandOf } from "../proto/GameCmd.ts";
import { CNet } from "./CNet.ts";
import { PackageOut } from "./PackageOut.ts";

/** Whether the reply to such a request is still awaited. */
export const isAsked = (method: DescMethodUnary) => CNet.isAwaited(commandOf(method));

/**
 * Asks the server for something: `ask(Mail.method.readMail, { mailId }, ({ rewards }) => ...)`. `granted` gets what a
 * good reply says; a refusal is shown by itself. While the same command's reply is awaited, another call does nothing.
 * While the line is down, the request waits until the session is back.
 */
export function ask<Asked extends DescMessage, Reply extends DescMessage>(
  method: DescMethodUnary<Asked, Reply>,
  fields: MessageInitShape<Asked>,
  granted?: (reply: MessageShape<Reply>) => void,
) {
  CNet.whenBack(() => {
    if (isAsked(method)) return;
    CNet.call(PackageOut.pack(method, fields), reply => granted?.(reply.getProtoFormatData(method.output)));
  });
}
