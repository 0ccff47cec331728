import type { Pose, Puppet } from "#engine";
import { allPuppets } from "../../core/figures/index.ts";

const [, , hero] = [...allPuppets()].find(([, path]) => path === "assets/hero/6008/6008")!;

/** A hero who can jump besides. */
export const jumper: Puppet = {
  ...hero,
  animations: {
    ...hero.animations,
    jump: {
      seconds: 0.6,
      pose(t: number, { all }: Record<string, Pose>) {
        const up = Math.sin(t * Math.PI);
        all.y = up * 60;
        all.scaleY = 0.94 + up * 0.1;
      },
    },
  },
};
