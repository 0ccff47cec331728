import type { FlexStyle } from "#engine";

/** The field ends with the screen's lower edge, however tall the screen is: this is its height. */
const BOTTOM = 1280;

export const whole: FlexStyle = { pin: { left: 0, right: 0, top: 0, bottom: 0 } };

/** The field's upper left corner. */
export const corner: FlexStyle = { pin: { left: 0, bottom: BOTTOM } };

/** Where something stands whose middle is a point of the field, y downward as in the simulation. */
export const onField = (x: number, y: number, width: number, height: number): FlexStyle => ({
  pin: { left: x - width / 2, bottom: BOTTOM - y - height / 2 },
  width,
  height,
});
