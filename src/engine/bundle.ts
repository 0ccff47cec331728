import { bringPicture, loadAtlas, type Picture, picture } from "./atlas.ts";
import { type Clip, loadClip } from "./audio.ts";
import type { Prefab } from "./prefab.ts";
import { type Puppet, picturesOf } from "./puppet.ts";
import { arriving } from "./sheet.ts";

export type Asset = Prefab | Picture | Puppet | Clip;
type Progress = (done: number, total: number) => void;
type Part = () => Promise<unknown>;

/** Pictures may be asked for as "assets/item/1/spriteFrame": their name is "item/1". */
const nameOf = (path: string) => path.replace(/^assets\//, "").replace(/\/spriteFrame$/, "");

/** There is no such thing, however often it is asked for. */
export class NoSuchAsset extends Error {}

/** What belongs together and is loaded together, found by path. Nothing is given back: it stays for the whole visit. */
export class Bundle {
  /** For the page's start: chunks and atlases that opening the bundle loads. */
  parts: Part[] = [];
  /** Atlases that are here whenever one of its screens opens: what can't wait for its pictures uses them. */
  atlases: readonly string[] = [];
  private prefabs = new Map<string, Prefab>();
  private puppets = new Map<string, Puppet>();
  private opening: Promise<Bundle> | null = null;

  constructor(readonly name: string) {}

  addPrefab(path: string, prefab: Prefab) {
    this.prefabs.set(path, prefab);
  }
  addPuppet(path: string, puppet: Puppet) {
    this.puppets.set(nameOf(path), puppet);
  }

  /** Loads the bundle's parts, once. After a failure it can be tried again. */
  open(progress?: Progress): Promise<Bundle> {
    this.opening ??= all(this.parts, progress).then(
      () => this,
      error => {
        this.opening = null;
        throw error;
      },
    );
    return waited(this.opening);
  }

  /** The paths of all prefabs that are here. */
  get paths() {
    return [...this.prefabs.keys()];
  }

  /** Assets that are here already, at once. */
  prefab(path: string) {
    return this.prefabs.get(path) ?? this.prefabs.get(nameOf(path));
  }
  puppet(path: string) {
    return this.puppets.get(nameOf(path));
  }
  picture(path: string) {
    return picture(nameOf(path));
  }

  /** Any asset by its path. It comes after the call has returned, also when it is here already. */
  load(path: string): Promise<Asset> {
    return waited(path.startsWith("sound/") ? loadClip(path) : this.bring(path));
  }

  /** Pictures come with their atlas when it isn't here yet, and a puppet with all that it is made of. */
  private async bring(path: string): Promise<Asset> {
    const puppet = this.puppet(path);
    if (puppet) await Promise.all(picturesOf(puppet).map(bringPicture));
    const prefab = this.prefab(path);
    if (prefab) await Promise.all(this.atlases.map(loadAtlas));
    const found = prefab ?? puppet ?? (await bringPicture(nameOf(path)));
    if (!found) throw new NoSuchAsset(`${this.name} has no ${path}`);
    return found;
  }

  /** Several assets. It ends when each has come or failed, and says which failed. */
  async loadAll(paths: readonly string[], progress?: Progress) {
    const failed = new Map<string, unknown>();
    let done = 0;
    await Promise.all(
      paths.map(async path => {
        await this.load(path).catch(error => failed.set(path, error));
        progress?.(++done, paths.length);
      }),
    );
    return failed;
  }
}

/** Fails only when nothing is on its way any more. */
async function all(parts: readonly Part[], progress?: Progress) {
  let done = 0;
  const ends = await Promise.allSettled(
    parts.map(async part => {
      await part();
      progress?.(++done, parts.length);
    }),
  );
  for (const end of ends) if (end.status === "rejected") throw end.reason;
}

const bundles = new Map<string, Bundle>();

/** The bundle of a name. There is one, opened or not. */
export function bundle(name: string): Bundle {
  let found = bundles.get(name);
  if (!found) {
    found = new Bundle(name);
    bundles.set(name, found);
  }
  return found;
}

let waiting = 0;
/** Loads that are under way: tests wait for them. */
export const loading = () => waiting + arriving.size;

function waited<T>(load: Promise<T>): Promise<T> {
  waiting++;
  return load.finally(() => {
    waiting--;
  });
}
