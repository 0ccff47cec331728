import { expect, test } from "vitest";
import { BuffType, CmdType } from "../enums.ts";
import { type card, emptyField, learn, run, spawn } from "../fixtures.ts";
import { keepNumbers } from "./fixtures.ts";

keepNumbers();

type CardMade = Parameters<typeof card>;

/** A monster that stands still. */
type Place = [x: number, y: number, hp?: number, boss?: boolean];

/** A hero of 100 attack casts a skill once at whoever is nearest, and ten seconds pass. */
function scene(skillId: number, cards: CardMade[], places: Place[] = [[360, 600]]) {
  const battle = emptyField({ attrs: [500, 100, 0, 0], hp: 100 });
  const monsters = places.map(([x, y, hp = 1e7, boss = false]) =>
    spawn(battle, { base_move: 0, hp_base: hp, model_size_w: 40, model_size_h: 40 }, x, y, boss),
  );
  battle._frame = 3599;
  run(battle);
  const skill = learn(battle, skillId, ...cards);
  const news = run(battle);
  const [use] = battle._skillUses;
  const { cd } = skill;
  skill._cd = 1e9;
  news.push(...run(battle, 200));
  return { battle, monsters, skill, use, cd, news };
}
type Scene = ReturnType<typeof scene>;

// biome-ignore format: one card a line
const hurt: [string, number, CardMade[], number[], Place[]?][] = [
  ["one shot more", 1001, [[4, 1]], [200]],
  ["hits explode", 1001, [[6]], [125, 25], [[360, 600], [360, 540]]],
  ["burning ground, and stronger small hits", 1009, [[100905, 500], [10, 50]], [220 + 2 * 33]],
  ["slowed monsters take critical hits", 1001, [[4, 1], [8, 1003], [11, 2]], [100 + 150]],
  ["slowed monsters take more", 1001, [[4, 1], [8, 1003], [12, 2, 30]], [100 + 130]],
  ["reaches farther", 1011, [[13, 100, 20]], [420]],
  ["splits, past the one it hit", 1001, [[100106, 2]], [100, 80], [[360, 600], [360, 600]]],
  ["splits inside a boss", 1001, [[100106, 2], [100111]], [180, 0], [[360, 600, 1e7, true], [360, 600]]],
  ["burns more", 1002, [[8, 1001], [100206, 50]], [250 + 200 + 4 * 60]],
  ["burns add up", 1002, [[8, 1001], [100206, 50], [100207]], [250 + 200 + 4 * 135]],
  ["pierces one more, and the first hit is the hardest", 1003, [[100304, 1], [100307, 50]], [300, 200, 200, 200, 200, 0],
    [[360, 800], [360, 750], [360, 700], [360, 650], [360, 600], [360, 550]]],
  ["two turn back", 1003, [[100305, 1], [100306, 1]], [200, 400], [[360, 600], [460, 100]]],
  ["waves grow on their way", 1004, [[100408, 30]], [217], [[360, 515]]],
  ["a second ray", 1005, [[100506]], [640, 640], [[200, 500], [520, 500]]],
  ["the ray seeks the boss", 1005, [[100507, 40]], [0, 8 * 112], [[360, 600], [100, 300, 1e7, true]]],
  ["one jump more", 1006, [[100604, 1]], [210, 210, 210, 210, 210],
    [[360, 600], [400, 590], [440, 580], [480, 570], [520, 560]]],
  ["explosions reach those whom the bolt has not", 1006, [[6]], [210, 73 + 210], [[360, 600], [400, 600]]],
  ["a second bolt on the only target", 1006, [[3, 1], [100611]], [420]],
  ["strikes the frozen again", 1007, [[100707, 1, 5]], [460]],
  ["a vortex without cards", 1008, [], [24 * 70]],
  ["a second vortex, a little shorter", 1008, [[100806, 4]], [2 * 20 * 70]],
  ["burning monsters take critical hits", 1001, [[4, 1], [8, 1001], [100908]], [100 + 150]],
  ["the fire spreads up the field", 1009, [[100905, 500], [100909, 1000]], [264, 44, 0], [[360, 600], [360, 440], [360, 280]]],
  ["the middle is hit twice", 1009, [[100910, 50]], [440, 220], [[360, 600], [420, 600]]],
  ["eight more around", 1009, [[100911]], [220, 220], [[360, 600], [560, 600]]],
  ["echoes where it hit", 1010, [[101004]], [154, 154], [[360, 600], [400, 600]]],
  ["echoes elsewhere", 1010, [[101008, 1]], [110, 44], [[360, 600], [100, 300]]],
  ["unhurt monsters take more", 1001, [[4, 1], [101106, 100, 50]], [150 + 100], [[360, 600, 1000]]],
  ["hurt monsters take more", 1001, [[4, 1], [101305, 90, 50]], [100 + 150], [[360, 600, 1000]]],
  ["every lost hit point counts", 1001, [[4, 1], [101405, 100]], [100 + 110], [[360, 600, 1000]]],
  ["main hits", 1004, [[101205, 20]], [180]],
  ["two steps up, then none", 1001, [[4, 2], [101207, 10, 2]], [110 + 120 + 100]],
  ["once more, at the boss", 1013, [[101307]], [360, 360], [[360, 600], [100, 300, 1e7, true]]],
  ["strengthens its element at once", 1013, [[101308, 5, 10, 3]], [396]],
  ["luck repeats it", 6003, [[600304, 1000, 2]], [3 * 280]],
  ["every skill of the hero helps", 1001, [[600402, 20]], [120]],
  ["a lonely monster takes all bonuses four times", 6006, [[2, 50], [600604, 100]], [5 * 1050]],
  ["bosses are hit three times", 1001, [[900105, 2]], [300], [[360, 600, 1e7, true]]],
];

test.each(hurt)("what monsters lose: %s", (_, skill, cards, losses, places) => {
  expect(scene(skill, cards, places).monsters.map(({ maxHp, hp }) => maxHp - hp)).toEqual(losses);
});

const entries = ({ news }: Scene) =>
  news.flatMap(cmd =>
    cmd.cmd === CmdType.CMD_SKILL_DAMAGE ? cmd.effects.map(hit => ({ frame: cmd.frame, ...hit })) : [],
  );
const made = ({ news }: Scene) => news.flatMap(cmd => (cmd.cmd === CmdType.CMD_SKILL_EFFECT ? cmd.effects : []));

// biome-ignore format: one card a line
const others: [string, number, CardMade[], (scene: Scene) => unknown, unknown, Place[]?][] = [
  ["pushes and weakens", 1004, [[100406, 1004, 30]], s => [s.monsters[0].pos.y, entries(s)[0].buffs], [570, [1004]]],
  ["kills prolong it", 1005, [[100508, 1], [100808, 2], [101206, 3]], s => s.use.maxTimes, 14, [[360, 600, 1]]],
  ["the second ray sweeps", 1005, [[100506], [100510, 1000]],
    s => s.news.flatMap(cmd => (cmd.cmd === CmdType.CMD_SKILL_EFFECT_MOVE ? cmd.pos.x : [])).slice(0, 3),
    [226, 380, 535], [[200, 500], [520, 500]]],
  ["twice as fast", 1003, [[100805, 50], [101504, 50]], s => entries(s)[0].frame, 3606],
  ["pulls", 6006, [[100807, 5]], s => s.monsters.map(({ pos }) => pos.x), [360, 375], [[360, 500], [400, 500]]],
  ["a kill brings it back", 1013, [[101304, 20]], s => s.cd, 3200, [[360, 600, 1]]],
  ["freezes last longer", 1001, [[101407, BuffType.BUFF_FROZEN, 1000]], ({ battle, skill, monsters: [monster] }) => {
    learn(battle, 1007);
    run(battle);
    skill.clearCD();
    run(battle, 45);
    return monster.hasBuff(BuffType.BUFF_FROZEN);
  }, true],
  ["blows at the wall bring it back", 1014, [[101409, 700]], ({ battle, skill }) => {
    const { cd } = skill;
    battle.playerSubHp(1, 0, 0);
    return cd - skill.cd;
  }, 700],
  ["snows faster and heals", 1014, [[101410, 200, 1]], s => [s.battle.player.hp, entries(s).at(-1)!.frame], [125, 3665]],
  ["shakes every second", 1015, [[100805, -100], [101506, 1000, 50], [101507, 1003]],
    s => entries(s).filter(hit => hit.buffs!.length > 0).slice(0, 2).map(hit => hit.frame), [3625, 3649]],
  ["a second orb", 1015, [[101508, 90]], s => made(s).map(orb => orb.dir!.y)[1], -1],
  ["counters twice", 6001, [[600104, 1]], ({ battle, skill }) => [1, 2, 3].flatMap(blow => {
    skill.clearCD();
    battle.playerSubHp(1, 0, 0);
    return run(battle).some(cmd => cmd.cmd === CmdType.CMD_USE_SKILL) ? blow : [];
  }), [1, 2]],
  ["monsters bring it back", 6004, [[600404, 30]], s => [1e9 - 200 * 50 - s.skill.cd, s.use.maxTimes], [6000, 11],
    [[360, 700]]],
  ["one phoenix more", 6005, [[600504, 1]], s => made(s).length, 4],
  ["fewer meteors", 6007, [[600704, -8]], s => s.use.maxTimes, 2],
  ["rays leap on", 6008, [[600802]], s => made(s).filter(ray => !ray.isMain).length, 23, [[360, 600], [400, 500]]],
  ["splits into a fan", 1001, [[100106, 3]], s => {
    const ways = made(s).slice(1).map(({ dir }) => (Math.atan2(dir!.y, dir!.x) * 180) / Math.PI);
    return [ways[1] - ways[0], ways[2] - ways[1]].map(Math.round);
  }, [10, 10]],
  ["sends back", 1001, [[700707, 1000, 0, 50]], s => s.monsters[0].pos.y, 550],
  ["kills and the first blow bring the pet back", 9001, [[900103, 500], [900102]], ({ battle, skill }) => {
    battle.player._petSkill = skill;
    const { cd } = skill;
    battle.player.onKill();
    const less = cd - skill.cd;
    battle.playerSubHp(1, 0, 0);
    return [less, skill.cd];
  }, [500, 0]],
  ["stronger with every cast of its element", 1003, [[900104, 4, 30, 5]], s => {
    s.skill.clearCD();
    return run(s.battle, 12).flatMap(cmd => (cmd.cmd === CmdType.CMD_SKILL_DAMAGE ? cmd.effects : []))[0].sub;
  }, 260],
];

test.each(others)("what else cards do: %s", (_, skill, cards, see, expected, places) => {
  expect(see(scene(skill, cards, places))).toEqual(expected);
});
