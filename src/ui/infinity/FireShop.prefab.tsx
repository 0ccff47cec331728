import { part, prefab, Skeleton, Sprite } from "#engine";
import { Figure, Float, List, Stage, Stand, share, Title, whole } from "../../blocks/index.ts";
import { EventPack } from "../events/EventRows.tsx";
import { InfinityShopPanel } from "./InfinityShopPanel.ts";

/** What lies round the merchant: picture, place, size. */
const wares = [
  ["chest/3-open", -240, 60, 150],
  ["treasure_big/8024", 236, 96, 150],
] as const;

export default prefab("GameUI", "stagePanel/fire/FireShop", InfinityShopPanel, panel => (
  <node layout={whole}>
    <Stage picture="infinity/BG" layout={share}>
      <Stand name="stall" tall={420} below={50} most={1.1} layout={{ pin: { left: 0, right: 0, top: 118, bottom: 0 } }}>
        <Figure path="light/shine7" y={170} scale={1.3} />
        <node name="merchant" x={0} y={40} use={part(Skeleton, {}, panel.merchant)} />
        {wares.map(([picture, x, y, size]) => (
          <node name="ware" x={x} y={y} width={size} height={size} use={part(Sprite, { picture, keep: true })} />
        ))}
        {[-1, 1].map(side => (
          <node
            name="orb"
            x={side * 118}
            y={50}
            width={96}
            height={96}
            use={[part(Sprite, { picture: "event/orb", keep: true }), part(Float, { up: 5, seconds: 3.5 })]}
          />
        ))}
      </Stand>
      <Title text="宝珠商店" layout={{ margin: { top: 32 } }} />
    </Stage>
    <List
      row={128}
      picture={null}
      layout={{ grow: 0, height: 5 * 128 + 24, padding: [0, 14], margin: { top: 10 } }}
      cell={<EventPack name="activity_thunder_gift_item" sold="已购买" />}
      ref={panel.content}
    />
  </node>
));
