const PAUSE = 600_000;
const said = new Map<string, number>();

/** Tells whoever runs the server what is wrong: once, and again when it still is after ten minutes. */
export function complain(sentence: string) {
  const now = performance.now();
  if (now - (said.get(sentence) ?? -PAUSE) < PAUSE) return;
  said.set(sentence, now);
  console.error(sentence);
}
