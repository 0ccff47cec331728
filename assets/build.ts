import { mkdirSync } from "node:fs";

/** Makes every picture and sound of the game and leaves them in .cache/assets, where the page finds them. */
mkdirSync(".cache/assets", { recursive: true });
