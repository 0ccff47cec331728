import { Cover, type Label, type Node, part, prefab, type ScrollView, type Slot, Sprite } from "#engine";
import { Box, Button, colours, Icon, Scroll, sizes, Text, whole } from "../../../blocks/index.ts";
import { FightFinishPanel } from "./FightFinishPanel.ts";
import { GAP, SkillColumns } from "./FinshSkillItem.tsx";
import { HeroHead, RIBBON, Sky } from "./Podium.tsx";
import "./pictures.ts";

/** The ribbon over a result. */
export const Verdict = ({
  name,
  text,
  won,
  top = 0,
  node,
}: {
  name: string;
  text: string;
  won: boolean;
  top?: number;
  node?: Slot<Node>;
}) => (
  <node
    name={name}
    layout={{
      pin: { left: 100, right: 100, top },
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

/** What each skill has done. The list is as long as it has to be, as far as there is room. */
export const SkillDamages = ({ ref, node }: { ref: Slot<ScrollView>; node: Slot<Node> }) => (
  <node name="skill" layout={{ shrink: 1, self: "stretch" }} node={node}>
    <Box name="skills" layout={{ shrink: 1, padding: [12, 12], gap: 6 }}>
      <SkillColumns />
      <Scroll layout={{ grow: 0 }} rows={{ gap: GAP }} ref={ref} />
    </Box>
  </node>
);

const Reached = ({ name, caption, ref }: { name: string; caption: string; ref: Slot<Label> }) => (
  <node name={name} layout={{ row: true, gap: 12, align: "center" }}>
    <Text name="caption" text={caption} color={colours.cream} />
    <Text name="value" size={sizes.title} color={colours.gold} ref={ref} />
  </node>
);

const STAR = 96;

export default prefab("Battle", "FightFinish", FightFinishPanel, finish => (
  <node
    layout={{ ...whole, padding: { left: 24, right: 24, top: 24, bottom: 32 }, gap: 16, align: "center" }}
    touchable
    use={part(Cover)}
  >
    <Sky />
    <node name="above" layout={{ grow: 1 }} />
    <HeroHead height={RIBBON + 112 + STAR} ref={finish.podium}>
      <node name="title" layout={whole}>
        <Verdict name="title_win_battle_temp" text="胜 利" won top={RIBBON} node={finish.win} />
        <Verdict name="title_lose_battle_temp" text="失 败" won={false} top={RIBBON} node={finish.lose} />
        <Verdict name="title_end" text="挑战结束" won top={RIBBON} node={finish.end} />
      </node>
      <node name="star" layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: STAR + 12, align: "center" }}>
        <node name="0star_result_battle" layout={{ row: true, gap: 18 }} node={finish.stars[0]}>
          {[0, 12, 0].map(down => (
            <Icon name="place" picture="sign/star-off" size={STAR} layout={{ margin: { top: down } }} />
          ))}
        </node>
        {[1, 2, 3].map(i => (
          <Icon
            name={`${i}star_result_battle`}
            picture="sign/star"
            size={STAR}
            layout={{ pin: { left: 672 / 2 - STAR / 2 + (i - 2) * (STAR + 18), top: i === 2 ? 12 : 0 } }}
            node={finish.stars[i]}
          />
        ))}
      </node>
    </HeroHead>
    <Box name="reach" layout={{ self: "stretch", row: true, justify: "around", padding: [10, 18] }} node={finish.reach}>
      <Reached name="wave" caption="到达" ref={finish.wave} />
      <Reached name="score" caption="积分" ref={finish.score} />
    </Box>
    <node name="reward" layout={{ self: "stretch", gap: 6 }} node={finish.reward}>
      <Text name="heading" text="获得奖励" color={colours.cream} layout={{ self: "center" }} />
      <Box name="sheet" layout={{ height: 128, padding: [10, 14] }}>
        <Scroll
          horizontal
          rows={{ gap: 14, align: "center", justify: "center", minWidth: "100%" }}
          ref={finish.rewardList}
        />
      </Box>
    </node>
    <SkillDamages ref={finish.skillList} node={finish.skill} />
    <node name="below" layout={{ grow: 2 }} />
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
