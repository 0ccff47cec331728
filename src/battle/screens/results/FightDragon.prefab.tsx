import { bundle, part, prefab, Skeleton, Sprite } from "#engine";
import { Box, Button, colours, Text } from "../../../ui/blocks/index.ts";
import { whole } from "../place.ts";
import { DragonFightFinishPanel } from "./DragonFightFinishPanel.ts";
import { SkillDamages } from "./FightFinish.prefab.tsx";
import "./pictures.ts";

export default prefab("Battle", "FightDragon", DragonFightFinishPanel, finish => (
  <node
    layout={{ ...whole, padding: { left: 30, right: 30, top: 60, bottom: 40 }, gap: 22, align: "center" }}
    touchable
    use={part(Sprite, { picture: "ui/white", color: "#0c0820d8" })}
  >
    <node name="bg" layout={{ self: "stretch", height: 132, align: "center" }}>
      <node
        name="shine"
        x={0}
        y={-40}
        use={part(Skeleton, { puppet: bundle("GameUI").puppet("light/shine6") ?? null })}
      />
      <node
        name="title"
        layout={{ width: 460, height: 124, align: "center", justify: "center", padding: { bottom: 10 } }}
        use={part(Sprite, { picture: "result/won" })}
      >
        <Text name="text" text="试炼结束" size={60} color={colours.gold} align="center" />
      </node>
    </node>
    <Box name="reward" layout={{ self: "stretch", align: "center", padding: 18, gap: 2 }}>
      <Text name="heading" text="获得积分" color={colours.cream} />
      <Text name="level" size={76} color={colours.gold} align="center" ref={finish.scoreLab} />
    </Box>
    <SkillDamages ref={finish.skillList} />
    <node name="layout" layout={{}}>
      <Button name="Button" text="确 定" look="go" size="large" layout={{ width: 280 }} node={finish.confirmBtn} />
    </node>
  </node>
));
