import { TextureSource } from "pixi.js";
import { beforeEach, expect, test, vi } from "vitest";
import {
  AudioSource,
  addAtlas,
  bundle,
  loadClip,
  Node,
  Player,
  prefab,
  puppet,
  Skeleton,
  Sprite,
  sound,
  storage,
} from "#engine";
import { arriving, Sheet } from "./sheet.ts";

let game: Player;
let node: Node;
beforeEach(() => {
  game = new Player();
  node = game.root.add(new Node());
});

const two = puppet({
  pieces: [
    { name: "shadow", picture: "figure/shadow", ground: true },
    { name: "body", picture: "figure/body", rim: "figure/body-rim", joint: [0, 50] },
    { name: "hand", picture: "figure/hand", parent: "body", joint: [20, 50] },
  ],
  animations: {
    hop: {
      seconds: 0.5,
      pose: (t, { body }) => {
        body.y = t * 40;
      },
    },
    die: {
      seconds: 0.2,
      pose: (t, { body }) => {
        body.angle = t * 90;
      },
    },
  },
  skins: { bare: { hand: null } },
});

test("an asset comes after the call has returned, also when it is here already; a missing one reaches the caller", async () => {
  const made = prefab("Test", "common/Tips", Sprite, () => ({ props: {} }));
  const log: unknown[] = [];
  const home = bundle("Test");
  home.load("common/Tips").then(asset => log.push(asset));
  log.push("returned", home.prefab("common/Tips"), home.prefab("common/Nothing"));
  await game.loads();
  expect(log).toEqual(["returned", made, undefined, made]);
  expect(made.create().name).toBe("Tips");

  addAtlas({ size: [64, 64], scale: 2, frames: { "item/a+b c~1": [0, 0, 40, 20, 20, 20] } });
  const done: number[] = [];
  const failed = await home.loadAll(["assets/item/a+b c~1/spriteFrame", "item/none", "common/Tips"], n => done.push(n));
  expect([[...failed.keys()], done]).toEqual([["item/none"], [1, 2, 3]]);
  const sprite = node.use(Sprite, { picture: "item/a+b c~1" });
  sprite.fit();
  expect([node.width, node.height]).toEqual([20, 10]);
});

test("pixels that were given up and can't be fetched again are asked for until they come, while something shows them", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const bring = vi.fn(async () => {
    if (bring.mock.calls.length < 3) throw new Error("offline");
  });
  const sheet = new Sheet(new TextureSource({ width: 8, height: 8 }), { bring, drop() {} });
  addAtlas({ size: [8, 8], frames: { "far/away": [0, 0, 8, 8, 4, 4] } }, sheet);
  node.width = node.height = 8;
  node.use(Sprite, { picture: "far/away" });
  game.frames();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(bring).toHaveBeenCalledTimes(3);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test("a bundle opens once, with progress, and can be tried again after a failure", async () => {
  const home = bundle("Parts");
  let tries = 0;
  const flaky = async () => {
    if (!tries++) throw new Error("offline");
  };
  home.parts = [flaky, async () => {}];
  await expect(home.open()).rejects.toThrow("offline");
  const steps: string[] = [];
  await Promise.all([home.open((done, total) => steps.push(`${done}/${total}`)), home.open()]);
  await home.open();
  expect([tries, steps]).toEqual([2, ["1/2", "2/2"]]);
});

test("of several requests for a picture or a puppet the last one wins", () => {
  const sprite = node.use(Sprite);
  const skeleton = node.use(Skeleton);
  const old = sprite.request();
  const last = sprite.request();
  expect([old(), last()]).toEqual([false, true]);
  sprite.picture = null; // clearing it is a request too
  expect(last()).toBe(false);
  const figure = skeleton.request();
  skeleton.puppet = two;
  expect(figure()).toBe(false);
  const late = skeleton.request();
  node.destroy();
  expect(late()).toBe(false);
});

test("a skeleton tells which animation has ended, and may be told anything from inside that call", () => {
  const skeleton = node.use(Skeleton, { puppet: two });
  const log: string[] = [];
  skeleton.onComplete = name => {
    log.push(name);
    if (name === "die") skeleton.play("hop", true);
    else if (log.length > 2) node.detach();
  };
  expect([skeleton.has("hop"), skeleton.has("fly")]).toEqual([true, false]);
  skeleton.play("hop");
  game.seconds(0.4);
  skeleton.play("die"); // the hop never ended
  game.seconds(0.1);
  expect([log, skeleton.animation]).toEqual([[], "die"]);
  skeleton.timeScale = 0;
  game.seconds(1);
  expect(log).toEqual([]);
  skeleton.timeScale = 1;
  game.seconds(0.15);
  expect([log, skeleton.animation]).toEqual([["die"], "hop"]);
  game.seconds(2);
  expect([log, node.parent]).toEqual([["die", "hop", "hop"], null]);
  skeleton.advance(0.6);
  expect(log.length).toBe(4);
  skeleton.play("fly");
  expect(skeleton.animation).toBe(null);
});

test("pieces hang on each other, rims lie below all bodies, and a skin takes pieces off", () => {
  const skeleton = node.use(Skeleton, { puppet: two });
  const paper = () => node.view.children[0] as unknown as { pieces: unknown[] };
  expect(paper().pieces.length).toBe(4);
  skeleton.play("die");
  skeleton.advance(0.1);
  const { x, y } = skeleton.jointOf("hand");
  expect([x, y].map(Math.round)).toEqual([14, 64]); // 20 to the right of the body's joint, turned by 45 degrees
  skeleton.skin = "bare";
  expect(paper().pieces.length).toBe(3);
  skeleton.advance(0.1);
  skeleton.skin = "";
  const lying = skeleton.jointOf("hand");
  expect([lying.x, lying.y].map(Math.round)).toEqual([0, 70]); // as the fall has left it
  skeleton.puppet = null;
  expect([paper().pieces.length, skeleton.animation]).toEqual([0, null]);
});

test("the music that was asked for last plays, and none after a stop; effects sound at the source's volume", async () => {
  const music = node.use(AudioSource, { loop: true, volume: 0.5 });
  const play = (clip: string) => {
    music.clip = clip;
    return music.play();
  };
  await Promise.all([play("sound/bgm_battle"), play("sound/bgm_main")]);
  expect([sound.heard, music.playing]).toEqual([
    [{ path: "sound/bgm_main", volume: 0.5, loops: true }],
    "sound/bgm_main",
  ]);
  const late = play("sound/bgm_battle");
  music.stop();
  await late;
  await Promise.all(["sound/button", "sound/button"].map(path => music.playOnce(path))); // again before it has come
  expect(sound.heard.slice(1)).toEqual([{ path: "sound/button", volume: 0.5, loops: false }]);
  sound.resume(); // never paused: harmless
  expect((await loadClip("sound/button")).path).toBe("sound/button");
});

test("sounds are brought before they are asked for, one at a time, behind the pictures that are awaited", async () => {
  const asked: string[] = [];
  const answers: (() => void)[] = [];
  vi.stubGlobal("AudioContext", class {});
  vi.stubGlobal("fetch", (path: string) => {
    asked.push(path);
    if (path.endsWith(".json")) return Promise.resolve(Response.json({ "sound/a": [], "sound/song": [0, 9] }));
    const kind = path.includes("song") ? "text/html" : "audio/mpeg"; // a network's own page came in its place
    const file = new Response("", { headers: { "content-type": kind } });
    return new Promise<Response>(resolve => answers.push(() => resolve(file)));
  });
  const picture = Promise.resolve();
  arriving.add(picture);
  const all = sound.prepare(["sound/song"]);
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(asked).toEqual(["/sound/index.json"]);
  arriving.delete(picture);
  for (const path of ["/sound/song.mp3", "/sound/a.mp3"]) {
    await vi.waitFor(() => expect(asked.at(-1)).toBe(path), 5000);
    answers.shift()!();
  }
  await all;
  expect(asked.length).toBe(3);
  vi.unstubAllGlobals();
});

test("storage tells an absent text from any other", () => {
  storage.set("a", "null");
  storage.set("b", "1");
  expect(["a", "b", "c"].map(key => storage.get(key))).toEqual(["null", "1", null]);
  storage.remove("b");
  expect(storage.get("b")).toBe(null);
});
