import { part, prefab, Skeleton, Sprite } from "#engine";
import { Box, Button, colours, Figure, Icon, sizes, Text, Title, Window } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { EliteDescPanel } from "./EliteDescPanel.ts";

export default prefab("GameUI", "raidPanel/EliteStageDesc", EliteDescPanel, panel => {
  const Bonus = ({ i }: { i: number }) => (
    <node
      name={`skill_${i + 1}`}
      layout={{ row: true, minHeight: 82, gap: 12, padding: [8, 16], align: "center" }}
      use={part(Sprite, {}, panel.skills[i])}
    >
      <Icon name="icon" size={58} ref={panel.icons[i]} />
      <node name="desc" layout={{ grow: 1, shrink: 1, basis: 0, gap: 2 }}>
        <Text name="name" size={sizes.small} color={colours.gold} ref={panel.names[i]} />
        <Text name="text" size={sizes.least} wrap ref={panel.descs[i]} />
      </node>
    </node>
  );

  return (
    <Window close="Button_back" backdrop="back" width={680} page={{ gap: 14 }} use={part(UiOpenAnim)}>
      <node name="land" layout={{ height: 268, margin: [0, -6] }} use={part(Sprite, {}, panel.land)}>
        <node
          name="aura"
          x={0}
          y={0}
          width={560}
          height={380}
          opacity={150}
          use={part(Sprite, { picture: "effect/glow" }, panel.aura)}
        />
        {[-1, 1].map((side, i) => (
          <node name="torch" x={side * 226} y={-66} scale={1.5} node={panel.flames[i]}>
            <Figure name="flame" path="light/ditu_fire" animation="animation" x={0} y={0} />
          </node>
        ))}
        <node name="boss" x={0} y={-92} use={part(Skeleton, {}, panel.boss)} />
      </node>
      <Title layout={{ minWidth: 360, margin: { top: -52 } }} ref={panel.title} />

      <Text name="head" text="怪物加成" size={sizes.small} color={colours.cream} align="center" />
      <node name="content" layout={{ gap: 8 }}>
        {[0, 1, 2, 3, 4].map(i => (
          <Bonus i={i} />
        ))}
      </node>

      <Box name="prize" layout={{ row: true, height: 148, gap: 18, padding: { left: 26, right: 20 }, align: "center" }}>
        <node name="reward" layout={{ grow: 1, gap: 8 }}>
          <Text name="head" text="挑战奖励" size={sizes.small} color={colours.gold} />
          <node name="loot" layout={{ row: true, gap: 14 }}>
            <ItemIcon name="ItemIcon1" size={88} ref={panel.loots[0]} />
            <ItemIcon name="ItemIcon2" size={88} ref={panel.loots[1]} />
          </node>
        </node>
        <Button
          name="Button_fight"
          text="挑 战"
          look="go"
          size="large"
          layout={{ width: 270 }}
          tap={panel.fightClick}
        />
      </Box>
    </Window>
  );
});
