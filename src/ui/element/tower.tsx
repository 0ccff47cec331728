import { type Children, part, Sprite } from "#engine";
import { Figure, mainBars, Perched, Scene, whole } from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";

/** Holy, arcane, fire, ice, thunder. */
export const spirits = [1022, 1023, 1024, 1025, 1026] as const;

export const Spirit = ({ i, ...rest }: Common & { i: number }) => (
  <Figure name="spirit" path={`assets/spine/${spirits[i]}/${spirits[i]}`} {...rest} />
);

/** A window that the spirits of the elements sit on. */
export const TowerWindow = (
  props: Common & {
    title: string;
    button?: string;
    isSmall?: boolean;
    children?: Children;
  },
) => (
  <Perched
    {...props}
    above={150}
    below={46}
    on={[-250, -134, 0, 134, 236].map((x, i) => (
      <Spirit i={i} x={x} y={[-12, -10, -4, -10, -12][i]} scale={i === 2 ? 0.94 : 0.78} />
    ))}
  />
);

/**
 * A page of the tower: a place above, `stage` in it, and a sheet between there and the tabs. The place takes its share
 * of the height; with `isFitting` also what the sheet leaves over.
 */
export const TowerPage = ({
  stage,
  figures,
  share = "25%",
  isFitting = false,
  children,
  ...rest
}: Common & {
  stage?: Children;
  figures?: Children;
  share?: `${number}%`;
  isFitting?: boolean;
  children?: Children;
}) => (
  <node {...rest} layout={{ ...whole, padding: { top: mainBars.top, bottom: 104 } }} touchable>
    <Scene picture="element/BG">{figures}</Scene>
    <node name="stage" layout={{ minHeight: share, grow: isFitting ? 1 : 0, align: "center" }}>
      {stage}
    </node>
    <node
      name="level"
      layout={{
        ...(!isFitting && { grow: 1, basis: 0 }),
        shrink: 1,
        gap: 10,
        padding: { left: 16, right: 16, top: 18, bottom: 26 },
      }}
      use={part(Sprite, { picture: "ui/sheet" })}
    >
      {children}
    </node>
  </node>
);
