import { prefab, type Slider as SliderPart, type Slot } from "#engine";
import { Box, Button, colours, Icon, Scroll, Slider, sizes, Text, Toggle, Window } from "../../../blocks/index.ts";
import { FightPausePanel } from "./FightPausePanel.ts";

const Volume = ({ name, text, sign, ref }: { name: string; text: string; sign: string; ref: Slot<SliderPart> }) => (
  <node name={name} layout={{ row: true, gap: 14, height: 72, align: "center" }}>
    <Icon name="sign" picture={sign} size={48} />
    <Text name="text" text={text} layout={{ width: 70 }} />
    <Slider name="slider" layout={{ grow: 1, margin: { left: 20, right: 28 } }} ref={ref} />
  </node>
);

export default prefab("Battle", "FightPause", FightPausePanel, pause => (
  <Window title="暂停" width={640}>
    <node name="reward" layout={{ gap: 10 }} node={pause.reward}>
      <Text name="heading" text="预计获得奖励" color={colours.cream} align="center" layout={{ self: "center" }} />
      <Box name="sheet" layout={{ height: 148, padding: 16 }}>
        <Scroll
          horizontal
          rows={{ gap: 14, align: "center", justify: "center", minWidth: "100%" }}
          ref={pause.rewards}
        />
        <Text
          name="none"
          text="暂无"
          size={sizes.small}
          color={colours.soft}
          align="center"
          layout={{ pin: { left: 0, right: 0, top: 56 } }}
          node={pause.noRewards}
        />
      </Box>
    </node>
    <Volume name="music" text="音乐" sign="sign/music" ref={pause.musicTool} />
    <Volume name="sound" text="音效" sign="sign/sound" ref={pause.soundTool} />
    <node name="damage" layout={{ row: true, height: 72, gap: 16, align: "center" }}>
      <Toggle name="isShowDamage" text="伤害显示" layout={{ grow: 1 }} ref={pause.isShowDamage} />
      <Text name="shown" text="显示" size={sizes.small} color={colours.soft} node={pause.shownTip} />
      <Text name="notShowTip" text="不显示" size={sizes.small} color={colours.soft} node={pause.notShowTip} />
    </node>
    <node name="buttons" layout={{ row: true, gap: 28, justify: "center", margin: { top: 8 } }}>
      <Button name="Button_exit" text="撤 退" look="quiet" size="large" layout={{ width: 236 }} node={pause.exitBtn} />
      <Button name="Button_fight" text="继 续" look="go" size="large" layout={{ width: 236 }} node={pause.fightBtn} />
    </node>
  </Window>
));
