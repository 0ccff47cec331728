import type { FlexStyle } from "#engine";

/** From the field's upper edge to the screen's lower one, however tall the screen is. */
export const FIELD = 1250;

/** The field's upper left corner. */
export const corner: FlexStyle = { pin: { left: 0, bottom: FIELD } };

/** Where something stands whose middle is a point of the field, y downward as in the simulation. */
export const onField = (x: number, y: number, width: number, height: number): FlexStyle => ({
  pin: { left: x - width / 2, bottom: FIELD - y - height / 2 },
  width,
  height,
});
