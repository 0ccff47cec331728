import { part, prefab, Sprite } from "#engine";
import { Box, centred, colours, Icon, List, sizes, Text, Window, whole } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { FollowerCharicristcCell, FollowerCharicristcPanel } from "./FollowerCharicristcPanel.ts";

const Tile = () => {
  const cell = part(FollowerCharicristcCell);
  return (
    <node layout={{ padding: 5 }} use={cell}>
      <Box
        name="frame"
        picture="equip/bottom_weapon_lv2"
        layout={{ grow: 1, gap: 2, padding: { bottom: 4 }, ...centred }}
        touchable
        ref={cell.ground}
      >
        <Icon name="sign" size={58} ref={cell.sign} />
        <Text name="text" size={sizes.least} align="center" ref={cell.nameLab} />
      </Box>
    </node>
  );
};

export default prefab("GameUI", "equipPanel/MercenaryPreview", FollowerCharicristcPanel, panel => (
  <Window title="特性预览" close="btn_back" height="80%" backdrop="back" use={part(UiOpenAnim)}>
    <List row={124} columns={3} cell={<Tile />} ref={panel.content} />
    <node
      name="tip"
      layout={{ ...whole, padding: [0, 56], justify: "center" }}
      touchable
      hidden
      node={panel.tip}
      tap={panel.tipClick}
      use={part(Sprite, { picture: "ui/veil" })}
    >
      <Box
        name="card"
        picture="equip/bottom_weapon_lv2"
        layout={{ gap: 8, padding: { left: 32, right: 32, top: 74, bottom: 32 }, align: "center" }}
        ref={panel.tipGround}
      >
        <Text name="name" size={sizes.large} align="center" ref={panel.tipName} />
        <Text name="desc" size={sizes.small} color={colours.cream} align="center" wrap ref={panel.tipDesc} />
        <Icon name="sign" size={132} layout={{ pin: { top: -66 }, self: "center" }} ref={panel.tipSign} />
      </Box>
    </node>
  </Window>
));
