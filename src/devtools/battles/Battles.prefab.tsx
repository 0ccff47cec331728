import { part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  Button,
  colours,
  Icon,
  List,
  Owned,
  Reward,
  Row,
  Scroll,
  SignButton,
  sizes,
  TabSheet,
  Text,
  Title,
} from "../../ui/blocks/index.ts";
import { Battles } from "./Battles.ts";
import { ModeCard } from "./ModeCard.ts";
import { modes } from "./modes.ts";

const whole = { pin: { left: 0, right: 0, top: 0, bottom: 0 } };
/** Cards without a frame around them scroll off the screen, and not off the sheet. */
const toTheEdge = { margin: { bottom: -16 } };

const Arrow = ({ name, sign }: { name: string; sign: string }) => (
  <node name={name} layout={{ width: 64, height: 64 }}>
    <SignButton picture={sign} look="quiet" />
  </node>
);

const Card = () => {
  const mode = part(ModeCard);
  return (
    <node name="mode" layout={{ width: 640, height: 214, self: "center" }} use={[part(Sprite, {}, mode.banner), mode]}>
      <node name="words" layout={{ pin: { left: 28, top: 36 }, gap: 2 }}>
        <node name="head" layout={{ row: true, gap: 4, height: 40, align: "center" }}>
          <Text name="title" size={sizes.large} color={colours.gold} ref={mode.title} />
          <node name="help" layout={{ width: 64, height: 64, align: "center", justify: "center" }} touchable>
            <Icon name="sign" picture="sign/help" size={36} />
          </node>
        </node>
        <Text name="note" size={sizes.small} ref={mode.note} />
      </node>
      <node
        name="choice"
        layout={{ row: true, pin: { left: 24, bottom: 20 }, height: 64, gap: 4, align: "center" }}
        node={mode.choice}
      >
        <Arrow name="before" sign="sign/left" />
        <Box
          name="stage"
          picture="ui/pill"
          layout={{ minWidth: 160, height: 48, padding: { left: 16, right: 16, bottom: 4 }, justify: "center" }}
        >
          <Text size={sizes.small} align="center" ref={mode.stage} />
        </Box>
        <Arrow name="after" sign="sign/right" />
      </node>
      <Button
        name="fight"
        text="挑战"
        look="go"
        size="small"
        layout={{ pin: { right: 18, bottom: 18 } }}
        node={mode.fight}
      />
      <Icon name="lock" picture="sign/lock" size={72} layout={{ pin: { right: 30, bottom: 28 } }} node={mode.lock} />
    </node>
  );
};

const preset = (
  <Row>
    <Reward size={84} />
    <node name="lines" layout={{ grow: 1, gap: 2 }}>
      <Text name="title" />
      <Text name="note" size={sizes.least} color={colours.soft} />
    </node>
    <Button text="演练" look="go" size="small" />
  </Row>
);

const Star = ({ ref, up = 0 }: { ref: Slot<Sprite>; up?: number }) => (
  <Icon name="star" size={56} layout={{ margin: { bottom: up } }} ref={ref} />
);

/** All battles on one screen: browser tests open it over the main screen. */
export default prefab("GameUI", "Battles", Battles, battles => (
  <node layout={whole} touchable use={part(Sprite, { picture: "main/BG2" })}>
    <node
      name="top"
      layout={{ row: true, height: 84, padding: [0, 20], gap: 24, align: "center" }}
      use={part(Sprite, { picture: "ui/edge" })}
    >
      <Text name="name" size={sizes.small} layout={{ grow: 1 }} ref={battles.nameLabel} />
      <Owned name="energy" picture="item/5" ref={battles.energy} />
      <Owned name="gold" picture="item/1" ref={battles.gold} />
      <Owned name="diamond" picture="item/2" ref={battles.diamond} />
    </node>
    <node name="stage" layout={{ height: 516, align: "center" }}>
      <Icon name="island" layout={{ pin: { top: 42 }, width: 720, height: 560 }} ref={battles.island} />
      <node name="ruler" x={0} y={-14} use={part(Skeleton, {}, battles.ruler)} />
      <Title name="name" text="" layout={{ margin: { top: 12 } }} />
      <SignButton
        name="left"
        picture="sign/left"
        look="quiet"
        layout={{ pin: { left: 20, top: 240 } }}
        node={battles.left}
      />
      <SignButton
        name="right"
        picture="sign/right"
        look="quiet"
        layout={{ pin: { right: 20, top: 240 } }}
        node={battles.right}
      />
      <node name="stars" layout={{ row: true, pin: { bottom: 112 }, gap: 4 }}>
        <Star ref={battles.stars[0]} up={10} />
        <Star ref={battles.stars[1]} />
        <Star ref={battles.stars[2]} up={10} />
      </node>
      <Button
        name="btn_fight"
        text="开始战斗"
        look="go"
        size="large"
        layout={{ pin: { bottom: 12 } }}
        node={battles.fight}
      >
        <Icon name="energy" picture="item/5" size={48} />
        <Text name="num" ref={battles.cost} />
      </Button>
    </node>
    <TabSheet tabs={{ modes: "挑战", presets: "演武" }} ref={battles.tabs}>
      <Scroll name="modes" layout={toTheEdge} rows={{ padding: { bottom: 12 } }} node={battles.modeList}>
        {modes.map(() => (
          <Card />
        ))}
      </Scroll>
      <List name="presets" row={116} cell={preset} ref={battles.presetList} />
    </TabSheet>
  </node>
));
