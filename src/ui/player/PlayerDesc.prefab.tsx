import { type Label, part, prefab, Skeleton, type Slot } from "#engine";
import {
  Box,
  type Cell,
  CellIcon,
  colours,
  Icon,
  places,
  Stars,
  sizes,
  Text,
  Title,
  Vista,
  Window,
  whole,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { PlayerDescPanel } from "./PlayerDescPanel.ts";

const Amount = ({ picture, text, field }: { picture: string; text: string; field: Slot<Label> }) => (
  <Box
    name="amount"
    picture="ui/pill"
    layout={{
      row: true,
      grow: 1,
      basis: 0,
      height: 56,
      gap: 6,
      padding: { left: 12, right: 16, bottom: 4 },
      align: "center",
    }}
  >
    <Icon picture={picture} size={42} />
    <Text text={text} size={sizes.small} color={colours.soft} layout={{ grow: 1 }} />
    <Text name="num" size={sizes.small} color={colours.gold} ref={field} />
  </Box>
);

/** A place for a thing, also while it is empty. */
const Place = ({ size, cell, name = "place" }: { size: number; cell: Slot<Cell>; name?: string }) => (
  <node name={name} layout={{ width: size, height: size }}>
    <Box name="empty" picture="ui/shade" color="#0a082270" layout={{ pin: { left: 2, right: 2, top: 2, bottom: 2 } }} />
    <CellIcon name="EquipIcon" size={size} ref={cell} />
  </node>
);

/** Those who stand by the hero: two followers, three pets. */
const Group = ({ name, text, cells, wide }: { name: string; text: string; cells: Slot<Cell>[]; wide: number }) => (
  <Box
    name={name}
    picture="ui/sunk"
    layout={{ ...(wide && { grow: wide, basis: 0 }), gap: 6, padding: [10, 12], align: "center" }}
  >
    <Text text={text} size={sizes.least} color={colours.soft} />
    <node name="cells" layout={{ row: true, gap: 10, height: 92 }}>
      {cells.map(cell => (
        <Place size={92} cell={cell} />
      ))}
    </node>
  </Box>
);

export default prefab("GameUI", "common/PlayerDesc", PlayerDescPanel, panel => {
  const slots = (places: number[], side: object) => (
    <node name="slots" layout={{ pin: { top: 44, bottom: 28, ...side }, gap: 14, justify: "center" }}>
      {places.map(i => (
        <Place name={`equip_${i}`} size={100} cell={panel.equips[i - 1]} />
      ))}
    </node>
  );
  return (
    <Window tap="close" close="btn_back" height="84%" tallest={1180} use={part(UiOpenAnim)}>
      <Title name="title" layout={{ margin: { top: -48, bottom: 4 } }} ref={panel.nameLabel} />
      <node name="stage" layout={{ grow: 1, shrink: 1, margin: { top: -20, left: -14, right: -14 } }}>
        <Vista place={places.hall} layout={whole}>
          <node name="hero" x={0} y={-126} scale={0.7} use={part(Skeleton, {}, panel.hero)} />
        </Vista>
        {slots([1, 2, 3], { left: 20 })}
        {slots([4, 5, 6], { right: 20 })}
        <Box
          name="level"
          picture="ui/shade"
          color="#0a082288"
          layout={{ pin: { top: 42, left: 240 }, width: 164, row: true, gap: 8, padding: [4, 0], justify: "center" }}
        >
          <Text text="等级" size={sizes.small} color={colours.soft} />
          <Text name="num" size={sizes.small} ref={panel.levelLabel} />
        </Box>
        <Stars size={50} layout={{ pin: { left: 130, right: 130, bottom: 36 } }} ref={panel.stars} />
      </node>
      <Box
        name="power"
        picture="ui/pill"
        layout={{
          self: "center",
          row: true,
          height: 64,
          gap: 10,
          margin: { top: -44 },
          padding: { left: 26, right: 30, bottom: 6 },
          align: "center",
        }}
        node={panel.power}
      >
        <Icon picture="sign/power" size={46} />
        <Text text="战力:" size={sizes.small} color={colours.soft} />
        <Text name="num" size={sizes.large} color={colours.gold} ref={panel.powerLabel} />
      </Box>
      <node name="amounts" layout={{ row: true, gap: 16 }}>
        <Amount picture="sign/attack" text="攻击力" field={panel.atkLabel} />
        <Amount picture="sign/hp" text="生命值" field={panel.hpLabel} />
      </node>
      <node name="groups" layout={{ row: true, gap: 14 }}>
        <Group name="followers" text="佣兵" cells={[0, 1].map(i => panel.followers[i])} wide={2} />
        <Group name="pets" text="宠物" cells={[0, 1, 2].map(i => panel.pets[i])} wide={3} />
      </node>
      <Group name="artifacts" text="圣物" cells={[0, 1, 2, 3].map(i => panel.artifacts[i])} wide={0} />
    </Window>
  );
});
