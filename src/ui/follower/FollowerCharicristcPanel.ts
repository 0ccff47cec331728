import { Component, type Label, type Node, type RecyclingList, type Sprite } from "#engine";
import { passiveSign } from "../../cells/attributeSigns.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";

export class FollowerCharicristcCell extends Component {
  ground!: Sprite;
  sign!: Sprite;
  nameLab!: Label;

  updataInfo(passive: number) {
    const { name, quality } = StaticFollowerProxy.getPassiveDataById(passive);
    this.ground.picture = `equip/bottom_weapon_lv${quality}`;
    this.sign.picture = passiveSign(passive);
    this.nameLab.text = name;
    this.ground.node.onTap(() => FEvent.emit(GameEvent.FOLLOW_CHARAICRISTIC_DESC, passive));
  }
}

/** Every passive that refining can bring, the simplest first. A tap tells what it does. */
export class FollowerCharicristcPanel extends Component {
  content!: RecyclingList;
  tip!: Node;
  tipGround!: Sprite;
  tipSign!: Sprite;
  tipName!: Label;
  tipDesc!: Label;

  override onLoad() {
    FEvent.inst.on(GameEvent.FOLLOW_CHARAICRISTIC_DESC, this.cellClick, this);
    const rows = Array.from({ length: StaticFollowerProxy.getPassiveLen() }, (_, i) =>
      StaticFollowerProxy.getPassiveDataById(i + 1),
    ).sort((a, b) => a.quality - b.quality || b.config_id - a.config_id);
    this.nextFrame(() =>
      this.content.show(rows.length, (cell, i) => cell.get(FollowerCharicristcCell).updataInfo(rows[i].config_id)),
    );
  }

  cellClick(passive: number) {
    const { name, desc, quality } = StaticFollowerProxy.getPassiveDataById(passive);
    this.tip.active = true;
    this.tipGround.picture = `equip/bottom_weapon_lv${quality}`;
    this.tipSign.picture = passiveSign(passive);
    this.tipName.text = name;
    this.tipDesc.text = desc;
  }

  tipClick() {
    this.tip.active = false;
  }
}
