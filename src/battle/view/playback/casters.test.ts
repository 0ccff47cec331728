import { afterAll, expect, test } from "vitest";
import { bundle, Node, type Puppet, Skeleton } from "#engine";
import { above } from "../../../core/Shell.ts";
import { CmdType } from "../../sim/enums.ts";
import { emptyScreen } from "../fixtures.tsx";

afterAll(() => {
  above.BattleManager = undefined;
});

test("whoever has a skill swings the staff and stands as before", () => {
  const { game, manager, panel } = emptyScreen();
  const stand = (id: number, animation: string) => {
    const puppet = bundle("Battle").puppet(`assets/spine/hero/${id}/${id}`) as Puppet;
    const figure = panel.node.add(new Node()).use(Skeleton, { puppet });
    figure.play(animation, true);
    return figure;
  };
  const people = [stand(6001, "idle1"), stand(7001, "wait2"), stand(7006, "wait4")];
  const [heroSpine, archerxSpine, wizardxSpine] = people;
  Object.assign(panel, { heroSpine, archerxSpine, wizardxSpine });
  const seen = (skillId: number) => {
    manager.doCmd({ cmd: CmdType.CMD_USE_SKILL, skillId, pos: { x: 360, y: 1100 } }, panel);
    const during = people.map(figure => figure.animation);
    game.seconds(0.6);
    expect(people.map(figure => figure.animation)).toEqual(["idle1", "wait2", "wait4"]);
    return during;
  };
  expect([1001, 6003, 7003, 7010, 9002].map(seen)).toEqual([
    ["cast1", "wait2", "wait4"],
    ["cast1", "wait2", "wait4"],
    ["idle1", "cast1", "wait4"],
    ["idle1", "wait2", "cast1"],
    ["idle1", "wait2", "wait4"],
  ]);
});
