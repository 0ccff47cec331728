/** The atlases that the start scene shows. */
export const startAtlases = ["logo", "screen-start-bg"];
/** What battles show without waiting for it. */
export const battleAtlases = ["battle-wall", "effects", "faces", "hero-6001", "monsters", "signs", "skills"];
/** Where the first battle is fought. */
export const firstField = "battle-meadow";
