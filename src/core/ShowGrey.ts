import { type Colour, Component, type Label, type Sprite } from "#engine";

/** Shows a group of labels and pictures as not to be had. What is tapped stays tappable. */
export class ShowGrey extends Component {
  /** Labels whose outlines change. */
  outlines: Label[] = [];
  sprites: Sprite[] = [];
  labels: Label[] = [];
  /** Sprites that change their picture. */
  changeSprs: Sprite[] = [];
  /** Of each pair the first is grey, the second normal. */
  outlineColor: [grey: Colour, normal: Colour] = ["#3a3a4a", "#1a1230"];
  labelColor: [grey: Colour, normal: Colour] = ["#c8c8d0", "#ffffff"];
  spriteFrames: (string | null)[] = [];
  isGrey = false;

  setStatus(grey: boolean) {
    if (grey === this.isGrey) return;
    this.isGrey = grey;
    const i = grey ? 0 : 1;
    for (const label of this.outlines) label.outlineColor = this.outlineColor[i];
    for (const sprite of this.sprites) sprite.grey = grey;
    for (const label of this.labels) label.color = this.labelColor[i];
    for (const sprite of this.changeSprs) sprite.picture = this.spriteFrames[i] ?? null;
  }
}
