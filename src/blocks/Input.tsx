import { EditBox, part, type Slot, Sprite } from "#engine";
import { type Common, outer } from "./parts.ts";
import { Text } from "./Text.tsx";
import { sizes } from "./theme.ts";

/** A line for the player to type. */
export const Input = ({
  hint = "",
  maxLength = 100,
  numeric = false,
  ref,
  ...rest
}: Common & { hint?: string; maxLength?: number; numeric?: boolean; ref?: Slot<EditBox> }) => {
  const edit = part(EditBox, { hint, maxLength, numeric }, ref);
  return (
    <node
      {...outer(
        rest,
        "editBox",
        { height: 64, padding: [0, 16], justify: "center" },
        part(Sprite, { picture: "ui/sunk" }),
        edit,
      )}
    >
      <Text name="text" size={sizes.small} outline={0} ref={edit.label} />
    </node>
  );
};
