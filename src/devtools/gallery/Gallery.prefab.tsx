import { part, prefab, Skeleton } from "#engine";
import {
  Bar,
  Box,
  Button,
  Icon,
  Input,
  List,
  Owned,
  Price,
  Rich,
  Row,
  Slider,
  TabBar,
  Text,
  Tip,
  Title,
  Toggle,
} from "../../ui/blocks/index.ts";
import { dancer } from "./dancer.ts";
import { Gallery } from "./Gallery.ts";

const cell = (
  <Row>
    <Icon picture="ui/star" size={72} />
    <node name="lines" layout={{ grow: 1, gap: 2 }}>
      <Text name="title" />
      <Text name="age" text="2天前" size={20} />
    </node>
    <Price picture="ui/star" amount={120} />
    <Button text="购买" look="claim" size="small" />
  </Row>
);

export default prefab("devtools", "Gallery", Gallery, gallery => (
  <node layout={{ pin: { left: 0, right: 0, top: 0, bottom: 0 } }}>
    <node name="top" layout={{ row: true, padding: [16, 24], gap: 28, justify: "end" }}>
      <Owned picture="ui/star" amount="96/130" />
      <Owned picture="ui/star" amount="3.42M" />
    </node>
    <Title text="构件展示" />
    <node name="stage" layout={{ height: 260, align: "center", justify: "end" }}>
      <node
        name="hero"
        layout={{ width: 200, height: 200 }}
        anchor={[0.5, 0]}
        use={part(Skeleton, { puppet: dancer }, gallery.hero)}
      />
    </node>
    <Rich name="greeting" align="center" ref={gallery.greeting} layout={{ self: "center" }} />
    <TabBar tabs={{ bag: "装备", hero: "英雄", artifact: "圣物" }} ref={gallery.tabs} />
    <Box name="sheet" picture="ui/panel" layout={{ grow: 1, shrink: 1, padding: 24, gap: 12 }}>
      <node name="tools" layout={{ row: true, gap: 16, align: "center" }}>
        <Toggle text="只看未读" />
        <Input name="nickname" hint="输入名字…" layout={{ grow: 1 }} ref={gallery.nickname} />
      </node>
      <node name="sound" layout={{ row: true, gap: 16, align: "center" }}>
        <Slider name="volume" layout={{ grow: 1 }} ref={gallery.volume} />
        <Text name="percent" ref={gallery.percent} />
      </node>
      <Bar value={0.6} text="2315/3000" color="green" />
      <List row={112} cell={cell} ref={gallery.list} />
      <node name="buttons" layout={{ row: true, gap: 16, justify: "center" }}>
        <Button name="merge" text="一键合成" />
        <Button name="wear" text="一键穿戴" look="go" />
        <Button name="later" text="未开放" look="grey" />
      </node>
      <Tip text="点击人物，看它挥手" />
    </Box>
  </node>
));
