import { bundle, type Node, part, prefab, type ScrollView, Skeleton, type Slot, Sprite } from "#engine";
import { Box, Button, colours, Icon, Scroll, sizes, Text } from "../../../ui/blocks/index.ts";
import { whole } from "../place.ts";
import { FightFinishPanel } from "./FightFinishPanel.ts";
import { SkillColumns } from "./FinshSkillItem.tsx";
import "./pictures.ts";

/** The ribbon over a result. */
export const Verdict = ({ name, text, won, node }: { name: string; text: string; won: boolean; node: Slot<Node> }) => (
  <node
    name={name}
    layout={{
      pin: { left: 100, right: 100, top: 0 },
      height: 124,
      align: "center",
      justify: "center",
      padding: { bottom: 10 },
    }}
    node={node}
    use={part(Sprite, { picture: won ? "result/won" : "result/lost" })}
  >
    <Text name="text" text={text} size={72} color={won ? colours.gold : "#dfe4f4"} align="center" />
  </node>
);

/** What each skill has done. */
export const SkillDamages = ({ ref }: { ref: Slot<ScrollView> }) => (
  <node name="skill" layout={{ grow: 1, shrink: 1, self: "stretch" }}>
    <Box name="skills" layout={{ grow: 1, shrink: 1, padding: [12, 14], gap: 6 }}>
      <SkillColumns />
      <Scroll rows={{ gap: 6 }} ref={ref} />
    </Box>
  </node>
);

const STAR = 104;

export default prefab("Battle", "FightFinish", FightFinishPanel, finish => (
  <node
    layout={{ ...whole, padding: { left: 30, right: 30, top: 40, bottom: 36 }, gap: 18, align: "center" }}
    touchable
    use={part(Sprite, { picture: "ui/white", color: "#0c0820d8" })}
  >
    <node name="bg" layout={{ self: "stretch", height: 260 }}>
      <node
        name="shine"
        x={0}
        y={40}
        use={part(Skeleton, { puppet: bundle("GameUI").puppet("light/shine5") ?? null }, finish.shine)}
      />
      <node name="title" layout={whole}>
        <Verdict name="title_win_battle_temp" text="胜 利" won node={finish.win} />
        <Verdict name="title_lose_battle_temp" text="失 败" won={false} node={finish.lose} />
      </node>
      <node name="star" layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: 130, align: "center" }}>
        <node name="0star_result_battle" layout={{ row: true, gap: 18 }} node={finish.stars[0]!}>
          {[18, 0, 18].map(down => (
            <Icon name="place" picture="sign/star-off" size={STAR} layout={{ margin: { top: down } }} />
          ))}
        </node>
        {[1, 2, 3].map(i => (
          <Icon
            name={`${i}star_result_battle`}
            picture="sign/star"
            size={STAR}
            layout={{ pin: { left: 660 / 2 - STAR / 2 + (i - 2) * (STAR + 18), top: i === 2 ? 0 : 18 } }}
            node={finish.stars[i]!}
          />
        ))}
      </node>
    </node>
    <SkillDamages ref={finish.skillList} />
    <node name="reward" layout={{ self: "stretch", gap: 8 }}>
      <Text name="heading" text="获得奖励" color={colours.cream} layout={{ self: "center" }} />
      <Box name="sheet" layout={{ height: 148, padding: 18 }}>
        <Scroll horizontal rows={{ gap: 14, align: "center" }} ref={finish.rewardList} />
        <Text
          name="none"
          text="暂无"
          size={sizes.small}
          color={colours.soft}
          align="center"
          layout={{ pin: { left: 0, right: 0, top: 56 } }}
          node={finish.noRewards}
        />
      </Box>
    </node>
    <Text name="autoNext" size={sizes.small} color={colours.gold} ref={finish.autoNextLabel} />
    <node name="layout" layout={{ row: true, gap: 28 }}>
      <Button name="ad" look="claim" size="large" layout={{ width: 250 }} node={finish.adBtn}>
        <Icon name="sign" picture="sign/ad" size={44} />
        <Text name="text" size={sizes.large} ref={finish.adText} />
      </Button>
      <Button name="Button" text="确 定" look="go" size="large" layout={{ width: 250 }} node={finish.confirmBtn} />
    </node>
  </node>
));
