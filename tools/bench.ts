import { battle } from "./bench/battle.ts";
import { engine } from "./bench/engine.ts";
import { journey } from "./bench/journey.ts";
import { memory } from "./bench/memory.ts";
import { server } from "./bench/server.ts";
import { start } from "./bench/start.ts";
import { storm } from "./bench/storm.ts";
import { tables } from "./bench/tables.ts";
import { tabs } from "./bench/tabs.ts";
import { view } from "./bench/view.ts";
import { wander } from "./bench/wander.ts";

/** `npm run bench`: measures what must stay fast. Fails when something has become too slow. */
const measurements = { start, tables, tabs, engine, battle, server, view, memory };

const asked = process.argv.slice(2);
if (asked[0] === "wander") wander(...asked.slice(1));
if (asked[0] === "storm") await storm(...asked.slice(1));
if (asked[0] === "journey") await journey(...asked.slice(1));
for (const [name, measure] of Object.entries(measurements)) if (!asked.length || asked.includes(name)) await measure();
