import { afterEach, beforeEach, expect, test, vi } from "vitest";
import {
  type Asset,
  AudioSource,
  addAtlas,
  bundle,
  Node,
  NoSuchAsset,
  Player,
  Sprite,
  sound,
  stage,
  storage,
} from "#engine";
import { AudioManager } from "./AudioManager.ts";
import { GameAssetManager } from "./GameAssetManager.ts";

let game: Player;
let errors: unknown[][];
/** Loads of the bundle "Slow" end when the test says so. */
const slow = new Map<string, { arrive(): void; fail(error?: Error): void }>();

beforeEach(() => {
  game = new Player();
  errors = [];
  vi.spyOn(console, "error").mockImplementation((...what) => errors.push(what));
  bundle("Slow").load = path =>
    new Promise((resolve, reject) => {
      const name = path.replace(/^assets\/|\/spriteFrame$/g, "");
      const missing = new NoSuchAsset(`no ${name}`);
      slow.set(name, { arrive: () => resolve({} as Asset), fail: (error = missing) => reject(error) });
    });
});
afterEach(() => vi.restoreAllMocks());

const settled = () => new Promise(resolve => setTimeout(resolve));
const setSprite = (sprite: Sprite, path: string, noFallback = false) =>
  GameAssetManager.setSprite(sprite, "Slow", path, false, noFallback);

test("a sprite shows what was asked for last, whatever arrives last", async () => {
  const sprite = game.root.add(new Node()).use(Sprite);
  setSprite(sprite, "sword");
  setSprite(sprite, "shield");
  slow.get("shield")!.arrive();
  await settled();
  slow.get("sword")!.fail();
  await settled();
  expect([sprite.picture, errors]).toEqual(["shield", []]);

  setSprite(sprite, "sword");
  sprite.picture = null;
  slow.get("sword")!.arrive();
  await settled();
  expect(sprite.picture).toBe(null);
});

test("a missing picture is logged and replaced, unless the sprite is gone or wants no replacement", async () => {
  const image = { width: 8, height: 8 } as never;
  addAtlas({ size: [8, 8], frames: { "common/temp": [0, 0, 8, 8, 4, 4] } }, image);
  const [kept, replaced, gone, offline] = [1, 2, 3, 4].map(() =>
    game.root.add(new Node()).use(Sprite, { picture: "old" }),
  );
  const loads = [setSprite(kept, "a", true), setSprite(replaced, "b"), setSprite(gone, "c"), setSprite(offline, "d")];
  gone.node.destroy();
  slow.get("d")!.fail(new TypeError("Failed to fetch"));
  for (const load of slow.values()) load.fail();
  await Promise.all(loads);
  const shown = [kept, replaced, gone, offline].map(sprite => sprite.picture);
  expect(shown).toEqual(["old", "common/temp", "old", "d"]); // the last one asks for it again
  expect(errors).toEqual([["b", new NoSuchAsset("no b")]]);
});

test("a prefab that can't be had leaves its parent alone and tells the caller", async () => {
  const parent = game.root.add(new Node());
  const done = vi.fn();
  const load = GameAssetManager.loadPrefab("Slow", "common/Nothing", parent, done);
  slow.get("common/Nothing")!.fail();
  await expect(load).rejects.toThrow("no common/Nothing");
  expect([parent.children.length, done.mock.calls.length, errors.length]).toEqual([0, 0, 1]);
});

test("effects that are asked for together sound once", async () => {
  const audio = new AudioManager();
  storage.set("sound", "1.5");
  storage.set("music", "1");
  audio.init();
  audio.play("sound/bgm_main");
  for (let i = 0; i < 10; i++) audio.playOneShot("sound/dead_1");
  audio.playOneShot("sound/button");
  game.seconds(0.12);
  await game.loads();
  audio.updateSoundVolume(0);
  audio.playOneShot("sound/victory");
  audio.updateSoundVolume(1);
  game.seconds(0.2);
  await game.loads();
  expect(sound.heard).toEqual(["sound/dead_1", "sound/button"].map(path => ({ path, volume: 0.5, loops: false })));
});

test("what a battle repeats sounds a little different each time, and a melody never does", async () => {
  const play = vi.spyOn(AudioSource.prototype, "playOnce");
  const audio = new AudioManager();
  audio.init();
  for (let i = 0; i < 5; i++) {
    for (const path of ["sound/explode_1003", "sound/victory"]) audio.playOneShot(path);
    game.seconds(0.12);
  }
  const pitches = (path: string) =>
    new Set(play.mock.calls.filter(([name]) => name === path).map(([, pitch]) => pitch));
  expect([pitches("sound/explode_1003").size, [...pitches("sound/victory")]]).toEqual([5, [1]]);
  play.mockRestore();
});

test("a track that was asked for while music was off begins when it is on again, and one that runs isn't begun anew", async () => {
  const audio = new AudioManager();
  audio.init();
  audio.play("sound/bgm_main");
  await game.loads();
  for (const volume of [0, 0.5]) audio.updateMusicVolume(volume);
  await game.loads();
  audio.updateMusicVolume(0);
  audio.play("sound/bgm_battle");
  expect(stage.root.at("__muiscMgr__").get(AudioSource).playing).toBe(null); // or the old one would be heard first
  for (const volume of [0.1, 0.2, 0.3]) audio.updateMusicVolume(volume);
  await game.loads();
  expect(sound.heard.map(({ path }) => path)).toEqual(["sound/bgm_main", "sound/bgm_battle"]);
});

test("the track that was asked for last plays, and none after a stop", async () => {
  const audio = new AudioManager();
  audio.init();
  audio.play("sound/bgm_battle");
  audio.play("sound/bgm_main");
  await game.loads();
  audio.play("sound/bgm_battle");
  audio.stop();
  await game.loads();
  expect(sound.heard).toEqual([{ path: "sound/bgm_main", volume: 1, loops: true }]);
});

test("a mini-game host gets one context a sound", async () => {
  const calls: string[] = [];
  const audio = new AudioManager();
  audio.init();
  let isBroken = true;
  audio.host = async path => {
    if (isBroken) throw new Error(`no ${path}`);
    return {
      volume: 0,
      loop: false,
      paused: false,
      play: () => calls.push(`play ${path}`),
      pause: () => calls.push(`pause ${path}`),
      stop: () => calls.push(`stop ${path}`),
      seek: () => calls.push(`rewind ${path}`),
    };
  };
  audio.play("sound/bgm_battle");
  audio.stop();
  await settled();
  expect(errors).toEqual([["sound/bgm_battle", new Error("no sound/bgm_battle")]]);
  isBroken = false;
  audio.play("sound/bgm_main");
  await settled();
  audio.play("sound/bgm_battle");
  await settled();
  audio.pause();
  audio.resume();
  for (let i = 0; i < 2; i++) {
    audio.playOneShot("sound/button");
    game.seconds(0.12);
    await settled();
  }
  audio.stop();
  audio.pause();
  audio.resume();
  await settled();
  expect(calls.map(call => call.replace("sound/", ""))).toEqual([
    "play bgm_main",
    "stop bgm_main",
    "play bgm_battle",
    "pause bgm_battle",
    "play bgm_battle",
    "play button",
    "rewind button",
    "play button",
    "stop bgm_main",
    "stop bgm_battle",
  ]);
});
