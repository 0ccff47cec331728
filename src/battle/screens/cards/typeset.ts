const LINE = 1.3;
const [LARGEST, PLEASANT, SMALLEST] = [32, 24, 20];
/** How long a text is, in sizes of its letters. */
const lengthOf = (text: string) => [...text].reduce((sum, letter) => sum + (letter > "\xff" ? 0.92 : 0.64), 0);

/** Sets a text in the largest letters that fit into the room, and breaks it where it makes sense, or else evenly. */
export function typeset(text: string, width: number, height: number) {
  // After a comma, or before how much it is: "damage +70%".
  const parts = text.includes("，") ? text.match(/[^，]*，|[^，]+/g)! : text.split(/(?=[+-][\d.]+\D?$)/);
  const longest = Math.max(...parts.map(lengthOf));
  const fitting = Math.floor(Math.min(LARGEST, width / longest, height / parts.length / LINE));
  if (parts.length > 1 && fitting >= PLEASANT) return { size: fitting, lines: parts };
  for (let size = LARGEST; ; size--) {
    let limit = width / size;
    let lines = broken(text, limit);
    if (lines.length * size * LINE > height && size > SMALLEST) continue;
    for (let narrower = lines; narrower.length === lines.length; narrower = broken(text, limit)) {
      lines = narrower;
      limit -= 0.2;
    }
    return { size, lines };
  }
}

/** Amounts stay whole, and no line begins with a comma. */
const unbreakable = /[+-]?\d+(\.\d+)?[%秒枚次道个层]?，?|.，?/g;
function broken(text: string, limit: number) {
  const lines = [""];
  for (const piece of text.match(unbreakable)!) {
    const longer = lines.at(-1) + piece;
    if (lengthOf(longer) > limit) lines.push(piece);
    else lines[lines.length - 1] = longer;
  }
  return lines;
}
