import type { Container, TextureSource } from "pixi.js";
import type { Paper } from "./paper.ts";
import { stage } from "./stage.ts";

/** Loads of pictures that something on the stage waits for. */
export const arriving = new Set<Promise<unknown>>();
/** What lies on the stage behind something that covers it. */
export const covered = new Set<Container>();

/** Bytes of pixels that are kept, unless more are shown at once. Phones close a page that needs much over 150 MB. */
const ROOM = 90e6;
/** What is covered will be seen again soon: it keeps its pixels up to this. */
const MOST = 145e6;
/** Milliseconds for which a sheet stays after it was asked for: whoever asked may not be on the stage yet. */
const GRACE = 250;

/** Milliseconds between two tries for what can't be fetched. */
const PAUSE = 3000;

/** Ends after a pause, or as soon as the network is back. */
export const untilNextTry = () =>
  new Promise<void>(done => {
    const end = () => {
      clearTimeout(timer);
      globalThis.removeEventListener?.("online", end);
      done();
    };
    const timer = setTimeout(end, PAUSE);
    globalThis.addEventListener?.("online", end);
  });

const ahead: object[] = [];
/**
 * Brings files before somebody asks for them: one at a time, and only while no picture is awaited. Those of the last call
 * go before those of earlier ones.
 */
export async function bringAhead(names: Iterable<string>, bring: (name: string) => Promise<unknown>) {
  const mine = {};
  ahead.push(mine);
  for (const name of new Set(names)) {
    while (arriving.size || ahead.at(-1) !== mine) await new Promise(resolve => setTimeout(resolve, 100));
    await bring(name).catch(untilNextTry); // what is lost is fetched when it is asked for
  }
  ahead.splice(ahead.indexOf(mine), 1);
}

interface Pixels {
  /** Calls `decode` just before the pixels take their room. */
  bring(decode: () => void): Promise<void> | void;
  drop(): void;
}

type Upload = (source: TextureSource) => void;
/** For the page: from now on the graphics card takes pixels at once, so that nobody else has to keep them. */
export let uploadBy: (upload: Upload) => void;
export const uploader = new Promise<Upload>(found => {
  uploadBy = found;
});

const here = new Set<Sheet>();
const away = new Map<TextureSource, Sheet>();

/**
 * An image that pictures are cut from. Its size stays known and its textures stay valid, but its pixels go when there
 * is no room for them and nothing shows them, and come back when they are asked for.
 */
export class Sheet {
  usedAt = 0;
  isDecoded = false;
  coming: Promise<void> | null = null;

  constructor(
    readonly source: TextureSource,
    private readonly pixels: Pixels,
  ) {}

  get bytes() {
    return 4 * this.source.pixelWidth * this.source.pixelHeight;
  }

  /** Somebody is about to show a part of it. */
  use() {
    this.usedAt = performance.now();
    if (!here.has(this)) this.bring().catch(error => this.tryAgain(error));
  }

  /** What is shown without its pixels asks for them until they come. */
  private async tryAgain(error: unknown) {
    console.error(error);
    await untilNextTry();
    if (stage.root && sourcesIn(stage.root.view).has(this.source)) this.use();
  }

  /** Ends when the pixels are here. */
  async bring() {
    if (here.has(this)) return this.coming;
    this.usedAt = performance.now();
    here.add(this);
    away.delete(this.source);
    const load = this.pixels.bring(() => {
      makeRoom(this.bytes);
      this.isDecoded = true;
      makeRoomLater(); // what came with it may have left no room
    });
    if (!load) return; // it was painted
    const coming = load.finally(() => {
      arriving.delete(coming);
      this.coming = null;
    });
    arriving.add(coming);
    this.coming = coming;
    coming.catch(() => this.drop());
    return coming;
  }

  drop() {
    here.delete(this);
    this.isDecoded = false;
    away.set(this.source, this);
    this.source.unload();
    this.pixels.drop();
  }
}

/**
 * The graphics card has lost everything: what is shown is handed to it again, the rest when it is asked for. Ends when
 * it has what is shown.
 */
export async function renew() {
  const lost = [...here].filter(sheet => !sheet.coming);
  for (const sheet of lost) sheet.drop();
  recall(stage.root.view);
  await Promise.allSettled(lost.map(sheet => sheet.coming));
  for (const view of covered) recall(view); // or it would come in pieces as soon as it is seen again
}

/** How much all pictures take that are here. */
const decodedBytes = () => [...here].reduce((sum, { isDecoded, bytes }) => sum + (isDecoded ? bytes : 0), 0);

/**
 * Makes room for so many bytes more. What hasn't been shown for the longest time goes first, then what is covered: its
 * largest sheets, so that few have to come back.
 */
export function makeRoom(bytes = 0) {
  let needed = decodedBytes() + bytes;
  if (needed <= ROOM || !stage.root) return;
  const shown = sourcesIn(stage.root.view);
  const behind = new Set<TextureSource>();
  for (const view of covered) sourcesIn(view, behind);
  const now = performance.now();
  for (const sheet of here) if (shown.has(sheet.source)) sheet.usedAt = now;
  const drop = (sheets: Sheet[], room: number) => {
    for (const sheet of sheets) {
      if (needed <= room) return;
      needed -= sheet.bytes;
      sheet.drop();
    }
  };
  const idle = [...here].filter(({ source, isDecoded, coming }) => isDecoded && !coming && !shown.has(source));
  const gone = idle.filter(({ source, usedAt }) => !behind.has(source) && usedAt <= now - GRACE);
  const hidden = idle.filter(({ source }) => behind.has(source));
  gone.sort((a, b) => a.usedAt - b.usedAt);
  hidden.sort((a, b) => b.bytes - a.bytes);
  drop(gone, ROOM);
  drop(hidden, MOST);
  if (needed > ROOM && idle.length > gone.length + hidden.length) makeRoomLater(); // some were asked for just now
}

let later: ReturnType<typeof setTimeout> | undefined;
function makeRoomLater() {
  clearTimeout(later);
  later = setTimeout(makeRoom, 2 * GRACE);
}

/** Whatever a view shows pictures from. */
function sourcesIn(view: Container, found = new Set<TextureSource>()) {
  if (!view.visible) return found;
  const { renderPipeId, pieces } = view as Paper;
  if (renderPipeId === "paper") for (const { texture } of pieces) found.add(texture.source);
  for (const child of view.children) if (!covered.has(child)) sourcesIn(child, found);
  return found;
}

/** Has the pixels brought back of what is about to be drawn. */
export const need = (source: TextureSource) => away.get(source)?.use();

/** Has the pixels brought back that a view shows again after it has rested. */
export function recall(view: Container) {
  if (away.size) for (const source of sourcesIn(view)) need(source);
}
