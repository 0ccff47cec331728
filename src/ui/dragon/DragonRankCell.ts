import { Component, type Label, type Node, type Sprite } from "#engine";
import { fitName } from "../../cells/fitName.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { shell } from "../../core/Shell.ts";
import type { DragonRankData } from "../../proto/gen/pro_dragon_pb.ts";
import { CData } from "../../state/CData.ts";
import { dragonTier } from "../../state/rules/dragon.ts";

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
  private battleInfo: DragonRankData["battleInfo"];

  /** `tier`: where the place leads. An empty entry stands for the player, who has no score yet. */
  updateInfo({ name, score = 0, battleInfo }: Partial<DragonRankData>, rank: string, tier: number) {
    this.battleInfo = battleInfo;
    const { player } = CData.playerInfo;
    const ownTier = dragonTier(CData.playerInfo);
    GameAssetManager.setSprite(this.heroIcon, "GameUI", `hero_icon/${battleInfo?.heroId || CData.useHero}`);
    GameAssetManager.setSprite(this.danIcon, "GameUI", `raid/rank${tier}_event`);
    this.ground.picture = `rank/bottom_ranking_${grounds[Number(rank) - 1] ?? "10+"}`;
    this.levelLab.text = `Lv.${battleInfo?.level || player.level}`;
    this.scoreLabel.text = String(score);
    fitName(this.nameLab, name || player.name);
    this.rankLabel.text = rank;
    this.descNode.active = score > 0;
    this.riseNode.active = tier > ownTier;
    this.fallNode.active = tier < ownTier;
    const skills = battleInfo ? skillsOf(battleInfo) : [];
    this.skillIcon.forEach((icon, i) => {
      const skill = skills[i];
      icon.node.active = !!skill;
      const cards = battleInfo?.skillCards[skill!] ?? 0;
      this.skillLv[i].text = cards > 1 ? String(cards - 1) : "";
      if (skill) icon.picture = `skillIcon/${skill}`;
    });
  }

  descClick() {
    const { battleInfo } = this;
    if (battleInfo) shell.showTopPanel("common/PlayerDesc", card => card.updateInfo(battleInfo));
  }
}

/** The skill of the staff, and then what was learned in the battle. */
function skillsOf({ equips, skillCards }: NonNullable<DragonRankData["battleInfo"]>) {
  const starting = equips.map(({ configId }) => StaticEquipProxy.getEquipById(configId)?.start_skill).find(Boolean);
  return [...new Set([starting, ...Object.keys(skillCards).map(Number)])].filter(Boolean);
}
