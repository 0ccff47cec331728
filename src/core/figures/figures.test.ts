import { expect, test } from "vitest";
import type { Pose, Puppet } from "#engine";
import { allPuppets } from "./index.ts";

const puppets = [...allPuppets()].map(([, path, puppet]) => [path, puppet] as const);

function posed({ pieces, animations }: Puppet, animation: string, t: number) {
  const poses = Object.fromEntries(
    pieces.map(({ name }): [string, Pose] => [name, { x: 0, y: 0, angle: 0, scaleX: 1, scaleY: 1, alpha: 1 }]),
  );
  animations[animation].pose(t, poses);
  return poses;
}

test("what is played over and over ends as it began", () => {
  const round = /^(idle|move|wait|animation)/;
  const jerks = puppets
    .filter(([path]) => /spine\/(hero\/)?\d+\/\d|assets\/hero|pet_spine/.test(path))
    .flatMap(([path, puppet]) =>
      Object.keys(puppet.animations)
        .filter(name => round.test(name))
        .filter(name => {
          const [start, end] = [posed(puppet, name, 0), posed(puppet, name, 1)];
          return puppet.pieces.some(({ name: piece }) => {
            const [a, b] = [start[piece], end[piece]];
            const turned = Math.abs(((((a.angle - b.angle) % 360) + 540) % 360) - 180);
            return Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y), Math.abs(a.scaleX - b.scaleX), turned) > 0.01;
          });
        })
        .map(name => `${path} ${name}`),
    );
  expect(jerks).toEqual([]);
});

test("every piece hangs on one that comes before it, and every animation takes time", () => {
  for (const [path, { pieces, animations }] of puppets) {
    pieces.forEach(({ parent }, i) => {
      if (parent)
        expect(
          pieces.slice(0, i).map(piece => piece.name),
          path,
        ).toContain(parent);
    });
    expect(new Set(pieces.map(piece => piece.name)).size, path).toBe(pieces.length);
    for (const { seconds } of Object.values(animations)) expect(seconds, path).toBeGreaterThan(0);
  }
});

test.each([
  ["a pet wears its bow", "assets/pet_spine/pet3/pet_fire1", "idle1", "idle2", "bow"],
  ["a dragon king has his crown", "assets/pet_spine/pet4/pet_ice3", "idle2", "idle3", "crown"],
  ["a lost lane turns red", "assets/spine/9003/9003", "idle1", "idle2", "red"],
])("%s in its own animation only", (_, path, without, wears, piece) => {
  const [, puppet] = puppets.find(([name]) => name === path)!;
  expect(posed(puppet, without, 0.3)[piece].alpha).toBe(0);
  expect(posed(puppet, wears, 0.3)[piece].alpha).toBe(1);
});
