import { each, Label, type Node, picture, ScrollView, Skeleton, Sprite } from "#engine";

/** What a finger needs, and what an eye needs, in pixels. */
const leastTouch = 64;
const leastText = 20;
/** What is less opaque only shines through. */
const faint = 0.6;

interface Box {
  left: number;
  bottom: number;
  right: number;
  top: number;
}

interface Text {
  node: Node;
  box: Box;
  /** How many things are painted behind it. */
  depth: number;
}

interface Paint {
  box: Box;
  /** Whether it is of paper that nothing shines through, such as rows and tags. */
  isPaper: boolean;
}

function boxOf(node: Node, root: Node, width = node.width, height = node.height): Box {
  const { anchorX, anchorY } = node;
  // a text narrower than its node stands where its node is aligned: in the middle, unless it says otherwise
  const align = node.seek(Label)?.align ?? "center";
  const side = { left: 0, center: 0.5, right: 1 }[align];
  const left = -node.width * anchorX + (node.width - width) * side;
  const bottom = -node.height * anchorY + (node.height - height) / 2;
  const a = node.pointTo(root, left, bottom);
  const b = node.pointTo(root, left + width, bottom + height);
  return { left: a.x, bottom: a.y, right: b.x, top: b.y };
}
const shared = (a: Box, b: Box): Box => ({
  left: Math.max(a.left, b.left),
  bottom: Math.max(a.bottom, b.bottom),
  right: Math.min(a.right, b.right),
  top: Math.min(a.top, b.top),
});
const width = ({ left, right }: Box) => right - left;
const height = ({ bottom, top }: Box) => top - bottom;
/** How much of a box is missing in another one, in pixels of either side. */
const cut = (whole: Box, seen: Box) => Math.max(width(whole) - width(seen), height(whole) - height(seen));

/** What is to be seen of a box, where something around the node may cut it off. */
function clipped(node: Node, box: Box, root: Node) {
  let [seen, isCut] = [box, false];
  for (let outer = node.parent; outer; outer = outer.parent) {
    if (!outer.clips) continue;
    isCut = true;
    seen = shared(seen, boxOf(outer, root));
  }
  return { seen, isCut };
}

/** What a player would mind on a screen: too small to touch or to read, squeezed, cut off, over one another, missing. */
export function faults(screen: Node, root: Node) {
  const found: string[] = [];
  const texts: Text[] = [];
  /** What is painted, from the back to the front: it may hide a text. */
  const painted: Paint[] = [];
  const stage = boxOf(root, root);
  each(screen, node => {
    if (!node.live) return;
    const tell = (fault: string) => found.push(`${node.path.replace("stage/Main/", "")}: ${fault}`);
    const whole = boxOf(node, root);
    if (node.touchable && Math.min(width(whole), height(whole)) < leastTouch - 0.5)
      tell(`only ${Math.round(width(whole))} x ${Math.round(height(whole))} to touch`);
    const shown = node.seek(Sprite)?.picture;
    const isPaper = !!shown && /^ui\/(?!veil|shade|rays|burst)/.test(shown) && strength(node) >= faint;
    if (shown) painted.push({ box: clipped(node, whole, root).seen, isPaper });
    if (shown && !picture(shown)) tell(`there is no picture ${shown}`);
    if (shown && !node.width && !node.height) tell(`${shown} is shown without a size`);

    if (isEmptyBox(node)) tell("frames nothing");
    if (isEmptyList(node)) tell("lists nothing, and says nothing about it");

    const label = node.seek(Label);
    if (!label?.plain.trim()) return;
    const says = `"${label.plain}"`;
    if (label.size < leastText) tell(`${says} is written in ${label.size}`);
    const { written, lines } = label;
    if (lines.some(isLone) && !lines.every(isLone))
      tell(`${says} leaves a sign alone in its line: ${lines.join(" / ")}`);
    if (!label.wrap && written.width > node.width + 1)
      tell(`${says} is squeezed from ${Math.round(written.width)} into ${Math.round(node.width)}`);
    const box = boxOf(node, root, Math.min(written.width, node.width), written.height);
    const { seen, isCut } = clipped(node, shared(box, stage), root);
    if (!isCut && cut(box, seen) > 8) tell(`${says} is cut off`);
    if (strength(node) >= faint) texts.push({ node, box: seen, depth: painted.length });
  });
  return [...found, ...overlaps(texts, painted), ...halfHidden(texts, painted)];
}

/** Texts of which something has covered a part. What is hidden as a whole is meant to be, and lists can be scrolled. */
const halfHidden = (texts: readonly Text[], painted: readonly Paint[]) =>
  texts.flatMap(({ node, box, depth }) => {
    const covers = isInList(node) ? [] : painted.slice(depth).filter(({ isPaper }) => isPaper);
    const isHalf = covers.some(cover => {
      const both = shared(box, cover.box);
      const part = (Math.max(0, width(both)) * Math.max(0, height(both))) / (width(box) * height(box));
      return part > 0.15 && part < 0.95;
    });
    return isHalf ? [`${node.path.replace("stage/Main/", "")}: "${node.get(Label).plain}" is half hidden`] : [];
  });

const isInList = (node: Node): boolean => !!node.parent && (!!node.parent.seek(ScrollView) || isInList(node.parent));

const isLone = (line: string) => [...line.trim()].length === 1;

/** Whether there is anything to see in a node: a picture, a figure, words. */
const isSeen = (node: Node): boolean =>
  node.live &&
  (!!node.seek(Sprite)?.picture ||
    !!node.seek(Skeleton)?.puppet ||
    !!node.seek(Label)?.plain.trim() ||
    node.children.some(isSeen));

/** A frame around texts of which none says anything. */
const isEmptyBox = (node: Node) =>
  !!node.seek(Sprite)?.picture?.startsWith("ui/") &&
  node.children.some(child => child.seek(Label)) &&
  !node.children.some(isSeen);

const isEmptyList = (node: Node) => {
  const scroll = node.seek(ScrollView);
  return !!scroll && !isSeen(scroll.content) && !node.parent!.children.some(other => other !== node && isSeen(other));
};

/** How opaque a node is seen, with all that it lies in. */
const strength = (node: Node): number => (node.opacity / 255) * (node.parent ? strength(node.parent) : 1);

function overlaps(texts: Text[], painted: Paint[]) {
  return texts.flatMap(({ node, box, depth }, i) =>
    texts.slice(i + 1).flatMap(other => {
      const both = shared(box, other.box);
      if (width(both) < 6 || height(both) < 12) return [];
      if (node.get(Label).plain === other.node.get(Label).plain) return []; // a figure's breath, drawn in letters
      if (painted.slice(depth, other.depth).some(cover => cut(both, shared(both, cover.box)) < 1)) return [];
      return [
        `${node.path.replace("stage/Main/", "")}: "${node.get(Label).plain}" lies over "${other.node.get(Label).plain}"`,
      ];
    }),
  );
}
