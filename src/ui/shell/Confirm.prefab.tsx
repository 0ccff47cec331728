import { part, prefab, Skeleton } from "#engine";
import { Button, share, Text, Toggle, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Confirm } from "./Confirm.ts";

export default prefab("GameUI", "common/Confirm", Confirm, confirm => (
  <Window title="提示" width={620} use={part(UiOpenAnim)}>
    {/* whoever asks looks over the dialog's edge */}
    <node name="asker" layout={{ pin: { left: 0, right: 0, top: -256 }, height: 260 }} clips>
      <node name="hero" x={0} y={-176} scale={0.7} use={part(Skeleton, {}, confirm.hero)} />
    </node>
    <node name="message" layout={{ minHeight: 150, justify: "center", padding: [8, 12] }}>
      <Text name="text" align="center" wrap ref={confirm.text} />
    </node>
    <node name="once" layout={{ align: "center" }} hidden node={confirm.onceShowNode}>
      <Toggle name="Toggle" ref={confirm.tick} label={confirm.tickLabel} />
    </node>
    <node name="btn" layout={{ row: true, gap: 24, justify: "center" }}>
      <Button name="Button_cancel" text="取 消" look="quiet" layout={share} node={confirm.no} />
      <Button name="Button_confirm" text="确 认" look="go" layout={share} node={confirm.yes} />
    </node>
  </Window>
));
