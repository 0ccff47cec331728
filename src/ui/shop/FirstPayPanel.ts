import { Component, type Label, type Node, type Skeleton, type Toggle, type ToggleGroup } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticActiveFirstPayProxy } from "../../config/accessors/StaticActiveFirstPayProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Shop } from "../../proto/gen/pro_shop_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { BUNDLE, buyStarterGift, claimStarterGift } from "../../state/changes/shop.ts";
import { request } from "../shell/request.ts";
import { showBought } from "./buy.ts";

/** Who brings each gift: the heroes whose shards are in the first two, and one of those to choose from in the third. */
const bringers = [6002, 6003, 6005];

/** Three gifts for the first purchase, each claimed over three days, and all of them together for less. */
export class FirstPayPanel extends Component {
  tabs!: ToggleGroup;
  gifts!: Toggle[];
  giftTags!: Node[];
  payIcon!: Skeleton[];
  light!: Skeleton;
  rewradCells!: RewardItem[];
  getNode!: Node[];
  buyOneBtn!: Node;
  buyAllBtn!: Node;
  getOneBtn!: Node;
  getAllBtn!: Node;
  costLab!: Label[];
  scene!: Node;
  curIdx = 1;

  override onLoad() {
    this.tabs.onCheck = (_, i) => {
      this.curIdx = i + 1;
      this.updateInfo();
    };
    this.payIcon.forEach((hero, i) => {
      showHero(hero, bringers[i]);
      hero.node.scale = Math.min(1.34, this.scene.height / 560); // taller screens show a larger hero
    });
    showFigure(this.light, "light/shine5");
    this.costLab[1].text = `x${StaticActiveFirstPayProxy.getDataById(BUNDLE).price}`;
    FEvent.inst.on(GameEvent.FIRST_PAY_UPDATE, this.updateInfo, this);
    this.updateInfo();
  }

  buyClick(configId = this.curIdx) {
    CommonUtils.instance.costTicket(StaticActiveFirstPayProxy.getDataById(configId).price, () =>
      request(Shop.method.buyFirstPay, { configId }, buyStarterGift, GameEvent.FIRST_PAY_UPDATE, () =>
        showBought(configId === BUNDLE ? this.getAllBtn : this.getOneBtn, 1.08),
      ),
    );
  }
  getClick(configId = this.curIdx) {
    request(Shop.method.claimFirstPayReward, { configId }, claimStarterGift, GameEvent.FIRST_PAY_UPDATE);
  }
  buyOne() {
    this.buyClick();
  }
  buyAll() {
    this.buyClick(BUNDLE);
  }
  getOne() {
    this.getClick();
  }
  getAll() {
    this.getClick(BUNDLE);
  }

  isCanGet(id: number) {
    const gift = CData.playerInfo.firstPays[id];
    return !!gift && gift.claimTimes < 3 && !DateManager.instance.isSameDay(gift.claimTime);
  }

  updateInfo() {
    const { curIdx } = this;
    const { firstPays } = CData.playerInfo;
    const gift = StaticActiveFirstPayProxy.getDataById(curIdx);
    const all = firstPays[BUNDLE];
    const claimed = (all ?? firstPays[curIdx])?.claimTimes ?? 0;
    const anyBought = [1, 2, 3, BUNDLE].some(id => firstPays[id]);
    this.gifts[curIdx - 1].isChecked = true;
    this.costLab[0].text = `x${gift.price}`;
    for (const day of [1, 2, 3] as const) {
      const lines = StaticRewardProxy.getRIdsByConfId(gift[`day${day}`]) ?? [];
      this.payIcon[day - 1].node.active = day === curIdx;
      this.getNode[day - 1].active = claimed >= day;
      this.giftTags[day - 1].active = this.isCanGet(all ? BUNDLE : day);
      for (const i of [0, 1]) {
        const line = StaticRewardProxy.getRewardByIndex(lines[i] ?? -1);
        const cell = this.rewradCells[2 * (day - 1) + i];
        cell.node.active = !!line;
        if (line) cell.setLootData(line);
      }
    }
    this.buyAllBtn.active = !anyBought;
    this.buyOneBtn.active = !all && !firstPays[curIdx];
    this.getAllBtn.active = !!all && this.isCanGet(BUNDLE);
    this.getOneBtn.active = this.isCanGet(curIdx);
  }
}
