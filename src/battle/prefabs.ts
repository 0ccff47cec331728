/** Everything that battles show: importing it puts it into the bundle "Battle". */
import.meta.glob("./**/*.prefab.tsx", { eager: true });
