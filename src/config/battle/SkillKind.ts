/** Who has a skill. */
export enum SkillKind {
  /** Learned by every hero. */
  HERO = 1,
  /** A hero's own. */
  ROLE = 2,
  ARCHER = 3,
  WIZARD = 4,
  PET = 5,
}
