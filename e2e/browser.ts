import { type Browser, chromium, type Page } from "playwright-core";
import { needChromium } from "../tools/chromium.ts";

export interface Opening {
  width?: number;
  height?: number;
  before?: () => void;
  /** What the browser is to forget, such as "Array.prototype.at" or "structuredClone". */
  lacks?: string[];
  /** Where the phone is, when that isn't beside the server. */
  timezoneId?: string;
  /** Where the page comes from, when that isn't the server itself. */
  address?: string;
}

/** A browser that plays what is served at an address. */
export class TestBrowser {
  private constructor(
    readonly address: string,
    readonly browser: Browser,
  ) {}

  static async open(address: string) {
    const browser = await chromium.launch({
      executablePath: needChromium(),
      args: [
        "--use-angle=swiftshader",
        "--enable-unsafe-swiftshader",
        "--autoplay-policy=document-user-activation-required",
      ],
    });
    return new TestBrowser(address, browser);
  }

  /** A page as tall as asked; `before` runs in it before its own code does. What goes wrong is collected in `errors`. */
  async page(
    path: string,
    { width = 720, height = 1280, before, lacks, timezoneId, address = this.address }: Opening = {},
  ): Promise<{ page: Page; errors: string[] }> {
    const page = await this.browser.newPage({ viewport: { width, height }, hasTouch: true, timezoneId });
    if (before) await page.addInitScript(before);
    if (lacks) await page.addInitScript(forget, lacks);
    const errors: string[] = [];
    page.on("pageerror", error => errors.push(error.stack ?? error.message));
    page.on("console", message => {
      if (message.type() === "error") errors.push(`${message.text()} ${message.location().url}`);
    });
    await page.goto(address + path);
    return { page, errors };
  }

  close() {
    return this.browser.close();
  }
}

function forget(names: string[]) {
  for (const name of names) {
    const path = name.split(".");
    const last = path.pop()!;
    const owner = path.reduce<object | undefined>((owner, part) => owner && Reflect.get(owner, part), globalThis);
    if (owner) Reflect.deleteProperty(owner, last);
  }
}
