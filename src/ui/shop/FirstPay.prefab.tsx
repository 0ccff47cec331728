import { type Part, part, prefab, Skeleton, Sprite, Toggle, ToggleGroup } from "#engine";
import {
  Box,
  Button,
  centred,
  colours,
  Icon,
  PriceButton,
  RedDot,
  share,
  sizes,
  Text,
  Window,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { FirstPayPanel } from "./FirstPayPanel.ts";

/** One of the three gifts, with a flag that says how well it is priced. */
const Gift = ({ i, panel }: { i: number; panel: Part<FirstPayPanel> }) => {
  const toggle = part(Toggle, { isChecked: !i }, panel.gifts[i]);
  const text = `${[6, 30, 68][i]}元礼包`;
  return (
    <node name={`gift${i + 1}`} layout={{ ...share, height: 76 }} use={toggle}>
      <Box
        name="off"
        picture="ui/tab"
        layout={{ pin: { left: 0, right: 0, top: 10, bottom: 0 }, ...centred }}
        node={toggle.blank}
      >
        <Text text={text} color={colours.soft} />
      </Box>
      <Box
        name="on"
        picture="ui/tab-on"
        layout={{ pin: { left: 0, right: 0, top: 0, bottom: -8 }, ...centred }}
        node={toggle.mark}
      >
        <Text text={text} size={sizes.large} color={colours.gold} />
      </Box>
      <Box
        name="off_tag"
        picture="shop-ui/flag"
        layout={{ pin: { left: 8, top: -20 }, width: 68, height: 36, padding: { bottom: 4 }, ...centred }}
      >
        <Text text="优惠" size={sizes.least} />
      </Box>
      <RedDot layout={{ pin: { right: -4, top: -8 } }} node={panel.giftTags[i]} />
    </node>
  );
};

/** What a day brings; a stamp lies over it once it has been fetched. */
const Day = ({ day, panel }: { day: number; panel: Part<FirstPayPanel> }) => (
  <Box
    name={`day${day}`}
    picture="ui/sunk"
    layout={{ ...share, height: 168, padding: [10, 8], gap: 8, align: "center" }}
  >
    <Text text={`第${day}天`} size={sizes.small} color={colours.cream} />
    <node layout={{ row: true, gap: 8 }}>
      <ItemIcon size={92} ref={panel.rewradCells[2 * day - 2]} />
      <ItemIcon size={92} ref={panel.rewradCells[2 * day - 1]} />
    </node>
    <Box
      name="get"
      picture="ui/white"
      color="#1d1640b0"
      layout={{ pin: { left: 8, right: 8, top: 44, bottom: 10 }, gap: 0, ...centred }}
      node={panel.getNode[day - 1]}
    >
      <Icon picture="sign/check" size={64} />
      <Text text="已领取" size={sizes.small} />
    </Box>
  </Box>
);

const claim = { look: "claim", size: "large", layout: { ...share, height: 96 } } as const;

export default prefab("GameUI", "shopPanel/first_pay", FirstPayPanel, panel => (
  <Window
    title="1次购买，领取3天奖励"
    close="btn_back"
    backdrop="back"
    width={708}
    height="84%"
    page={{ padding: 0, gap: 0 }}
    use={part(UiOpenAnim)}
  >
    <node name="scene" layout={{ grow: 1, margin: { left: 19, right: 19, top: 17 } }} clips node={panel.scene}>
      <node
        layout={{ pin: { left: -25, right: -25, bottom: 0 }, height: 1070 }}
        use={part(Sprite, { picture: "shop/treasury" })}
      />
      <node
        layout={{ pin: { left: 335, bottom: 290 }, width: 0, height: 0 }}
        scale={1.4}
        opacity={190}
        use={part(Skeleton, {}, panel.light)}
      />
      <node layout={{ pin: { left: 335, bottom: 112 }, width: 0, height: 0 }}>
        {[0, 1, 2].map(i => (
          <node name={`hero${i + 1}`} x={0} y={0} use={part(Skeleton, {}, panel.payIcon[i])} />
        ))}
      </node>
    </node>
    <Box
      name="sheet"
      picture="ui/sheet"
      layout={{
        margin: { left: 19, right: 19, bottom: 27 },
        padding: { left: 14, right: 14, top: 22, bottom: 20 },
        gap: 18,
      }}
    >
      <node name="days" layout={{ row: true, gap: 10 }}>
        {[1, 2, 3].map(day => (
          <Day day={day} panel={panel} />
        ))}
      </node>
      <node name="btn" layout={{ row: true, gap: 14, height: 96, justify: "center" }}>
        <PriceButton
          name="btn_buy"
          text="购买"
          picture="item/3"
          look="plain"
          layout={share}
          node={panel.buyOneBtn}
          tap={panel.buyOne}
          ref={panel.costLab[0]}
        />
        <PriceButton
          name="btn_buyall"
          text="购买全部"
          picture="item/3"
          look="claim"
          layout={share}
          node={panel.buyAllBtn}
          tap={panel.buyAll}
          ref={panel.costLab[1]}
        />
        <Button name="btn_get" text="领 取" {...claim} node={panel.getOneBtn} tap={panel.getOne} />
        <Button name="btn_getall" text="全部领取" {...claim} node={panel.getAllBtn} tap={panel.getAll} />
      </node>
    </Box>
    <node
      name="gifts"
      layout={{ pin: { left: 30, right: 30, bottom: 352 }, row: true, gap: 8 }}
      use={part(ToggleGroup, {}, panel.tabs)}
    >
      {[0, 1, 2].map(i => (
        <Gift i={i} panel={panel} />
      ))}
    </node>
    <Box name="rim" picture="ui/rim" layout={whole} />
  </Window>
));
