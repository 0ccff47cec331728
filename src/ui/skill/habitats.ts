import type { Skeleton } from "#engine";
import type { Habitat } from "../../blocks/pictures/habitats.ts";
import { showMonster } from "../../cells/figures.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";

/** Where monsters are at home: the places of the battles, large as "battle/volcano" and small in a case of the handbook. */

const homes: Record<Habitat, readonly number[]> = {
  meadow: [1013, 1014, 1021, 2008, 2009, 2018],
  harvest: [1005, 1011, 1016, 2006, 2011],
  snow: [1009, 1010, 2004, 2005],
  volcano: [1006, 1007, 1008, 2001, 2002, 2003, 2017],
  marsh: [1003, 1004, 1012, 1018, 2007, 2013],
  tower: [1001, 1002, 1017, 1020, 2012, 2015],
  lair: [1015, 1019, 2010, 2014, 2016],
  elements: [1022, 1023, 1024, 1025, 1026],
};
export const homeOf = (monster: number) =>
  (Object.keys(homes) as Habitat[]).find(place => homes[place].includes(monster)) ?? "meadow";

const ORDINARY = 1;

/** A monster by itself: the small ones are larger than their boxes, and not all are in step. */
export function presentMonster(view: Skeleton, monster: number, size = 1) {
  const { type, model_view_percent } = StaticMonsterProxy.getMonsterById(monster);
  showMonster(view, monster, (size * model_view_percent * (type === ORDINARY ? 0.72 : 1)) / 100);
  view.advance((monster * 0.37) % 1);
}
