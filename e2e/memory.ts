import type { Page } from "playwright-core";
import type { Player } from "../src/engine/player.ts";

declare const game: Player;
declare const pixels: () => Record<"textures" | "screen" | "canvases" | "bitmaps" | "sounds", number>;
declare const textures: Map<WebGLTexture, number[]>;

/** Counts what the page keeps beside its heap. To be run in it before everything else. */
export function countPixels() {
  /** Bytes of each level, the full size first. */
  const textures = new Map<WebGLTexture, number[]>();
  const canvases = new Set<WeakRef<HTMLCanvasElement>>();
  const bitmaps = new Set<WeakRef<ImageBitmap>>();
  const sounds = new Set<WeakRef<AudioBuffer>>();

  const card = WebGL2RenderingContext.prototype;
  const { createTexture, deleteTexture, texImage2D, generateMipmap } = card;
  card.createTexture = function () {
    const texture = createTexture.call(this);
    textures.set(texture, []);
    return texture;
  };
  card.deleteTexture = function (texture) {
    textures.delete(texture!);
    deleteTexture.call(this, texture);
  };
  card.texImage2D = function (this: WebGL2RenderingContext, ...image: unknown[]) {
    Reflect.apply(texImage2D, this, image);
    const [, level, , width, height] = image as number[];
    const source = image.length < 9 ? (image[5] as ImageBitmap) : { width, height };
    textures.get(this.getParameter(this.TEXTURE_BINDING_2D))![level] = 4 * source.width * source.height;
  };
  card.generateMipmap = function (target) {
    generateMipmap.call(this, target);
    const levels = textures.get(this.getParameter(this.TEXTURE_BINDING_2D))!;
    levels.splice(1, 99, levels[0] / 3);
  };

  const { createElement } = document;
  document.createElement = function (this: Document, ...kind: [string]) {
    const element = Reflect.apply(createElement, this, kind);
    if (element instanceof HTMLCanvasElement) canvases.add(new WeakRef(element));
    return element;
  };
  const { createImageBitmap } = window;
  window.createImageBitmap = (async (...image: unknown[]) => {
    const bitmap = await Reflect.apply(createImageBitmap, window, image);
    bitmaps.add(new WeakRef(bitmap));
    return bitmap;
  }) as typeof createImageBitmap;
  const { decodeAudioData } = BaseAudioContext.prototype;
  BaseAudioContext.prototype.decodeAudioData = async function (file) {
    const samples = await decodeAudioData.call(this, file);
    sounds.add(new WeakRef(samples));
    return samples;
  };
  Object.assign(window, {
    textures,
    pixels() {
      const kept = { textures: 0, screen: 0, canvases: 0, bitmaps: 0, sounds: 0 };
      for (const levels of textures.values()) for (const bytes of levels) kept.textures += bytes;
      for (const ref of canvases) {
        const { width = 0, height = 0, isConnected } = ref.deref() ?? {};
        // what is seen, what is being drawn, and its depths
        if (isConnected) kept.screen += 3 * 4 * width * height;
        else kept.canvases += 4 * width * height;
      }
      for (const ref of bitmaps) kept.bitmaps += 4 * (ref.deref()?.width ?? 0) * (ref.deref()?.height ?? 0);
      for (const ref of sounds) kept.sounds += 4 * (ref.deref()?.length ?? 0) * (ref.deref()?.numberOfChannels ?? 0);
      return kept;
    },
  });
}

/** What the game needs once all that it has forgotten is gone: megabytes of its heap, nodes on the stage, textures, pixels. */
export async function memory({ page }: { page: Page }) {
  const session = await page.context().newCDPSession(page);
  await session.send("Runtime.discardConsoleEntries"); // the console keeps what was logged
  await session.send("HeapProfiler.collectGarbage");
  const { usedSize } = await session.send("Runtime.getHeapUsage");
  await session.detach();
  const counts = await page.evaluate(() => {
    const nodes = [game.root];
    for (const { children } of nodes) nodes.push(...children);
    return { nodes: nodes.length, textures: textures.size, pixels: pixels() };
  });
  return { heap: usedSize / 1e6, ...counts };
}

/** The same once the pictures and texts of what was closed are gone, too: the page throws them away every ten seconds. */
export async function memoryAtRest(phone: { page: Page }) {
  await phone.page.waitForTimeout(12_000);
  return memory(phone);
}
