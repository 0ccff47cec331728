import { createInterface } from "node:readline";
import { ways } from "./cards.ts";
import { live } from "./life.ts";

// `tsx worker.ts DAYS`: is told players' numbers, a line each, lives their lives, and writes each as a line.

const days = Number(process.argv[2]);
const names = Object.keys(ways);
for await (const line of createInterface(process.stdin)) {
  const number = Number(line);
  console.log(JSON.stringify(live(names[number % names.length], days, number)));
}
