import { type Puppet, part, Skeleton } from "#engine";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import type { Moment } from "./contracts.ts";

/** What a pet's breath leaves on a monster that it reaches. The monster gives it its size and place. */
export class PetSkillHurt extends OneShot implements Moment {
  setData(skill: number) {
    this.begin();
    const show = (mark: Puppet) => {
      this.sp.puppet = mark;
      this.playOnce("idle1", 1);
    };
    this.bring(`assets/spine/pet_skill/${skill}_1`, show, () => this.reset());
  }
}

enterView("petHurtBuff", "PetSkillHurt", PetSkillHurt, mark => <node use={part(Skeleton, {}, mark.sp)} />);
