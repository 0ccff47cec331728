import { type AnyPart, type Children, type FlexStyle, part, Skeleton, type Slot } from "#engine";
import type { BattleLayers } from "./BattleScreen.ts";
import { EffectLayer } from "./crowd.ts";
import { LightenFrameItem } from "./effects/LightenFrameItem.tsx";

type Slots = { readonly [Layer in keyof BattleLayers]: Slot<BattleLayers[Layer]> };

interface BattleFieldProps {
  /** The component that gets the layers. */
  screen: Slots;
  /** Where it is: "meadow", as in the atlas "battle-meadow". */
  place: string;
  /** Places the field's upper left corner; at the parent's when left out. */
  layout?: FlexStyle;
  /** Moves the wall and the heroes. */
  rampart?: AnyPart;
  /** The heroes, at `Board.PLAYERY` behind the wall. All magic comes from behind them: none covers their faces. */
  children?: Children;
}

/** The field of a battle: the ground, the layers for everything that happens on it, the heroes, the wall and the numbers. */
export const BattleField = ({
  screen,
  place,
  layout = { pin: { left: 0, top: 0 } },
  rampart,
  children,
}: BattleFieldProps) => (
  <node name="battleC" node={screen.battleC} layout={{ width: 0, height: 0, ...layout }}>
    <Ground picture={`battle/${place}`} />
    <node name="underEffectC" node={screen.underEffectC} />
    <node name="monsterShaderC" node={screen.monsterShaderC} />
    <node name="monsterC" node={screen.monsterC} />
    <node name="LightenFrameItem" use={part(LightenFrameItem, {}, screen.lightenFrame)} />
    <node name="effectC" node={screen.effectC} use={part(EffectLayer)} />
    <node name="rampart" use={rampart}>
      {children}
      <Ground picture="battle/wall" />
    </node>
    <node name="numC" node={screen.numC} />
  </node>
);

/** A large picture that knows its own place on the field. Its atlas must be here before the screen is made. */
const Ground = ({ picture }: { picture: string }) => (
  <node
    name={picture.split("/").at(-1)}
    use={part(Skeleton, { puppet: { pieces: [{ name: "ground", picture }], animations: {} } })}
  />
);
