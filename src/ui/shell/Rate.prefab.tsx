import { type Node, part, prefab, type Slot, Sprite } from "#engine";
import { Box, colours, Icon, Scroll, sizes, Text, Window } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ItemRateCell, ItemRatePanel } from "./ItemRatePanel.ts";

const Section = ({ node }: { node: Slot<Node> }) => {
  const cell = part(ItemRateCell);
  return (
    <Box
      name="section"
      picture="ui/row"
      layout={{ gap: 12, padding: { left: 16, right: 16, top: 12, bottom: 22 } }}
      hidden
      node={node}
      use={cell}
    >
      <node name="head" layout={{ row: true, height: 44, gap: 10, align: "center" }}>
        <node name="edge" layout={{ width: 12, height: 34 }} use={part(Sprite, { picture: "ui/shade" }, cell.edge)} />
        <Icon name="s" picture="equip/itemS" size={44} node={cell.hasS} />
        <Icon name="ss" picture="equip/itemSS" size={50} node={cell.hasSS} />
        <Text name="quality" ref={cell.quatity} />
        <Text
          name="rate"
          size={sizes.small}
          color={colours.cream}
          align="right"
          layout={{ grow: 1 }}
          ref={cell.rateLab}
        />
      </node>
      <node name="items" layout={{ row: true, wrap: true, gap: 10 }} node={cell.itemPar}>
        <ItemIcon size={84} />
      </node>
    </Box>
  );
};

export default prefab("GameUI", "shopPanel/Rate", ItemRatePanel, panel => (
  <Window tap="close" title="概 率" close="btn_back" height="84%" tallest={1300} use={part(UiOpenAnim)}>
    <Box name="shares" picture="ui/track" layout={{ height: 44, padding: 7 }}>
      <node name="strip" layout={{ row: true, grow: 1, gap: 3 }} node={panel.strip}>
        <node
          name="slice"
          layout={{ basis: 0 }}
          hidden
          use={part(Sprite, { picture: "ui/white" })}
          node={panel.slice}
        />
      </node>
    </Box>
    <Scroll
      name="list"
      layout={{ margin: { left: -12, right: -12, bottom: -12 } }}
      rows={{ gap: 14 }}
      ref={panel.cellPar}
    />
    <node name="pattern" layout={{ pin: { left: 0, right: 0, top: 0 } }}>
      <Section node={panel.cellPrefab} />
    </node>
  </Window>
));
