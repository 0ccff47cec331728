import { part, prefab, type Slot } from "#engine";
import { Box, colours, Icon, Showcase, sizes, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { HeroAttributeCell, HeroAttrTip } from "./HeroAttrTip.ts";

const LINES = 10;

const Attribute = ({ name, field }: { name: string; field: Slot<HeroAttributeCell> | undefined }) => {
  const cell = part(HeroAttributeCell, {}, field);
  return (
    <Box
      name={name}
      picture="ui/pill"
      layout={{
        row: true,
        width: "49%",
        height: 56,
        gap: 8,
        padding: { left: 10, right: 16, bottom: 4 },
        align: "center",
      }}
      use={cell}
    >
      <Icon name="sign" size={38} ref={cell.sign} />
      <Text name="text" size={sizes.least} color={colours.soft} layout={{ grow: 1 }} ref={cell.nameLabel} />
      <Text name="num" size={sizes.small} color={colours.gold} ref={cell.num} />
    </Box>
  );
};

export default prefab("GameUI", "equipPanel/RoleAttr", HeroAttrTip, tip => (
  <Window title="属性" close="btn_back" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase figure={tip.figure} ground={tip.ground} />
    {Array.from({ length: LINES }, (_, i) => (
      <node
        name={`line${i + 1}`}
        layout={{ row: true, justify: "between", margin: { bottom: -8 } }}
        node={tip.lines[i]}
      >
        <Attribute name="attr_1" field={tip.cells[2 * i]} />
        <Attribute name="attr_2" field={tip.cells[2 * i + 1]} />
      </node>
    ))}
  </Window>
));
