import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Browser, chromium, type Page } from "playwright-core";
import { createServer, type ViteDevServer } from "vite";
import { needChromium } from "../tools/chromium.ts";

export interface Opening {
  width?: number;
  height?: number;
  before?: () => void;
}

/** The page server and a browser. Each has its own port and cache, so several may run beside each other. */
export class TestBrowser {
  private constructor(
    readonly address: string,
    readonly browser: Browser,
    private stop: () => Promise<void>,
  ) {}

  /** Opens the browser; without an address it also serves the page. */
  static async open(address?: string) {
    const cacheDir = await mkdtemp(join(tmpdir(), "quarnel-vite-"));
    let server: ViteDevServer | null = null;
    if (!address) {
      server = await createServer({
        cacheDir,
        mode: "test",
        logLevel: "error",
        server: { port: 0, hmr: false, watch: null },
      });
      await server.listen();
      const at = server.httpServer!.address();
      address = `http://localhost:${typeof at === "object" ? at?.port : at}`;
    }
    const browser = await chromium.launch({
      executablePath: needChromium(),
      args: [
        "--use-angle=swiftshader",
        "--enable-unsafe-swiftshader",
        "--autoplay-policy=document-user-activation-required",
      ],
    });
    return new TestBrowser(address, browser, async () => {
      await browser.close();
      await server?.close();
      await rm(cacheDir, { recursive: true, force: true });
    });
  }

  /** A page as tall as asked; `before` runs in it before its own code does. What goes wrong is collected in `errors`. */
  async page(
    path: string,
    { width = 720, height = 1280, before }: Opening = {},
  ): Promise<{ page: Page; errors: string[] }> {
    const page = await this.browser.newPage({ viewport: { width, height }, hasTouch: true });
    if (before) await page.addInitScript(before);
    const errors: string[] = [];
    page.on("pageerror", error => errors.push(error.stack ?? error.message));
    page.on("console", message => {
      if (message.type() === "error") errors.push(`${message.text()} ${message.location().url}`);
    });
    await page.goto(this.address + path);
    return { page, errors };
  }

  close() {
    return this.stop();
  }
}
