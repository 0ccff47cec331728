import type { Puppet } from "#engine";
import { puppetOf } from "./creature.ts";
import { creatures } from "./creatures.ts";

const made = new Map<string, Puppet | undefined>();

/** The puppet that lies at an asset path, such as "assets/spine/1001/1001"; the last word of the path decides. */
export function puppetAt(path: string): Puppet | undefined {
  const name = path.split("/").at(-1)!;
  if (!made.has(name)) made.set(name, make(name));
  return made.get(name);
}

function make(name: string): Puppet | undefined {
  const creature = creatures[Number(name)];
  return creature && puppetOf(`monster/${name}`, creature);
}
