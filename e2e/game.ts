import { execFileSync } from "node:child_process";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { newLedger } from "../server/Ledger.ts";
import { Player as ServerPlayer } from "../server/Player.ts";
import type { Store } from "../server/Store.ts";
import { serve } from "../server/serve.ts";
import type { Player } from "../src/engine/player.ts";
import type { SPlayerInfo } from "../src/proto/gen/pro_player_pb.ts";
import { type Opening, TestBrowser } from "./browser.ts";

declare const game: Player;

/** The whole game as players have it: a real browser and the real server, which begins without any players. */
export class TestGame {
  private constructor(
    readonly browser: TestBrowser,
    readonly store: Store,
    private readonly end: () => Promise<unknown>,
  ) {}

  static async open() {
    const page = buildPage();
    const data = await mkdtemp(join(tmpdir(), "quarnel-game-"));
    const { addresses, store, close } = await serve({ port: 0, data, host: "127.0.0.1" }, page);
    const browser = await TestBrowser.open(addresses[0]);
    return new TestGame(browser, store, async () => {
      await browser.close();
      await close();
      await rm(data, { recursive: true, force: true });
    });
  }

  /** A phone that has just opened the game. What goes wrong on it is collected in `errors`. */
  async phone(opening?: Opening) {
    const { page, errors } = await this.browser.page("/", opening);
    return new Phone(page, errors);
  }

  /** Gives an account a player with this record. */
  async settle(userId: string, record: SPlayerInfo) {
    await this.store.createPlayer(userId, { passcode: "" }, new ServerPlayer(0, record, newLedger()).write());
  }

  close() {
    return this.end();
  }
}

/** The page as players get it, and the developers' pages. It is built once, and again when its sources have changed. */
export function buildPage() {
  const folder = ".cache/page";
  execFileSync(process.execPath, ["--import", "tsx", "tools/build.ts", folder], { stdio: "inherit" });
  return folder;
}

/** Somebody plays: nodes are named by their paths, as in `Player`, and touched where they are seen. */
export class Phone {
  constructor(
    readonly page: Page,
    readonly errors: string[],
  ) {}

  /** Waits until a node is there and shown. */
  async sees(path: string, timeout = 60000) {
    await this.page.waitForFunction(at => (globalThis as { game?: Player }).game?.root.find(at)?.live, path, {
      timeout,
    });
  }

  async tap(path: string) {
    do await this.sees(path);
    while (!(await this.tapNow(path)));
  }

  /** False when it isn't there, or nobody can have seen it yet. */
  async tapNow(path: string) {
    const spot = await this.page.evaluate(at => (game.isSeen(at) ? game.onPage(at) : null), path);
    if (spot) await this.page.mouse.click(spot.x, spot.y);
    return spot !== null;
  }

  /** Drags by so many pixels of the page. */
  async drag(path: string, dx: number, dy: number) {
    const { mouse } = this.page;
    const { x, y } = await this.page.evaluate(at => game.onPage(at), path);
    await mouse.move(x, y);
    await mouse.down();
    await mouse.move(x + dx, y + dy, { steps: 8 });
    await mouse.up();
  }

  async type(path: string, text: string) {
    await this.tap(path);
    await this.page.keyboard.insertText(text);
    await this.page.keyboard.press("Enter");
  }

  text(path: string) {
    return this.page.evaluate(at => game.text(at), path);
  }

  /** Fills in the login form, as soon as it shows. */
  async logIn(name: string) {
    const form = "Main/start/LoginPanel/ly";
    await this.type(`${form}/EditBox`, name);
    await this.tap(`${form}/Button`);
  }
}
