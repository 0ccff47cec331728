import { type ChildProcess, fork } from "node:child_process";
import { availableParallelism } from "node:os";
import { fileURLToPath } from "node:url";
import { sets } from "./pictures/sets.ts";
import type { Job, Product, Task } from "./worker.ts";

/** Slow ones first, so that nobody is left with one at the end. */
const jobs: Job[] = Object.keys(sets).map(name => ({ kind: "atlas", name }));

/** Makes all products in parallel. Those whose recipe is still the same are left as they are. */
export async function makeAll(folder: string, before: Record<string, Product>) {
  const products: Record<string, Product> = {};
  const waiting = [...jobs];
  const hands = Math.min(availableParallelism(), jobs.length);
  await Promise.all(
    Array.from({ length: hands }, async () => {
      const worker = fork(fileURLToPath(new URL("./worker.ts", import.meta.url)));
      try {
        for (let job = waiting.shift(); job; job = waiting.shift()) {
          const name = `${job.kind}/${job.name}`;
          products[name] = await ask(worker, { job, folder, before: before[name]?.recipe });
        }
      } finally {
        worker.kill();
      }
    }),
  );
  return products;
}

const ask = (worker: ChildProcess, task: Task) =>
  new Promise<Product>((resolve, reject) => {
    const gone = () => reject(new Error(`could not make ${task.job.kind} "${task.job.name}"`));
    worker.once("exit", gone);
    worker.once("message", (product: Product) => {
      worker.off("exit", gone);
      resolve(product);
    });
    worker.send(task);
  });
