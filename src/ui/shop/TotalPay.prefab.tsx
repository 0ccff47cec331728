import { type Part, part, prefab, Toggle, ToggleGroup } from "#engine";
import {
  Bar,
  Box,
  Button,
  centred,
  colours,
  Icon,
  Nothing,
  RedDot,
  Scroll,
  Stage,
  StageWindow,
  sizes,
  Text,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { TotalPayCell, TotalPayPanel } from "./TotalPayPanel.ts";

const ladders = [
  { text: "累天充值", ground: "shop/treasury", picture: "shop/present" },
  { text: "永久累充", ground: "shop/treasury", picture: "shop/piggy" },
  { text: "彩钻福利", ground: "shop/hoard", picture: "shop/recharge6" },
  { text: "钻石福利", ground: "shop/treasury", picture: "shop/gem5" },
  {
    text: "星辉累充",
    ground: "shop/observatory",
    picture: "item/7",
    words: "所有档位奖励全部领取后活动立刻重置\n（多余金额自动保存）",
  },
];

const Tab = ({ i, panel }: { i: number; panel: Part<TotalPayPanel> }) => {
  const toggle = part(Toggle, { isChecked: i === 1 });
  const { text } = ladders[i];
  return (
    <node name={`tab${i + 1}`} layout={{ grow: 1, basis: 0, height: 84 }} node={panel.switchNodes[i]} use={toggle}>
      <Box
        name="off"
        picture="ui/tab"
        layout={{ pin: { left: 0, right: 0, top: 10, bottom: -10 } }}
        node={toggle.blank}
      />
      <Box
        name="on"
        picture="ui/tab-on"
        layout={{ pin: { left: 0, right: 0, top: 0, bottom: -10 } }}
        node={toggle.mark}
      />
      <node layout={{ ...whole, ...centred, padding: { top: 6 } }}>
        <Text text={text} size={sizes.small} />
        <Text name="time" size={sizes.least} color={colours.gold} ref={panel.downTab[i]} />
      </node>
      <RedDot layout={{ pin: { right: -4, top: -4 } }} node={panel.tagNodes[i]} />
    </node>
  );
};

const Rung = ({ i, panel }: { i: number; panel: Part<TotalPayPanel> }) => {
  const cell = part(TotalPayCell, {}, panel.cells[i]);
  const action = { pin: { right: 16, bottom: 16 }, width: 140, height: 72 } as const;
  return (
    <Box
      name="cell"
      picture="ui/row"
      layout={{ height: 172, padding: { left: 18, right: 16, top: 12 }, gap: 8 }}
      use={cell}
    >
      <Text name="desc" size={22} color={colours.cream} ref={cell.descLabel} />
      <node name="progress" layout={{ row: true, align: "center" }}>
        <Bar layout={{ grow: 1, height: 30 }} color="gold" ref={cell.fill} label={cell.count} />
        <Icon size={48} layout={{ margin: { left: -16, top: -8, bottom: -8 } }} ref={cell.iconSprite} />
      </node>
      <node name="rewards" layout={{ row: true, gap: 8 }}>
        {[0, 1, 2, 3, 4].map(k => (
          <ItemIcon size={76} ref={cell.rewardCells[k]} />
        ))}
      </node>
      <Button name="btn_get" text="领 取" look="claim" layout={action} node={cell.getNode} tap={cell.getClick} />
      <Button name="btn_jump" text="前 往" look="plain" layout={action} node={cell.jumpNode} tap={cell.jumpClick} />
      <node name="get" layout={{ ...action, row: true, gap: 4, ...centred }} node={cell.maskNode}>
        <Icon picture="sign/check" size={40} />
        <Text text="已领取" size={sizes.small} color="#b8f5a8" />
      </node>
    </Box>
  );
};

export default prefab("GameUI", "stagePanel/total_pay", TotalPayPanel, panel => (
  <StageWindow
    title="累计充值"
    height="92%"
    stage={400}
    use={part(UiOpenAnim)}
    scene={[
      ...ladders.map(({ ground, picture, words = "累计充值领取豪华大礼" }, i) => (
        <node name={`banner${i + 1}`} layout={whole} node={panel.titleNodes[i]}>
          <Stage picture={ground} layout={{ pin: { left: -25, right: -25, top: 0, bottom: 0 } }} />
          <Icon picture={picture} size={218} layout={{ pin: { left: 226, bottom: 130 } }} />
          <Box
            name="words"
            picture="ui/pill"
            layout={{
              pin: { left: 110, right: 110, bottom: 94 },
              height: i === 4 ? 66 : 50,
              padding: { bottom: 4 },
              ...centred,
            }}
          >
            <Text text={words} size={i === 4 ? sizes.least : sizes.small} color={colours.gold} align="center" wrap />
          </Box>
        </node>
      )),
      <node
        name="switch"
        layout={{ pin: { left: 8, right: 8, bottom: 0 }, row: true, gap: 6 }}
        use={part(ToggleGroup, {}, panel.tabs)}
      >
        {ladders.map((_, i) => (
          <Tab i={i} panel={panel} />
        ))}
      </node>,
    ]}
  >
    <Scroll layout={{ height: 900, margin: { left: -8, right: -8, top: -6 } }} rows={{ gap: 10 }} ref={panel.scroll}>
      {Array.from({ length: 18 }, (_, i) => (
        <Rung i={i} panel={panel} />
      ))}
    </Scroll>
    <Nothing text="暂无充值记录" node={panel.nothing} />
  </StageWindow>
));
