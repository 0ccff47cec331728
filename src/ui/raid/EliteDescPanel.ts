import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { showMonster } from "../../cells/figures.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { StaticBuffProxy } from "../../config/accessors/StaticBuffProxy.ts";
import { StaticEpicChapterProxy } from "../../config/accessors/StaticEpicChapterProxy.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle } from "../../state/changes/battles.ts";
import { bossOf } from "../../state/rules/waves.ts";

/** Frames of bonuses, by their grade. */
const buffBg = ["bottom_weapon_lv3", "bottom_weapon_lv4", "bottom_weapon_lv6"];
const auras = ["#8ae8a0", "#b48cff", "#ff5a4a"] as const;

/** One elite stage before the fight: what makes its monsters strong, and what they guard. */
export class EliteDescPanel extends Component {
  title!: Label;
  land!: Sprite;
  aura!: Sprite;
  boss!: Skeleton;
  flames: Node[] = [];
  skills: Sprite[] = [];
  icons: Sprite[] = [];
  names: Label[] = [];
  descs: Label[] = [];
  loots: RewardItem[] = [];
  stageId = 0;

  updateInfo(id: number) {
    const stage = StaticEpicChapterProxy.getEpicById(id);
    const { row, col } = stage;
    this.stageId = id;
    const [before, after] = Text_ch.Level_Text;
    this.title.text = `${before}${row}${after}·${Text_ch.Elite_Level_Type[col - 1]}`;
    this.land.picture = `raid/front_${StaticMainChapterProxy.getStagesById(stage.require_main_chapter).island}`;
    showMonster(this.boss, bossOf(stage.monster_group), 1.72);
    this.aura.color = auras[col - 1];
    for (const flame of this.flames) flame.active = col === 3;
    [stage.buff1, stage.buff2, stage.buff3, stage.buff4, stage.buff_boss].forEach((buffId, i) => {
      const slot = this.skills[i];
      slot.node.active = buffId > 0;
      if (!buffId) return;
      const { buff_name, buff_icon, desc, warning } = StaticBuffProxy.getBuffById(buffId);
      slot.picture = `equip/${buffBg[warning - 1]}`;
      this.icons[i].picture = `buffIcon/${buff_icon}`;
      this.names[i].text = buff_name;
      this.descs[i].text = desc;
    });
    showRewards(this.loots, stage.reward);
  }

  fightClick() {
    const { stageId } = this;
    ask(Stage.method.startEpicStage, { stageId }, ({ seed }) => {
      beginBattle(CData.playerInfo, { battleType: StageType.EpicStage, stageId }, { seed });
      BattleManager.instance.initEliteFight(seed, stageId);
      shell.showEpicFightPanel();
      this.node.destroy();
    });
  }
}
