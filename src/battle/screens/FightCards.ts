import { create } from "@bufbuild/protobuf";
import type { Skeleton } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { ChooseSchema } from "../../proto/gen/verify_pb.ts";
import { BattleEvent } from "../view/BattleEvent.ts";
import type { BossSkillGetPanel } from "./cards/BossSkillGetPanel.tsx";
import type { ChoosedSkillDescPanel } from "./cards/ChoosedSkillDescPanel.tsx";
import type { ChooseSkillPanel } from "./cards/ChooseSkillPanel.tsx";
import { liftDusk } from "./dusk.ts";
import { FightHud } from "./FightHud.ts";

/** The cards of a fight: offers before it and at each level, cards that are given, and a look at those that are held. */
export abstract class FightCards extends FightHud {
  chooseSkillPanel?: ChooseSkillPanel;
  bossSkillGetPanel?: BossSkillGetPanel;
  choosedSkillsDescPanel!: ChoosedSkillDescPanel;
  /** Shines about the hero when a card becomes his. */
  power!: Skeleton;
  /** The choices before the battle are made. */
  isStart = false;

  abstract startBattle(): void;
  abstract pauseGame(): void;
  abstract resumeGame(): void;

  override onLoad() {
    super.onLoad();
    FEvent.inst.on(BattleEvent.CHOOSE_SKILLS, this.onChooseSkills, this);
    FEvent.inst.on(BattleEvent.DO_BOSS_SKILL_GETTED, this.bossSkillGetted, this);
    FEvent.inst.on(BattleEvent.SHOW_CHOOSED_SKILLS_DESC, this.showChoosedSkillsDescPanel, this);
    FEvent.inst.on(BattleEvent.GAME_CONTINUE, () => this.showOthers(!this.choosedSkillsDescPanel.node.active), this);
  }

  chooseStartCards() {
    const { WaitTimes } = this.battleManger.battle!;
    this.battleManger.maxChoosedCardsTimes = WaitTimes;
    if (WaitTimes > 0 && this.chooseSkillPanel) this.chooseSkillPanel.show();
    else this.startBattle();
  }

  onChooseSkills(positions: number[], _skillIds: number[], cardIds: number[]) {
    const manager = this.battleManger;
    const battle = manager.battle!;
    const wasLast = battle.WaitTimes === 1;
    const gained = battle.ChooseCards(positions);
    const choice = manager.curChoseCard!;
    for (const [i, idx] of positions.entries()) choice.chooses.push(create(ChooseSchema, { idx, cid: cardIds[i] }));
    manager.chooseCards.push(choice);
    // Another series follows: the start's after the resonance's, or those of a further level.
    if (wasLast && battle.WaitTimes > 0) manager.maxChoosedCardsTimes = battle.WaitTimes;
    const offer = this.chooseSkillPanel!;
    if (battle.WaitTimes > 0) {
      offer.node.active = false;
      offer.show();
      if (this.isStart) {
        this.curExprienceLv = this.curLevelTemp - (battle.WaitTimes - 1);
        this.fillLevel();
      }
    } else {
      liftDusk(offer.node);
      if (this.isStart) {
        this.resumeGame();
        this.updateStageExprience();
      } else this.startBattle();
    }
    this.takeIn(gained);
  }

  /** The player has seen the cards that were given. */
  bossSkillGetted(cards: number[]) {
    this.resumeGame();
    this.takeIn(cards);
  }

  private takeIn(cards: readonly number[] | null) {
    this.addSkillCards(cards);
    if (!cards?.length) return;
    this.power.node.active = true;
    this.power.play("idle1");
  }

  showChoosedSkillsDescPanel(skillId: number) {
    const { Skills, Cards } = this.battleManger.battle!;
    this.pauseGame();
    this.showOthers(false);
    this.choosedSkillsDescPanel.node.active = true;
    this.choosedSkillsDescPanel.setData(Skills, Cards, skillId);
  }

  /** Hides the open offer while the owned cards are shown. */
  private showOthers(on: boolean) {
    for (const panel of [this.chooseSkillPanel, this.bossSkillGetPanel]) if (panel) panel.node.opacity = on ? 255 : 0;
  }
}
