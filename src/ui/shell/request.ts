import type { DescMessage, DescMethodUnary, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { standStill } from "#engine";
import { FEvent, type Refresh } from "../../core/FEvent.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";
import { CData } from "../../state/CData.ts";
import type { PlayerRecord } from "../../state/PlayerRecord.ts";

/**
 * Asks for something. Once it is granted, `change` does to the page's record what the server did to its own. Then comes
 * what follows, in turn: events tell whoever shows it, functions do the rest. At last the rewards of the reply are shown:
 * `request(Mission.method.claimMissionReward, { missionId }, claimMission, GameEvent.MISSION_UPDATE)`.
 */
export function request<Asked extends DescMessage, Reply extends DescMessage, Fields extends MessageInitShape<Asked>>(
  method: DescMethodUnary<Asked, Reply>,
  asked: Fields,
  change: (record: PlayerRecord, asked: Fields, reply: MessageShape<Reply>) => unknown,
  ...next: (Refresh | (() => void))[]
) {
  ask(method, asked, reply => {
    change(CData.playerInfo, asked, reply);
    for (const step of next) {
      if (typeof step === "string") FEvent.emit(step);
      else step();
    }
    standStill();
    const { rewards = [] } = reply as { rewards?: RewardInfo[] };
    if (rewards.length) shell.showLoopPanel(rewards);
  });
}
