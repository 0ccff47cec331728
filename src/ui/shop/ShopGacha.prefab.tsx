import { type Label, type Part, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Bar,
  Box,
  CellIcon,
  centred,
  colours,
  Heading,
  Icon,
  Late,
  PriceButton,
  RedDot,
  Rich,
  Scroll,
  SignButton,
  share,
  sizes,
  Text,
  TimeLeft,
  Title,
  whole,
} from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { EquipExchange } from "./EquipExchange.ts";
import { EquipChooseGachaCell, EquipLimitGachaCell, EquipSmallGachaCell } from "./EquipGachaCells.ts";
import { FloorSeal } from "./Seal.tsx";
import { ShopGachaPanel } from "./ShopGachaPanel.ts";

/** Opens the chances of a pool. */
const Rates = ({ tap, top = 0, right = 0 }: Pick<Common, "tap"> & { top?: number; right?: number }) => (
  <SignButton name="btn_rate" picture="sign/magnifier" look="quiet" layout={{ pin: { right, top } }} tap={tap} />
);

/** The circle calls one follower after the other: who comes next? */
const Summon = ({ tab }: { tab: Part<ShopGachaPanel> }) => (
  <node name="follower" layout={{ margin: { top: -52 } }} node={tab.fllwrNode}>
    <node name="scene" layout={{ height: 500 }}>
      <node
        layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: 660 }}
        use={part(Sprite, { picture: "shop/vault" })}
      />
      <FloorSeal y={-138} />
      <node name="light" x={0} y={-138} use={part(Skeleton, {}, tab.light)} />
      <node name="who" x={0} y={-142} scale={1.56} use={part(Skeleton, {}, tab.who)} />
      <node name="flash" x={0} y={-20} use={part(Skeleton, {}, tab.flash)} />
      <Title text="佣兵招募" layout={{ margin: { top: 18 } }} />
      <Rates tap={tab.rateClick} top={32} right={20} />
    </node>
    <Box picture="ui/white" color="#2a1f60" layout={{ padding: [6, 20], gap: 12 }}>
      <node name="level" layout={{ row: true, gap: 12, align: "center" }}>
        <Text name="lv" size={sizes.large} color={colours.gold} ref={tab.fllwrLvLab} />
        <Bar layout={{ grow: 1 }} ref={tab.fllwrProgress} label={tab.fllwrCount} />
        <Text text="今日限购" size={sizes.least} color={colours.soft} />
        <Text name="limit" size={sizes.small} ref={tab.fllwrLimit} />
      </node>
      <node name="floor" layout={{ row: true, justify: "between" }}>
        <Rich name="tip1" size={22} wrap={false} ref={tab.fllwrFloorTip1} />
        <Rich name="tip2" size={22} wrap={false} ref={tab.fllwrFloorTip2} />
      </node>
      <node name="btn" layout={{ row: true, gap: 16 }}>
        <PriceButton
          name="btn_one"
          tap={tab.oneClick}
          text="招募1次"
          picture="item/114"
          look="go"
          layout={share}
          node={tab.fllwroneNode}
          icon={tab.fllwrOneIcon}
          ref={tab.fllwroneLab}
        />
        <node name="free" layout={share} node={tab.fllwrFreeNode}>
          <PriceButton
            name="btn_free"
            tap={tab.freeClick}
            text=""
            picture="sign/ad"
            look="go"
            label={tab.fllwrFreeLab}
          />
          <RedDot layout={{ pin: { right: -4, top: -6 } }} node={tab.fllwrFreeTag} />
        </node>
        <PriceButton
          name="btn_ten"
          tap={tab.tenClick}
          text="招募10次"
          picture="item/114"
          look="claim"
          layout={share}
          node={tab.fllwrTenNode}
          icon={tab.fllwrTenIcon}
          ref={tab.fllwrTenLab}
        />
      </node>
    </Box>
    <Box picture="shop-ui/plank" layout={{ height: 34, margin: { left: -8, right: -8, top: -6 } }} />
  </node>
);

/** How many draws are left today. */
const limitRow = (cell: { limit: Slot<Label> }) => (
  <node name="limit" layout={{ row: true, gap: 10, justify: "center" }}>
    <Text text="今日限购" size={sizes.least} color={colours.soft} />
    <Text name="num" size={sizes.least} ref={cell.limit} />
  </node>
);

/** A supply box: a chest in the light, that a key opens. */
const SupplyBox = ({ pool, tab }: { pool: 1 | 2; tab: Part<ShopGachaPanel> }) => {
  const cell = part(EquipSmallGachaCell, { poolId: pool });
  return (
    <Box
      name={`small_${pool}`}
      picture="shop-ui/niche"
      layout={{ ...share, padding: 16, gap: 10 }}
      node={tab.smallEquipNodes[pool - 1]}
      use={cell}
    >
      <node name="stand" layout={{ height: 190, ...centred }}>
        <node x={0} y={0} scale={1.5} use={part(Skeleton, {}, cell.light)} />
        <Icon name="chest" picture={`shop/box${pool}`} size={158} layout={{ margin: { top: 28 } }} node={cell.chest} />
      </node>
      <Box picture="shop-ui/plank" layout={{ height: 34, margin: { left: -8, right: -8, top: -24 } }} />
      <Text
        name="title"
        text={pool === 1 ? "普通补给箱" : "高级补给箱"}
        size={sizes.large}
        color={pool === 1 ? colours.white : colours.gold}
        layout={{ pin: { left: 20, top: 12 } }}
      />
      <Rates tap={cell.rateClick} top={-10} right={-8} />
      <Rich name="floor" size={22} wrap={false} layout={{ self: "center" }} ref={cell.floor} />
      <Rich
        name="desc"
        size={20}
        color={colours.soft}
        align="center"
        layout={{ self: "center" }}
        text={cellText[pool]}
      />
      <node name="btn" layout={{ row: true, gap: 10 }}>
        <PriceButton
          name="btn_free"
          tap={cell.freeClick}
          text=""
          picture="sign/ad"
          look="go"
          layout={share}
          node={cell.free}
          label={cell.freeLab}
        />
        <PriceButton
          name="btn_buy"
          tap={cell.buyClick}
          text=""
          picture="item/104"
          look="claim"
          layout={share}
          node={cell.buy}
          icon={cell.costIcon}
          ref={cell.costLab}
          label={cell.buyLab}
        />
      </node>
      {limitRow(cell)}
      <RedDot layout={{ pin: { right: -2, bottom: 128 } }} node={cell.red} />
    </Box>
  );
};
const cellText = {
  1: "购买获得80金币\n并随机获得一件\n白色或<color=#cfff98>绿色</color>装备",
  2: "购买获得300金币\n并随机获得一件\n<color=#cfff98>绿色</color>或<color=#5d7aff>蓝色</color>或<color=#aa84ff>紫色</color>装备",
};

/** Draws by coupon or diamond, once and ten times. */
const draws = (cell: Part<EquipLimitGachaCell> | Part<EquipChooseGachaCell>) => (
  <node name="btn" layout={{ row: true, gap: 16 }}>
    <PriceButton
      name="btn_one"
      text="购买1次"
      picture="item/121"
      look="go"
      layout={share}
      node={cell.one}
      icon={cell.oneIcon}
      ref={cell.oneLab}
    />
    <PriceButton
      name="btn_ten"
      text="购买10次"
      picture="item/121"
      look="claim"
      layout={share}
      node={cell.ten}
      icon={cell.tenIcon}
      ref={cell.tenLab}
    />
  </node>
);

/** The light in a window stays behind its frame. */
const WindowLight = ({ field }: { field: Slot<Skeleton> }) => (
  <node layout={{ pin: { left: 10, right: 10, top: 10, bottom: 10 } }} clips>
    <node x={0} y={20} opacity={170} use={part(Skeleton, {}, field)} />
  </node>
);

/** The set of these days stands in the window. */
const LimitedPool = () => {
  const cell = part(EquipLimitGachaCell);
  const places = [
    [0, 56, 176],
    [-122, -66, 86],
    [122, -66, 86],
    [-228, -74, 78],
    [228, -74, 78],
    [0, -74, 70],
  ] as const;
  return (
    <node name="pool" layout={{ gap: 12 }} use={cell}>
      <Box name="window" layout={{ height: 330 }} ref={cell.window}>
        <WindowLight field={cell.light} />
        {places.map(([x, y, size], i) => (
          <node x={x} y={y} width={size} height={size} use={part(Sprite, { keep: true }, cell.pieces[i])} />
        ))}
        <TimeLeft label="label" layout={{ pin: { left: 14, top: 12 } }} ref={cell.time} />
        <Rates tap={cell.rateClick} top={8} right={8} />
        <Title layout={{ pin: { left: 150, right: 150, bottom: -14 } }} ref={cell.title} />
      </Box>
      <Rich
        name="floor"
        size={sizes.small}
        wrap={false}
        layout={{ self: "center", margin: { top: 10 } }}
        ref={cell.floor}
      />
      {draws(cell)}
      {limitRow(cell)}
    </node>
  );
};

/** On the cushion lies what the player wishes for. */
const WishPool = ({ tab }: { tab: Part<ShopGachaPanel> }) => {
  const cell = part(EquipChooseGachaCell);
  return (
    <node name="wish" layout={{ gap: 12 }} node={tab.constNode} use={cell}>
      <Box name="window" picture="shop/window6" layout={{ height: 330 }}>
        <WindowLight field={cell.light} />
        <node
          name="choose"
          x={0}
          y={24}
          width={190}
          height={190}
          touchable
          tap={cell.chooseClick}
          use={part(Sprite, { keep: true }, cell.wish)}
        />
        <Rates tap={cell.rateClick} top={8} right={8} />
        <Box
          name="tip"
          picture="ui/pill"
          layout={{ pin: { left: 250, right: 250, bottom: 52 }, height: 48, padding: { bottom: 4 }, ...centred }}
        >
          <Text name="label" size={sizes.small} ref={cell.chooseLab} />
        </Box>
        <Title layout={{ pin: { left: 150, right: 150, bottom: -14 } }} ref={cell.title} />
      </Box>
      <node name="floor" layout={{ row: true, justify: "between", margin: { top: 10 } }}>
        <Rich name="tip1" size={22} wrap={false} ref={cell.floor1} />
        <Rich name="tip2" size={22} wrap={false} ref={cell.floor2} />
      </node>
      {draws(cell)}
      {limitRow(cell)}
    </node>
  );
};

/** One piece goes in, another comes out. */
const Exchange = ({ tab }: { tab: Part<ShopGachaPanel> }) => {
  const exchange = part(EquipExchange);
  const slot = (i: 0 | 1) => (
    <Box
      name={i ? "need" : "has"}
      picture="ui/sunk"
      layout={{ width: 150, height: 150, ...centred }}
      touchable
      tap={i ? exchange.chooseNeedClick : exchange.chooseHasClick}
    >
      <Icon picture="ui/plus" size={64} color="#8a6aa8" />
      <Late name="piece" layout={{ ...whole, ...centred }} ref={i ? exchange.getEquip : exchange.costEquip}>
        <CellIcon name="EquipIcon" size={130} />
      </Late>
    </Box>
  );
  return (
    <Box
      name="replace"
      picture="shop-ui/niche"
      layout={{ padding: [20, 24], gap: 16 }}
      node={tab.equipReplaceNode}
      use={exchange}
    >
      <Heading text="武器置换" />
      <node layout={{ row: true, gap: 40, ...centred }}>
        {slot(0)}
        <Icon picture="sign/right" size={72} />
        {slot(1)}
      </node>
      <node name="btn" layout={{ row: true, gap: 16 }}>
        <PriceButton
          name="btn_diamond"
          tap={exchange.byDiamond}
          text="钻石置换"
          picture="item/2"
          layout={share}
          node={exchange.diamondBuyNode}
          ref={exchange.costDiamond}
        />
        <PriceButton
          name="btn_ticket"
          tap={exchange.byTicket}
          text="彩钻置换"
          picture="item/3"
          look="quiet"
          layout={share}
          node={exchange.ticketBuyNode}
          ref={exchange.costTicket}
        />
      </node>
    </Box>
  );
};

export default prefab("GameUI", "shopPanel/shopGacha", ShopGachaPanel, tab => (
  <node layout={whole}>
    <Scroll rows={{ padding: { top: 128, bottom: 24 }, gap: 20 }}>
      <Summon tab={tab} />
      <node name="boxes" layout={{ row: true, gap: 14, padding: [0, 16] }}>
        <SupplyBox pool={1} tab={tab} />
        <SupplyBox pool={2} tab={tab} />
      </node>
      <node name="pools" layout={{ padding: [0, 20], gap: 24 }}>
        <Late name="limit" ref={tab.limited}>
          <LimitedPool />
        </Late>
        <WishPool tab={tab} />
        <Exchange tab={tab} />
      </node>
    </Scroll>
  </node>
));
