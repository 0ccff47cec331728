import {
  type Children,
  type FlexStyle,
  type Label,
  type Method,
  type Node,
  type Part,
  type ProgressBar,
  part,
  Skeleton,
  type Slot,
} from "#engine";
import {
  Box,
  Button,
  colours,
  Figure,
  Icon,
  Prize,
  SignButton,
  Step,
  Steps,
  sizes,
  Text,
  Title,
} from "../blocks/index.ts";
import { type Common, outer } from "../blocks/parts.ts";
import { ItemIcon } from "../cells/ItemIcon.tsx";
import { SignPassportCell } from "../passports/SignPassportCell.ts";
import { SevenItemCell } from "./SevenItemCell.ts";

/** The string of flags at the top of every event, its name, and the way out. */
export const EventHead = ({
  title,
  close = "btn_back",
  garland = true,
  children,
  ...rest
}: Common & { title?: string; close?: string; garland?: boolean; children?: Children }) => (
  <node {...outer(rest, "head", { pin: { left: 0, right: 0, top: 0 } })}>
    {garland && (
      <Icon
        name="garland"
        picture="event/garland"
        layout={{ pin: { left: 0, right: 0, top: -6 }, width: "100%", height: 130 }}
      />
    )}
    {title !== undefined && <Title text={title} layout={{ margin: { top: 48 } }} />}
    {children}
    <SignButton name={close} picture="ui/close" look="grey" layout={{ pin: { right: 14, top: 14 } }} tap="close" />
  </node>
);

/** Claims all that a passport has ready. */
export const ClaimAll = (props: { node: Slot<Node>; tap: Method<() => void> }) => (
  <Button name="btn_getall" text="一键领取" look="claim" size="large" layout={{ width: 320 }} {...props} />
);

/** A step on an event's bar. */
export const EventStep = ({ size = 80, ref }: { size?: number; ref: Slot<SevenItemCell> }) => {
  const cell = part(SevenItemCell, {}, ref);
  return (
    <Step
      size={size}
      light={cell.lightNode}
      got={cell.getNode}
      label={cell.progressLabel}
      claim={cell.getClick}
      use={cell}
    >
      <ItemIcon size={size} ref={cell.itemCell} />
    </Step>
  );
};

interface ScoreProps {
  score: Slot<Label>;
  bar: Slot<ProgressBar>;
  steps: readonly Slot<SevenItemCell>[];
}
/** An event's score, and the six prizes that it leads to. */
export const EventScore = ({ score, bar, steps }: ScoreProps) => (
  <node name="score" layout={{ row: true, height: 150, padding: { left: 12, right: 6, top: 12 } }}>
    <node name="sum" layout={{ width: 108, align: "center", justify: "end", margin: { bottom: 8 } }}>
      <Icon picture="sign/star" size={76} />
      <Text name="num" size={sizes.small} color={colours.gold} ref={score} />
    </node>
    <Steps layout={{ grow: 1 }} bar={bar}>
      {[0, 1, 2, 3, 4, 5].map(i => (
        <EventStep ref={steps[i]!} />
      ))}
    </Steps>
  </node>
);

/** A small passport's two rewards, for everybody and for buyers, in all their states; `each` says where they lie. */
export const twoPrizes = (cell: Part<SignPassportCell>, size: number, each: FlexStyle[]) =>
  [cell.freeLight, cell.passport1Light].map((light, i) => (
    <Prize
      name={i ? "paid" : "free"}
      size={size}
      light={light}
      claim={cell.getClick}
      got={cell.getNode[i]!}
      mask={cell.maskNode[i]!}
      {...(i > 0 && { lock: cell.lockNode[0]! })}
      layout={each[i]!}
    >
      <ItemIcon size={size} ref={cell.rewardCell[i]!} />
    </Prize>
  ));

interface BuyProps {
  buy: Method<() => void>;
  cost: Slot<Label>;
  lock: Slot<Node>;
  owned: Slot<Node>;
}
/** Buys the second track; a tick once it is bought. */
export const BuyTrack = ({ buy, cost, lock, owned }: BuyProps) => (
  <node name="state" layout={{ height: 66, justify: "center" }}>
    <node name="lock" layout={{}} node={lock}>
      <Button
        name="btn_buy"
        look="go"
        size="small"
        layout={{ width: 164, padding: { left: 10, right: 10, bottom: 8 } }}
        tap={buy}
      >
        <Icon picture="item/3" size={40} />
        <Text name="num" size={sizes.small} ref={cost} />
      </Button>
    </node>
    <Icon name="owned" picture="sign/check" size={54} node={owned} />
  </node>
);

const PRIZE = 84;
/** From the week's upper edge: the two banners, with their names at the top, above the prizes and their words. */
const free = { top: 88, height: 164 } as const;
const paid = { top: 262, height: 176 } as const;

const Day = ({ day, badge, ref }: { day: number; badge: string; ref: Slot<SignPassportCell> }) => {
  const cell = part(SignPassportCell, { badge }, ref);
  return (
    <node name={`passportcell_diamond${day}`} layout={{ grow: 1, basis: 0, align: "center" }} use={cell}>
      <Box
        name="lv"
        picture={badge}
        layout={{ width: 72, height: 72, align: "center", justify: "center" }}
        ref={cell.lvSprite}
      >
        <Text name="num" ref={cell.lvLabe} />
      </Box>
      {twoPrizes(
        cell,
        PRIZE,
        [free, paid].map(({ top, height }) => ({ pin: { top: top + height - PRIZE - 14 } })),
      )}
    </node>
  );
};

/** A passport of seven days: each has a badge, and below it what it brings on either banner. */
export const Week = ({
  badge,
  hint = "",
  cells,
  ...buy
}: BuyProps & { badge: (day: number) => string; hint?: string; cells: readonly Slot<SignPassportCell>[] }) => (
  <node name="week" layout={{ height: paid.top + paid.height + 14 }}>
    <Box name="rope" picture="ui/white" color="#8a7ac8" layout={{ pin: { left: 40, right: 40, top: 33 }, height: 6 }} />
    <Box
      name="free"
      picture="ui/cloth/blue"
      layout={{ pin: { left: 0, right: 0, top: free.top }, height: free.height }}
    >
      <Text text="免费" color={colours.cream} layout={{ margin: { left: 22, top: 6 } }} />
    </Box>
    <Box
      name="paid"
      picture="ui/cloth/violet"
      layout={{ pin: { left: 0, right: 0, top: paid.top }, height: paid.height }}
    >
      <Text text="高级战令" color={colours.gold} layout={{ pin: { left: 22, top: 18 } }} />
      <Text text={hint} size={sizes.least} color={colours.soft} layout={{ pin: { left: 150, top: 24 } }} />
      <node name="buy" layout={{ pin: { right: 14, top: 6 } }}>
        <BuyTrack {...buy} />
      </node>
    </Box>
    <node name="days" layout={{ pin: { left: 10, right: 10, top: 0, bottom: 0 }, row: true }}>
      {[1, 2, 3, 4, 5, 6, 7].map(day => (
        <Day day={day} badge={badge(day)} ref={cells[day - 1]!} />
      ))}
    </node>
  </node>
);

/** Heroes who stand side by side, each at his place and in his size; the first stands in front. */
export const together = (heroes: readonly Slot<Skeleton>[], places: readonly (readonly [number, number, number])[]) => [
  <Figure name="light" path="light/shine5" y={140} scale={1.1} />,
  ...places
    .map(([x, y, scale], i) => (
      <node name={`hero${i + 1}`} x={x} y={y} scale={scale} use={part(Skeleton, {}, heroes[i]!)} />
    ))
    .reverse(),
];
