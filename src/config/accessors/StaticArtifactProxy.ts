/*
 * Serves the artifact tables to the rest of the game. loadData must run first, because it fills
 * the static fields that the getters read; a getter that indexes a table throws before that.
 * Effects and upgrade costs are grouped once at load, so a lookup by artifact or quality needs no
 * search. Whole tables are handed out without copying, so a change made by one caller is seen by
 * the others.
 */
import { st_artifact } from "../gear/st_artifact.ts";
import { st_artifact_effect } from "../gear/st_artifact_effect.ts";
import { st_artifact_extract } from "../gear/st_artifact_extract.ts";
import { st_artifact_passport } from "../gear/st_artifact_passport.ts";
import { st_artifact_upgrade } from "../gear/st_artifact_upgrade.ts";
import { type Groups, group, whole } from "./group.ts";

type EffectRow = (typeof st_artifact_effect)[number];
type UpgradeRow = (typeof st_artifact_upgrade)[number];

/** The artifacts: their levels and effects, the pools they are drawn from, and their passport. */
export class StaticArtifactProxy {
  private static artifacts: typeof st_artifact;
  private static effects: typeof st_artifact_effect;
  private static extracts: typeof st_artifact_extract;
  private static passport: typeof st_artifact_passport;
  private static effectTypeData: Groups<EffectRow>;
  private static upgradeData: Groups<UpgradeRow>;
  private static extractPoolLen: number;

  static loadData() {
    this.artifacts = st_artifact;
    this.effects = st_artifact_effect;
    this.extracts = st_artifact_extract;
    this.passport = st_artifact_passport;
    this.effectTypeData = group(st_artifact_effect, row => row.artifact_id, whole);
    this.upgradeData = group(st_artifact_upgrade, row => row.quality, whole);
    // Counted once at load, so rows added to the table afterwards would not change it.
    this.extractPoolLen = Object.keys(st_artifact_extract).length;
  }

  static getArtifactById(id: number) {
    return this.artifacts[id];
  }

  static getArtifacts() {
    return this.artifacts;
  }

  /** What the levels of a quality cost, level 1 first. */
  static getArtifactByQuality(quality: number) {
    return this.upgradeData[quality];
  }

  /** What the step from level i + 1 costs; nothing beyond the highest level. */
  static getArtifactUpgradeById(i: number, quality: number): UpgradeRow | undefined {
    // With i = 0 this reads the quality's first row, the cost of leaving level 1. An unknown
    // quality gives undefined instead of an error.
    return this.upgradeData[quality]?.[i];
  }

  static getArtifactEffectByTypeId(id: number) {
    return this.effectTypeData[id];
  }

  /**
   * Takes a place in the effect table, not an artifact's id; getArtifactEffectByTypeId goes by
   * artifact.
   */
  static getArtifactEffectById(i: number) {
    return this.effects[i];
  }

  static getExtarctData() {
    return this.extracts;
  }

  static getExtarctDataById(id: number) {
    return this.extracts[id];
  }

  static getExtarctPoolLen() {
    return this.extractPoolLen;
  }

  static getPassportData() {
    return this.passport;
  }

  static getPassportDataById(day: number) {
    return this.passport[day];
  }
}
