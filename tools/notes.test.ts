import { mkdtempSync, rmSync, truncateSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { note, recall } from "./notes.ts";

test.each([
  ["nothing", () => {}, "sources", ["hero", "song"]],
  ["a picture without its end", (folder: string) => truncateSync(join(folder, "hero.webp"), 3), "", ["song"]],
  ["a picture that is gone", (folder: string) => rmSync(join(folder, "hero.webp")), "", ["song"]],
  ["a note without its end", (folder: string) => truncateSync(join(folder, ".note"), 20), "", []],
  ["an empty note", (folder: string) => truncateSync(join(folder, ".note")), "", []],
  ["no note", (folder: string) => rmSync(join(folder, ".note")), "", []],
])("a power cut leaves %s: only what is whole counts as made", (_, cut, sources, products) => {
  const folder = mkdtempSync(join(tmpdir(), "quarnel-notes-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const made = { hero: { recipe: "", files: ["hero.webp"] }, song: { recipe: "", files: ["song.mp3"] } };
  for (const file of ["hero.webp", "song.mp3"]) writeFileSync(join(folder, file), "whole");
  note(join(folder, ".note"), folder, "sources", made);
  cut(folder);
  const found = recall(join(folder, ".note"), folder);
  expect([found.sources, Object.keys(found.products)]).toEqual([sources, products]);
});
