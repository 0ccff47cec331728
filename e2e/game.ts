import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import type { Player } from "../src/engine/player.ts";
import type { SPlayerInfo } from "../src/proto/gen/pro_player_pb.ts";
import { TestBrowser } from "./browser.ts";

declare const game: Player;

/** The whole game as players have it: a real browser and the real server, which begins without any players. */
export class TestGame {
  private constructor(
    readonly browser: TestBrowser,
    readonly server: Awaited<ReturnType<typeof import("../server/serve.ts").serve>>,
    private readonly folder: string,
  ) {}

  static async open() {
    const folder = await mkdtemp(join(tmpdir(), "quarnel-game-"));
    const { serve } = await import("../server/serve.ts");
    const server = await serve(
      { port: 0, data: join(folder, "data") },
      { cacheDir: join(folder, "vite"), mode: "test", logLevel: "error", server: { hmr: false, watch: null } },
    );
    return new TestGame(await TestBrowser.open(server.address), server, folder);
  }

  /** A phone that has just opened the game. What goes wrong on it is collected in `errors`. */
  async phone(size?: { width?: number; height?: number }) {
    const { page, errors } = await this.browser.page("/", size);
    return new Phone(page, errors);
  }

  /** Gives an account a player who has come so far already. */
  async settle(userId: string, record: SPlayerInfo) {
    const { Player } = await import("../server/Player.ts");
    const { newLedger } = await import("../server/Ledger.ts");
    await this.server.store.createPlayer(userId, { passcode: "" }, new Player(0, record, newLedger()).write());
  }

  async close() {
    await this.browser.close();
    await this.server.close();
    await rm(this.folder, { recursive: true, force: true });
  }
}

/** Somebody plays: nodes are named by their paths, as in `Player`, and touched where they are seen. */
export class Phone {
  constructor(
    readonly page: Page,
    readonly errors: string[],
  ) {}

  /** Waits until a node is there and shown. */
  async sees(path: string, timeout = 15000) {
    await this.page.waitForFunction(at => (globalThis as { game?: Player }).game?.root.find(at)?.live, path, {
      timeout,
    });
  }

  async tap(path: string) {
    await this.sees(path);
    const { x, y } = await this.page.evaluate(at => game.onPage(at), path);
    await this.page.mouse.click(x, y);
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
