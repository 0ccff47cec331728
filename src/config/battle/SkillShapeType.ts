/** What a cast is like. */
export enum SkillShapeType {
  SET_MISSILE = 1,
  SET_WAVE = 2,
  SET_CONTINUE = 3,
  SET_LIGHTNING = 4,
  SET_AREA = 5,
}
