import { Component, type Label, type Node, type Sprite } from "#engine";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { CData } from "../../state/CData.ts";
import type { Rival } from "./rivals.ts";

/** Grounds of the first places. */
const grounds = ["1", "2~3", "2~3"];

/** One player of the dragon's ranking. */
export class DragonRankCell extends Component {
  ground!: Sprite;
  heroIcon!: Sprite;
  descNode!: Node;
  nameLab!: Label;
  levelLab!: Label;
  skillIcon: Sprite[] = [];
  skillLv: Label[] = [];
  danIcon!: Sprite;
  /** Whether the player would rise or fall now. */
  riseNode!: Node;
  fallNode!: Node;
  rankLabel!: Label;
  scoreLabel!: Label;
  data?: Partial<Rival>;

  updateInfo(entry: Partial<Rival>, rank: string, override = 0) {
    this.data = entry;
    const { name, score = 0, battleInfo } = entry;
    const { dan = 1 } = CData.playerInfo.dragon ?? {};
    const { name: ownName = "", level: ownLevel = 1 } = CData.playerInfo.player ?? {};
    GameAssetManager.setSprite(this.heroIcon, "GameUI", `hero_icon/${battleInfo?.heroId ?? CData.useHero}`);
    GameAssetManager.setSprite(this.danIcon, "GameUI", `raid/rank${override || dan || 1}_event`);
    this.ground.picture = `rank/bottom_ranking_${grounds[Number(rank) - 1] ?? "10+"}`;
    this.levelLab.text = `Lv.${battleInfo?.level ?? ownLevel}`;
    this.nameLab.text = StringUtil.playerName(name ?? ownName);
    this.scoreLabel.text = String(score);
    this.rankLabel.text = rank;
    this.descNode.active = score > 0;
    this.riseNode.active = override > dan;
    this.fallNode.active = override > 0 && override < dan;
    const skills = Object.entries(battleInfo?.skillCards ?? {}).slice(0, this.skillIcon.length);
    this.skillIcon.forEach((icon, i) => {
      const skill = skills[i];
      icon.node.active = !!skill;
      if (!skill) return;
      icon.picture = `skillIcon/${skill[0]}`;
      this.skillLv[i]!.text = skill[1] > 1 ? String(skill[1] - 1) : "";
    });
  }
}
