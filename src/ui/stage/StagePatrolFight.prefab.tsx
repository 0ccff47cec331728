import { part, prefab, Sprite } from "#engine";
import { Button, colours, Icon, Scroll, share, sizes, Text, Tip, Window } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { StagePatrolFightPanel } from "./StagePatrolFightPanel.ts";

export default prefab("GameUI", "stagePanel/StagePatrolFight", StagePatrolFightPanel, panel => (
  <Window backdrop="back" title="快速巡逻" label={panel.title} close="Button_back" use={part(UiOpenAnim)}>
    <Tip text="立刻获得3小时巡逻收益" />
    <Text text="获得奖励" size={sizes.small} color={colours.cream} />
    <Scroll
      name="reward"
      horizontal
      layout={{ height: 124, grow: 0, shrink: 0, padding: [12, 14] }}
      rows={{ minWidth: "100%", gap: 12, align: "center", justify: "center" }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.rewards}
    >
      <ItemIcon size={100} />
    </Scroll>
    <node name="num" layout={{ row: true, gap: 8, justify: "center" }}>
      <Text text="今日快速巡逻" size={sizes.small} color={colours.soft} />
      <Text name="num" size={sizes.small} color={colours.gold} ref={panel.count} />
    </node>
    <node name="buttons" layout={{ row: true, gap: 16 }}>
      <Button
        name="Button_get"
        look="claim"
        layout={{ ...share, height: 80 }}
        node={panel.getBtn}
        tap={panel.onGetBtnClick}
      >
        <Icon name="icon_AP" picture="item/5" size={44} ref={panel.energyIcon} />
        <Text name="text" ref={panel.energy} />
      </Button>
      <Button
        name="Button_free"
        look="go"
        layout={{ ...share, height: 80 }}
        node={panel.freeBtn}
        tap={panel.onFreeBtnClick}
      >
        <Icon name="icon_ads" picture="sign/ad" size={44} ref={panel.adIcon} />
        <Text name="text" ref={panel.free} />
      </Button>
    </node>
  </Window>
));
