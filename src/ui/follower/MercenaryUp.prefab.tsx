import { part, prefab, Skeleton } from "#engine";
import { Box, Button, Cost, colours, Raise, Rising, Showcase, Stars, share, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { FollowerCostPanel } from "./FollowerCostPanel.ts";

export default prefab("GameUI", "equipPanel/MercenaryUp", FollowerCostPanel, panel => (
  <Window label={panel.title} close="btn_back" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase ground={panel.ground}>
      <node name="figure" x={0} y={-98} scale={1.5} use={part(Skeleton, {}, panel.figure)} />
      <Rising layout={{ pin: { right: 44, top: 78 } }} ref={panel.level} />
      <Box name="stars" picture="ui/veil" layout={{ pin: { bottom: 20 }, self: "center", padding: [4, 18] }}>
        <Stars size={44} ref={panel.stars} />
      </Box>
    </Showcase>
    <Text name="question" align="center" color={colours.cream} wrap layout={{ self: "center" }} ref={panel.question} />
    <Cost ref={panel.cost} />
    <Raise one={panel.lvUpClick} all={panel.lvAllClick} ref={panel.ways}>
      <Button
        name="btn_starup"
        text="升 星"
        look="claim"
        layout={share}
        node={panel.starNode}
        tap={panel.starUpClick}
      />
    </Raise>
  </Window>
));
