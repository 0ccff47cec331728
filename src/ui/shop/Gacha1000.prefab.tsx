import { part, prefab, Sprite } from "#engine";
import { Box, Button, centred, colours, Icon, List, StageWindow, sizes, Text, whole } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Gacha1000Cell, Gacha1000Panel } from "./Gacha1000Panel.ts";

const day = () => {
  const cell = part(Gacha1000Cell);
  return (
    <node name="day" layout={{ padding: 5 }} use={cell}>
      <Box picture="ui/row" layout={{ grow: 1, align: "center", gap: 4, padding: { top: 8 } }}>
        <Box
          name="glow"
          picture="ui/chosen"
          layout={{ pin: { left: -5, right: -5, top: -5, bottom: -5 } }}
          node={cell.canGet[0]}
        />
        <Text name="day" size={22} color={colours.cream} ref={cell.dayLabel} />
        <ItemIcon size={92} ref={cell.rewardCell} />
        <Box
          name="can"
          picture="ui/tag/claim"
          layout={{ pin: { left: 18, right: 18, bottom: -8 }, height: 34, ...centred }}
          node={cell.canGet[1]}
        >
          <Text text="可领取" size={sizes.least} />
        </Box>
        <node
          name="got"
          layout={{ ...whole, ...centred, gap: 2 }}
          node={cell.maskNode}
          use={part(Sprite, { picture: "ui/row", color: "#1d1640d0" })}
        >
          <Icon picture="sign/check" size={60} />
          <Text text="已领取" size={sizes.least} color="#b8f5a8" />
        </node>
      </Box>
    </node>
  );
};

export default prefab("GameUI", "stagePanel/Gacha1000", Gacha1000Panel, panel => (
  <StageWindow
    title="登录送1000抽"
    height="92%"
    stage={400}
    use={part(UiOpenAnim)}
    ground="shop/treasury"
    scene={[
      <Icon
        name="machine"
        picture="shop/machine"
        size={250}
        layout={{ pin: { left: 210, bottom: 96 } }}
        node={panel.machine}
      />,
      <node
        name="left"
        layout={{
          pin: { left: 40, right: 40, bottom: 22 },
          height: 60,
          row: true,
          gap: 8,
          padding: { bottom: 4 },
          ...centred,
        }}
        use={part(Sprite, { picture: "ui/pill" })}
      >
        <Text text="每日登录领取1000抽：" size={sizes.small} color={colours.cream} />
        <Text name="num" size={sizes.large} color={colours.gold} ref={panel.nowProgressLabel} />
      </node>,
    ]}
  >
    <List name="days" row={164} columns={4} cell={day()} layout={{ height: 760 }} ref={panel.list} />
    <Button
      name="btn_get"
      tap={panel.getClick}
      look="go"
      size="large"
      layout={{ width: 300, self: "center" }}
      node={panel.getNode}
    >
      <Icon picture="sign/ad" size={48} />
      <Text name="label" text="领取" size={sizes.large} />
    </Button>
  </StageWindow>
));
