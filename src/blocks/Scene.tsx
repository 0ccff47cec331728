import { type Children, type Colour, Cover, type Label, part, Skeleton, type Slot, Sprite } from "#engine";
import { Fit } from "./Alive.ts";
import { SignButton } from "./Button.tsx";
import { Figure } from "./Figure.tsx";
import { type Common, outer, whole } from "./parts.ts";
import { colours } from "./theme.ts";
import { shade, Title } from "./Window.tsx";

/**
 * A ground as large as the screen, with figures in it. They are placed from the middle of a screen of 720 x 1280; on a
 * taller one the whole scene grows.
 */
export const Scene = ({ picture, children, ...rest }: Common & { picture: string; children?: Children }) => {
  const fit = part(Fit, { least: 1, most: 2 });
  return (
    <node {...outer(rest, "scene", whole, fit)} clips>
      <node name="content" x={0} y={0} node={fit.content}>
        <node name="ground" x={0} y={-160} width={720} height={1600} use={part(Sprite, { picture })} />
        {children}
      </node>
    </node>
  );
};

interface Ground {
  height: number;
  /** Whoever stands on it has his feet so far below its upper edge. */
  floor: number;
  /** The colours in which it goes on above and below. */
  sky?: Colour;
  end?: Colour;
}
const chamber: Ground = { height: 960, floor: 780 };
const grounds: Record<string, Ground> = {
  "shop/boards": { height: 1600, floor: 700 },
  "shop/vault": { height: 660, floor: 620 },
  "shop/treasury": { height: 1070, floor: 1070 },
  "shop/hoard": { height: 880, floor: 880 },
  "shop/observatory": { height: 580, floor: 580 },
  "battle/meadow": { height: 1300, floor: 410 },
  "pet/BG": { height: 1600, floor: 465 },
  "skill/BG": { height: 1600, floor: 460 },
  "cave/BG": { height: 1840, floor: 1000, sky: "#150c28", end: "#281a44" },
  "event/BG": { height: 1840, floor: 1000, sky: "#1b1348", end: "#241850" },
  "infinity/BG": { height: 1900, floor: 900, sky: "#0d0b28", end: "#5a4ec0" },
  "infinity/BG_hard": { height: 1900, floor: 900, sky: "#331330", end: "#7a3a40" },
};

/** A screen that covers everything else and begins with a `Stage`: the ground of that reaches down behind all that follows. */
export const StageScreen = ({ ground, children, ...rest }: Common & { ground: string; children?: Children }) => (
  <node
    {...outer(
      rest,
      "screen",
      whole,
      part(Sprite, { picture: "ui/white", color: grounds[ground]?.end ?? "#1d1640" }),
      part(Cover),
    )}
    touchable
    clips
  >
    {children}
  </node>
);

/**
 * The part of a screen or a dialog where somebody presents himself. However high it is, the floor of its ground is `low`
 * pixels above its lower edge: "chamber/hall" and its like, "event/BG", "infinity/BG". People stand there in a `Stand`.
 */
export const Stage = ({
  picture = null,
  low = 0,
  ref,
  children,
  ...rest
}: Common & { picture?: string | null; low?: number; ref?: Slot<Sprite>; children?: Children }) => {
  const { height, floor, sky } = grounds[picture ?? ""] ?? chamber;
  return (
    <node {...outer(rest, "stage", {})}>
      {sky && (
        <node
          name="sky"
          layout={{ pin: { left: 0, right: 0, top: 0, bottom: low + floor - 2 } }}
          use={part(Sprite, { picture: "ui/white", color: sky })}
        />
      )}
      <node
        name="ground"
        layout={{ pin: { left: 0, right: 0, bottom: low + floor - height }, height }}
        use={part(Sprite, { picture }, ref)}
      />
      {children}
    </node>
  );
};

/** Shows another ground on a stage, and its sky. `ground` is what the stage's `ref` gives. */
export function changeStage(ground: Sprite, picture: string) {
  ground.picture = picture;
  const { sky } = grounds[picture] ?? chamber;
  if (sky) ground.node.parent!.at("sky").get(Sprite).color = sky;
}

/**
 * Room for whoever stands on a stage: he grows with it. Its children are placed by hand, from the point between the feet,
 * which is `low` pixels above the stage's lower edge.
 */
export const Stand = ({
  tall = 448,
  below = 0,
  least = 0,
  most = 1.25,
  low = 0,
  children,
  ...rest
}: Common & {
  /** What he takes at his own size above his feet, and below them. */
  tall?: number;
  below?: number;
  least?: number;
  most?: number;
  low?: number;
  children?: Children;
}) => {
  const fit = part(Fit, { tall: tall + below, below, least, most });
  return (
    <node {...outer(rest, "stand", { pin: { left: 0, right: 0, top: 0, bottom: low } }, fit)}>
      <node name="floor" x={0} y={0} node={fit.content}>
        {children}
      </node>
    </node>
  );
};

/** Somebody on a golden podium, with light behind him. Above him is room for the screen's head. */
export const Podium = ({
  ref,
  children,
  ...rest
}: Common & { tall?: number; most?: number; ref?: Slot<Skeleton>; children?: Children }) => (
  <Stand
    name="podium"
    tall={400}
    below={78}
    most={1.1}
    {...rest}
    layout={{ pin: { left: 0, right: 0, top: 136, bottom: 0 } }}
  >
    <Figure name="light" path="light/shine5" y={200} scale={1.5} />
    <node name="foot" x={0} y={-14} width={400} height={124} use={part(Sprite, { picture: "event/podium" })} />
    {children}
    <node name="hero" x={0} y={0} use={part(Skeleton, {}, ref)} />
  </Stand>
);

/**
 * A stage in a frame of paper, at the head of a dialog or as a poster. Whoever stands there leans out over the frame: one
 * `figure`, or what is placed by hand from the middle of its `floor`.
 */
export const Showcase = ({
  picture = null,
  height = 300,
  low = 44,
  scale = 0.74,
  ground,
  figure,
  floor,
  children,
  ...rest
}: Omit<Common, "height" | "scale"> & {
  picture?: string | null;
  height?: number;
  low?: number;
  /** Of those on the floor. */
  scale?: number;
  ground?: Slot<Sprite>;
  figure?: Slot<Skeleton>;
  floor?: Children;
  children?: Children;
}) => (
  <node {...outer(rest, "showcase", { height })}>
    <node name="window" layout={{ pin: { left: 8, right: 8, top: 8, bottom: 8 } }} clips>
      <Stage picture={picture} low={low} layout={{ pin: { left: -44, right: -44, top: 0, bottom: 0 } }} ref={ground} />
    </node>
    <node name="frame" layout={whole} use={part(Sprite, { picture: "ui/pane" })} />
    <node name="floor" x={0} y={low + 8 - height / 2} scale={scale}>
      {figure && <node name="hero" x={0} y={0} use={part(Skeleton, {}, figure)} />}
      {floor}
    </node>
    {children}
  </node>
);

/**
 * A dialog that opens on a stage. What is in `scene` keeps within it, and the title hangs over its upper edge. Those in
 * `figures` are placed by hand, from the middle of the floor, and lean out at the top: then the title lies at their feet.
 */
export const StageWindow = ({
  ground = null,
  stage = 240,
  scene,
  figures,
  title = "",
  label,
  close = "btn_back",
  height,
  tallest,
  children,
  ...rest
}: Omit<Common, "height"> & {
  ground?: string | null;
  /** Its height. */
  stage?: number;
  scene?: Children;
  figures?: Children;
  title?: string;
  label?: Slot<Label>;
  /** Name of the close button. Without one, for null, a tap beside the dialog doesn't close it either. */
  close?: string | null;
  height?: number | `${number}%`;
  /** For a window that is as high as what is in it. */
  tallest?: `${number}%`;
  children?: Children;
}) => (
  <node
    {...outer(
      { ...(close && { tap: "close" }), ...rest },
      "window",
      { ...whole, align: "center", justify: "center" },
      ...shade(),
    )}
    touchable
  >
    <node
      name="bg"
      layout={{
        width: 698,
        ...(height !== undefined && { height }),
        ...(tallest && { maxHeight: tallest }),
        margin: { top: figures ? 60 : 20 },
      }}
      touchable
    >
      <node
        name="view"
        layout={{ pin: { left: 14, right: 14, top: 14, bottom: 14 } }}
        use={part(Sprite, { picture: "ui/white", color: colours.panel })}
        clips
      >
        <node name="place" layout={{ height: stage - 14 }} clips>
          <Stage picture={ground} layout={{ pin: { left: -25, right: -25, top: 0, bottom: 0 } }} />
          {scene}
        </node>
        <node name="edge" layout={{ height: 5 }} use={part(Sprite, { picture: "ui/white", color: colours.paper })} />
      </node>
      <node name="frame" layout={whole} use={part(Sprite, { picture: "ui/pane" })} />
      <node name="figures" layout={{ height: stage }}>
        <node name="floor" x={0} y={34 - stage / 2}>
          {figures}
        </node>
      </node>
      <Title
        text={title}
        layout={figures ? { margin: { top: -40 } } : { pin: { left: 110, right: 110, top: -28 } }}
        {...(label && { ref: label })}
      />
      <node name="page" layout={{ grow: 1, shrink: 1, gap: 16, padding: { left: 34, right: 34, top: 22, bottom: 40 } }}>
        {children}
      </node>
      {close && (
        <SignButton name={close} picture="ui/close" look="grey" layout={{ pin: { right: -6, top: -14 } }} tap="close" />
      )}
    </node>
  </node>
);
