import { type MonsterGroupRow, st_monster_group } from "../../config/battle/st_monster_group.ts";
import { type SkillCardRow, st_skill_card } from "../../config/battle/st_skill_card.ts";
import { type FollowerCardRow, st_follower_card } from "../../config/followers/st_follower_card.ts";
import { type SkillBookRow, st_skill_book } from "../../config/heroes/st_skill_book.ts";
import { st_infinity_battle_card } from "../../config/seasonal/st_infinity_battle_card.ts";
import type { SpawnRecord } from "./monster/Enemy.ts";

/** A monster of a PvP line-up and its place. Their ids 1 to 5 name the lanes. */
export type PvpSpawn = SpawnRecord & { xpos: number; ypos: number };

/** The battle tables as the simulation looks them up. Built once, on first use. */
export class StaticData {
  private static instance?: StaticData;
  static get Instance() {
    StaticData.instance ??= new StaticData();
    return StaticData.instance;
  }

  private books!: Map<number, SkillBookRow[]>;
  private followers!: Map<number, FollowerCardRow[]>;
  private endlessCards!: SkillCardRow[];
  /** Nothing fills it: a line-up is put in here by whoever has one. */
  readonly pvp = new Map<number, PvpSpawn[]>();
  /** Every card by ascending id. */
  cards!: SkillCardRow[];

  private constructor() {
    this.reloadData();
  }

  reloadData() {
    this.books = groupBy(st_skill_book, row => row.skill_id);
    this.followers = groupBy(st_follower_card, row => row.follower_id);
    this.cards = Object.values(st_skill_card);
    this.endlessCards = Object.values(st_infinity_battle_card).map(row => st_skill_card[row.config_id]);
    this.pvp.clear();
  }

  getBookData = (skillId: number) => this.books.get(skillId);
  /** The rounds of a group. */
  getMonsterData = (groupId: number): MonsterGroupRow[] | undefined => st_monster_group[groupId];
  getFollowerData = (skillId: number) => this.followers.get(skillId);
  getEndlessCardPool = () => this.endlessCards;
  getPvpData = (groupId: number) => this.pvp.get(groupId);
}

function groupBy<Row>(rows: readonly Row[], key: (row: Row) => number) {
  const groups = new Map<number, Row[]>();
  for (const row of rows) {
    const group = groups.get(key(row));
    if (group) group.push(row);
    else groups.set(key(row), [row]);
  }
  return groups;
}
