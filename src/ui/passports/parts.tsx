import type { FlexStyle, Label, Method, Node, Part, Slot } from "#engine";
import { Button, Icon, Prize, sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import type { SignPassportCell } from "./SignPassportCell.ts";

/** Claims all that a passport has ready. */
export const ClaimAll = (props: { node: Slot<Node>; tap: Method<() => void> }) => (
  <Button name="btn_getall" text="一键领取" look="claim" size="large" layout={{ width: 320 }} {...props} />
);

export interface BuyProps {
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

/** A small passport's two rewards, for everybody and for buyers, in all their states; `each` says where they lie. */
export const twoPrizes = (cell: Part<SignPassportCell>, size: number, each: FlexStyle[]) =>
  [cell.freeLight, cell.passport1Light].map((light, i) => (
    <Prize
      name={i ? "paid" : "free"}
      size={size}
      light={light}
      claim={cell.getClick}
      got={cell.getNode[i]}
      mask={cell.maskNode[i]}
      {...(i > 0 && { lock: cell.lockNode[0] })}
      layout={each[i]}
    >
      <ItemIcon size={size} ref={cell.rewardCell[i]} />
    </Prize>
  ));
