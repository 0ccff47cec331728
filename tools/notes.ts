import { readFileSync, writeFileSync } from "node:fs";
import type { Product } from "../assets/worker.ts";
import { fingerprints } from "./fingerprint.ts";

/** Notes what a folder was made of, and how each file came out. */
export const note = (place: string, folder: string, sources: string, products: Record<string, Product> = {}) =>
  writeFileSync(place, JSON.stringify({ sources, products, marks: fingerprints(folder) }));

/** What was noted, as far as the files are still the same: whatever breaks a build off, or the power, leaves others. */
export function recall(place: string, folder: string): { sources: string; products: Record<string, Product> } {
  try {
    const { sources, products, marks } = JSON.parse(readFileSync(place, "utf8"));
    const now = fingerprints(folder);
    const areWhole = (files: string[]) => files.every(file => file in now && now[file] === marks[file]);
    return {
      sources: areWhole(Object.keys(marks)) ? sources : "",
      products: Object.fromEntries(Object.entries<Product>(products).filter(([, { files }]) => areWhole(files))),
    };
  } catch {
    return { sources: "", products: {} }; // there is no note yet, or it is spoiled itself
  }
}
