import { type Node, part, prefab, type Slot, ToggleGroup } from "#engine";
import { List, RedDot, share, Tab, Title } from "../../blocks/index.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { EventMission } from "../events/EventRows.tsx";
import { ElementTaskPanel } from "./ElementTaskPanel.ts";
import { Spirit, TowerPage } from "./tower.tsx";

/** All of them are done on the tower's first page. */
const toFight = () => FEvent.emit(GameEvent.SwitchTo_ElementFight);

const Page = ({
  name,
  text,
  red,
  isChecked = false,
}: {
  name: string;
  text: string;
  red: Slot<Node>;
  isChecked?: boolean;
}) => (
  <node name={`${name}_tab`} layout={share}>
    <Tab name={name} text={text} isChecked={isChecked} />
    <RedDot name="redpoint" layout={{ pin: { right: 6, top: -4 } }} node={red} />
  </node>
);

export default prefab("GameUI", "stagePanel/element/ElementTask", ElementTaskPanel, panel => (
  <TowerPage
    share="21%"
    figures={[-230, -116, 0, 116, 230].map((x, i) => (
      <Spirit i={i} x={x} y={[322, 344, 330, 344, 322][i]} scale={0.9} />
    ))}
    stage={<Title text="任务" layout={{ margin: { top: 14 } }} />}
  >
    <node
      name="tab_bg"
      layout={{ row: true, gap: 8, height: 64, padding: [0, 12] }}
      use={part(ToggleGroup, {}, panel.tabs)}
    >
      <Page name="element" text="任务" red={panel.reds[0]} isChecked />
      <Page name="diamond" text="成就" red={panel.reds[1]} />
    </node>
    <List
      row={128}
      cell={<EventMission name="mission" jumpsAhead goes={toFight} />}
      layout={{ margin: { top: -10 } }}
      ref={panel.list}
    />
  </TowerPage>
));
