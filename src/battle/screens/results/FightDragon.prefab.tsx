import { Cover, part, prefab } from "#engine";
import { Box, Button, colours, Text, whole } from "../../../blocks/index.ts";
import { DragonFightFinishPanel } from "./DragonFightFinishPanel.ts";
import { SkillDamages, Verdict } from "./FightFinish.prefab.tsx";
import { HeroHead, RIBBON, Sky } from "./Podium.tsx";

export default prefab("Battle", "FightDragon", DragonFightFinishPanel, finish => (
  <node
    layout={{ ...whole, padding: { left: 24, right: 24, top: 24, bottom: 32 }, gap: 16, align: "center" }}
    touchable
    use={part(Cover)}
  >
    <Sky />
    <node name="above" layout={{ grow: 1 }} />
    <HeroHead height={RIBBON + 124} ref={finish.podium}>
      <Verdict name="title" text="试炼结束" won top={RIBBON} />
    </HeroHead>
    <Box name="reward" layout={{ self: "stretch", align: "center", padding: [12, 18], gap: 2 }}>
      <Text name="heading" text="获得积分" color={colours.cream} />
      <Text name="level" size={76} color={colours.gold} align="center" ref={finish.scoreLab} />
    </Box>
    <SkillDamages ref={finish.skillList} node={finish.skill} />
    <node name="below" layout={{ grow: 2 }} />
    <node name="layout" layout={{}}>
      <Button name="Button" text="确 定" look="go" size="large" layout={{ width: 280 }} node={finish.confirmBtn} />
    </node>
  </node>
));
