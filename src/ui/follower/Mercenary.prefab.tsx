import { type Part, part, prefab, Skeleton } from "#engine";
import {
  Bar,
  Box,
  Button,
  CellIcon,
  centred,
  colours,
  Icon,
  RedDot,
  Scroll,
  Showcase,
  Stars,
  share,
  sizes,
  Text,
  Window,
  WorthRow,
} from "../../blocks/index.ts";
import { SkillLine } from "../../cells/skillLines.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { FollowerCard, FollowerDescPanel, TraitCell } from "./FollowerDescPanel.ts";

const Skill = ({ panel }: { panel: Part<FollowerDescPanel> }) => (
  <Box name="skill" picture="ui/row" layout={{ row: true, gap: 14, padding: [14, 16], align: "center" }}>
    <Icon name="icon" size={104} ref={panel.skillIcon} />
    <node name="lines" layout={{ grow: 1, shrink: 1, basis: 0, gap: 4 }}>
      <node name="head" layout={{ row: true, gap: 8, align: "center" }}>
        <Text name="name" ref={panel.skillName} />
        <Icon name="element" size={40} ref={panel.element} />
      </node>
      <Text name="desc" size={sizes.least} color={colours.cream} outline={0} wrap ref={panel.skillDesc} />
      <node name="attrs" layout={{ row: true, wrap: true, gap: 4 }}>
        {[0, 1, 2, 3].map(i => {
          const line = part(SkillLine, {}, panel.attrs[i]);
          return (
            <node name={`attr_${i + 1}`} layout={{ row: true, gap: 6, width: 216, align: "center" }} use={line}>
              <Text name="text" size={sizes.least} color={colours.soft} ref={line.nameLabel} />
              <Text name="num" size={sizes.least} color={colours.gold} ref={line.num} />
              <node name="next" layout={{ row: true, gap: 4, align: "center" }} node={line.nextNode}>
                <Icon picture="sign/right" size={18} />
                <Text name="numadd" size={sizes.least} color={colours.gain} ref={line.next} />
              </node>
            </node>
          );
        })}
      </node>
    </node>
  </Box>
);

/** What the follower has been refined to, or why there is nothing yet. */
const Traits = ({ panel }: { panel: Part<FollowerDescPanel> }) => (
  <Box name="passive" layout={{ gap: 8, padding: { left: 16, right: 10, top: 8, bottom: 14 } }}>
    <node name="head" layout={{ row: true, gap: 8, height: 72, align: "center" }}>
      <Text text="佣兵特性" size={sizes.small} color={colours.cream} />
      <node name="btn_desc" layout={{ width: 64, height: 64, ...centred }} tap={panel.passiveDescClick}>
        <Icon picture="sign/help" size={36} />
      </node>
      <node layout={{ grow: 1 }} />
      <Button
        name="btn_passive"
        text="洗 炼"
        look="quiet"
        size="small"
        layout={{ width: 150 }}
        tap={panel.passiveClick}
      >
        <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} node={panel.refineTag} />
      </Button>
    </node>
    <node name="unlock" layout={{ row: true, wrap: true, gap: 8 }} node={panel.traits}>
      {[0, 1, 2, 3, 4].map(i => {
        const cell = part(TraitCell, {}, panel.traitCells[i]);
        return (
          <Box
            name={`cell_${i + 1}`}
            picture="ui/badge-off"
            layout={{ row: true, height: 50, gap: 6, padding: { left: 8, right: 14 }, align: "center" }}
            use={cell}
          >
            <Icon name="sign" size={36} ref={cell.sign} />
            <Text name="text" size={sizes.least} ref={cell.nameLabel} />
          </Box>
        );
      })}
    </node>
    <node name="lock" layout={{ row: true, gap: 8, padding: [0, 4], align: "center" }} node={panel.traitTip}>
      <Icon picture="sign/lock" size={32} node={panel.traitLock} />
      <Text name="text" size={sizes.least} color={colours.soft} ref={panel.traitHint} />
    </node>
  </Box>
);

/** A card of the follower's skill, in the colour of the quality that can have it. */
const CardRow = () => {
  const card = part(FollowerCard);
  return (
    <Box
      name="card"
      picture="equip/bottom_weapon_lv2"
      layout={{
        row: true,
        minHeight: 88,
        gap: 12,
        padding: { left: 14, right: 16, top: 8, bottom: 8 },
        align: "center",
      }}
      use={card}
      ref={card.ground}
    >
      <Box name="badge" picture="ui/badge-off" layout={{ width: 52, height: 48, ...centred }}>
        <Text name="index" size={sizes.small} align="center" ref={card.index} />
      </Box>
      <node name="lines" layout={{ grow: 1, shrink: 1, basis: 0, gap: 2 }}>
        <Text name="desc" size={sizes.small} wrap ref={card.desc} />
        <Text name="need" size={sizes.least} color={colours.soft} outline={0} ref={card.need} />
      </node>
      <Icon name="lock" picture="sign/lock" size={34} node={card.lock} />
    </Box>
  );
};

export default prefab("GameUI", "equipPanel/Mercenary", FollowerDescPanel, panel => (
  <Window label={panel.title} close="btn_back" height="92%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase ground={panel.ground}>
      <node name="light" x={0} y={40} scale={0.9} use={part(Skeleton, {}, panel.light)} />
      <node name="figure" x={0} y={-82} scale={1.42} use={part(Skeleton, {}, panel.figure)} />
      <CellIcon size={104} wornText="上阵中" layout={{ pin: { left: 26, top: 34 } }} ref={panel.icon} />
      <Button
        name="btn_reset"
        text="重 置"
        look="quiet"
        size="small"
        layout={{ pin: { right: 20, top: 20 } }}
        node={panel.resetNode}
        tap={panel.resetClick}
      />
      <Box name="lv" picture="ui/veil" layout={{ pin: { right: 22, bottom: 66 }, padding: [6, 16], align: "center" }}>
        <Text text="强化等级" size={sizes.least} color={colours.soft} />
        <Text name="num" size={sizes.small} color={colours.gold} ref={panel.level} />
      </Box>
    </Showcase>
    <Box
      name="star"
      picture="ui/pill"
      layout={{
        row: true,
        gap: 16,
        margin: { top: -58 },
        padding: { left: 24, right: 24, top: 8, bottom: 14 },
        self: "center",
        align: "center",
      }}
    >
      <Stars size={44} prefix="star_icon" ref={panel.stars} />
      <node name="shards" layout={{ row: true, width: 190, align: "center" }} node={panel.shardNode}>
        <Icon name="icon" size={44} ref={panel.shardIcon} />
        <Bar color="gold" layout={{ grow: 1, height: 34 }} ref={panel.shards} label={panel.shardCount} />
      </node>
    </Box>
    <WorthRow ref={panel.worth} />
    <Scroll rows={{ gap: 12 }}>
      <Skill panel={panel} />
      <Traits panel={panel} />
      <Text text="解锁条件" size={sizes.small} layout={{ self: "center" }} color={colours.cream} />
      <node name="cards" layout={{ gap: 8 }} node={panel.cards}>
        <CardRow />
      </node>
    </Scroll>
    <node name="btn" layout={{ row: true, gap: 12 }}>
      <Button name="btn_use" text="上 阵" look="quiet" layout={share} node={panel.useNode} tap={panel.useClick} />
      <Button name="btn_unuse" text="下 阵" look="quiet" layout={share} node={panel.restNode} tap={panel.useClick} />
      <Button
        name="btn_starup"
        text="升 星"
        look="claim"
        layout={share}
        node={panel.starNode}
        label={panel.starLabel}
        tap={panel.starUpClick}
      >
        <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} node={panel.starTag} />
      </Button>
      <Button
        name="btn_lvup"
        text="升 级"
        look="go"
        layout={share}
        node={panel.levelNode}
        label={panel.levelLabel}
        tap={panel.lvUpClick}
      >
        <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} node={panel.levelTag} />
      </Button>
    </node>
  </Window>
));
