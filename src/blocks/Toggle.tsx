import {
  type Children,
  Component,
  type Label,
  type Node,
  part,
  type Slot,
  Sprite,
  ToggleGroup,
  Toggle as TogglePart,
} from "#engine";
import { Late } from "./Late.tsx";
import { Icon } from "./Picture.tsx";
import { type Common, outer, share } from "./parts.ts";
import { RedDot } from "./Signs.tsx";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

/** A box to tick, with its words. */
export const Toggle = ({
  text = "",
  isChecked = false,
  ref,
  label,
  ...rest
}: Common & { text?: string; isChecked?: boolean; ref?: Slot<TogglePart>; label?: Slot<Label> }) => {
  const toggle = part(TogglePart, { isChecked }, ref);
  return (
    <node {...outer(rest, "toggle", { row: true, gap: 12, minHeight: 64, align: "center" }, toggle)}>
      <node name="box" layout={{ width: 48, height: 48 }} use={part(Sprite, { picture: "ui/box" })}>
        <node
          name="mark"
          layout={{ pin: { left: -2, right: -6, top: -8, bottom: 0 } }}
          node={toggle.mark}
          use={part(Sprite, { picture: "ui/check" })}
        />
      </node>
      <Text name="label" text={text} size={sizes.small} ref={label} />
    </node>
  );
};

/** One tab: it stands out while its page shows. */
export const Tab = ({
  text,
  isChecked = false,
  red,
  lock,
  ref,
  ...rest
}: Common & {
  text: string;
  isChecked?: boolean;
  red?: Slot<Node> | undefined;
  lock?: Slot<Node> | undefined;
  ref?: Slot<TogglePart>;
}) => {
  const toggle = part(TogglePart, { isChecked }, ref);
  const face = (top: number, bottom: number) =>
    ({ pin: { left: 0, right: 0, top, bottom }, padding: [0, 10], align: "center", justify: "center" }) as const;
  return (
    <node {...outer(rest, "tab", { grow: 1, basis: 0, height: 72 }, toggle)}>
      <Late name="off" layout={face(8, 8)} node={toggle.blank} use={part(Sprite, { picture: "ui/tab" })}>
        <Text name="label" text={text} color={colours.soft} align="center" />
      </Late>
      <Late name="on" layout={face(0, 0)} node={toggle.mark} use={part(Sprite, { picture: "ui/tab-on" })}>
        <Text name="label" text={text} size={sizes.large} color={colours.gold} align="center" />
      </Late>
      <Icon name="lock" picture="sign/lock" size={36} layout={{ pin: { right: 6, top: 0 } }} hidden node={lock} />
      <RedDot layout={{ pin: { right: 2, top: 0 } }} node={red} />
    </node>
  );
};

interface TabProps extends Common {
  /** Names and words. */
  tabs: Record<string, string>;
  chosen?: number;
  red?: readonly Slot<Node>[];
  locks?: readonly Slot<Node>[];
  ref?: Slot<ToggleGroup>;
}

/** Tabs beside each other, one of them chosen. */
export const TabBar = ({ tabs, chosen = 0, red, locks, ref, ...rest }: TabProps) => (
  <node {...outer(rest, "tabs", { row: true, gap: 8, padding: [0, 16] }, part(ToggleGroup, {}, ref))}>
    {Object.entries(tabs).map(([name, text], i) => (
      <Tab name={name} text={text} isChecked={i === chosen} red={red?.[i]} lock={locks?.[i]} />
    ))}
  </node>
);

/** A sheet with tabs on it: they are in "tabs", what the chosen one shows is in "page". */
export const TabSheet = ({ tabs, chosen, red, locks, ref, children, ...rest }: TabProps & { children?: Children }) => (
  <node {...outer(rest, "sheet", { grow: 1, shrink: 1 })}>
    <node
      name="paper"
      layout={{ pin: { left: 0, right: 0, top: 64, bottom: 0 } }}
      use={part(Sprite, { picture: "ui/sheet" })}
    />
    <TabBar tabs={tabs} chosen={chosen} red={red} locks={locks} ref={ref} />
    <node name="page" layout={{ grow: 1, shrink: 1, gap: 12, padding: [16, 20] }}>
      {children}
    </node>
  </node>
);

/** A few words over something; it goes when there are none. */
export class Note extends Component {
  label!: Label;

  show(text: string) {
    this.node.active = text !== "";
    this.label.text = text;
  }
}

/** The pages of a large screen, at its lower edge: each with a sign and a word. */
export const PageBar = ({
  tabs,
  red,
  notes,
  ref,
  ...rest
}: Common & {
  /** Names, signs and words. */
  tabs: Record<string, readonly [picture: string, text: string]>;
  red?: readonly Slot<Node>[];
  /** Over each sign. */
  notes?: readonly Slot<Note>[];
  ref?: Slot<ToggleGroup>;
}) => (
  <node
    {...outer(
      rest,
      "pages",
      { row: true, height: 108 },
      part(Sprite, { picture: "ui/bottom" }),
      part(ToggleGroup, {}, ref),
    )}
  >
    {Object.entries(tabs).map(([name, [picture, text]], i) => {
      const toggle = part(TogglePart, { isChecked: i === 0 });
      const note = part(Note, {}, notes?.[i]);
      const face = (top: number) =>
        ({ pin: { left: 4, right: 4, top, bottom: 0 }, padding: { top: 4 }, align: "center" }) as const;
      return (
        <node name={name} layout={share} use={toggle}>
          <Late name="off" layout={face(8)} node={toggle.blank}>
            <Icon picture={picture} size={58} />
            <Text name="label" text={text} size={sizes.small} color={colours.soft} />
          </Late>
          <Late name="on" layout={face(-22)} node={toggle.mark} use={part(Sprite, { picture: "ui/tab-on" })}>
            <Icon picture={picture} size={78} layout={{ margin: { top: 2 } }} />
            <Text name="label" text={text} color={colours.gold} />
          </Late>
          {notes && (
            <node
              name="note"
              layout={{ pin: { top: -20 }, self: "center", height: 34, padding: [0, 12], justify: "center" }}
              use={[part(Sprite, { picture: "ui/tag" }), note]}
              hidden
            >
              <Text name="text" size={sizes.least} ref={note.label} />
            </node>
          )}
          <RedDot layout={{ pin: { left: "50%", top: 4 }, margin: { left: 18 } }} {...(red && { node: red[i] })} />
        </node>
      );
    })}
  </node>
);
