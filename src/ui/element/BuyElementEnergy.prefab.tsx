import { part, prefab, Sprite } from "#engine";
import { Button, colours, Icon, sizes, Text } from "../../blocks/index.ts";
import { BuyElementEnergyPanel } from "./BuyElementEnergyPanel.ts";
import { TowerWindow } from "./tower.tsx";

/** Where the stars of a refill lie, and their sizes: a spark, and a heap. */
const heaps = [
  [[0, 0, 120]],
  [
    [-62, 22, 84],
    [62, 26, 84],
    [-46, -36, 92],
    [50, -34, 92],
    [0, 4, 142],
  ],
] as const;

export default prefab("GameUI", "stagePanel/element/BuyElementEnergy", BuyElementEnergyPanel, panel => {
  const Refill = ({ i }: { i: 0 | 1 }) => (
    <node
      name={`energy${i + 1}`}
      layout={{ grow: 1, basis: 0, gap: 10, padding: { left: 16, right: 16, top: 18, bottom: 20 }, align: "center" }}
      use={part(Sprite, { picture: i ? "pet/Frame_large_lv5" : "pet/Frame_large_lv4" })}
    >
      <node name="heap" layout={{ width: 240, height: 190 }}>
        <node
          name="glow"
          x={0}
          y={0}
          width={300}
          height={250}
          opacity={i ? 220 : 150}
          use={part(Sprite, { picture: "effect/glow", color: i ? "#ffe6a0" : "#ffc0f0" })}
        />
        {heaps[i].map(([x, y, size]) => (
          <node name="star" x={x} y={y} width={size} height={size} use={part(Sprite, { picture: "item/6" })} />
        ))}
      </node>
      <Text name="num" size={sizes.title} color={colours.gold} ref={panel.amounts[i]} />
      <node name="buynum" layout={{ row: true, gap: 8 }}>
        <Text text="今日购买" size={sizes.least} color={colours.cream} />
        <Text name="num" size={sizes.least} ref={panel.left[i]} />
      </node>
      <Button
        name="BtnBuy"
        layout={{ self: "stretch", height: 84 }}
        node={panel.buttons[i]}
        tap={i ? panel.buy : panel.getFree}
      >
        {i === 1 && <Icon name="icon" picture="item/2" size={44} />}
        {i === 1 && <Text name="num" ref={panel.price} />}
        <Text name="text" text={i ? "购 买" : "免 费"} />
      </Button>
    </node>
  );
  return (
    <TowerWindow title="购买元素之力" button="BtnBack" isSmall>
      <node name="ways" layout={{ row: true, gap: 16, margin: { top: 8 } }}>
        <Refill i={0} />
        <Refill i={1} />
      </node>
    </TowerWindow>
  );
});
