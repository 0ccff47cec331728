/*
 * Puts the shared building blocks together into one sample screen, with a hero between pieces of
 * equipment, a greeting, a sheet with tabs and a window that starts hidden. Most of the values are
 * fixed samples written into the layout. The parts that can change at run time, such as the
 * greeting, the volume with its percentage and the list, are handed to slots of `Gallery` through
 * `ref`, `node` or `part`.
 */
import { part, prefab, Skeleton, Sprite } from "#engine";
import {
  Bar,
  Box,
  Button,
  colours,
  hall,
  Icon,
  Input,
  List,
  Owned,
  Price,
  RedDot,
  Reward,
  Rich,
  Row,
  Slider,
  TabSheet,
  Text,
  Tip,
  Title,
  Toggle,
  Window,
} from "../../blocks/index.ts";
import { Gallery } from "./Gallery.ts";
import { jumper } from "./jumper.ts";

/**
 * The pattern for a row of the list below. `reward`, `title` and `note` have names but no content
 * here, whereas the price of 120 and the button are the same in each row. Nodes are found by their
 * names, so renaming one also concerns the code that fills it.
 */
const cell = (
  <Row>
    <Reward size={84} name="reward" />
    <node name="lines" layout={{ grow: 1, gap: 2 }}>
      <Text name="title" />
      <Text name="note" size={20} color={colours.soft} />
    </node>
    <Price picture="item/2" amount={120} />
    <Button text="购买" look="claim" size="small" />
  </Row>
);

/** Pieces on both sides of the stage. */
const side = (name: string, pieces: number[], layout: object) => (
  <node name={name} layout={{ pin: { top: 16, ...layout }, gap: 14 }}>
    {pieces.map((id, i) => (
      <Reward picture={`equip_icon/${id}`} quality={7 - i} count="Lv.80" size={108} />
    ))}
  </node>
);

/**
 * The hall is pinned behind the rest and 740 high, while the top row and the stage take 84 + 470 =
 * 554, so its picture goes on behind the greeting. The hero is anchored at the middle of its lower
 * edge and reaches 18 below the stage. On either side the qualities fall from 7 to 5, as `side`
 * takes the index from 7. The bar gets its fill and its text separately: 0.77 is 2315/3000
 * rounded, and changing one leaves the other as it is. The window shows the qualities 1 to 7 side
 * by side.
 */
export default prefab("devtools", "Gallery", Gallery, gallery => (
  <node layout={{ pin: { left: 0, right: 0, top: 0, bottom: 0 } }}>
    <node
      name="hall"
      layout={{ pin: { left: 0, right: 0, top: 0 }, height: 740 }}
      use={part(Sprite, { picture: hall })}
    />
    <node
      name="top"
      layout={{ row: true, height: 84, padding: [0, 24], gap: 32, align: "center", justify: "end" }}
      use={part(Sprite, { picture: "ui/edge" })}
    >
      <Owned picture="item/5" amount="96/130" />
      <Owned picture="item/1" amount="3.42M" />
      <Owned picture="item/2" amount="18,640" />
    </node>
    <node name="stage" layout={{ height: 470, align: "center" }}>
      <Title text="米迦勒" layout={{ margin: { top: 10 } }} />
      <node
        name="hero"
        layout={{ pin: { bottom: -18 }, width: 240, height: 330 }}
        anchor={[0.5, 0]}
        use={part(Skeleton, { puppet: jumper }, gallery.hero)}
      />
      {side("left", [46, 40, 41], { left: 20 })}
      {side("right", [42, 29, 44], { right: 20 })}
    </node>
    <Box
      name="greeting"
      picture="ui/pill"
      layout={{
        self: "center",
        minWidth: 380,
        height: 60,
        padding: [0, 32],
        margin: { top: 26, bottom: 12 },
        align: "center",
        justify: "center",
      }}
    >
      <Rich ref={gallery.greeting} />
    </Box>
    <TabSheet tabs={{ bag: "装备", hero: "英雄", artifact: "圣物" }} ref={gallery.tabs}>
      <node name="tools" layout={{ row: true, gap: 16, align: "center" }}>
        <Toggle text="只看未读" />
        <Input name="nickname" hint="输入名字…" layout={{ grow: 1 }} ref={gallery.nickname} />
      </node>
      <node name="sound" layout={{ row: true, gap: 16, align: "center" }}>
        <Icon picture="item/120" size={48} />
        <Slider name="volume" layout={{ grow: 1 }} ref={gallery.volume} />
        <Text name="percent" layout={{ width: 80 }} align="right" ref={gallery.percent} />
      </node>
      <Bar value={0.77} text="2315/3000" color="green" />
      <List row={116} cell={cell} ref={gallery.list} />
      <node name="buttons" layout={{ row: true, gap: 16, justify: "center" }}>
        <Button name="merge" text="一键合成" />
        <Button name="wear" text="一键穿戴" look="go">
          <RedDot layout={{ pin: { right: -8, top: -8 } }} />
        </Button>
        <Button name="look" text="品质一览" look="quiet" />
      </node>
      <Tip text="点一点英雄" />
    </TabSheet>
    <Window name="qualities" title="品质" close="close" node={gallery.qualities} hidden>
      <node name="rewards" layout={{ row: true, justify: "between" }}>
        {[1, 2, 3, 4, 5, 6, 7].map(quality => (
          <Reward picture="item/2" quality={quality} count={`${quality}.5K`} size={80} />
        ))}
      </node>
      <Tip text="七种品质，边框一种比一种华丽。" />
      <Button name="buy" look="claim" size="large" layout={{ self: "center" }}>
        <Price picture="item/2" amount={300} />
      </Button>
    </Window>
  </node>
));
