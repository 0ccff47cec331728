import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { build, preview } from "vite";
import { GameServer } from "../server/GameServer.ts";
import { newLedger } from "../server/Ledger.ts";
import { Player as ServerPlayer } from "../server/Player.ts";
import { Store } from "../server/Store.ts";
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

  /** `isBuilt` plays what `npm run build` makes, and not the sources. */
  static async open({ isBuilt = false } = {}) {
    const folder = await mkdtemp(join(tmpdir(), "quarnel-game-"));
    const start = isBuilt ? serveBuilt : serveSources;
    const { address, store, close } = await start(folder);
    const browser = await TestBrowser.open(address);
    return new TestGame(browser, store, async () => {
      await browser.close();
      await close();
      await rm(folder, { recursive: true, force: true });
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

const serveSources = (folder: string) =>
  serve(
    { port: 0, data: join(folder, "data") },
    { cacheDir: join(folder, "vite"), mode: "test", logLevel: "error", server: { hmr: false, watch: null } },
  );

async function serveBuilt(folder: string) {
  const outDir = join(folder, "dist");
  await build({ mode: "test", logLevel: "error", build: { outDir } });
  const store = new Store(join(folder, "data"));
  const server = new GameServer(store);
  const pages = await preview({
    logLevel: "error",
    build: { outDir },
    preview: { port: 0 },
    plugins: [
      {
        name: "game-server",
        configurePreviewServer({ middlewares }) {
          middlewares.use((request, response, next) => {
            if (!server.answer(request, response)) next();
          });
        },
      },
    ],
  });
  server.attach(pages.httpServer as Parameters<GameServer["attach"]>[0]);
  return {
    address: pages.resolvedUrls!.local[0]!.replace(/\/$/, ""),
    store,
    async close() {
      await pages.close();
      await store.close();
    },
  };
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
    await this.sees(path);
    const { x, y } = await this.page.evaluate(at => game.onPage(at), path);
    await this.page.mouse.click(x, y);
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
