import { each, Label } from "#engine";
import { BattleManager } from "../../src/battle/view/BattleManager.ts";
import { remains } from "../../src/devtools/remains.ts";
import { ask } from "../../src/net/ask.ts";
import { Account } from "../../src/proto/gen/pro_player_pb.ts";
import { enterBattle, fighter, type Mode, screenOf } from "./roads.ts";
import { type Walker, walk } from "./Walker.ts";

/** Of a thousand moments of a wild fight, how many bring this. He taps in most of the others. */
const mishaps = { lost: 50, newDay: 4, late: 20, idle: 350 };
/** So many moments may pass without a step of the battle, for somebody who does all that it waits for. */
const patience = 25;
/** What the server or the game says to somebody who has done nothing wrong. */
const blame = /验证|错误|失败|未开始/;

const results = ["FightFinish", "FightDragon"].map(name => `Main/top/${name}`);
const exit = "Main/popup/FightPause/bg/buttons/Button_exit";
const goOn = "Main/popup/FightPause/bg/buttons/Button_fight";

/**
 * Somebody fights a battle and taps at random, twice, late, while lines drop and days change; then he fights it to its
 * end as people do, and goes home. Returns what a player would call broken.
 */
export const brawl = (seed: number, mode: Mode) =>
  walk(seed, fighter, async walker => {
    const { game, below, errors } = walker;
    await enterBattle(game, mode);
    await walker.rest();
    const fight = new Fight(walker, screenOf(mode));
    for (const end = 40 + below(400); walker.steps < end && fight.goesOn && !errors.length; walker.steps++)
      await fight.tapAround();
    let [idle, last] = [0, 0];
    for (; fight.goesOn && !errors.length; walker.steps++) {
      await fight.playOn();
      const { usedTime } = BattleManager.instance;
      idle = usedTime === last ? idle + 1 : 0;
      last = usedTime;
      if (idle > patience) errors.push(`The battle stands still at step ${usedTime}: ${game.reachable().slice(0, 20)}`);
    }
    await fight.goHome();
    if (!errors.length) errors.push(...remains(game.root).map(left => `${left} is left behind`));
    if (!errors.length) walker.compare();
  });

class Fight {
  constructor(
    private readonly walker: Walker,
    private readonly at: string,
  ) {}

  private isOn = (path: string) => this.walker.game.root.find(path)?.live ?? false;
  private get result() {
    return results.find(this.isOn);
  }
  /** There is no result yet, and the screen is still there. */
  get goesOn() {
    return !this.result && this.isOn(this.at);
  }

  /** Everything that can be touched over the battle; the way out less often. */
  private get touchable() {
    const paths = this.walker.game.reachable().filter(path => /^Main\/(top|popup)/.test(path));
    return this.walker.below(10) ? paths.filter(path => path !== exit) : paths;
  }

  async tapAround() {
    const { walker } = this;
    const { below, game } = walker;
    await game.loads();
    const paths = this.touchable;
    const tap = () => {
      if (!paths.length) return;
      const path = walker.one(paths);
      walker.tap(path);
      if (!below(6) && game.reachable().includes(path)) walker.tap(path);
    };
    const luck = below(1000);
    const { lost, newDay, late, idle } = mishaps;
    if (luck < lost)
      await walker.lose(() => {
        ask(Account.method.querySystemMarquee, {}); // as the game itself does now and then
        tap();
      });
    else if (luck < lost + newDay) walker.sleep();
    else if (luck < lost + newDay + late) walker.late(tap);
    else if (luck < 1000 - idle) tap();
    await this.pass(0.05 + below(12) / 10);
  }

  /** Reads, chooses and confirms. */
  async playOn() {
    const { game } = this.walker;
    await game.loads();
    const reachable = game.reachable();
    const offer = `${this.at}/skillChoosePanel`;
    const cards = [0, 1, 2, 3].map(i => `${offer}/skills/chooseSkillItem${i}`);
    const next = [
      "Main/popup/ItemTips/bg",
      goOn,
      reachable.find(path => path.startsWith(`${this.at}/skillDesc/`) && !path.includes("SkillToggle")),
      ...["FightBuff/bg/Button", "story/bg", "skill_get/btn_confirm"].map(name => `${this.at}/${name}`),
      "Main/top/ad/window/tip/btn/continue",
      "Main/top/ad/window/head/close",
    ].find(path => path && reachable.includes(path));
    if (next) this.walker.tap(next);
    else for (const path of [...cards, `${offer}/buttons/confirm`]) if (game.reachable().includes(path)) game.tap(path);
    await this.pass(4);
  }

  /** Seconds of the battle, in its own steps; and whatever time the server takes at its end. */
  private async pass(seconds: number) {
    const { walker } = this;
    walker.pass(seconds, 0.05);
    this.listen();
    await walker.game.thinking;
    if (BattleManager.instance.battle!.IsFinish) await walker.rest();
  }

  private listen() {
    for (const tip of this.walker.game.shell.popup.children)
      if (tip.name === "Tips")
        each(tip, node => {
          const text = node.seek(Label)?.plain ?? "";
          if (blame.test(text)) this.walker.errors.push(`The player reads: ${text}`);
        });
  }

  /** Confirms results until the main screen is there again. The tower goes on by itself: there he leaves. */
  async goHome() {
    const { walker, at } = this;
    const { game, errors } = walker;
    for (let i = 0; i < 100 && !errors.length; i++) {
      await walker.rest();
      const { result } = this;
      if (!result && !this.isOn(at)) return;
      const ways = [
        exit,
        "Main/popup/Confirm/bg/btn/Button_confirm",
        `${result}/layout/Button`,
        `${at}/bottom_top_battle/backBtn`,
      ];
      const way = ways.find(path => game.reachable().includes(path));
      if (way) walker.tap(way);
      else await this.playOn();
    }
    if (!errors.length) errors.push("There is no way home from the result");
  }
}
