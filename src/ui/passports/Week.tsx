import { part, type Slot } from "#engine";
import { Box, colours, sizes, Text } from "../../blocks/index.ts";
import { type BuyProps, BuyTrack, twoPrizes } from "./parts.tsx";
import { SignPassportCell } from "./SignPassportCell.ts";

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
        <Day day={day} badge={badge(day)} ref={cells[day - 1]} />
      ))}
    </node>
  </node>
);
