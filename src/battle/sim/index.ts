export { Battle } from "./Battle.ts";
export type * from "./BattleCmd.ts";
export type * from "./BattleInput.ts";
export * from "./enums.ts";
export { Point } from "./Point.ts";
export { Rect } from "./Rect.ts";
export * from "./replay.ts";
export { Story, type StoryStep } from "./Story.ts";
