import { type Label, type ProgressBar, part, type Slot } from "#engine";
import { colours, Icon, Step, Steps, sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import type { BarSteps } from "../../state/rules/events.ts";
import { SevenItemCell } from "./SevenItemCell.ts";

/** A step on an event's bar. */
export const EventStep = ({ size = 80, ref }: { size?: number; ref: Slot<SevenItemCell> }) => {
  const cell = part(SevenItemCell, {}, ref);
  return (
    <Step
      size={size}
      light={cell.lightNode}
      got={cell.getNode}
      label={cell.progressLabel}
      claim={cell.getClick}
      use={cell}
    >
      <ItemIcon size={size} ref={cell.itemCell} />
    </Step>
  );
};

interface ScoreProps {
  score: Slot<Label>;
  bar: Slot<ProgressBar>;
  steps: readonly Slot<SevenItemCell>[];
  prizes: BarSteps;
}
/** An event's score, and the prizes that it leads to. */
export const EventScore = ({ score, bar, steps, prizes }: ScoreProps) => (
  <node name="score" layout={{ row: true, height: 150, padding: { left: 12, right: 6, top: 12 } }}>
    <node name="sum" layout={{ width: 108, align: "center", justify: "end", margin: { bottom: 8 } }}>
      <Icon picture="sign/star" size={76} />
      <Text name="num" size={sizes.small} color={colours.gold} ref={score} />
    </node>
    <Steps layout={{ grow: 1 }} bar={bar}>
      {prizes.map((_, i) => (
        <EventStep ref={steps[i]} />
      ))}
    </Steps>
  </node>
);
