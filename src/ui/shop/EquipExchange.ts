import { Component, type Label, type Node } from "#engine";
import { Cell, type Later, promise, showPrice } from "../../blocks/index.ts";
import { equipFace } from "../../cells/faces.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { exchangeEquipment } from "../../state/changes/equipment.ts";
import { equipmentChanged } from "../equip/equipment.ts";
import { request } from "../shell/request.ts";

/** Of a staff that can be exchanged. */
const LEAST_GRADE = 4;
const STAFF = 1;

/** Gives up a piece of equipment for one of another kind, with the same grade and level. */
export class EquipExchange extends Component {
  costEquip!: Later;
  getEquip!: Later;
  diamondBuyNode!: Node;
  costDiamond!: Label;
  ticketBuyNode!: Node;
  costTicket!: Label;

  /** The owned piece to give up, and the kind to get for it; 0 for none. */
  hasId = 0;
  needId = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.Exchange_Cost_EquipId, this.setExchangeCostEquipId, this);
    FEvent.inst.on(GameEvent.Exchange_Need_EquipId, this.setExchangeNeedEquipId, this);
  }

  /** Forgets a piece that has been merged away or put on meanwhile. */
  private get given() {
    const piece = CData.playerInfo.equips[this.hasId];
    if (piece && !piece.isTake) return piece;
    this.hasId = this.needId = 0;
    return undefined;
  }

  private exchangePrice(grade: number) {
    const row = StaticEquipProxy.getEquipExchangeById(grade);
    return this.needId && StaticEquipProxy.getEquipById(this.needId).part !== STAFF
      ? { diamonds: row.exchange_other_diamond, tickets: row.exchange_other_color_diamond }
      : { diamonds: row.exchange_diamond, tickets: row.exchange_color_diamond };
  }

  refreshExchangeEquip() {
    const { given } = this;
    this.costEquip.node.active = !!given;
    this.getEquip.node.active = this.needId > 0;
    if (given) this.costEquip.get(Cell).draw(equipFace(given));
    if (given && this.needId) this.getEquip.get(Cell).draw(equipFace({ ...given, configId: this.needId }));
    const { diamonds, tickets } = this.exchangePrice(given?.grade ?? LEAST_GRADE);
    const { diamond, ticket } = CData.playerInfo.player;
    promise(this.diamondBuyNode, "plain", showPrice(this.costDiamond, diamond, diamonds, "needed"));
    promise(this.ticketBuyNode, "quiet", showPrice(this.costTicket, ticket, tickets, "needed"));
  }

  chooseHasClick() {
    shell.showTopPanel("shopPanel/equip_choose_window", choice => choice.updateExChangeCost());
  }
  chooseNeedClick() {
    const { given } = this;
    if (!given) return shell.showMsgLabel("请先设置替换装备");
    shell.showTopPanel("shopPanel/equip_choose_window", choice => choice.updateExChangeNeed(given.equipId));
  }

  setExchangeCostEquipId(equipId: number) {
    this.hasId = equipId;
    this.needId = 0;
    this.refreshExchangeEquip();
  }
  setExchangeNeedEquipId(configId: number) {
    this.needId = configId;
    this.refreshExchangeEquip();
  }

  byDiamond() {
    this.exchangeEquipClick(true);
  }
  byTicket() {
    this.exchangeEquipClick(false);
  }

  private exchangeEquipClick(useDiamond: boolean) {
    const { given, needId } = this;
    if (!given || !needId) return shell.showMsgLabel(Text_ch.No_Select_Equip_Tip);
    const { diamonds, tickets } = this.exchangePrice(given.grade);
    const [prop, price] = useDiamond ? [Prop.DIAMOND, diamonds] : [Prop.TICKET, tickets];
    if (!CommonUtils.instance.canPay(prop, price)) return;
    const nameOf = (id: number) => StaticEquipProxy.getEquipById(id).equip_name;
    const currency = StaticPropProxy.getPropById(prop).name;
    const asked = { equipId: given.equipId, configId: needId, useDiamond };
    const exchanged = () => {
      this.hasId = this.needId = 0;
      this.refreshExchangeEquip();
    };
    const question = `是否消耗${price}${currency}，将【${nameOf(given.configId)}】置换成【${nameOf(needId)}】`;
    shell.showConfirmPanel(question, () =>
      request(Equip.method.equipExchange, asked, exchangeEquipment, equipmentChanged, exchanged),
    );
  }
}
