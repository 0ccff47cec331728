import { Component, type Label, type Skeleton, type Sprite } from "#engine";
import { type Cell, showFigure } from "../../blocks/index.ts";
import { artifactFace, heroFace } from "../../cells/faces.ts";
import { showHero } from "../../cells/figures.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { Artifact } from "../../proto/gen/pro_artifact_pb.ts";
import { Hero } from "../../proto/gen/pro_hero_pb.ts";
import { CData } from "../../state/CData.ts";
import { unlockArtifact } from "../../state/changes/artifacts.ts";
import { unlockHero } from "../../state/changes/heroes.ts";
import { itemCount } from "../../state/rules/items.ts";
import { artifactsChanged } from "../artifact/artifactsChanged.ts";
import { request } from "../shell/request.ts";
import { showMade } from "../shop/draws.ts";
import { heroesChanged } from "./heroesChanged.ts";

/** Shows who steps out of the light once the pieces are given, or which artifact rises. */
export class HeroUnLockPanel extends Component {
  ground!: Sprite;
  light!: Skeleton;
  figure!: Skeleton;
  picture!: Sprite;
  icon!: Cell;
  question!: Label;
  costIcon!: Sprite;
  cost!: Label;
  id = 0;
  isArtifact = false;

  override onLoad() {
    const close = () => {
      const owned = this.isArtifact ? CData.playerInfo.artifacts : CData.playerInfo.heros;
      if (this.id in owned) this.node.destroy();
    };
    for (const event of [GameEvent.HERO_UPDATE, GameEvent.ARTIFACT_REFRESH]) FEvent.inst.on(event, close, this);
  }

  updateInfo(hero: number) {
    const { name, quality, unlock_piece } = StaticHeroProxy.getHeroById(hero);
    showHero(this.figure, hero);
    this.show(hero, name, quality, `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`);
    this.icon.draw({ ...heroFace(hero), pieces: undefined });
    this.costIcon.picture = `item/${hero}`;
    this.cost.text = `${itemCount(CData.playerInfo, hero, RewardType.HERO_SHARD)}/${unlock_piece}`;
  }

  updateArtInfo(artifact: number) {
    const { name, quality, synthesis } = StaticArtifactProxy.getArtifactById(artifact);
    this.isArtifact = true;
    this.picture.picture = `treasure_big/${artifact}`;
    this.show(artifact, name, quality, "chamber/alcove");
    this.icon.draw({ ...artifactFace(artifact), pieces: undefined, level: 1 });
    this.costIcon.picture = `treasure_piece/${artifact}`;
    this.cost.text = `${itemCount(CData.playerInfo, artifact, RewardType.ARTIFACT_CHIP)}/${synthesis}`;
  }

  confirmClick() {
    const { id } = this;
    if (this.isArtifact)
      request(Artifact.method.unlockArtifact, { configId: id }, unlockArtifact, artifactsChanged, () =>
        showMade(RewardType.ARTIFACT, id),
      );
    else
      request(Hero.method.unLockHero, { heroId: id }, unlockHero, heroesChanged, () =>
        showMade(RewardType.HERO_SHARD, id),
      );
  }

  private show(id: number, name: string, quality: number, ground: string) {
    this.id = id;
    this.ground.picture = ground;
    showFigure(this.light, `light/shine${Math.max(5, quality)}`);
    this.figure.node.active = !this.isArtifact;
    this.picture.node.active = this.isArtifact;
    this.question.text = `${Text_ch.Unlock_Affirm}${name}?`;
  }
}
