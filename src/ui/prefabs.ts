/** Every screen of the game but the fights: importing them puts them into their bundles. */
import.meta.glob(["./**/*.prefab.tsx", "!./start/**"], { eager: true });
