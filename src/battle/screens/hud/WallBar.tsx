import { type Node, type Part, part, type Slot, Sprite } from "#engine";
import { Breathe, Icon } from "../../../blocks/index.ts";
import type { FightScreen } from "../FightScreen.ts";
import { Digits } from "./Digits.tsx";
import "./pictures.ts";

/** The bar lies on the upper edge of the dark paper, half on the wall. */
const [HEIGHT, OVER] = [130, -10];

/** How much of the wall stands. */
export const WallBar = ({ fight }: { fight: Part<FightScreen> }) => {
  const fill = (picture: string, ref: Slot<Node>, name: string) => (
    <node
      name={name}
      layout={{ pin: { left: 6, top: 6 }, height: 20 }}
      anchor={[0, 0.5]}
      node={ref}
      use={part(Sprite, { picture })}
    />
  );
  return (
    <node
      name="bottom_bottomside_battle"
      layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: HEIGHT, align: "center" }}
      use={part(Sprite, { picture: "hud/foot" })}
    >
      <node
        name="bottom_wave_battle"
        layout={{ width: 568, height: 32, margin: { top: OVER } }}
        use={part(Sprite, { picture: "ui/track" })}
      >
        {fill("hud/lost", fight.wallLoss, "lost")}
        {fill("ui/bar/green", fight.wallHpSprite, "bar_wave_battle")}
      </node>
      <Icon
        name="heart"
        picture="sign/hp"
        size={58}
        layout={{ pin: { left: 46, top: OVER - 16 } }}
        use={part(Breathe, { by: 0, seconds: 0.7 }, fight.heart)}
      />
      <node name="layout" layout={{ row: true, pin: { top: OVER }, height: 32, align: "center" }}>
        <Digits name="hp" ref={fight.wallHpLabel} />
        <Digits name="of" text="/" layout={{ margin: [0, -4] }} />
        <Digits name="hp_max" ref={fight.wallHpMaxLabel} />
      </node>
    </node>
  );
};
