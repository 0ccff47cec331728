import { part, prefab, Skeleton, Sprite } from "#engine";
import { Box, Scroll, whole } from "../../blocks/index.ts";
import { PayPlace } from "./PayPlace.tsx";
import { ShopPayTypePanel } from "./ShopPayTypePanel.ts";

export default prefab("GameUI", "shopPanel/shopPay", ShopPayTypePanel, tab => (
  <node layout={whole}>
    <Scroll rows={{ minHeight: "100%", padding: { bottom: 20 }, gap: 24 }}>
      <node name="scene" layout={{ grow: 1, minHeight: 440 }} node={tab.scene}>
        <node layout={whole} clips>
          <node
            layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: 880 }}
            use={part(Sprite, { picture: "shop/hoard" })}
          />
          <node layout={{ pin: { left: 360, bottom: 134 }, width: 0, height: 0 }}>
            <node name="keeper" x={0} y={0} scale={1.3} use={part(Skeleton, {}, tab.keeper)} />
          </node>
        </node>
        <Box picture="shop-ui/plank" layout={{ pin: { left: -8, right: -8, bottom: -20 }, height: 34 }} />
      </node>
      <node name="cells" layout={{ row: true, wrap: true, justify: "center" }}>
        {[0, 1, 2, 3, 4, 5, 6].map(i => (
          <PayPlace ref={tab.payCellList[i]} />
        ))}
      </node>
    </Scroll>
  </node>
));
