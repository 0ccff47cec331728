import { Component, type Label, type Node, type Sprite } from "#engine";
import { StaticDiamondGetProxy } from "../../config/accessors/StaticDiamondGetProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { inside } from "../blocks/pictures/jar.ts";

/** Between these the uppermost diamonds lie; from the shoulder on the jar grows narrower. */
const [GROUND, SHOULDER, LID] = [-108, 44, 104];

/** A jar that every battle and patrol adds diamonds to. Once a day it may be bought out. */
export class TreasurePanel extends Component {
  buyBtn!: Node;
  progressSpr!: Sprite;
  /** The uppermost diamonds lie where the heap ends. */
  crest!: Node;
  nowLab!: Label;
  allLab!: Label;
  costLab!: Label;
  overflowLabel!: Label;

  override onLoad() {
    this.updateInfo();
  }

  updateInfo() {
    const { level = 0, diamond = 0 } = CData.playerInfo.diamondGet ?? {};
    const { price, diamond_min: least, diamond_max: most } = StaticDiamondGetProxy.getDataById((level || 1) - 1)!;
    const amount = diamond || least;
    const part = Math.min(1, Math.max(0, (amount - least) / (most - least)));
    this.progressSpr.fill = part;
    this.crest.y = Math.min(LID, Math.max(GROUND, (part - 0.5) * inside.height));
    const beyond = Math.max(0, this.crest.y - SHOULDER);
    this.crest.scaleX = 1 - (beyond / inside.height) ** 2 * 8;
    this.nowLab.text = String(amount);
    this.allLab.text = `/${most}`;
    this.costLab.text = `x${price}`;
    this.overflowLabel.text = `${Math.ceil((amount / price) * 100)}%\n${Text_ch.Discount_Text}`;
  }
}
