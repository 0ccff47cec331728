import { type Children, Component, type Label, type Node, part, type ScrollView, type Slot, Sprite } from "#engine";
import { UITool } from "../core/UITool.ts";
import { hasRisen, pop } from "./Alive.ts";
import { Button, promise } from "./Button.tsx";
import { Scroll } from "./List.tsx";
import { Milestone, type MilestoneMarks, MilestoneRow } from "./Milestone.tsx";
import { Box, Icon } from "./Picture.tsx";
import { type Common, outer, share } from "./parts.ts";
import { type Exact, Price, type PriceTag } from "./Signs.tsx";
import { Text } from "./Text.tsx";
import { colours, type Look, sizes } from "./theme.ts";

/** A value now and after the next step; what belongs to the next step is hidden at the end of the ladder. */
export const Growing = ({
  picture,
  text,
  now,
  next,
  nextNode,
  ...rest
}: Common & { picture: string; text: string; now?: Slot<Label>; next?: Slot<Label>; nextNode?: Slot<Node> }) => (
  <Box
    picture="ui/pill"
    {...rest}
    layout={{
      row: true,
      grow: 1,
      basis: 0,
      height: 76,
      gap: 8,
      padding: { left: 12, right: 14, bottom: 4 },
      align: "center",
      ...rest.layout,
    }}
  >
    <Icon picture={picture} size={44} />
    <node name="lines" layout={{ grow: 1, shrink: 1 }}>
      <Text name="text" text={text} size={sizes.least} color={colours.soft} />
      <node name="values" layout={{ row: true, gap: 6, align: "center" }}>
        <Text name="num" size={sizes.small} {...(now && { ref: now })} />
        <node name="next" layout={{ row: true, gap: 6, align: "center" }} {...(nextNode && { node: nextNode })}>
          <Icon picture="sign/right" size={22} />
          <Text name="numadd" size={sizes.small} color={colours.gain} {...(next && { ref: next })} />
        </node>
      </node>
    </node>
  </Box>
);

/** What something adds to the hero. */
export interface Worth {
  atk: number;
  hp: number;
}

/** Attack and hit points, and what the next step makes of them. */
export class WorthTag extends Component {
  now: Label[] = [];
  next: Label[] = [];
  nextNodes: Node[] = [];

  /** `next` is left out at the end of the ladder. */
  show(now: Worth, next?: Worth, write: (value: number) => string = String) {
    for (const [i, key] of (["atk", "hp"] as const).entries()) {
      this.now[i].text = write(now[key]);
      this.nextNodes[i].active = !!next;
      if (next) this.next[i].text = write(next[key]);
    }
  }

  /** What is shown has just risen. */
  celebrate() {
    for (const { node } of this.now) pop(node);
  }
}

/** Attack and hit points beside each other. */
export const WorthRow = ({ ref, ...rest }: Common & { ref?: Slot<WorthTag> }) => {
  const worth = part(WorthTag, {}, ref);
  const value = (i: number) => ({ now: worth.now[i], next: worth.next[i], nextNode: worth.nextNodes[i] });
  return (
    <node {...outer(rest, "attrs", { row: true, gap: 12 }, worth)}>
      <Growing name="atk" picture="sign/attack" text="攻击力" {...value(0)} />
      <Growing name="hp" picture="sign/hp" text="生命值" {...value(1)} />
    </node>
  );
};

/** A level and the next one above it. It swells when it has risen while it shows. */
export class RisingTag extends Component {
  level!: Label;
  next!: Label;
  nextNode!: Node;

  /** Returns whether the level has just risen. */
  show(level: number, canRise: boolean) {
    this.level.text = `Lv.${level}`;
    this.next.text = `Lv.${level + 1}`;
    this.nextNode.active = canRise;
    const isHigher = hasRisen(this, level);
    if (isHigher) pop(this.level.node, 1.8);
    return isHigher;
  }
}

/** The level of whoever is shown, and where the next step leads: it stands in a corner of the scene. */
export const Rising = ({ ref, ...rest }: Common & { ref?: Slot<RisingTag> }) => {
  const rising = part(RisingTag, {}, ref);
  return (
    <node {...outer(rest, "lv", { pin: { right: 28, bottom: 24 }, align: "center", gap: 2 }, rising)}>
      <Text name="num" size={sizes.body} ref={rising.level} />
      <node name="next" layout={{ align: "center", gap: 2 }} node={rising.nextNode}>
        <Icon picture="sign/up" size={40} />
        <Text name="numadd" size={sizes.large} color={colours.gain} ref={rising.next} />
      </node>
    </node>
  );
};

/** What the levels or the stars bring, each a `MilestoneRow`. */
export const Ladder = ({
  step,
  sign,
  ref,
  ...rest
}: Common & { /** Name of its rows. */ step: string; sign?: string; ref?: Slot<ScrollView> }) => (
  <Scroll
    {...rest}
    layout={{ padding: [10, 10], ...rest.layout }}
    rows={{ gap: 8 }}
    use={part(Sprite, { picture: "ui/sunk" })}
    ref={ref}
  >
    <MilestoneRow name={step} {...(sign && { sign })} />
  </Scroll>
);

/** What the next step costs: things of one kind, and gold. */
export class CostTag extends Component {
  item!: PriceTag;
  gold!: PriceTag;

  /** Returns whether there is enough of both. */
  show(held: { items: number; gold: number }, price: { items: number; gold: number }, picture: string) {
    const hasItems = this.item.show(held.items, price.items, picture);
    return this.gold.show(held.gold, price.gold) && hasItems;
  }
}

/** What the next step costs, above its button: things of one kind and gold, or the `Price`s in it. */
export const Cost = ({
  label = "num",
  exact,
  ref,
  children,
  ...rest
}: Common & {
  /** Name of the amounts' nodes. */ label?: string;
  exact?: Exact;
  ref?: Slot<CostTag>;
  children?: Children;
}) => {
  const cost = part(CostTag, {}, ref);
  return (
    <node
      {...outer(
        rest,
        "consume",
        { row: true, height: 56, gap: 22, padding: [0, 26], self: "center", align: "center" },
        part(Sprite, { picture: "ui/sunk" }),
        ...(children ? [] : [cost]),
      )}
    >
      <Text text="消耗：" size={sizes.small} color={colours.soft} />
      {children ?? [
        <Price name="item" picture="item/112" label={label} exact={exact} ref={cost.item} />,
        <Price name="gold" picture="item/1" label={label} ref={cost.gold} />,
      ]}
    </node>
  );
};

/** The ways to the next level: one step, or as far as the purse goes. */
export class RaiseTag extends Component {
  one!: Node;
  all!: Node;
  /** Of the lesser button. */
  look: Look = "quiet";

  /** They go at the end of the ladder, and are grey without the means. */
  show(canRise: boolean, canPay: boolean) {
    this.one.active = this.all.active = canRise;
    promise(this.one, "go", canPay);
    promise(this.all, this.look, canPay);
  }
}

/** The buttons of whatever can be raised, at the foot of its dialog; what else can be done stands before them. */
export const Raise = ({
  verb = "升级",
  look = "quiet",
  one,
  all,
  ref,
  children,
  ...rest
}: Common & {
  verb?: string;
  look?: Look;
  one: Common["tap"];
  all: Common["tap"];
  ref?: Slot<RaiseTag>;
  children?: Children;
}) => {
  const raise = part(RaiseTag, { look }, ref);
  return (
    <node {...outer(rest, "btn", { row: true, gap: 12 }, raise)}>
      {children}
      <Button name="btn_lvupOnetouch" text={`一键${verb}`} look={look} layout={share} tap={all} node={raise.all} />
      <Button name="btn_lvup" text={[...verb].join(" ")} look="go" layout={share} tap={one} node={raise.one} />
    </node>
  );
};

/** What a step of a ladder says: see `Milestone.show`. */
interface Step extends MilestoneMarks {
  isReached: boolean;
  caption: string;
  text: string;
}

/** Fills a `Ladder`, and scrolls it to the step that comes next. */
export function showSteps<Row>(ladder: ScrollView, rows: readonly Row[], describe: (row: Row) => Step) {
  const steps = rows.map(describe);
  UITool.RefreshScrollView(
    ladder.content,
    (row, i) => {
      const { isReached, caption, text, ...marks } = steps[i];
      row.get(Milestone).show(isReached, caption, text, marks);
    },
    steps.length,
  );
  const next = steps.findIndex(step => !step.isReached);
  if (next >= 0) showNextStep(ladder, next);
}

/** The step that a ladder was scrolled to last. */
const shown = new WeakMap<ScrollView, string>();

/**
 * Scrolls a ladder until the first step that wasn't reached yet stands in the middle. As long as that step stays the
 * same, so does the place that the player has scrolled to. `kind` tells the ladders apart that take turns in one view.
 */
export function showNextStep(ladder: ScrollView, reached: number, kind = 0) {
  const steps = ladder.content.children.filter(step => step.active);
  const next = Math.min(reached, steps.length - 1);
  const step = `${kind}: ${next}`;
  if (next < 0 || shown.get(ladder) === step) return;
  shown.set(ladder, step);
  ladder.reveal(steps[next]);
}
