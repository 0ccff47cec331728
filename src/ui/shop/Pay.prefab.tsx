import { part, prefab, Skeleton } from "#engine";
import { StageWindow } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { PayPanel } from "./PayPanel.ts";
import { PayPlace } from "./PayPlace.tsx";

export default prefab("GameUI", "shopPanel/pay", PayPanel, panel => (
  <StageWindow
    title="充值"
    stage={340}
    use={part(UiOpenAnim)}
    ground="shop/hoard"
    scene={[
      <node layout={{ pin: { left: 335, bottom: 120 }, width: 0, height: 0 }}>
        <node x={0} y={0} scale={0.86} use={part(Skeleton, {}, panel.keeper)} />
      </node>,
    ]}
  >
    <node name="cells" layout={{ row: true, wrap: true, margin: { left: -20, right: -20 } }}>
      {[0, 1, 2, 3].map(i => (
        <PayPlace layout={{ width: 335 }} ref={panel.cells[i]} />
      ))}
    </node>
  </StageWindow>
));
