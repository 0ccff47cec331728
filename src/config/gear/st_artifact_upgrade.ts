import { grid } from "../table.ts";

/** Price of an artifact's step from `level` to the next one. The free row at the end marks the highest level. */
export interface ArtifactUpgradeRow {
  quality: number;
  level: number;
  /** Chips of the same artifact. */
  need_chip: number;
  need_gold: number;
}

interface Step {
  level: number;
  gold: number;
  /** Chips of an orange and of a colourful artifact. Purple ones take three times as many as orange ones. */
  orange: number;
  colourful: number;
}

const steps = grid<Step>()(["level", "gold", "orange", "colourful"], [
  [ 1,   50000,   10,   5],
  [ 2,   60000,   10,   5],
  [ 3,   70000,   20,  10],
  [ 4,   80000,   20,  10],
  [ 5,   90000,   20,  10],
  [ 6,  100000,   30,  15],
  [ 7,  120000,   30,  15],
  [ 8,  140000,   30,  15],
  [ 9,  160000,   30,  15],
  [10,  180000,   70,  15],
  [11,  200000,   95,  20],
  [12,  220000,  100,  20],
  [13,  240000,  105,  20],
  [14,  260000,  110,  20],
  [15,  280000,  115,  20],
  [16,  300000,  150,  25],
  [17,  350000,  150,  25],
  [18,  400000,  155,  25],
  [19,  450000,  160,  25],
  [20,  500000,  165,  25],
  [21,  550000,  205,  30],
  [22,  600000,  210,  30],
  [23,  650000,  215,  30],
  [24,  700000,  220,  30],
  [25,  750000,  225,  30],
  [26,  800000,  305,  40],
  [27,  850000,  310,  40],
  [28,  900000,  315,  40],
  [29,  950000,  320,  40],
  [30, 1000000,  325,  40],
  [31, 1100000,  415,  50],
  [32, 1200000,  420,  50],
  [33, 1300000,  430,  50],
  [34, 1400000,  435,  50],
  [35, 1500000,  440,  50],
  [36, 1600000,  540,  60],
  [37, 1700000,  545,  60],
  [38, 1800000,  550,  60],
  [39, 1900000,  560,  60],
  [40, 2000000,  565,  60],
  [41, 2100000,  765,  80],
  [42, 2200000,  775,  80],
  [43, 2300000,  785,  80],
  [44, 2400000,  795,  80],
  [45, 2500000,  800,  80],
  [46, 2600000, 1015, 100],
  [47, 2700000, 1025, 100],
  [48, 2800000, 1035, 100],
  [49, 3000000, 1050, 100],
  [50,       0,    0,   0],
]);

const ladder = (quality: number, chips: (step: Step) => number) =>
  steps.map((step): ArtifactUpgradeRow => ({ quality, level: step.level, need_chip: chips(step), need_gold: step.gold }));

export const st_artifact_upgrade = [
  ...ladder(4, step => 3 * step.orange),
  ...ladder(5, step => step.orange),
  ...ladder(7, step => step.colourful),
];
