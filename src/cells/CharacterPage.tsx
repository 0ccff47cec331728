import { type Children, Component, type Label, type Part, part, type Slot } from "#engine";
import { Box, Button, colours, Icon, type looks, RedDot, sizes, Text } from "../blocks/index.ts";
import { type Common, outer, whole } from "../blocks/parts.ts";
import { shell } from "../core/Shell.ts";

/** The pages of the character screen share a stage and a sheet below it. A taller screen gives most to the stage. */
export const STAGE = { grow: 2, shrink: 1, basis: 500 } as const;
export const SHEET = { grow: 1, shrink: 1, basis: 584 } as const;

/** The upper half of a page: it lies over stage and sheet, so that it can also have something "below" the tabs. */
export const Upper = ({ children, below, ...rest }: Common & { children?: Children; below?: Children }) => {
  const total = part(TotalAttack);
  return (
    <node {...outer(rest, "upper", whole, total)}>
      <node name="stage" layout={STAGE}>
        {children}
      </node>
      <Attack total={total} />
      <node name="below" layout={{ ...SHEET, padding: { left: 20, right: 20, top: 88 } }}>
        {below}
      </node>
    </node>
  );
};

/** A number of somebody on the stage, with its sign. */
export const Plaque = ({ picture, ref, ...rest }: Common & { picture: string; ref?: Slot<Label> }) => (
  <Box
    picture="ui/pill"
    {...rest}
    layout={{
      row: true,
      width: 154,
      height: 56,
      gap: 6,
      padding: { left: 10, right: 14, bottom: 4 },
      align: "center",
      ...rest.layout,
    }}
  >
    <Icon picture={picture} size={38} />
    <Text name="num" size={sizes.small} align="center" layout={{ grow: 1 }} ref={ref} />
  </Box>
);

/** What the hero will begin the next battle with. */
export class TotalAttack extends Component {
  num!: Label;

  explain() {
    shell.showTopPanel("equipPanel/RoleAttr");
  }
}

/** The total attack, on the edge of every stage between its two buttons. It takes no room of its own. */
const Attack = ({ total }: { total: Part<TotalAttack> }) => (
  <Box
    name="attr"
    picture="ui/pill"
    layout={{
      row: true,
      height: 64,
      gap: 8,
      margin: { left: 194, right: 194, top: -82, bottom: 18 },
      padding: { left: 12, right: 4, bottom: 4 },
      align: "center",
      justify: "center",
    }}
  >
    <Icon picture="sign/attack" size={42} />
    <node name="atk" layout={{ row: true, gap: 8, align: "center" }}>
      <Text text="总攻击力" size={sizes.least} color={colours.soft} />
      <Text name="num" text="0" size={sizes.body} color={colours.gold} ref={total.num} />
    </node>
    <node
      name="btn_tips"
      layout={{ width: 64, height: 64, margin: { left: -12, right: -8 }, align: "center", justify: "center" }}
      tap={total.explain}
    >
      <Icon picture="sign/help" size={34} />
    </node>
  </Box>
);

/** Below everybody who stands on a stage: what can be done for all, on either side of the total attack. */
export const StageEdge = ({ children, ...rest }: Common & { children?: Children }) => (
  <node
    {...outer(rest, "edge", {
      pin: { left: 16, right: 16, bottom: 14 },
      row: true,
      gap: 10,
      height: 72,
      align: "center",
      justify: "between",
    })}
  >
    {children}
  </node>
);

/** One of its two buttons, with a red dot "redpoint". */
export const EdgeButton = ({
  text,
  look,
  red,
  ...rest
}: Common & { text: string; look: keyof typeof looks; red?: Common["node"] }) => (
  <Button text={text} look={look} size="small" {...rest} layout={{ width: 168, height: 72, ...rest.layout }}>
    <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} {...(red && { node: red })} />
  </Button>
);
