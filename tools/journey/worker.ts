import { ways } from "./cards.ts";
import { live } from "./life.ts";

// `tsx worker.ts DAYS NUMBER…`: lives the lives of these players, and writes each as a line.

const [days, ...numbers] = process.argv.slice(2).map(Number);
const names = Object.keys(ways);
for (const number of numbers) console.log(JSON.stringify(live(names[number % names.length]!, days!, number)));
