import { part, type Slot } from "#engine";
import { ShowGrey } from "../../core/ShowGrey.ts";
import { Button } from "../blocks/index.ts";

/** A button that can be shown as not to be had, by `grey.setStatus(true)`; it looks as `promise` leaves it. */
export const GreyButton = ({
  grey,
  look = "plain",
  ...rest
}: Parameters<typeof Button>[0] & { grey: Slot<ShowGrey> }) => {
  const status = part(ShowGrey, { spriteFrames: ["ui/button/grey", `ui/button/${look}`] }, grey);
  return <Button {...rest} look={look} face={status.changeSprs[0]!} use={status} />;
};
