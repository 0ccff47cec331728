import { type StoryRow, st_story } from "../stages/st_story.ts";
import { type Groups, group, whole } from "./group.ts";

/** The story of the first battles. */
export class StaticStoryProxy {
  private static storyData: Record<number, Groups<StoryRow>>;

  static loadData() {
    this.storyData = {};
    const stages = group(st_story, row => row.chapter, whole);
    for (const [stage, steps] of Object.entries(stages)) {
      this.storyData[Number(stage)] = group(steps, row => 1000 * row.round + row.story_order, whole);
    }
  }

  /** A stage's story steps under 1000 x round + step; most stages have none. */
  static getStoryData(stage: number): Groups<StoryRow> | undefined {
    return this.storyData[stage];
  }
}
