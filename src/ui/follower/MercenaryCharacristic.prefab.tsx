import { type Part, part, prefab, Skeleton } from "#engine";
import {
  Box,
  Button,
  Cost,
  centred,
  colours,
  Icon,
  Price,
  Scroll,
  Showcase,
  sizes,
  Text,
  Window,
} from "../../blocks/index.ts";
import { Prop } from "../../config/general/Prop.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { FollowerPassiveCell, FollowerPassivePanel, PassiveCard } from "./FollowerPassivePanel.ts";

/** A passive in the colour of its quality, or a place that waits for one. */
const Card = ({ name, waiting, cell }: { name: "now" | "next"; waiting: string; cell: Part<FollowerPassiveCell> }) => {
  const card = part(PassiveCard, {}, cell[name]);
  return (
    <Box
      name={name}
      layout={{
        grow: 1,
        basis: 0,
        shrink: 1,
        minHeight: 100,
        padding: { left: 14, right: 12, top: 34, bottom: 14 },
        ...centred,
      }}
      use={card}
      ref={card.ground}
    >
      <node name="passive" layout={{ row: true, gap: 8, self: "stretch", align: "center" }} node={card.passive}>
        <Icon name="sign" size={48} ref={card.sign} />
        <node name="lines" layout={{ grow: 1, shrink: 1, basis: 0 }}>
          <Text name="name" size={sizes.small} ref={card.nameLab} />
          <Text name="desc" size={sizes.least} color={colours.cream} outline={0} wrap ref={card.desc} />
        </node>
      </node>
      <Text name="waiting" text={waiting} size={sizes.small} color={colours.soft} align="center" node={card.waiting} />
      <Text
        name="index"
        size={sizes.least}
        color={colours.soft}
        layout={{ pin: { left: 18, top: 11 } }}
        ref={card.index}
      />
    </Box>
  );
};

const Slot = ({ panel, i }: { panel: Part<FollowerPassivePanel>; i: number }) => {
  const cell = part(FollowerPassiveCell, {}, panel.cells[i]);
  return (
    <node name={`cell_${i + 1}`} layout={{ row: true, gap: 6 }} use={cell}>
      <Card name="now" waiting="？？？" cell={cell} />
      <node name="btn_lock" layout={{ width: 64, ...centred }} touchable node={cell.lockNode}>
        <Icon name="lock" size={52} ref={cell.lock} />
      </node>
      <node name="arrow" layout={{ width: 64, ...centred }} node={cell.arrow}>
        <Icon picture="sign/right" size={36} />
      </node>
      <Card name="next" waiting="等待洗练" cell={cell} />
    </node>
  );
};

export default prefab("GameUI", "equipPanel/MercenaryCharacristic", FollowerPassivePanel, panel => (
  <Window title="佣兵洗练" close="btn_back" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase picture="chamber/alcove" layout={{ height: 250 }}>
      <node name="light" x={0} y={20} scale={0.9} use={part(Skeleton, {}, panel.light)} />
      <node name="figure" x={0} y={-72} scale={1.3} use={part(Skeleton, {}, panel.figure)} />
      {[
        [-190, 34, 66],
        [196, 46, 72],
        [-120, -44, 44],
        [126, -40, 48],
      ].map(([x, y, size], i) => (
        <node name={`dust_${i + 1}`} x={x} y={y} node={panel.dusts[i]}>
          <node x={0} y={0} layout={{ width: size, height: size }}>
            <Icon picture="item/117" size={size} />
          </node>
        </node>
      ))}
    </Showcase>
    <Scroll fits rows={{ gap: 10 }}>
      {[0, 1, 2, 3, 4].map(i => (
        <Slot panel={panel} i={i} />
      ))}
    </Scroll>
    <Cost>
      <Price name="item" picture={`item/${Prop.DUST}`} ref={panel.cost} />
    </Cost>
    <Button
      name="btn_wash"
      text="洗 炼"
      look="go"
      size="large"
      layout={{ self: "center", width: 320 }}
      node={panel.washNode}
      tap={panel.washClick}
    />
    <Button
      name="btn_confirm"
      text="确 认"
      look="claim"
      size="large"
      layout={{ self: "center", width: 320 }}
      node={panel.confirmNode}
      tap={panel.confirmClick}
    />
  </Window>
));
