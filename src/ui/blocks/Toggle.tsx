import { part, type Slot, Sprite, ToggleGroup, Toggle as TogglePart } from "#engine";
import { type Common, outer } from "./parts.ts";
import { RedDot } from "./Signs.tsx";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

/** A box to tick, with its words. */
export const Toggle = ({
  text,
  isChecked = false,
  ref,
  ...rest
}: Common & { text: string; isChecked?: boolean; ref?: Slot<TogglePart> }) => {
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
      <Text name="label" text={text} size={sizes.small} />
    </node>
  );
};

const face = { pin: { left: 0, right: 0, bottom: 0 }, align: "center", justify: "center" } as const;

/** One tab: it stands out while its page shows. Its red dot is the child "red". */
export const Tab = ({
  text,
  isChecked = false,
  ref,
  ...rest
}: Common & { text: string; isChecked?: boolean; ref?: Slot<TogglePart> }) => {
  const toggle = part(TogglePart, { isChecked }, ref);
  return (
    <node {...outer(rest, "tab", { grow: 1, basis: 0, height: 72 }, toggle)}>
      <node name="off" layout={{ ...face, height: 62 }} node={toggle.blank} use={part(Sprite, { picture: "ui/tab" })}>
        <Text name="label" text={text} color={colours.soft} align="center" />
      </node>
      <node name="on" layout={{ ...face, height: 72 }} node={toggle.mark} use={part(Sprite, { picture: "ui/tab-on" })}>
        <Text name="label" text={text} size={sizes.large} color={colours.gold} align="center" />
      </node>
      <RedDot layout={{ pin: { right: 2, top: 0 } }} />
    </node>
  );
};

/** Tabs beside each other, one of them chosen. */
export const TabBar = ({
  tabs,
  chosen = 0,
  ref,
  ...rest
}: Common & { /** Names and words. */ tabs: Record<string, string>; chosen?: number; ref?: Slot<ToggleGroup> }) => (
  <node {...outer(rest, "tabs", { row: true, gap: 8, padding: [0, 16] }, part(ToggleGroup, {}, ref))}>
    {Object.entries(tabs).map(([name, text], i) => (
      <Tab name={name} text={text} isChecked={i === chosen} />
    ))}
  </node>
);
