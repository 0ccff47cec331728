import { type Part, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  CellIcon,
  centred,
  colours,
  Icon,
  Scroll,
  Stage,
  sizes,
  Text,
  Window,
  whole,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { BondLevel, FollowerFriendshipDescPanel } from "./FollowerFriendshipDescPanel.ts";

const places = [0, 1, 2, 3, 4] as const;

/** The five on the wall that they guard together, each above his portrait. */
const Together = ({ panel }: { panel: Part<FollowerFriendshipDescPanel> }) => (
  <node name="together" layout={{ height: 330 }}>
    <node name="window" layout={{ pin: { left: 8, right: 8, top: 8, bottom: 8 } }} clips>
      <Stage picture="chamber/watch" low={126} layout={{ pin: { left: -44, right: -44, top: 0, bottom: 0 } }} />
      <node name="floor" x={0} y={-31}>
        {places.map(i => (
          <node
            name={`figure_${i + 1}`}
            x={113 * (i - 2)}
            y={0}
            scale={0.7}
            use={part(Skeleton, {}, panel.figures[i])}
          />
        ))}
      </node>
      <node name="wall" layout={{ pin: { left: -44, right: -44, bottom: 0 }, height: 168 }} clips>
        <node
          layout={{ pin: { left: 0, right: 0, top: 0 }, height: 600 }}
          use={part(Sprite, { picture: "battle/wall" })}
        />
      </node>
    </node>
    <Box name="frame" picture="ui/pane" layout={whole} />
    <node name="followers" layout={{ pin: { left: 28, right: 28, bottom: 30 }, row: true, justify: "between" }}>
      {places.map(i => (
        <CellIcon name={`follower_${i + 1}`} size={92} ref={panel.cells[i]} />
      ))}
    </node>
  </node>
);

const Level = ({ current }: { current?: Slot<BondLevel> }) => {
  const level = part(BondLevel, {}, current);
  const isCurrent = !!current;
  return (
    <Box
      name="level"
      picture={isCurrent ? "ui/button/claim" : "ui/row"}
      layout={{
        row: true,
        height: isCurrent ? 84 : 68,
        gap: 12,
        padding: { left: 12, right: 20, bottom: 6 },
        align: "center",
      }}
      use={level}
      ref={level.ground}
    >
      <Box name="plate" picture="ui/badge-off" layout={{ width: 88, height: 46, ...centred }}>
        <Text name="lv" size={sizes.small} align="center" ref={level.level} />
      </Box>
      <Icon name="sign" size={isCurrent ? 48 : 38} ref={level.sign} />
      <Text name="bonus" size={isCurrent ? sizes.body : sizes.small} layout={{ grow: 1 }} ref={level.bonus} />
      <Icon picture="ui/star" size={34} />
      <Text name="cond" size={sizes.small} color={isCurrent ? colours.white : colours.cream} ref={level.condition} />
    </Box>
  );
};

export default prefab("GameUI", "equipPanel/MercenaryGroupAttr", FollowerFriendshipDescPanel, panel => (
  <Window label={panel.title} close="btn_back" height={1290} backdrop="back" use={part(UiOpenAnim)}>
    <Together panel={panel} />
    <Scroll
      rows={{ gap: 8 }}
      layout={{ padding: [12, 12] }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.list}
    >
      <node name="lower" layout={{ gap: 8 }} node={panel.lower}>
        <Level />
      </node>
      <node name="now" layout={{}} node={panel.now}>
        <Level current={panel.current} />
      </node>
      <node name="upper" layout={{ gap: 8 }} node={panel.upper}>
        <Level />
      </node>
    </Scroll>
  </Window>
));
