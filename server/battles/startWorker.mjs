// A thread doesn't know TypeScript by itself.
import { register } from "tsx/esm/api";

register();
await import("./replayWorker.ts");
