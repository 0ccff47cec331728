import { battleLinks } from "./battle.ts";
import { economyLinks } from "./economy.ts";
import { eventLinks } from "./events.ts";
import { gearLinks } from "./gear.ts";
import { broken } from "./link.ts";
import { lookLinks } from "./looks.ts";
import { rosterLinks } from "./roster.ts";
import { seasonalLinks } from "./seasonal.ts";
import { shopLinks } from "./shop.ts";
import { stageLinks } from "./stages.ts";

/**
 * Every id that a table's row names must exist where it points. Each file of this folder holds the links of one area's
 * tables, column by column; `targets.ts` knows where the ids of each kind stand, and `looks.ts` what must be drawn and
 * heard. A new table adds its line there.
 */
export const brokenLinks = () =>
  broken([
    ...battleLinks,
    ...stageLinks,
    ...gearLinks,
    ...rosterLinks,
    ...seasonalLinks,
    ...shopLinks,
    ...eventLinks,
    ...economyLinks,
    ...lookLinks,
  ]);
