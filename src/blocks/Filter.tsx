import { part, type Slot, Sprite, Toggle, ToggleGroup } from "#engine";
import { Late } from "./Late.tsx";
import { Icon } from "./Picture.tsx";
import { type Common, outer } from "./parts.ts";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

/** All elements, and then each: arcane, ice, fire, holy, thunder. */
export const elementSigns = ["全部", ...[2, 4, 3, 1, 5].map(element => `skill/skill_${element}`)];

const Face = ({ text, isChosen }: { text: string; isChosen: boolean }) =>
  text.includes("/") ? (
    <Icon picture={text} size={isChosen ? 46 : 40} />
  ) : (
    <Text text={text} size={sizes.small} color={isChosen ? colours.white : colours.soft} align="center" />
  );

/** Small words or signs ("skill/skill_1") beside each other, one of them chosen: what a list shows. */
export const Filter = ({
  texts,
  names = texts.map((_, i) => `#${i}`),
  ref,
  ...rest
}: Common & { texts: readonly string[]; names?: readonly string[]; ref?: Slot<ToggleGroup> }) => (
  <node {...outer(rest, "filter", { row: true, gap: 6 }, part(ToggleGroup, {}, ref))}>
    {texts.map((text, i) => {
      const toggle = part(Toggle, { isChecked: i === 0 });
      const face = {
        pin: { left: 0, right: 0, top: 4, bottom: 4 },
        padding: { bottom: 6 },
        align: "center",
        justify: "center",
      } as const;
      return (
        <node name={names[i]} layout={{ grow: 1, basis: 0, height: 64 }} use={toggle}>
          <Late name="off" layout={face} node={toggle.blank} use={part(Sprite, { picture: "ui/sunk" })}>
            <Face text={text} isChosen={false} />
          </Late>
          <Late name="on" layout={face} node={toggle.mark} use={part(Sprite, { picture: "ui/button/quiet" })}>
            <Face text={text} isChosen />
          </Late>
        </node>
      );
    })}
  </node>
);
