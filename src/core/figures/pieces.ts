import type { Pose, Puppet } from "#engine";
import { swell, wave } from "./sways.ts";

/** A chessman that stands for a lane of a duel: blue while the player holds it, red otherwise; it turns over. */
export function chessman(lane: number): Puppet {
  type Side = "blue" | "red";
  const stand = (up: Side, seconds: number, pose: (man: Pose, t: number) => void) => ({
    seconds,
    pose(t: number, poses: Record<string, Pose>) {
      poses[up === "blue" ? "red" : "blue"].alpha = 0;
      pose(poses.all, t);
    },
  });
  const breathe = (man: Pose, t: number) => {
    man.scaleY *= 1 + 0.025 * wave(t);
  };
  const turn = (to: Side) => ({
    seconds: 0.5,
    pose(t: number, poses: Record<string, Pose>) {
      const from = to === "blue" ? "red" : "blue";
      poses[t < 0.5 ? to : from].alpha = 0;
      poses.all.scaleX *= Math.max(0.05, Math.abs(Math.cos(Math.PI * t)));
      poses.all.y += 30 * swell(t);
    },
  });
  const man = (side: Side) => ({ name: side, parent: "all", picture: `UI/${lane}_${side}`, y: 50, scale: 1.1 });
  return {
    pieces: [{ name: "all" }, man("blue"), man("red")],
    animations: {
      idle1: stand("blue", 2, breathe),
      idle2: stand("red", 2, breathe),
      move1: stand("blue", 2, breathe),
      attack1: stand("blue", 0.5, (man, t) => {
        man.y += 20 * swell(t);
      }),
      change1: turn("red"),
      change2: turn("blue"),
    },
  };
}
