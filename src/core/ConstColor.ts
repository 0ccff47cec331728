/** Of things, by their quality from 1 to 7: frames, names and what shines behind them. */
export const qualityColours = ["#ffffff", "#d0ff99", "#5d7aff", "#aa84ff", "#ffd226", "#ff4d67", "#ff8ad8"] as const;

/** Colours that code gives to texts and pictures. */
export const ConstColor = {
  /** A cost that the player can't pay. */
  ItemLack: "#ec3f17",
  /** Sold out for today. */
  grey: "#ececec",
  /** Enough books for the next level. */
  skillMax: "#ffd801",
  /** Days that aren't chosen. */
  sevenDaysToggle: "#888888",
  normalYellow: "#ebfa76",
  togLabUnSel: "#5c6380",
  equipTogUnSel: "#c2cfd5",
} as const;
