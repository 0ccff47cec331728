import { paint as paintWhole } from "#engine";
import { colours } from "../blocks/index.ts";

/** What the start screen is made of: a night with a light in it, a wall to defend, and the game's name cut from paper. */

type Pen = CanvasRenderingContext2D;

/** Nothing runs over the picture's edge, so that stones may be cut by it. */
function paint(name: string, width: number, height: number, draw: (pen: Pen, width: number, height: number) => void) {
  paintWhole(name, width, height, (pen, w, h) => {
    pen.beginPath();
    pen.rect(0, 0, w, h);
    pen.clip();
    draw(pen, w, h);
  });
}

function gradient(pen: Pen, from: number, to: number, ...stops: string[]) {
  const fill = pen.createLinearGradient(0, from, 0, to);
  stops.forEach((colour, i) => {
    fill.addColorStop(i / (stops.length - 1), colour);
  });
  return fill;
}

function glow(pen: Pen, width: number, height: number, ...stops: string[]) {
  const [x, y] = [width / 2, height / 2];
  const fill = pen.createRadialGradient(x, y, 0, x, y, x);
  stops.forEach((colour, i) => {
    fill.addColorStop(i / (stops.length - 1), colour);
  });
  return fill;
}

paint("start/sky", 48, 320, (pen, w, h) => {
  pen.fillStyle = gradient(pen, 0, h, "#1c1546", "#33257a", "#6a42a4", "#b46aa8", "#f0a58c");
  pen.fillRect(0, 0, w, h);
});

/** Turns slowly behind the heroes. */
paint("start/rays", 480, 480, (pen, w, h) => {
  pen.translate(w / 2, h / 2);
  pen.beginPath();
  const rays = 14;
  for (let i = 0; i < rays; i++) {
    const angle = (i / rays) * Math.PI * 2;
    pen.moveTo(0, 0);
    pen.arc(0, 0, w / 2, angle, angle + Math.PI / rays);
  }
  const fill = pen.createRadialGradient(0, 0, 30, 0, 0, w / 2);
  fill.addColorStop(0, "#fff0c066");
  fill.addColorStop(1, "#fff0c000");
  pen.fillStyle = fill;
  pen.fill();
});

paint("start/glow", 240, 240, (pen, w, h) => {
  pen.fillStyle = glow(pen, w, h, "#ffe9b0cc", "#ffc88a55", "#ffb07000");
  pen.fillRect(0, 0, w, h);
});

/** Two rows of firs, as wide as half the screen: they repeat. */
paint("start/firs", 360, 170, (pen, w, h) => {
  const firs = (colour: string, top: number, count: number, shift: number) => {
    pen.fillStyle = colour;
    for (let i = -1; i <= count; i++) {
      const x = ((i + shift) * w) / count;
      const tall = top + ((i * 37) % 5) * 7;
      const half = 28;
      pen.beginPath();
      pen.moveTo(x, h - tall);
      for (let step = 1; step <= 4; step++) {
        const y = h - tall + (tall * step) / 4.4;
        pen.lineTo(x + half * (0.3 + step * 0.2), y);
        pen.lineTo(x + half * (0.1 + step * 0.16), y - 4);
      }
      pen.lineTo(x + half, h);
      pen.lineTo(x - half, h);
      for (let step = 4; step >= 1; step--) {
        const y = h - tall + (tall * step) / 4.4;
        pen.lineTo(x - half * (0.1 + step * 0.16), y - 4);
        pen.lineTo(x - half * (0.3 + step * 0.2), y);
      }
      pen.fill();
    }
  };
  firs("#5d3f8c", 120, 9, 0.5);
  firs("#3c2c70", 84, 10, 0);
  pen.fillStyle = "#3c2c70";
  pen.fillRect(0, h - 14, w, 14);
});

const stones = { light: "#a9a2cf", face: "#857db4", dark: "#655d97", joint: "#332b62" };

function stone(pen: Pen, x: number, y: number, w: number, h: number, shade: string) {
  pen.fillStyle = stones.joint;
  pen.fillRect(x, y, w, h);
  pen.fillStyle = stones.light;
  pen.beginPath();
  pen.roundRect(x + 2, y + 2, w - 4, h - 5, 6);
  pen.fill();
  pen.fillStyle = shade;
  pen.beginPath();
  pen.roundRect(x + 2, y + 6, w - 4, h - 9, 6);
  pen.fill();
}

/** One battlement and the gap beside it: they repeat. */
paint("start/battlement", 180, 84, (pen, w, h) => {
  pen.fillStyle = colours.ink;
  pen.beginPath();
  pen.roundRect(22, 0, 116, h, [14, 14, 0, 0]);
  pen.fill();
  pen.fillRect(0, h - 32, w, 32);
  stone(pen, 27, 5, 106, 40, stones.face);
  stone(pen, 27, 45, 52, h - 45, stones.dark);
  stone(pen, 79, 45, 54, h - 45, stones.face);
  stone(pen, 138, h - 27, 64, 27, stones.dark);
  stone(pen, -42, h - 27, 64, 27, stones.dark);
});

paint("start/wall", 180, 120, (pen, w, h) => {
  const rows = 3;
  const tall = h / rows;
  for (let row = 0; row < rows; row++) {
    for (let i = -1; i < 3; i++) {
      const shade = (row * 5 + i * 3) % 4 ? stones.face : stones.dark;
      stone(pen, i * 90 + (row % 2) * 45, row * tall, 90, tall, shade);
    }
  }
  pen.fillStyle = "#2a1f6070";
  pen.fillRect(0, 0, w, h);
});

const star = (pen: Pen, x: number, y: number, points: number, outer: number, inner: number) => {
  pen.beginPath();
  for (let i = 0; i < points * 2; i++) {
    const angle = (i * Math.PI) / points;
    const far = i % 2 ? inner : outer;
    pen.lineTo(x + Math.sin(angle) * far, y - Math.cos(angle) * far);
  }
  pen.closePath();
};

/** Sparks of the night sky, as wide as half the screen. */
paint("start/stars", 360, 420, (pen, w, h) => {
  const scattered = (i: number) => Math.abs(Math.sin(i * 12.9898) * 43758.5453) % 1;
  for (let i = 0; i < 26; i++) {
    const size = i % 5 ? 2 + (i % 3) : 11;
    pen.fillStyle = i % 5 ? "#d9ceff88" : "#fff2c8bb";
    star(pen, 12 + scattered(i) * (w - 24), 12 + scattered(i + 50) * (h - 24), 4, size, size / 4);
    pen.fill();
  }
});

/** The defenders' colours, hung from the wall. */
paint("start/banner", 150, 190, (pen, w, h) => {
  const cloth = (inset: number) => {
    pen.beginPath();
    pen.moveTo(inset, 6);
    pen.lineTo(w - inset, 6);
    pen.lineTo(w - inset, h - 46 - inset * 0.4);
    pen.lineTo(w / 2, h - 8 - inset * 1.2);
    pen.lineTo(inset, h - 46 - inset * 0.4);
    pen.closePath();
  };
  for (const [inset, colour] of [
    [4, colours.ink],
    [9, "#ffb52e"],
    [17, colours.ink],
    [20, "#7a48d6"],
  ] as const) {
    cloth(inset);
    pen.fillStyle = colour;
    pen.fill();
  }
  pen.fillStyle = colours.ink;
  pen.beginPath();
  pen.roundRect(0, 0, w, 16, 6);
  pen.fill();
  pen.lineJoin = "round";
  pen.lineWidth = 8;
  pen.strokeStyle = colours.ink;
  star(pen, w / 2, 84, 8, 40, 14);
  pen.stroke();
  pen.fillStyle = "#ffe08a";
  pen.fill();
});

/** A torch, with the light that it throws on the wall. */
paint("start/torch", 160, 200, (pen, w) => {
  const flame = (size: number, colour: string) => {
    pen.beginPath();
    pen.moveTo(w / 2, 84 - size * 1.5);
    pen.bezierCurveTo(w / 2 + size * 1.3, 84 - size * 0.2, w / 2 + size * 0.8, 84 + size, w / 2, 84 + size);
    pen.bezierCurveTo(w / 2 - size * 0.8, 84 + size, w / 2 - size * 1.3, 84 - size * 0.2, w / 2, 84 - size * 1.5);
    pen.fillStyle = colour;
    pen.fill();
  };
  pen.fillStyle = glow(pen, w, 168, "#ffb04a99", "#ff8a2e33", "#ff8a2e00");
  pen.fillRect(0, 0, w, 168);
  pen.fillStyle = colours.ink;
  pen.beginPath();
  pen.roundRect(w / 2 - 13, 104, 26, 76, 8);
  pen.fill();
  pen.fillStyle = "#9a5a34";
  pen.beginPath();
  pen.roundRect(w / 2 - 8, 108, 16, 67, 5);
  pen.fill();
  for (const [size, colour] of [
    [32, colours.ink],
    [27, "#ff7a2e"],
    [19, "#ffc24a"],
    [10, "#fff6d8"],
  ] as const)
    flame(size, colour);
});

/** The wall fades into the dark below, where texts stand. */
paint("start/dusk", 48, 200, (pen, w, h) => {
  pen.fillStyle = gradient(pen, 0, h, "#1d164000", "#1d1640aa", "#1d1640ee");
  pen.fillRect(0, 0, w, h);
});

/** The name in letters of paper: dark edge, cream rim, gold face with a light upper edge, each a little askew. */
paint("logo", 640, 230, (pen, w, h) => {
  const letters = [..."Quarnel"].map((letter, i) => ({
    letter,
    size: i ? 148 : 190,
    turn: [-7, 4, -3, 5, -4, 3, -5][i]!,
  }));
  const font = (size: number) => `${size}px "ZCOOL KuaiLe"`;
  const widths = letters.map(({ letter, size }) => {
    pen.font = font(size);
    return pen.measureText(letter).width * 0.98;
  });
  const whole = widths.reduce((sum, width) => sum + width, 0);
  pen.textAlign = "center";
  pen.lineJoin = "round";
  const each = (draw: (letter: string, size: number) => void) => {
    let x = (w - whole) / 2;
    letters.forEach(({ letter, size, turn }, i) => {
      const middle = x + widths[i]! / 2;
      const arch = ((middle - w / 2) / (w / 2)) ** 2;
      pen.save();
      pen.translate(middle, h * 0.72 + arch * 26);
      pen.rotate((turn * Math.PI) / 180);
      pen.font = font(size);
      draw(letter, size);
      pen.restore();
      x += widths[i]!;
    });
  };
  const edge = (width: number, colour: string, drop = 0) =>
    each(letter => {
      pen.lineWidth = width;
      pen.strokeStyle = colour;
      pen.strokeText(letter, 0, drop);
    });
  edge(44, "#12092e88", 10);
  edge(42, colours.paper);
  edge(28, colours.ink, 3);
  edge(24, colours.ink);
  each((letter, size) => {
    pen.fillStyle = "#fff6c8";
    pen.fillText(letter, 0, 0);
    pen.save();
    pen.beginPath();
    pen.fillStyle = gradient(pen, -size * 0.7, 0, "#ffe27a", "#ffb52e", "#f07a1c");
    pen.fillText(letter, 0, 4);
    pen.restore();
  });
});

/** A ring of magic with a gap: it turns while the game waits. */
paint("start/waiting", 150, 150, (pen, w, h) => {
  pen.translate(w / 2, h / 2);
  pen.lineCap = "round";
  for (const [width, colour] of [
    [22, colours.ink],
    [12, colours.gold],
  ] as const) {
    pen.lineWidth = width;
    pen.strokeStyle = colour;
    for (let i = 0; i < 3; i++) {
      pen.beginPath();
      pen.arc(0, 0, 52, i * 2.094, i * 2.094 + 1.4);
      pen.stroke();
    }
  }
});
