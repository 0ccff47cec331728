import { part, prefab, Sprite } from "#engine";
import { Button, Figure, Icon, night, SignButton, shade, TimeLeft, Toggle, whole } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { PushBannerPanel } from "./PushBannerPanel.ts";

export default prefab("GameUI", "stagePanel/activity_banner", PushBannerPanel, panel => (
  <node
    tap={panel.closeClick}
    layout={{ ...whole, align: "center", justify: "center" }}
    touchable
    use={[...shade(night), part(UiOpenAnim)]}
  >
    <node name="bg" layout={{ width: 640, gap: 22, align: "center" }} touchable>
      <Figure path="light/shine5" y={100} scale={2.6} />
      <node name="paint" layout={{ width: 640, height: 661 }} use={part(Sprite, {}, panel.paintSprite)} />
      <Icon
        name="garland"
        picture="event/garland"
        layout={{ pin: { left: -40, right: -40, top: -40 }, width: 720, height: 130 }}
      />
      <TimeLeft layout={{ margin: { top: -6 } }} ref={panel.downLab} />
      <Button name="btn_go" text="前往活动" look="go" size="large" layout={{ width: 340 }} tap={panel.jumpClick} />
      <Toggle name="btn_noshow" text="今日不再显示" ref={panel.noShowNode} />
      <SignButton
        name="btn_back"
        tap={panel.closeClick}
        picture="ui/close"
        look="grey"
        layout={{ pin: { right: -20, top: -64 } }}
      />
    </node>
  </node>
));
