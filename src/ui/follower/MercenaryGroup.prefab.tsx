import { part, prefab } from "#engine";
import {
  Box,
  Button,
  CellIcon,
  centred,
  colours,
  Icon,
  RedDot,
  Scroll,
  sizes,
  Text,
  Window,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { FollowerFriendCell, FollowerFriendPanel } from "./FollowerFriendPanel.ts";

/** Five portraits on a chain: gold when the bond is active. */
const Bond = () => {
  const bond = part(FollowerFriendCell);
  return (
    <Box
      name="bond"
      picture="ui/row"
      layout={{ gap: 10, padding: { left: 18, right: 18, top: 8, bottom: 18 } }}
      use={bond}
      ref={bond.ground}
    >
      <node name="head" layout={{ row: true, height: 64, gap: 10, align: "center" }}>
        <Box name="level" picture="ui/badge" layout={{ width: 84, height: 44, ...centred }} ref={bond.plate}>
          <Text name="lv" size={sizes.small} align="center" ref={bond.level} />
        </Box>
        <Text name="name" ref={bond.nameLab} />
        <node layout={{ grow: 1 }} />
        <Icon name="sign" size={40} ref={bond.sign} />
        <Text name="bonus" size={sizes.small} color={colours.gain} ref={bond.bonus} />
        <node
          name="btn_desc"
          layout={{ width: 64, height: 64, margin: { right: -12 }, ...centred }}
          tap={bond.descClick}
        >
          <Icon picture="sign/magnifier" size={42} />
        </node>
      </node>
      <node name="followers" layout={{ row: true, justify: "between", padding: [0, 6] }}>
        <Box
          name="chain"
          picture="ui/bar/gold"
          layout={{ pin: { left: 40, right: 40, top: 40 }, height: 16 }}
          ref={bond.chain}
        />
        {[0, 1, 2, 3, 4].map(i => (
          <CellIcon name={`follower_${i + 1}`} size={96} ref={bond.cells[i]} />
        ))}
      </node>
      <node name="foot" layout={{ row: true, height: 64, gap: 10, margin: { top: 8 }, align: "center" }}>
        <Text name="cond" size={sizes.small} color={colours.cream} ref={bond.condition} />
        <Text name="count" size={sizes.small} color={colours.gold} layout={{ grow: 1 }} ref={bond.count} />
        <Button
          name="btn_active"
          text="激 活"
          look="go"
          size="small"
          layout={{ width: 168 }}
          node={bond.activeNode}
          tap={bond.updateClick}
        />
        <Button
          name="btn_lvup"
          text="升 级"
          look="go"
          size="small"
          layout={{ width: 168 }}
          node={bond.levelNode}
          tap={bond.updateClick}
        />
        <RedDot name="redpoint" layout={{ pin: { right: -8, top: -8 } }} node={bond.tag} />
      </node>
    </Box>
  );
};

export default prefab("GameUI", "equipPanel/MercenaryGroup", FollowerFriendPanel, panel => (
  <Window title="佣兵羁绊" close="btn_back" height="92%" backdrop="back" use={part(UiOpenAnim)}>
    <Scroll rows={{ gap: 14, padding: { bottom: 12 } }} ref={panel.list}>
      <Bond />
    </Scroll>
  </Window>
));
