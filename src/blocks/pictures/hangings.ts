import { paint } from "#engine";
import { down } from "../pen.ts";
import { colours } from "../theme.ts";

/** Standards that hang side by side, one for each difficulty of an elite stage, and one for what is still closed. */
for (const [name, trim, top, bottom] of [
  ["1", "#b8e89a", "#5a9a5e", "#2f6448"],
  ["2", "#c8b4ff", "#7a58c8", "#452f8c"],
  ["3", "#ffc07a", "#d04a4a", "#7e1f3a"],
  ["off", "#8a82b4", "#4c4680", "#2f2a5a"],
] as const)
  paint(
    `raid-ui/cloth/${name}`,
    120,
    160,
    (pen, w, h) => {
      const cloth = (inset: number) =>
        new Path2D(
          `M${inset} ${inset}H${w - inset}V${h - 34 - inset * 0.4}L${w / 2} ${h - 4 - inset * 1.2}L${inset} ${h - 34 - inset * 0.4}Z`,
        );
      pen.fillStyle = colours.ink;
      pen.fill(cloth(0));
      pen.fillStyle = trim;
      pen.fill(cloth(3));
      pen.fillStyle = colours.ink;
      pen.fill(cloth(7));
      pen.fillStyle = down(pen, 0, h, top, bottom);
      pen.fill(cloth(9));
      pen.fillStyle = down(pen, 9, 40, "#1a123070", "#1a123000");
      pen.fillRect(9, 9, w - 18, 31);
    },
    [20, 44, 20, 50],
  );

/** What flies up from a fire. */
paint("raid-ui/ember", 24, 24, pen => {
  const light = pen.createRadialGradient(12, 12, 0, 12, 12, 12);
  light.addColorStop(0, "#ffffff");
  light.addColorStop(0.35, "#ffffffd0");
  light.addColorStop(1, "#ffffff00");
  pen.fillStyle = light;
  pen.fillRect(0, 0, 24, 24);
});
