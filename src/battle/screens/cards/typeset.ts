import { widthOf } from "#engine";

const LINE = 1.3;
const [LARGEST, PLEASANT, SMALLEST] = [32, 24, 20];

/** Sets a text in large letters and breaks it where it makes sense, or else between words and into even lines. */
export function typeset(text: string, width: number, height: number) {
  // After a comma, or before how much it is: "damage +70%".
  const parts = text.includes("，") ? text.match(/[^，]*，|[^，]+/g)! : text.split(/(?=[+-][\d.]+\D?$)/);
  const longest = Math.max(...parts.map(widthOf));
  const fitting = Math.floor(Math.min(LARGEST, width / longest, height / parts.length / LINE));
  if (parts.length > 1 && fitting >= PLEASANT) return { size: fitting, lines: parts };

  const words = wordsOf(text);
  let best = { size: SMALLEST, ...impossible };
  for (let size = LARGEST; size >= SMALLEST || best.cost === Number.POSITIVE_INFINITY; size--) {
    const { lines, cost } = broken(words, width / size, Math.floor(height / size / LINE));
    if (cost + SMALLER * (LARGEST - size) < best.cost) best = { size, lines, cost: cost + SMALLER * (LARGEST - size) };
  }
  return best;
}

/** An amount with its sign and unit: it stays whole. */
const amount = /([+-]?\d+(?:\.\d+)?[%秒枚次道个层倍]?)/;
/** Older browsers don't know Chinese words: there a line may end after any letter. */
const chinese = typeof Intl.Segmenter === "function" ? new Intl.Segmenter("zh", { granularity: "word" }) : null;
const split = (text: string) => (chinese ? Array.from(chinese.segment(text), ({ segment }) => segment) : [...text]);

/** What isn't broken: words, amounts, and what can't begin a line with the word before it. */
function wordsOf(text: string) {
  const words: string[] = [];
  for (const [i, part] of text.split(amount).entries())
    for (const word of i % 2 ? [part] : split(part))
      if (words.length && "，的时".includes(word)) words[words.length - 1] += word;
      else words.push(word);
  return words;
}

/** How much it disturbs a reader: letters a pixel smaller, and a line that ends between two words. */
const SMALLER = 0.18;
function disturbs(before: string, after = "，") {
  if (after === "，" || before.endsWith("，")) return 0;
  return /^\d/.test(after) ? 1.2 : /^[+-]/.test(after) ? 0.3 : 0.5;
}

interface Way {
  lines: readonly string[];
  cost: number;
}
const impossible: Way = { lines: [], cost: Number.POSITIVE_INFINITY };

/** The way to break a text into at most so many lines that disturbs least. */
function broken(words: readonly string[], limit: number, most: number) {
  const end: Way = { lines: [], cost: 0 };
  /** How to set what begins with each word, with one line more every time. */
  let ways: Way[] = [...words.map(() => impossible), end];
  const setFrom = (from: number) => {
    let best = impossible;
    for (let [line, to] = [words[from], from + 1]; to <= words.length && widthOf(line) <= limit; line += words[to++]) {
      const rest = ways[to];
      const cost = (1 - widthOf(line) / limit) ** 2 + disturbs(line, words[to]) + rest.cost;
      if (cost < best.cost) best = { lines: [line, ...rest.lines], cost };
    }
    return best;
  };
  for (let i = 0; i < most; i++) ways = [...words.map((_, from) => setFrom(from)), end];
  return ways[0];
}
