/** One round of a group of waves. The rounds of a group stand together, in order. */
export interface MonsterGroupRow {
  /** The group. */
  config_id: number;
  round: number;
  /** Up to four kinds of monsters, 0 for none, and how many of each. */
  monster1: number;
  monster_num1: number;
  monster2: number;
  monster_num2: number;
  monster3: number;
  monster_num3: number;
  monster4: number;
  monster_num4: number;
  boss: number;
  /** Seconds in which they appear. The next round begins five seconds later. */
  next_round: number;
  /** Per cent of the monsters' own hit points and attack, and of the boss's. */
  hp_multi: number;
  attack_multi: number;
  hp_multi_boss: number;
  attack_multi_boss: number;
}

export const st_monster_group: MonsterGroupRow[] = [];
