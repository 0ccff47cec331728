import { bundle, type Puppet, part, Skeleton } from "#engine";
import { errorReport } from "../../../net/errorReport.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import type { Moment } from "./contracts.ts";

/** What a pet's breath leaves on a monster that it reaches. The monster gives it its size and place. */
export class PetSkillHurt extends OneShot implements Moment {
  setData(skill: number) {
    this.begin();
    const path = `assets/spine/pet_skill/${skill}_1`;
    const battle = bundle("Battle");
    const show = (mark: Puppet) => {
      this.sp.puppet = mark;
      this.playOnce("idle1", 1);
    };
    const here = battle.puppet(path);
    if (here) return show(here);
    const wanted = this.request();
    battle.load(path).then(
      mark => {
        if (wanted()) show(mark as Puppet);
      },
      () => {
        errorReport.reportError(`spine loss url: ${path}`);
        if (wanted()) this.reset();
      },
    );
  }
}

enterView("petHurtBuff", "PetSkillHurt", PetSkillHurt, mark => <node use={part(Skeleton, {}, mark.sp)} />);
