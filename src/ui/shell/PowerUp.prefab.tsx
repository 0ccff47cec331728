import { part, prefab, Skeleton, Sprite } from "#engine";
import { Breathe, colours, Icon, sizes, Text, whole } from "../../blocks/index.ts";
import { PowerUpPanel } from "./PowerUpPanel.ts";

/** It lies over whatever the player does and takes no touch. */
export default prefab("GameUI", "common/PowerUp", PowerUpPanel, panel => (
  <node layout={{ ...whole, justify: "center" }}>
    <node
      name="band"
      layout={{ row: true, height: 150, gap: 18, margin: { top: 120 }, align: "center", justify: "center" }}
      use={part(Sprite, { picture: "ui/band" })}
    >
      <node name="sp" x={-220} y={0} scale={1.2} use={part(Skeleton, {}, panel.sp)} />
      <Icon name="sign" picture="sign/power" size={120} use={part(Breathe, { by: 0.06, seconds: 0.6 })} />
      <node name="lines" layout={{ minWidth: 420 }}>
        <node name="head" layout={{ row: true, height: 44, gap: 16, align: "center" }}>
          <Text text="战力" size={sizes.small} color={colours.cream} />
          <node name="rise" layout={{ row: true, gap: 4, align: "center" }} node={panel.rise}>
            <Icon picture="sign/up" size={34} />
            <Text name="add" size={sizes.large} color={colours.gain} ref={panel.addLabel} />
          </node>
        </node>
        <Text name="all" size={60} color={colours.gold} ref={panel.allLabel} />
      </node>
    </node>
  </node>
));
