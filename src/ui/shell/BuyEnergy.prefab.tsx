import { type Children, part, prefab, type Slot } from "#engine";
import { Box, Button, Countdown, colours, Float, Icon, Shine, sizes, Text, Window } from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { BuyEnergyPanel, EnergyWay } from "./BuyEnergyPanel.ts";

const Way = ({
  name,
  picture,
  tap,
  field,
  children,
}: Pick<Common, "tap"> & {
  name: string;
  picture: string;
  field: Slot<EnergyWay>;
  children: Children;
}) => {
  const way = part(EnergyWay, {}, field);
  return (
    <Box
      name={name}
      picture="ui/row"
      layout={{ grow: 1, basis: 0, gap: 10, padding: [22, 20], align: "center" }}
      use={way}
    >
      <Icon name="icon" picture={picture} size={120} />
      <Text name="num" size={sizes.title} color={colours.gold} ref={way.gives} />
      <node name="buynum" layout={{ row: true, gap: 8 }}>
        <Text text="今日购买" size={sizes.least} color={colours.soft} />
        <Text name="num" size={sizes.least} color={colours.cream} ref={way.left} />
      </node>
      <Button name="BtnBuy" tap={tap} layout={{ self: "stretch", height: 80 }} node={way.button}>
        {children}
      </Button>
    </Box>
  );
};

const Wait = ({ field }: { field: Slot<Countdown> }) => {
  const countdown = part(Countdown, { isClock: true }, field);
  return <Text name="text" ref={countdown.label} use={countdown} />;
};

export default prefab("GameUI", "BuyEnergy", BuyEnergyPanel, panel => (
  <Window title="购买体力" close="BtnBack" backdrop="back" width={640} use={part(UiOpenAnim)}>
    <node name="scene" layout={{ height: 250, align: "center", justify: "end" }}>
      <node name="light" x={0} y={16}>
        <Shine size={520} x={0} y={0} color="#ffe45c" />
      </node>
      <node name="bolt" x={0} y={20} width={220} height={220} use={part(Float, { up: 7, seconds: 2.4 })}>
        <Icon name="energy" picture="item/5" size={220} x={0} y={0} />
      </node>
      <Box name="own" picture="ui/pill" layout={{ padding: { left: 34, right: 34, top: 8, bottom: 14 } }}>
        <Text name="energy" size={sizes.large} ref={panel.energy} />
      </Box>
    </node>
    <node name="ways" layout={{ row: true, gap: 18 }}>
      <Way name="energy1" picture="sign/ad" tap={panel.onFreeBuy} field={panel.ad}>
        <Wait field={panel.wait} />
      </Way>
      <Way name="energy2" picture="shop/gem2" tap={panel.onDiamondBuy} field={panel.buy}>
        <Icon name="cost" picture="item/2" size={42} />
        <Text name="num" ref={panel.price} />
        <Text name="label" text="购 买" size={sizes.small} />
      </Way>
    </node>
  </Window>
));
