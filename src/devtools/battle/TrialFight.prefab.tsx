import { bundle, Label, part, prefab, Skeleton, type Slot } from "#engine";
import { Board } from "../../battle/sim/enums.ts";
import { BattleField } from "../../battle/view/BattleField.tsx";
import { TrialFight } from "./TrialFight.ts";
import { trial } from "./trial.ts";

export default prefab("devtools", "TrialFight", TrialFight, fight => {
  const person = (id: number, x: number, slot: Slot<Skeleton>) =>
    id > 0 && (
      <node name={`person${id}`} x={x} y={-Board.PLAYERY}>
        <node use={part(Skeleton, { puppet: bundle("Battle").puppet(`assets/spine/hero/${id}/${id}`) }, slot)} />
      </node>
    );
  return (
    <node layout={{ pin: { left: 0, right: 0, top: 0, bottom: 0 } }}>
      <BattleField screen={fight} place={trial.place}>
        {person(trial.archer, Board.ARCHERX, fight.archerxSpine)}
        {person(trial.wizard, Board.WIZARDX, fight.wizardxSpine)}
        {person(trial.hero, Board.CENTERX, fight.heroSpine)}
      </BattleField>
      <node name="warning" hidden node={fight.warning} use={part(Skeleton)} />
      <node
        name="news"
        layout={{ pin: { left: 0, right: 0, bottom: 20 } }}
        use={part(Label, { size: 30 }, fight.news)}
      />
    </node>
  );
});
