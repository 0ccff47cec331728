import { type Children, Component, type Label, type Node, ProgressBar, part, type Slot, Sprite } from "#engine";
import { Late, type Later } from "./Late.tsx";
import { Icon } from "./Picture.tsx";
import type { Common } from "./parts.ts";
import { centred, whole } from "./parts.ts";
import { Reward } from "./Reward.tsx";
import { RedDot } from "./Signs.tsx";
import { StarRow, Stars } from "./Stars.tsx";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

/** What a cell shows of a thing or of somebody: see `faces.ts` for everything that players own. */
export interface Face {
  /** 1 to 7: the frame's colour, and corners that grow richer. */
  quality: number;
  icon: string | null;
  /** None is written when it is 0. */
  level?: number;
  /** Of equipment: 1 for S, 2 for SS, and the stars of its grade, up to 3. */
  s?: number;
  star?: number;
  /** Of heroes and followers, up to 10. */
  stars?: number;
  /** What it does at the moment: "上阵中". Without it a screen shows or hides `worn` itself. */
  worn?: string;
  /** Not owned yet: the pieces that are there, and how many it takes. */
  pieces?: readonly [held: number, needed: number];
}

/** The colour of what can't be chosen now. */
const shadow = "#8c86a8";

/** How many pieces are there of somebody who isn't owned yet. */
class Pieces extends Component {
  bar!: ProgressBar;
  count!: Label;

  show(held: number, needed: number) {
    this.bar.value = Math.min(1, held / needed);
    this.count.text = `${held}/${needed}`;
  }
}

const PiecesBar = () => {
  const pieces = part(Pieces);
  const progress = part(ProgressBar, {}, pieces.bar);
  return (
    <node
      name="track"
      layout={{ pin: { left: 6, right: 6, bottom: 8 }, height: 28, padding: 5, ...centred }}
      use={[part(Sprite, { picture: "ui/track" }), progress, pieces]}
    >
      <node
        name="fill"
        layout={{ pin: { left: 5, top: 5, bottom: 5 }, minWidth: 16 }}
        node={progress.bar}
        use={part(Sprite, { picture: "ui/bar/gold" })}
      />
      <Text name="num" size={sizes.least} align="center" ref={pieces.count} />
    </node>
  );
};

/**
 * Draws whatever a player can own in the frame of its quality. Its marks are nodes that a screen shows after that: drawing
 * hides them.
 */
export class Cell extends Component {
  frame!: Sprite;
  icon!: Sprite;
  lv!: Label;
  sMark!: Sprite;
  star!: Sprite;
  stars!: Later;
  pieces!: Later;
  /** "装备中" or "上阵中", "已选择", it can grow, something waits. */
  worn!: Node;
  wornLabel!: Label;
  chosen!: Node;
  lvup!: Node;
  red!: Node;

  draw({ quality, icon, level = 0, s = 0, star = 0, stars = 0, worn, pieces }: Face, isGrey = false) {
    this.frame.picture = `equip/itemframe_lv${quality}`;
    this.icon.picture = icon;
    for (const sprite of [this.frame, this.icon, this.sMark, this.star]) {
      sprite.grey = isGrey;
      sprite.color = isGrey ? shadow : colours.white;
    }
    this.lv.color = isGrey ? shadow : colours.white;
    this.chosen.active = this.lvup.active = this.red.active = false;
    this.lv.text = level ? `Lv.${level}` : "";
    this.sMark.picture = s ? `equip/item${s === 1 ? "S" : "SS"}` : null;
    this.star.picture = star ? `equip/itemstar${star}` : null;
    this.stars.node.active = stars > 0;
    if (stars) this.stars.get(StarRow).show(stars, false);
    this.sMark.node.layout({ pin: { left: 3, top: worn ? 19 : -2 } }); // below the worn mark
    if (worn !== undefined) {
      this.worn.active = worn !== "";
      this.wornLabel.text = worn;
    }
    this.pieces.node.active = !!pieces;
    if (pieces) this.pieces.get(Pieces).show(...pieces);
  }

  /** Draws a member of a group. Whoever is missing stands in the shade, and can still be told from others of his kind. */
  drawMember(face: Face, isMissing: boolean) {
    this.draw(face, isMissing);
    this.icon.grey = false;
  }
}

/** The one cell for equipment, heroes, followers, artifacts and pets. The texts are what its marks say. */
export const CellIcon = ({
  size = 100,
  wornText = "装备中",
  chosenText = "",
  ref,
  children,
  ...rest
}: Common & { size?: number; wornText?: string; chosenText?: string; ref?: Slot<Cell>; children?: Children }) => {
  const cell = part(Cell, {}, ref);
  return (
    <Reward
      name="cell"
      {...rest}
      size={size}
      icon={cell.icon}
      frame={cell.frame}
      s={cell.sMark}
      star={cell.star}
      label="lv"
      ref={cell.lv}
      use={[cell, rest.use ?? []].flat()}
    >
      <Late name="mask" layout={whole} use={part(Sprite, { picture: "ui/veil" })} ref={cell.pieces}>
        <PiecesBar />
      </Late>
      <Late
        name="mergechoose"
        layout={{ pin: { left: -5, right: -5, top: -5, bottom: -5 }, ...centred }}
        node={cell.chosen}
        use={part(Sprite, { picture: "ui/chosen" })}
      >
        <Text name="text" text={chosenText} size={sizes.small} />
      </Late>
      <Late layout={whole} ref={cell.stars}>
        <Stars size={Math.round(size * 0.21)} layout={{ pin: { left: 0, right: 0, bottom: -size * 0.1 } }} />
      </Late>
      <node
        name="equip"
        layout={{ pin: { left: -4, top: -9 }, height: 30, padding: { left: 7, right: 7, bottom: 2 }, ...centred }}
        hidden
        node={cell.worn}
        use={part(Sprite, { picture: "ui/tag" })}
      >
        <Text name="text" text={wornText} size={sizes.least} ref={cell.wornLabel} />
      </node>
      <Icon name="lvup" picture="sign/up" size={34} layout={{ pin: { right: -2, top: 4 } }} hidden node={cell.lvup} />
      <RedDot name="redPoint" layout={{ pin: { right: -8, top: -8 } }} node={cell.red} />
      {children}
    </Reward>
  );
};
