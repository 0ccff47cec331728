import { type Colour, Component, type Label, type Node, type ScrollView, Sprite } from "#engine";
import { RewardItem } from "../../cells/RewardItem.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";

const tiers = [1, 2, 3, 4] as const;
/** Of the artifact groups, in the order of their captions. */
const artifactColours = ["#ff8ad8", "#ff8ad8", "#ffd226", "#aa84ff", "#ffd226", "#aa84ff"] as const;

interface Share {
  caption: string;
  colour: Colour;
  /** Of the whole, in per cent. */
  part: number;
  chance: string;
  /** Places in the table of pools. */
  entries: readonly number[];
  /** 1 for S, 2 for SS. */
  s?: number;
}

/** Everything that a draw can bring, and how likely it is. */
export class ItemRatePanel extends Component {
  /** All shares beside each other, as wide as they are likely. */
  strip!: Node;
  slice!: Node;
  cellPar!: ScrollView;
  cellPrefab!: Node;
  ArtifactStrs = ["彩色圣物", "彩色圣物碎片", "橙色圣物", "紫色圣物", "橙色圣物碎片", "紫色圣物碎片"];

  updateInfo(id: number) {
    const row = StaticExtractProxy.getDataById(id);
    for (const tier of tiers) {
      const [pool, title, rate] = [row[`pool${tier}`], row[`pool_show_title${tier}`], row[`pool_show_rate${tier}`]];
      if (!pool) continue;
      const quality = Math.min(title - 1, 3);
      this.add({
        caption: Text_ch.Equip_Quality[quality],
        colour: EquipHelper.EquipColor[quality],
        part: rate / 100,
        chance: `${Text_ch.Rate_Probability}${Math.floor(rate / 100)}%`,
        entries: StaticRewardPoolProxy.getRewardListByRewardId(pool) ?? [],
        s: Math.max(0, title - 4),
      });
    }
  }

  updateArtifact(id: number) {
    const row = StaticArtifactProxy.getExtarctDataById(id);
    const entries = StaticRewardPoolProxy.getRewardListByRewardId(row.reward_pool) ?? [];
    const weightOf = (place: number) => StaticRewardPoolProxy.getRewardByIndex(place).weight;
    const weights = [...new Set(entries.map(weightOf))].sort((a, b) => a - b);
    this.ArtifactStrs.forEach((caption, i) => {
      const rate = row[`rate${(i + 1) as 1 | 2 | 3 | 4 | 5 | 6}`];
      this.add({
        caption,
        colour: artifactColours[i],
        part: rate / 10,
        chance: `概率${Math.floor(rate / 10)}%`,
        entries: entries.filter(place => weightOf(place) === weights[i]),
      });
    });
  }

  private add(share: Share) {
    const slice = this.strip.add(this.slice.clone());
    slice.active = true;
    slice.layout({ grow: Math.max(share.part, 2) });
    slice.get(Sprite).color = share.colour;
    const cell = this.cellPar.content.add(this.cellPrefab.clone());
    cell.active = true;
    cell.get(ItemRateCell).fill(share);
  }
}

/** One quality of a draw: its chance, and every piece that it can give. */
export class ItemRateCell extends Component {
  itemPar!: Node;
  hasS!: Node;
  hasSS!: Node;
  quatity!: Label;
  rateLab!: Label;
  edge!: Sprite;

  fill({ caption, colour, chance, entries, s = 0 }: Share) {
    this.hasS.active = s === 1;
    this.hasSS.active = s === 2;
    this.quatity.text = caption;
    this.quatity.color = this.edge.color = colour;
    this.rateLab.text = chance;
    UITool.RefreshScrollView(
      this.itemPar,
      (cell, i) => cell.get(RewardItem).setLootData(StaticRewardPoolProxy.getRewardByIndex(entries[i])),
      entries.length,
    );
  }
}
