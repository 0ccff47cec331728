/** Every screen of the game but the fights: importing them puts them into their bundles. */
import.meta.glob(["./**/*.prefab.tsx", "!./start/**", "!./cheat/**"], { eager: true });

// what players get has no panel for developers
if (import.meta.env.MODE !== "production" || import.meta.env.VITE_BUILD_TYPE === "1")
  await import("./cheat/CheatPanel.prefab.tsx");
