import { type Part, part, prefab, Skeleton, Sprite, Toggle, ToggleGroup } from "#engine";
import {
  Bar,
  Box,
  Button,
  colours,
  Figure,
  Float,
  Icon,
  Stage,
  StageScreen,
  StageWindow,
  Stand,
  shade,
  share,
  sizes,
  Text,
  Title,
  whole,
} from "../../blocks/index.ts";
import { APART, GoldDragonPanel } from "./GoldDragonPanel.ts";

const GROUND = "cave/BG";

const picture = (name: string, width: number, height: number, y: number, x = 0) => (
  <node
    name={name.slice(name.lastIndexOf("/") + 1)}
    x={x}
    y={y}
    width={width}
    height={height}
    use={part(Sprite, { picture: name })}
  />
);

/** A place to dig: the richer, the louder. */
const Mine = ({ panel, mine }: { panel: Part<GoldDragonPanel>; mine: number }) => {
  const toggle = part(Toggle, { isChecked: mine === 1 });
  return (
    <node name={`mine${mine}`} layout={{ width: APART - 12, align: "center" }} use={toggle}>
      <node name="on" layout={{ pin: { left: -6, right: -6, top: -10, bottom: -10 } }} node={toggle.mark}>
        <Box name="ring" picture="rank/bottom_ranking_1" layout={whole} />
      </node>
      <node name="off" layout={whole} node={toggle.blank}>
        <Box name="ring" picture="ui/veil" layout={whole} />
      </node>
      <Icon name="icon" picture={`cave/mine${mine}`} size={140} layout={{ margin: { top: 14, left: 62 } }} />
      <Text
        name="text"
        size={sizes.least}
        color={colours.cream}
        align="center"
        wrap
        layout={{ height: 56, margin: { bottom: 8 } }}
        ref={panel.mineLabs[mine - 1]}
      />
      <Icon
        name="flame"
        picture={`cave/flame${mine}`}
        size={190}
        layout={{ pin: { top: -30 }, self: "center" }}
        node={panel.flames[mine - 1]}
        hidden
      />
    </node>
  );
};

const Card = ({ panel, place }: { panel: Part<GoldDragonPanel>; place: number }) => (
  <Box
    name={`card${place + 1}`}
    picture="ui/card"
    layout={{ width: 212, height: 320, padding: [24, 18], gap: 12, align: "center" }}
    ref={panel.cardBgs[place]}
    node={panel.cardNodes[place]}
    touchable
  >
    <Icon name="icon" size={110} ref={panel.cardIcons[place]} />
    <Text name="name" size={sizes.body} color={colours.gold} align="center" ref={panel.cardNames[place]} />
    <Text name="desc" size={sizes.small} align="center" wrap layout={{ width: 172 }} ref={panel.cardDescs[place]} />
  </Box>
);

const Choice = ({ panel }: { panel: Part<GoldDragonPanel> }) => (
  <node
    name="choose"
    layout={{ ...whole, align: "center", justify: "center", gap: 34 }}
    touchable
    use={shade()}
    node={panel.chooseNode}
  >
    <Figure path="light/shine5" y={40} scale={1.8} />
    <Title text="选择强化" />
    <node name="cards" layout={{ row: true, gap: 16 }}>
      {[0, 1, 2].map(place => (
        <Card panel={panel} place={place} />
      ))}
    </node>
  </node>
);

const Over = ({ panel }: { panel: Part<GoldDragonPanel> }) => (
  <StageWindow
    name="over"
    ground={GROUND}
    stage={330}
    label={panel.overTitle}
    close={null}
    node={panel.overNode}
    figures={[
      <node name="success" x={0} y={0} node={panel.hoard}>
        <Figure path="light/shine5" y={110} scale={1.3} />
        {picture("cave/hoard", 560, 154, 56)}
        {picture("event/chest", 250, 250, 190)}
      </node>,
      <node name="fail" x={0} y={0} node={panel.awake}>
        <Figure path="light/shine7" y={130} scale={1.3} />
        {picture("cave/dragon3", 520, 386, 178)}
      </node>,
    ]}
  >
    <node name="gold" layout={{ height: 110, gap: 8, align: "center", justify: "center" }} node={panel.successNode}>
      <Text text="带回金币" size={sizes.small} color={colours.soft} />
      <node name="sum" layout={{ row: true, gap: 10, align: "center" }}>
        <Icon picture="item/1" size={60} />
        <Text name="num" size={sizes.title} color={colours.gold} ref={panel.overGoldLab} />
      </node>
    </node>
    <node name="lost" layout={{ height: 110, align: "center", justify: "center" }} node={panel.failNode}>
      <Text text="你被巨龙发现了，一块金币也没带回来。" size={sizes.small} align="center" />
    </node>
    <node name="btn" layout={{ row: true, gap: 18 }}>
      <Button name="btn_close" text="返 回" layout={{ grow: 1, basis: 0, height: 84 }} tap="close" />
      <Button
        name="btn_again"
        text="再来一次"
        look="go"
        layout={{ grow: 1, basis: 0, height: 84 }}
        tap={panel.againClick}
      />
    </node>
  </StageWindow>
);

export default prefab("GameUI", "GoldDragon", GoldDragonPanel, panel => (
  <StageScreen ground={GROUND}>
    <Stage picture={GROUND} layout={share}>
      <Stand name="lair" tall={430} below={20} most={1.26} layout={{ pin: { left: 0, right: 0, top: 226, bottom: 0 } }}>
        {picture("cave/hoard", 680, 187, 72)}
        {["asleep", "stirring", "awake"].map((pose, i) => (
          <node
            name={pose}
            x={-6}
            y={236}
            width={560}
            height={416}
            node={panel.dragons[i]}
            use={part(Sprite, { picture: `cave/dragon${i + 1}` })}
          />
        ))}
        <node name="snore" x={-150} y={330} node={panel.snore}>
          {[0, 1, 2].map(i => (
            <node
              name={`z${i}`}
              x={-34 * i}
              y={50 * i}
              width={60}
              height={60}
              layout={{ align: "center" }}
              use={part(Float, { up: 8, seconds: 3.5 })}
            >
              <Text text="Z" size={34 + 12 * i} color={colours.cream} />
            </node>
          ))}
        </node>
      </Stand>
    </Stage>
    <node name="mines" layout={{ height: 262, margin: { top: 34 } }}>
      <node
        name="places"
        layout={{ row: true, justify: "between", padding: [0, 24] }}
        use={part(ToggleGroup, {}, panel.mines)}
      >
        {[1, 2, 3].map(mine => (
          <Mine panel={panel} mine={mine} />
        ))}
      </node>
      <node name="hero" x={0} y={-26} scale={0.36} use={part(Skeleton, {}, panel.hero)} />
      <Text name="gain" x={0} y={0} size={sizes.title} color={colours.gold} hidden ref={panel.gain} />
    </node>
    <Box name="foot" picture="ui/bottom" layout={{ padding: { left: 20, right: 20, top: 14, bottom: 26 }, gap: 12 }}>
      <node name="gold" layout={{ row: true, gap: 10, align: "center", justify: "center" }}>
        <Text text="已挖矿:" size={sizes.small} color={colours.soft} />
        <Icon picture="item/1" size={50} />
        <Text name="num" size={sizes.large} color={colours.gold} ref={panel.goldLab} />
      </node>
      <node name="btn" layout={{ row: true, gap: 18 }}>
        <Button name="btn_back" text="回城" look="quiet" layout={{ width: 220, height: 100 }} tap={panel.backClick} />
        <Button
          name="btn_mining"
          text="挖矿"
          look="go"
          size="large"
          layout={{ grow: 1, height: 100 }}
          tap={panel.miningClick}
        />
      </node>
    </Box>
    <node name="head" layout={{ pin: { left: 0, right: 0, top: 0 }, align: "center", gap: 8 }}>
      <Icon
        name="ceiling"
        picture="cave/ceiling"
        layout={{ pin: { left: 0, right: 0, top: 0 }, width: "100%", height: 190 }}
      />
      <Title text="龙穴探宝" layout={{ margin: { top: 32, bottom: 6 } }} />
      <Bar color="blue" layout={{ width: 520, height: 46 }} ref={panel.sleepBar}>
        <node name="num" layout={{ ...whole, row: true, justify: "center", align: "center" }}>
          <Text text="沉睡值 " size={sizes.small} color={colours.cream} />
          <Text name="now" size={sizes.small} ref={panel.sleepLab} />
          <Text text="/" size={sizes.small} />
          <Text name="max" size={sizes.small} ref={panel.maxSleepLab} />
        </node>
      </Bar>
      <Text text="沉睡值低于60可能随时醒来" size={sizes.least} color={colours.soft} />
    </node>
    <Choice panel={panel} />
    <Over panel={panel} />
  </StageScreen>
));
