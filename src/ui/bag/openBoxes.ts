import type { MessageInitShape } from "@bufbuild/protobuf";
import { FEvent } from "../../core/FEvent.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { Account, type CUsePropSchema } from "../../proto/gen/pro_player_pb.ts";

/** Opens boxes of the bag and shows what was in them. */
export function openBoxes(boxes: MessageInitShape<typeof CUsePropSchema>, opened: () => void) {
  ask(Account.method.useProp, boxes, ({ rewards }) => {
    shell.showLoopPanel(rewards);
    FEvent.emit("refresh_bag");
    opened();
  });
}
