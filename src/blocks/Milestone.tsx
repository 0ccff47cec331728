import { Component, type Label, type Node, part, Skeleton, type Slot, Sprite } from "#engine";
import { pop } from "./Alive.ts";
import { flashOnce } from "./Figure.tsx";
import { Icon } from "./Picture.tsx";
import { type Common, outer } from "./parts.ts";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

export interface MilestoneMarks {
  isForAll?: boolean;
  /** It has a magnifier; `enlarge` is what that calls, unless the screen sees to it. */
  hasCards?: boolean;
  enlarge?: () => void;
  /** What the caption reads until the step is reached, if that isn't the same. */
  ahead?: string;
}

/** A step of a ladder, reached or not: what a level or a star brings. It lights up when it is reached while it shows. */
export class Milestone extends Component {
  unlock!: Node;
  lock!: Node;
  captions: Label[] = [];
  texts: Label[] = [];
  alls: Node[] = [];
  enlarges: Node[] = [];
  badge!: Node;
  flash!: Skeleton;
  private awaited = "";

  show(
    isReached: boolean,
    caption: string,
    text: string,
    { isForAll = false, enlarge, hasCards = !!enlarge, ahead = caption }: MilestoneMarks = {},
  ) {
    this.unlock.active = isReached;
    this.lock.active = !isReached;
    for (const [i, label] of this.captions.entries()) label.text = i ? ahead : caption;
    for (const label of this.texts) label.text = text;
    for (const node of this.alls) node.active = isForAll;
    for (const node of this.enlarges) {
      node.active = hasCards;
      if (enlarge) node.onTap(enlarge);
    }
    if (isReached && this.awaited === caption + text) this.nextFrame(() => this.celebrate());
    this.awaited = isReached ? "" : caption + text;
  }

  private celebrate() {
    flashOnce(this.flash);
    pop(this.badge);
  }
}

/** Its two looks have the same parts: "bottom_skillinfo/text" and "bottom_skillinfo/icon_skilllevel/text". */
export const MilestoneRow = ({ sign, ref, ...rest }: Common & { sign?: string; ref?: Slot<Milestone> }) => {
  const step = part(Milestone, {}, ref);
  const view = (i: number, name: "unlock" | "lock") => {
    const isReached = name === "unlock";
    return (
      <node name={name} layout={{}} node={step[name]} hidden={!isReached}>
        <node
          name="bottom_skillinfo"
          layout={{ row: true, minHeight: 68, gap: 12, padding: { right: 14, top: 6, bottom: 8 }, align: "center" }}
          use={part(Sprite, { picture: isReached ? "ui/row" : "ui/sunk" })}
        >
          <node
            name="icon_skilllevel"
            {...(isReached && { node: step.badge })}
            layout={{
              width: sign ? 84 : 122,
              height: 48,
              row: true,
              gap: 4,
              margin: { left: 8 },
              align: "center",
              justify: "center",
            }}
            use={part(Sprite, { picture: isReached ? "ui/badge" : "ui/badge-off" })}
          >
            {sign && <Icon picture={isReached ? sign : "ui/star-off"} size={30} />}
            <Text
              name="text"
              size={isReached ? sizes.small : sizes.least}
              color={isReached ? colours.white : colours.soft}
              align="center"
              ref={step.captions[i]}
            />
          </node>
          <node
            name="all"
            layout={{ height: 32, padding: { left: 8, right: 8, bottom: 2 }, align: "center", justify: "center" }}
            hidden
            node={step.alls[i]}
            use={part(Sprite, { picture: "ui/tag" })}
          >
            <Text text="全体" size={sizes.least} />
          </node>
          <Text
            name="text"
            size={sizes.small}
            color={isReached ? colours.white : colours.soft}
            wrap
            layout={{ grow: 1, shrink: 1, basis: 0 }}
            ref={step.texts[i]}
          />
          {isReached && <node name="flash" x={0} y={0} hidden use={part(Skeleton, {}, step.flash)} />}
          <node
            name="btn_enlarge"
            layout={{ width: 64, height: 64, margin: [-8, -8], align: "center", justify: "center" }}
            touchable
            hidden
            node={step.enlarges[i]}
          >
            <Icon picture="sign/magnifier" size={40} />
          </node>
          {isReached ? <Icon picture="ui/check" size={34} /> : <Icon picture="sign/lock" size={32} />}
        </node>
      </node>
    );
  };
  return (
    <node {...outer(rest, "milestone", {}, step)}>
      {view(0, "unlock")}
      {view(1, "lock")}
    </node>
  );
};
