import type { Node } from "#engine";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { walk } from "./Walker.ts";

/** Of a thousand taps, how many have this happen to them. */
const mishaps = { lost: 333, late: 60, newDay: 4 };
/** Once in so many taps he drags instead. */
const drags = 12;
/** After so many taps the wanderer wants to go home. */
const stroll = 40;
/** Taps within which somebody who looks for the way back must have found it. */
const patience = 60;
const wayBack = /back|close|exit|later|cancel|confirm|mask|Button$/i;

/** Paths wouldn't do: two dialogs may have one name. */
const isWithin = (whole: Node, node: Node | null): boolean =>
  !!node && (node === whole || isWithin(whole, node.parent));

/** Here he leaves battles as somebody does who closes the page. How he fights stands in brawl.ts. */
const fights = [
  "showFight",
  "showGoldFightPanel",
  "showDiamondFightPanel",
  "showEpicFightPanel",
  "showTowerFightPanel",
  "showDragonFightPanel",
  "showElementFight",
  "showEndlessFightPanel",
] as const;

/**
 * Somebody taps whatever can be tapped, at random, while every third answer is lost with the line, others come late and
 * days change. Ends at the first thing that a player would call broken, and returns it.
 */
export const wander = (seed: number, taps: number, record: () => SPlayerInfo) =>
  walk(seed, record, async walker => {
    const { game, below, one, errors } = walker;
    const { shell } = game;
    shell.initBattleManger();
    for (const opener of fights) shell[opener] = () => {};
    shell.showMainPanel();
    await walker.rest();

    /** The popup layer's own nodes. */
    const lasting = new Set<Node>(shell.popup.children);
    /** What stands open above the main screen. */
    const open = () =>
      [...shell.center.children.slice(1), ...shell.top.children, ...shell.popup.children].filter(
        node => node.live && !lasting.has(node),
      );

    /** Most of all what was tapped least so far: long lists would take all the time. Rows of a list count as one. */
    const tapped = new Map<string, number>();
    const curious = (paths: string[]) => {
      const kind = (path: string) => path.replace(/#?\d+/g, "#");
      const count = (path: string) => tapped.get(kind(path)) ?? 0;
      const least = Math.min(...paths.map(count));
      const path = one(below(4) ? paths.filter(path => count(path) === least) : paths);
      tapped.set(kind(path), count(path) + 1);
      return path;
    };
    /** To see more of a list, if it was one. */
    const drag = (path: string) => {
      const by = below(2) ? 500 : -500;
      walker.note(`(drags by ${by}) ${path}`);
      game.drag(path, 0, by);
    };

    /** Closes what is open, the topmost first, as a player would who has seen enough. */
    const goHome = async () => {
      for (let i = 0; i < patience && open().length && !errors.length; i++) {
        if (i % 5 === 4) {
          walker.note("(the backdrop)");
          game.tapCorner(open());
          await walker.rest();
          continue;
        }
        const topmost = open().at(-1)!;
        const above = game.reachable().filter(path => isWithin(topmost, game.at(path)));
        const ways = above.filter(path => wayBack.test(path.split("/").at(-1)!));
        const choice = ways.length && i % 4 < 3 ? ways : above;
        if (choice.length) walker.tap(one(choice));
        await walker.rest();
      }
      if (open().length && !errors.length) errors.push(`There is no way back from ${open().map(node => node.name)}`);
    };

    for (; walker.steps < taps && !errors.length; walker.steps++) {
      if (walker.steps % stroll === stroll - 1) await goHome();
      const paths = game.reachable();
      if (!paths.length) errors.push("Nothing can be tapped");
      else {
        const luck = below(1000);
        const { lost, late, newDay } = mishaps;
        const act = () => (below(drags) ? walker.tap(curious(paths)) : drag(one(paths)));
        if (luck < lost) await walker.lose(act);
        else if (luck < lost + late) walker.late(act);
        else act();
        if (luck >= 1000 - newDay) walker.sleep();
        await walker.rest();
      }
      walker.compare();
    }
  });
