import { prefab } from "#engine";
import { Box, Text } from "../../blocks/index.ts";
import { Tips } from "../../core/Tips.ts";

export default prefab("GameUI", "common/Tips", Tips, () => (
  <node x={0} y={120} layout={{ align: "center" }}>
    <Box name="bg" picture="ui/peg" layout={{ minWidth: 300, maxWidth: 640, padding: [16, 44] }}>
      <Text name="text" align="center" wrap />
    </Box>
  </node>
));
