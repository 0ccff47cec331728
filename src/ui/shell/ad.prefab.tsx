import { part, prefab, Skeleton } from "#engine";
import { Box, Button, colours, hall, Icon, shade, share, sizes, Text, whole } from "../../blocks/index.ts";
import { VirtualAdvertisingPanel } from "./VirtualAdvertisingPanel.ts";

export default prefab("GameUI", "shopPanel/ad", VirtualAdvertisingPanel, ad => (
  <node layout={{ ...whole, align: "center", justify: "center" }} touchable use={shade()}>
    <Box name="window" picture="ui/panel" layout={{ width: 672, gap: 20, padding: [28, 28] }} node={ad.par}>
      <node name="head" layout={{ row: true, height: 64, align: "center", justify: "between" }}>
        <Text name="time" color={colours.gold} ref={ad.adDownTime} />
        <Button name="pause" text="跳过" look="quiet" size="small" node={ad.pauseNode} />
        <Button name="close" text="关闭" look="claim" size="small" hidden node={ad.closeNode} />
      </node>
      <Box name="scene" picture={hall} layout={{ height: 633, align: "center", padding: { top: 20 } }}>
        <Icon picture="logo" layout={{ width: 400, height: 150 }} />
        <node name="star" x={0} y={-166} scale={0.8} use={part(Skeleton, {}, ad.star)} />
        <Text text="广告加载中……" size={sizes.small} layout={{ pin: { bottom: 14 } }} />
      </Box>
      <Box
        name="tip"
        picture="ui/panel"
        layout={{ pin: { left: 56, right: 56, top: 330 }, padding: [32, 28], gap: 24 }}
        touchable
        hidden
        node={ad.closeTip}
      >
        <Text text="暂未获得奖励，是否继续观看视频？" align="center" wrap />
        <node name="btn" layout={{ row: true, gap: 20 }}>
          <Button name="cancel" text="放弃" look="quiet" layout={share} node={ad.leaveNode} />
          <Button name="continue" text="继续" look="go" layout={share} node={ad.watchNode} />
        </node>
      </Box>
    </Box>
  </node>
));
