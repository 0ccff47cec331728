/*
 * Finds attributes in flat lists by their ids and holds written values within the bounds of their
 * table rows. Hero and monsters work alike, each with their own first id and rows; setting, adding
 * and subtracting all end in one function that clamps. The lists belong to the caller and are
 * changed in place, while the shared instance keeps only the rows.
 */
import { type HeroPropertyRow, st_hero_property } from "../../../config/battle/st_hero_property.ts";
import { EnemyAttr, PlayAttr } from "../enums.ts";
import { bLog, clamp } from "../Util.ts";

/** Attributes are plain lists of numbers in the order of their ids. This reads and writes them within the table's bounds. */
export class AttrCalc {
  private static instance?: AttrCalc;
  static get Instance() {
    AttrCalc.instance ??= new AttrCalc();
    return AttrCalc.instance;
  }

  /**
   * The end id is left out: 101 up to 121 gives 20 rows, at positions 0 to 19.
   */
  private readonly player = rows(PlayAttr.ATTR_HP, PlayAttr.ATTR_MAX);
  private readonly enemy = rows(EnemyAttr.ATTR_HP, EnemyAttr.ATTR_MAX);

  getPlayerInitAttr = () => this.player.map(row => row.start_value);
  indexPlayerAttr = (id: number) => id - PlayAttr.ATTR_HP;
  getPlayerAttr = (attrs: number[], id: number) => attrs[id - PlayAttr.ATTR_HP];

  setPlayerAttr(attrs: number[], id: number, value: number) {
    store(this.player, attrs, id - PlayAttr.ATTR_HP, value, id);
  }
  addPlayerAttr(attrs: number[], id: number, delta: number) {
    // The sum is clamped, so adding and subtracting need not cancel out: with a maximum of 100, 90
    // plus 20 is stored as 100, and minus 20 leaves 80.
    this.setPlayerAttr(attrs, id, this.getPlayerAttr(attrs, id) + delta);
  }
  subPlayerAttr(attrs: number[], id: number, delta: number) {
    this.setPlayerAttr(attrs, id, this.getPlayerAttr(attrs, id) - delta);
  }
  /** Bonuses are not held within the bounds. */
  addPlayerAddAttr(attrs: number[], id: number, delta: number) {
    attrs[id - PlayAttr.ATTR_HP] += delta;
  }

  getEnemyInitAttr = () => this.enemy.map(row => row.start_value);
  indexEnemyAttr = (id: number) => id - EnemyAttr.ATTR_HP;
  getEnemyAttr = (attrs: number[], id: number) => attrs[id - EnemyAttr.ATTR_HP];

  setEnemyAttr(attrs: number[], id: number, value: number) {
    store(this.enemy, attrs, id - EnemyAttr.ATTR_HP, value, id);
  }
  addEnemyAttr(attrs: number[], id: number, delta: number) {
    this.setEnemyAttr(attrs, id, this.getEnemyAttr(attrs, id) + delta);
  }
  subEnemyAttr(attrs: number[], id: number, delta: number) {
    this.setEnemyAttr(attrs, id, this.getEnemyAttr(attrs, id) - delta);
  }
}

const rows = (first: number, end: number) => Array.from({ length: end - first }, (_, i) => st_hero_property[first + i]);

function store(bounds: HeroPropertyRow[], attrs: number[], index: number, value: number, id: number) {
  const row = bounds[index];
  // An id without a row changes nothing and leaves only a line in the log.
  if (row) attrs[index] = clamp(value, row.min_value, row.max_value);
  else bLog("[error] can't find attr:", id);
}
