import { part, prefab, Skeleton } from "#engine";
import {
  Box,
  Button,
  centred,
  colours,
  Filter,
  Icon,
  List,
  Quantity,
  Showcase,
  share,
  sizes,
  Text,
  Window,
  whole,
} from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { elementTabs } from "./elementTabs.ts";
import { FollowerPiecePanel, PieceCell } from "./FollowerPiecePanel.ts";

const Piece = () => {
  const cell = part(PieceCell);
  return (
    <node layout={centred} use={cell}>
      <ItemIcon size={98} openTip={false} ref={cell.item}>
        <Box
          name="choose"
          picture="ui/chosen"
          layout={{ pin: { left: -5, right: -5, top: -5, bottom: -5 } }}
          node={cell.chosen}
        />
      </ItemIcon>
    </node>
  );
};

/** What the sale brings: it hangs in the light on either side of the shard. */
const Gain = ({ picture, ref, ...rest }: Common & { picture: string; ref?: Parameters<typeof Text>[0]["ref"] }) => (
  <node {...rest} layout={{ width: 150, gap: 4, align: "center", ...rest.layout }}>
    <Icon picture={picture} size={84} />
    <Box name="plate" picture="ui/veil" layout={{ height: 40, padding: [0, 14], ...centred }}>
      <Text name="num" size={sizes.small} color={colours.gold} {...(ref && { ref })} />
    </Box>
  </node>
);

export default prefab("GameUI", "equipPanel/MercenaryPiece", FollowerPiecePanel, panel => (
  <Window title="碎片出售" close="btn_back" height={1100} backdrop="back" use={part(UiOpenAnim)}>
    <Showcase picture="chamber/alcove" layout={{ height: 270 }}>
      <node name="light" x={0} y={12} scale={0.8} use={part(Skeleton, {}, panel.light)} />
      <node name="sale" layout={whole} node={panel.saleNode}>
        <Gain name="exp" picture="item/115" layout={{ pin: { left: 34, top: 70 } }} ref={panel.exp} />
        <Gain name="dust" picture="item/117" layout={{ pin: { right: 34, top: 70 } }} ref={panel.dust} />
        <ItemIcon size={140} openTip={false} layout={{ pin: { top: 48 }, self: "center" }} ref={panel.item} />
      </node>
    </Showcase>
    <Quantity
      num={panel.number}
      most={panel.total}
      slider={panel.slider}
      less={panel.less}
      more={panel.more}
      node={panel.amountNode}
    />
    <Filter name="tabs" texts={Object.values(elementTabs)} names={Object.keys(elementTabs)} ref={panel.tabs} />
    <List row={116} columns={5} cell={<Piece />} ref={panel.content} />
    <node name="btn" layout={{ row: true, gap: 16 }}>
      <Button name="btn_soldall" text="一键出售" look="quiet" layout={share} tap={panel.soldAllClick} />
      <Button name="btn_sold" text="出 售" look="go" layout={share} tap={panel.soldClick} />
    </node>
  </Window>
));
