import { part, prefab } from "#engine";
import { Box, colours, Icon, Showcase, sizes, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { HeroAttrTip } from "./HeroAttrTip.ts";

const LINES = 10;

const Attribute = ({ name }: { name: string }) => (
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
  >
    <Icon name="sign" size={38} />
    <Text name="text" size={sizes.least} color={colours.soft} layout={{ grow: 1 }} />
    <Text name="num" size={sizes.small} color={colours.gold} />
  </Box>
);

export default prefab("GameUI", "equipPanel/RoleAttr", HeroAttrTip, tip => (
  <Window title="属性" close="btn_back" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase figure={tip.figure} ground={tip.ground} />
    {Array.from({ length: LINES }, (_, i) => (
      <node name={`line${i + 1}`} layout={{ row: true, justify: "between", margin: { bottom: -8 } }}>
        <Attribute name="attr_1" />
        <Attribute name="attr_2" />
      </node>
    ))}
  </Window>
));
