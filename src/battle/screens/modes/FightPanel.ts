import { bundle, type Prefab, storage } from "#engine";
import { StaticStoryProxy } from "../../../config/accessors/StaticStoryProxy.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { shell } from "../../../core/Shell.ts";
import { CNet } from "../../../net/CNet.ts";
import { PackageOut } from "../../../net/PackageOut.ts";
import { Account } from "../../../proto/gen/pro_player_pb.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishStage } from "../../../state/changes/stages.ts";
import { Story, type StoryStep } from "../../sim/Story.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { ending } from "../ending.ts";
import { FightScreen, isStop } from "../FightScreen.ts";
import { StoryPanel, story } from "../overlays/StoryPanel.tsx";

const [FIRST_STAGE, SECOND_STAGE] = [1001, 1002];
/** After its first victory the first purchase is offered, where there is a shop. */
const OFFER_AFTER = 1002;
const OFFER = "shopPanel/first_pay";

/** A story step that is a line of text; the others give cards. */
const LINE = 1;
/** How far down, in pixels, a monster has come when everybody sees it. */
const IN_SIGHT = 130;
/** Steps of the guide in the first battle: both lines of its waves as they begin and end, then the victory. */
const guideSteps = { begin: [1000003, 1000014], end: [1000004, 1000015], won: 1000016 };

/** The main stages, with a story in the first play of some. */
export class FightPanel extends FightScreen {
  stroyPrefab: Prefab = story;
  storyPanel: StoryPanel | null = null;
  private story: Story | null = null;
  /** Steps that have come, and show when the field has been drawn. */
  private readonly due: StoryStep[] = [];
  protected override readonly ending = ending(
    Stage.method.finishStage,
    ({ star }) => ({ star }),
    (record, fought) => {
      const isNew = !(fought.stageId in record.stages);
      finishStage(record, fought);
      if (fought.isWin) this.won(isNew);
    },
  );

  override onLoad() {
    super.onLoad();
    FEvent.inst.on(BattleEvent.STORY_NEXT, this.StoryEnd, this);
  }

  setData() {
    const manager = this.battleManger;
    manager.init();
    const { chapter_name, config_id: stageId = 0 } = manager.curStageCfg;
    const isNew = !CData.playerInfo.stages[stageId];
    this.backBtn.active = !(isNew && stageId === FIRST_STAGE);
    if (isNew && StaticStoryProxy.getStoryData(stageId)) {
      this.story = new Story(manager.battle!, stageId);
      this.storyPanel = this.node.add(this.stroyPrefab.create()).get(StoryPanel);
    }
    this.chooseStartCards();
    this.present(chapter_name);
  }

  // ---- The story

  /** A story step stops the battle as a level does. What else would stop it waits until the player has seen the step. */
  protected override release() {
    const step = this.story?.afterRun();
    if (step) this.due.push(step);
    if (!this.isStoryDue || this.battleManger.battle!.IsFinish) return super.release();
    const next = this.cmdsQue.findIndex(isStop);
    this.cmdsTemp.push(...this.cmdsQue.splice(0, next < 0 ? this.cmdsQue.length : next));
    return true;
  }

  /** Cards come at once. Words wait until there are monsters to speak of. */
  private get isStoryDue() {
    if (!this.due.length) return false;
    const monsters = [...this.battleManger.battle!.allEnemys.values()];
    return this.due.some(({ row }) => row.type !== LINE) || monsters.some(({ pos }) => pos.y > IN_SIGHT);
  }

  override onUpdate(dt: number) {
    super.onUpdate(dt);
    if (!this.isGamePause && this.isStoryDue) this.showStory(this.due.shift()!);
  }

  private showStory({ row, cards }: StoryStep) {
    this.storyIdx = row.story_order;
    this.pauseGame();
    this.guide(guideSteps.begin[this.storyIdx - 1]);
    if (row.type === LINE) this.storyPanel!.showStory(row.desc);
    else this.bossSkillGetPanel!.show(cards);
  }

  StoryEnd() {
    if (this.stageId === SECOND_STAGE && this.storyIdx === 1) {
      storage.set("Auto_Skill", "true");
      FEvent.emit(GameEvent.GUIDE_CLOSE);
    }
    this.guide(guideSteps.end[this.storyIdx - 1]);
    this.resumeGame();
  }

  protected override get overlays() {
    return [...super.overlays, this.storyPanel?.node];
  }

  /** Tells the server how far the guide has come. It is not worth a word when the connection is down. */
  private guide(guideId: number | undefined) {
    if (!guideId || this.stageId !== FIRST_STAGE || !CNet.isConnect) return;
    CNet.call(PackageOut.pack(Account.method.guide, { guideId }));
  }

  // ---- The end

  private won(isNew: boolean) {
    if (this.story) this.guide(guideSteps.won);
    CData.isNewPlayer = false;
    if (isNew && this.stageId === OFFER_AFTER && bundle("GameUI").prefab(OFFER))
      shell.inTurn("offer", () => shell.showCenterPanel(OFFER));
    FEvent.emit(GameEvent.MAIN_BTN_STATE);
  }
}
