import { paint } from "#engine";
import { down } from "../pen.ts";
import { colours } from "../theme.ts";

/** The hall where heroes present themselves: night, rays of light, curtains of paper and a round stage. */
export const hall = paint("ui/hall", 720, 740, (pen, width, height) => {
  const cut = (path: string, fill: string | CanvasGradient, shadow = true) => {
    pen.save();
    if (shadow) {
      pen.shadowColor = "#0a08228c";
      pen.shadowBlur = 16;
      pen.shadowOffsetY = -6;
    }
    pen.fillStyle = fill;
    pen.fill(new Path2D(path));
    pen.restore();
  };
  const oval = (y: number, rx: number, ry: number, fill: string) => {
    pen.fillStyle = fill;
    pen.beginPath();
    pen.ellipse(width / 2, y, rx, ry, 0, 0, 7);
    pen.fill();
  };

  pen.fillStyle = down(pen, 0, height, "#2c2a72", "#5a4ab0", "#8a5cc0");
  pen.fillRect(0, 0, width, height);
  pen.beginPath();
  pen.rect(0, 0, width, height);
  pen.clip();
  pen.fillStyle = "#ffe6a81a";
  for (let i = 0; i < 18; i++) {
    const angle = (i / 18) * Math.PI * 2 + 0.1;
    pen.beginPath();
    pen.moveTo(360, 360);
    pen.arc(360, 360, 640, angle, angle + 0.17);
    pen.fill();
  }
  const halo = pen.createRadialGradient(360, 350, 0, 360, 350, 280);
  halo.addColorStop(0, "#fff3c8e6");
  halo.addColorStop(0.45, "#ffd98a70");
  halo.addColorStop(1, "#ffd98a00");
  pen.fillStyle = halo;
  pen.fillRect(0, 0, width, height);

  let seed = 5;
  const random = () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  for (let i = 0; i < 46; i++) {
    const [x, y, size] = [random() * 720, 90 + random() * 430, 3 + random() * 11];
    pen.fillStyle = `rgba(255,246,216,${0.35 + random() * 0.6})`;
    pen.beginPath();
    for (let corner = 0; corner < 8; corner++) {
      const reach = corner % 2 ? size * 0.26 : size;
      pen.lineTo(x + Math.sin((corner * Math.PI) / 4) * reach, y + Math.cos((corner * Math.PI) / 4) * reach);
    }
    pen.fill();
  }

  for (const mirrored of [false, true]) {
    pen.save();
    if (mirrored) pen.transform(-1, 0, 0, 1, width, 0);
    cut("M-10 0H186C160 190 120 270 40 330C70 430 66 540 44 660H-10Z", "#4a2f8e");
    cut("M-10 0H140C120 170 84 250 20 306C44 420 40 540 24 660H-10Z", "#643fae");
    cut("M-10 0H86C76 160 50 220 -10 262Z", "#8353c8");
    pen.restore();
  }
  cut("M-10 560Q360 500 730 560V760H-10Z", down(pen, 530, 740, "#7a5fc0", "#3f3488"));
  oval(592, 196, 46, `${colours.ink}80`);
  oval(578, 186, 44, colours.ink);
  oval(576, 180, 39, "#b8862e");
  oval(566, 180, 39, "#ffd76a");
  oval(565, 158, 33, colours.ink);
  oval(565, 154, 30, "#7a52c8");
  oval(565, 112, 21, "#9a72e8");
});
