import { Component, Label, Node, type NumberFont, type Player, paint, puppet, Skeleton, tween } from "#engine";

const disc = (name: string, size: number, colour: string) =>
  paint(name, size, size, pen => {
    pen.fillStyle = colour;
    pen.beginPath();
    pen.arc(size / 2, size / 2, size / 2, 0, 7);
    pen.fill();
  });

const walker = puppet({
  pieces: [
    { name: "shadow", picture: disc("bench/shadow", 60, "#00000060"), ground: true, scale: 0.8 },
    {
      name: "body",
      picture: disc("bench/body", 60, "#b48cff"),
      rim: disc("bench/rim", 70, "#fff6e0"),
      y: 30,
      joint: [0, -30],
    },
    { name: "left", parent: "body", picture: disc("bench/eye", 14, "#ffffff"), x: -10, y: 8 },
    { name: "right", parent: "body", picture: "bench/eye", x: 10, y: 8 },
    { name: "hat", parent: "body", picture: disc("bench/hat", 30, "#ff7043"), y: 34 },
  ],
  animations: {
    move1: {
      seconds: 0.8,
      pose(t, { shadow, body, hat }) {
        const hop = Math.abs(Math.sin(t * Math.PI * 2));
        body.y = hop * 10;
        body.angle = Math.sin(t * Math.PI * 2) * 7;
        hat.y = hop * 3;
        shadow.scaleX = 1 - hop * 0.2;
      },
    },
  },
});

const font: NumberFont = { name: "bench", size: 36, fill: ["#ffffff", "#ffe9b8"], outline: 4, outlineColor: "#1a1230" };

class Walk extends Component {
  override onUpdate(dt: number) {
    this.node.y -= 20 * dt;
    if (this.node.y < -600) this.node.y = 600;
  }
}

class Flight extends Component {
  override onLoad() {
    this.fly();
  }
  private fly() {
    const { node } = this;
    node.place(Math.random() * 640 - 320, Math.random() * 1100 - 550).scale = 1;
    node.get(Label).text = String(Math.floor(Math.random() * 99999));
    const [x, y] = [node.x + 30, node.y + 40];
    tween(node)
      .to(0.36, { x, y }, "quartOut")
      .wait(0.1)
      .to(0.03, { scale: 0.6 })
      .call(() => this.fly());
  }
}

/** A full battle as the engine sees it: 300 walking figures and 100 numbers in flight. */
export function crowd(game: Player) {
  const layer = (name: string) => game.root.add(new Node(name));
  const [monsters, flying] = [layer("monsters"), layer("numbers")];
  for (let i = 0; i < 300; i++) {
    const node = monsters.add(new Node(`m${i}`)).place((i % 20) * 34 - 320, Math.floor(i / 20) * 70 - 500);
    node.use(Skeleton, { puppet: walker }).play("move1", true);
    node.get(Skeleton).advance(Math.random());
    node.use(Walk);
  }
  for (let i = 0; i < 100; i++) {
    const node = flying.add(new Node(`n${i}`));
    node.use(Label, { font, size: 28, spacing: -10 });
    node.use(Flight);
  }
}
