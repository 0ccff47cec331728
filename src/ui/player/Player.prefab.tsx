import { type Node, part, prefab, Skeleton, type Slider as SliderPart, type Slot } from "#engine";
import {
  Box,
  Button,
  colours,
  Icon,
  Portrait,
  places,
  Scroll,
  Slider,
  share,
  sizes,
  TabBar,
  Text,
  Tip,
  Vista,
  Window,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { HeadCell, PlayerPanel } from "./PlayerPanel.ts";

const Volume = ({ name, text, field }: { name: string; text: string; field: Slot<SliderPart> }) => (
  <node name={name} layout={{ row: true, height: 60, gap: 10, align: "center" }}>
    <Icon picture={`sign/${name}`} size={44} />
    <Text text={text} size={sizes.small} layout={{ width: 56 }} />
    <Slider layout={{ grow: 1 }} ref={field} />
  </node>
);

const Head = ({ node }: { node: Slot<Node> }) => {
  const cell = part(HeadCell);
  return (
    <node name="cell" layout={{ width: 100, height: 100 }} touchable hidden node={node} use={cell}>
      <Icon name="frame" picture="ui/medallion" size={100} layout={{ pin: { left: 0, top: 0 } }} />
      <Icon name="head" size={78} layout={{ pin: { left: 11, top: 7 } }} ref={cell.head} />
      <Icon
        name="status_chosen"
        picture="ui/check"
        size={44}
        layout={{ pin: { right: -4, bottom: 0 } }}
        node={cell.sel}
      />
    </node>
  );
};

export default prefab("GameUI", "common/Player", PlayerPanel, panel => (
  <Window tap="close" title="玩家信息" close="btn_back" height="88%" tallest={1250} use={part(UiOpenAnim)}>
    <Vista place={places.hall} layout={{ grow: 1, shrink: 1, margin: { top: -20, left: -14, right: -14 } }}>
      <node name="hero" x={0} y={-126} scale={0.66} use={part(Skeleton, {}, panel.hero)} />
    </Vista>
    <Box
      name="card"
      picture="ui/row"
      layout={{ row: true, gap: 18, margin: { top: -70 }, padding: [16, 18], align: "center" }}
    >
      <Portrait size={124} icon={panel.headSprite} ref={panel.level} />
      <node name="lines" layout={{ ...share, gap: 4 }}>
        <node name="name" layout={{ row: true, gap: 10, align: "center" }}>
          <Text name="name" size={sizes.large} color={colours.gold} layout={share} ref={panel.nameInput} />
          <Button name="btn_name" text="修 改" size="small" tap={panel.sendNameClick} />
        </node>
        <node name="id" layout={{ row: true, gap: 10, align: "center" }}>
          <Text name="id" size={sizes.small} color={colours.soft} layout={share} ref={panel.idLabel} />
          <Button name="btn_copy" text="复 制" look="quiet" size="small" tap={panel.copyClick} />
        </node>
      </node>
    </Box>
    <node name="faces" layout={{}}>
      <TabBar tabs={{ head: "头像", title: "称号" }} layout={{ margin: { bottom: -8 } }} ref={panel.tabs} />
      <Box name="well" picture="ui/sunk" layout={{ height: 124, justify: "center" }}>
        <Scroll
          name="heads"
          horizontal
          layout={{ padding: [0, 14] }}
          rows={{ gap: 10, align: "center" }}
          ref={panel.heads}
        />
        <Tip name="titles" text="暂无称号" hidden node={panel.titles} />
        <Head node={panel.headPrefab} />
      </Box>
    </node>
    <node name="volumes" layout={{ padding: [0, 8] }}>
      <Volume name="music" text="音乐" field={panel.musicTool} />
      <Volume name="sound" text="音效" field={panel.soundTool} />
    </node>
    <node name="btn" layout={{ row: true, gap: 12 }}>
      <Button name="btn_code" text="礼包码" size="small" layout={share} tap={panel.codeClick} />
      <Button
        name="btn_server"
        text="反馈问题"
        look="quiet"
        size="small"
        layout={share}
        tap={panel.serviceClick}
        node={panel.serverNode}
      />
      <Button name="btn_delete" text="注销账号" look="quiet" size="small" layout={share} hidden />
      <Button name="btn_cheat" text="开发" look="claim" size="small" tap={panel.cheatClick} node={panel.cheatNode} />
    </node>
  </Window>
));
