import {
  bundle,
  Component,
  Label,
  type Node,
  type RecyclingList,
  type Skeleton,
  Sprite,
  type ToggleGroup,
} from "#engine";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { constant } from "../../config/accessors/constant.ts";
import type { MainChapterRow } from "../../config/stages/st_main_chapter.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { GameMainManager } from "../../ui/shell/GameMainManager.ts";
import { startStage } from "../../ui/stage/startStage.ts";
import type { Ready } from "./Mode.ts";
import { ModeCard } from "./ModeCard.ts";
import { openStages, rulerOf } from "./mainStages.ts";
import { modes } from "./modes.ts";
import { presets, startPreset } from "./presets.ts";

/** After these the player may have more or less, or be further. */
const news = [
  BattleEvent.GAME_EXIT,
  BattleEvent.TOWER_GAME_EXIT,
  GameEvent.ENERGY_CHANGE,
  GameEvent.GOLO_CHANGE,
  GameEvent.DIAMOND_CHANGE,
  GameEvent.PLAYER_LEVEL_UP,
  GameEvent.STAGE_BASE,
  GameEvent.UNLOCK_UPDATE,
  GameEvent.ELM_ENERGY_CHANGE,
  GameEvent.INFINITY_BATTLE_OVER,
];

/** All battles of the game on one screen: the main stages, the other modes, and those that test tables describe. */
export class Battles extends Component {
  nameLabel!: Label;
  energy!: Label;
  gold!: Label;
  diamond!: Label;
  island!: Sprite;
  ruler!: Skeleton;
  stars: Sprite[] = [];
  left!: Node;
  right!: Node;
  fight!: Node;
  cost!: Label;
  tabs!: ToggleGroup;
  modeList!: Node;
  presetList!: RecyclingList;
  private stages: MainChapterRow[] = [];
  private shown = 0;
  private cards: ModeCard[] = [];

  override onLoad() {
    UITool.SetButton(this.left, "", () => this.showStage(this.shown - 1));
    UITool.SetButton(this.right, "", () => this.showStage(this.shown + 1));
    UITool.SetButton(this.fight, "", () => startStage(this.stages[this.shown]!.config_id, this.leave));
    this.tabs.onCheck = (_, index) => this.turnTo(index);
    this.cards = this.modeList.at("view/content").children.map(card => card.get(ModeCard));
    for (const [i, card] of this.cards.entries()) card.show(modes[i]!, this.leave);
    for (const event of news) FEvent.inst.on(event, this.refresh, this);
    this.turnTo(0);
  }

  /** Also when a fight has ended and this screen comes back. */
  override onEnable() {
    this.refresh();
  }

  private refresh() {
    const { name = "", level = 1, energy = 0, gold = 0, diamond = 0 } = CData.playerInfo.player ?? {};
    this.nameLabel.text = `Lv.${level} ${name}`;
    this.energy.text = String(energy);
    this.gold.text = StringUtil.numStringState(gold);
    this.diamond.text = StringUtil.numStringState(diamond);
    this.cost.text = `x${constant("main_chapter_energy_cost")}`;
    const count = this.stages.length;
    this.stages = openStages();
    this.showStage(count === this.stages.length ? this.shown : this.stages.length - 1);
    for (const card of this.cards) card.refresh();
    this.node.opacity = 255;
  }

  private showStage(index: number) {
    const stage = this.stages[index]!;
    this.shown = index;
    UITool.SetLable(this.node, "stage/name/text", stage.chapter_name);
    this.island.picture = `main/stage_${stage.island}`;
    this.left.active = index > 0;
    this.right.active = index < this.stages.length - 1;
    const won = CData.playerInfo.stages[stage.config_id]?.star ?? 0;
    this.stars.forEach((star, i) => {
      star.picture = i < won ? "sign/star" : "sign/star-off";
    });
    const { model, model_view_percent } = rulerOf(stage.monster_group);
    this.ruler.puppet = bundle("Battle").puppet(`assets/spine/${model}/${model}`) ?? null;
    this.ruler.node.scale = model_view_percent / 100;
    this.ruler.play("idle1", true);
  }

  private turnTo(tab: number) {
    this.modeList.active = tab === 0;
    this.presetList.node.active = tab === 1;
    if (tab === 0) return;
    const rows = presets();
    this.presetList.show(rows.length, (cell, i) => {
      const { row, hero, name, note } = rows[i]!;
      cell.at("bg/reward/icon").get(Sprite).picture = `hero_icon/${hero}`;
      cell.at("bg/lines/title").get(Label).text = name;
      cell.at("bg/lines/note").get(Label).text = note;
      for (const way of ["", "bg/btn"]) UITool.SetButton(cell, way, () => startPreset(row, this.leave));
    });
  }

  /** The screen fades, and the fight takes its place. */
  private leave: Ready = showFight => {
    const shell = GameMainManager.instance;
    shell.setMask(true);
    this.tween(this.node).to(0.27, { opacity: 0 }, "quartOut");
    this.after(0.25, () => {
      shell.setMask(false);
      showFight();
    });
  };
}
