import { Component, type Label, type Node, type Sprite } from "#engine";
import { inside } from "../../blocks/pictures/jar.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { Shop } from "../../proto/gen/pro_shop_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { buyTreasure } from "../../state/changes/treasure.ts";
import { treasureOf } from "../../state/rules/treasure.ts";
import { request } from "../shell/request.ts";

/** Between these the uppermost diamonds lie; from the shoulder on the jar grows narrower. */
const [GROUND, SHOULDER, LID] = [-108, 44, 104];

/** A jar that every battle and patrol adds diamonds to. Once a day it may be bought out. */
export class TreasurePanel extends Component {
  progressSpr!: Sprite;
  /** The uppermost diamonds lie where the heap ends. */
  crest!: Node;
  nowLab!: Label;
  allLab!: Label;
  costLab!: Label;
  overflowLabel!: Label;

  override onLoad() {
    CData.diamondGetTag = true; // it has been seen: its dot rests until the game is started again
    FEvent.emit("record_change");
    FEvent.emit(GameEvent.RES_STATUS, [false]);
    FEvent.inst.on(GameEvent.DIAMOND_GET_UPDATE, this.updateInfo, this);
    this.updateInfo();
  }

  override onDestroy() {
    FEvent.emit(GameEvent.RES_STATUS, [true]);
  }

  buyClick() {
    const { row, diamonds } = treasureOf(CData.playerInfo);
    const [notFull, spend, claim] = Text_ch.Diamond_Get_Tips;
    const question = `${diamonds < row.diamond_max ? notFull : ""}${spend}${row.price}${claim}${diamonds}钻石?`;
    CommonUtils.instance.costTicket(row.price, () => this.sendMsg(), question);
  }

  private sendMsg() {
    request(
      Shop.method.buyDiamondGet,
      {},
      (record, _, reply) => buyTreasure(record, reply),
      GameEvent.DIAMOND_GET_UPDATE,
      () => this.node.destroy(),
    );
  }

  updateInfo() {
    const { row, diamonds: amount } = treasureOf(CData.playerInfo);
    const { price, diamond_min: least, diamond_max: most } = row;
    const part = Math.min(1, Math.max(0, (amount - least) / (most - least)));
    this.progressSpr.fill = part;
    this.crest.y = Math.min(LID, Math.max(GROUND, (part - 0.5) * inside.height));
    const beyond = Math.max(0, this.crest.y - SHOULDER);
    this.crest.scaleX = 1 - (beyond / inside.height) ** 2 * 8;
    this.nowLab.text = String(amount);
    this.allLab.text = `/${most}`;
    this.costLab.text = `x${price}`;
    this.overflowLabel.text = `${Math.ceil((amount * 100) / price)}%\n${Text_ch.Discount_Text}`;
  }
}
