/** The atlases that the start scene shows. */
export const startAtlases = ["logo", "screen-start-bg"];
/** What battles show without waiting for it. */
export const battleAtlases = ["battle-wall", "effects", "faces", "hero-6001", "monsters", "signs", "skills"];
/** Where the first battle is fought. */
export const firstField = "battle-meadow";
/** What the main screens, their pages, the mailbox, the patrol and a stage's news show: it is brought before somebody turns to one. */
export const mainAtlases = [
  "islands",
  "clouds",
  "entries",
  "bosses",
  "items",
  "gear",
  "frames",
  "chamber-hall",
  "screen-raid-night",
  "raids",
  "giants",
  "screen-skill-BG",
  "screen-shop-boards",
  "summon",
  "shopfront",
  "followers",
  "banners",
  "chamber-watch",
  "chamber-vault",
  "treasures",
  "screen-pet-BG",
  "dragons",
  ...[1, 2, 3, 4, 5].map(element => `chamber-temple${element}`),
  ...["meadow", "marsh", "harvest", "snow", "volcano"].map(place => `vista-${place}`),
];
