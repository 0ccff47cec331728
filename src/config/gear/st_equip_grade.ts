import { grid } from "../table.ts";

/** A grade of one part of equipment: what it shows, what it is worth and what the next merge takes. */
export interface EquipGradeRow {
  equip_part: number;
  /** 0 plain, 1 S, 2 SS. */
  has_s: number;
  equip_grade: number;
  /** 1 to 7: frame, colour and the lines that hold. */
  quality: number;
  /** Stars beside the quality, 0 to 3. */
  star: number;
  /** Attribute of the hero that the piece raises. */
  property_type: number;
  /** Its amount at level 1, and for every level above it. */
  start_num: number;
  upgrade_num: number;
  max_level: number;
  /** Pieces that the merge to the next grade takes: of the same kind, and of the same part. */
  same_equip: number;
  same_party: number;
}

interface Grade {
  equip_grade: number;
  quality: number;
  star: number;
  max_level: number;
  /** Merge of a plain piece, and of an S or SS piece. */
  plain_same: number;
  plain_part: number;
  s_same: number;
  s_part: number;
  /** Attack at level 1 of a plain, an S and an SS piece. Armour has twice as many hit points. */
  plain: number;
  s: number;
  ss: number;
  /** Attack for a level of a plain piece, of an S or SS piece, and hit points for a level of armour. */
  plain_up: number;
  s_up: number;
  armour_up: number;
}

const grades = grid<Grade>()(
  ["equip_grade", "quality", "star", "max_level",
   "plain_same", "plain_part", "s_same", "s_part", "plain", "s", "ss", "plain_up", "s_up", "armour_up"], [
  [ 1, 1, 0,  10,   2, 0,   2, 0,    10,  25,  25,    3,  3,  6],
  [ 2, 2, 0,  20,   2, 0,   2, 0,    20,  35,  45,    4,  4,  8],
  [ 3, 3, 0,  30,   2, 0,   2, 0,    30,  45,  60,    6,  6, 10],
  [ 4, 4, 0,  50,   0, 1,   0, 1,    50,  75, 100,    7,  7, 14],
  [ 5, 4, 1,  60,   0, 2,   0, 2,    60,  90, 120,    8,  8, 16],
  [ 6, 4, 2,  70,   0, 1,   1, 0,    70, 105, 140,   11, 11, 22],
  [ 7, 5, 0,  80,   0, 1,   0, 1,   132, 198, 264,   12, 12, 24],
  [ 8, 5, 1,  90,   0, 1,   0, 1,   152, 228, 304,   13, 13, 26],
  [ 9, 5, 2, 100,   0, 1,   0, 1,   172, 258, 344,   14, 14, 28],
  [10, 5, 3, 110,   0, 2,   2, 0,   192, 288, 384,   15, 15, 30],
  [11, 6, 0, 120,   0, 1,   0, 1,   272, 408, 544,   16, 16, 32],
  [12, 6, 1, 140,   0, 1,   0, 1,   302, 453, 604,   17, 18, 36],
  [13, 6, 2, 160,   0, 1,   0, 1,   332, 498, 664,   18, 20, 40],
  [14, 6, 3, 180,   0, 1,   1, 0,   352, 528, 704,   19, 22, 44],
  [15, 7, 0, 200,   0, 0,   0, 0,   420, 630, 840,   20, 25, 50],
]);

export const st_equip_grade: EquipGradeRow[] = [1, 2, 3, 4, 5, 6].flatMap(equip_part => {
  const weapon = equip_part <= 3;
  return [0, 1, 2].flatMap(has_s => grades.map(grade => {
    const start = [grade.plain, grade.s, grade.ss][has_s];
    return {
      equip_part,
      has_s,
      equip_grade: grade.equip_grade,
      quality: grade.quality,
      star: grade.star,
      property_type: weapon ? 102 : 101,
      start_num: weapon ? start : 2 * start,
      upgrade_num: weapon ? (has_s ? grade.s_up : grade.plain_up) : grade.armour_up,
      max_level: grade.max_level,
      same_equip: has_s ? grade.s_same : grade.plain_same,
      same_party: has_s ? grade.s_part : grade.plain_part,
    };
  }));
});
