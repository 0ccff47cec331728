import { type Puppet, paint, puppet } from "#engine";

/** A figure made of circles, for trying out animations without any atlas. */
const disc = (name: string, width: number, height: number, colour: string, edge = 4) =>
  paint(name, width, height, pen => {
    pen.beginPath();
    pen.ellipse(width / 2, height / 2, width / 2 - edge, height / 2 - edge, 0, 0, 7);
    pen.fillStyle = colour;
    pen.fill();
    if (!edge) return;
    pen.lineWidth = edge;
    pen.strokeStyle = "#1a1230";
    pen.stroke();
  });

export const dancer: Puppet = puppet({
  pieces: [
    { name: "shadow", picture: disc("dancer/shadow", 160, 44, "#12082a80", 0), ground: true },
    {
      name: "body",
      picture: disc("dancer/body", 130, 150, "#b48cff"),
      rim: disc("dancer/body-rim", 146, 166, "#fff6e0", 0),
      y: 75,
      joint: [0, -75],
    },
    { name: "left", parent: "body", picture: disc("dancer/eye", 34, 44, "#ffffff"), x: -24, y: 20 },
    { name: "right", parent: "body", picture: "dancer/eye", x: 24, y: 20 },
  ],
  animations: {
    hop: {
      seconds: 0.8,
      pose(t, { shadow, body }) {
        const up = Math.abs(Math.sin(t * Math.PI * 2));
        body.y = up * 40;
        body.scaleY = 0.9 + up * 0.14;
        body.scaleX = 1.06 - up * 0.08;
        shadow.scaleX = shadow.scaleY = 1 - up * 0.25;
      },
    },
    wave: {
      seconds: 0.6,
      pose(t, { body }) {
        body.angle = Math.sin(t * Math.PI * 4) * 14;
      },
    },
  },
});
