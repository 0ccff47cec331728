import { part, prefab, Skeleton } from "#engine";
import { Button, Icon, Input, places, Tip, Vista, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ChangeNamePanel } from "./ChangeNamePanel.ts";

/** The name stands at the hero's feet, where others will read it. */
export default prefab("GameUI", "common/chang_name", ChangeNamePanel, panel => (
  <Window tap="close" title="修改昵称" close="btn_back" width={620} use={part(UiOpenAnim)}>
    <Vista place={places.hall} layout={{ height: 330, margin: { top: -20, left: -14, right: -14 } }}>
      <node name="hero" x={0} y={-118} scale={0.7} use={part(Skeleton, {}, panel.hero)} />
    </Vista>
    <node name="name" layout={{ margin: { top: -52, left: 50, right: 50 } }}>
      <Input name="name" hint="请输入新昵称" layout={{ height: 76, padding: [0, 64] }} ref={panel.nameInput} />
      <Icon name="quill" picture="sign/edit" size={64} layout={{ pin: { left: -18, top: -6 } }} />
    </node>
    <Tip name="rule" ref={panel.renameLabel} />
    <Button
      name="btn_send"
      tap={panel.sendClick}
      text="确认修改"
      look="go"
      size="large"
      layout={{ self: "center", width: 320 }}
    />
  </Window>
));
