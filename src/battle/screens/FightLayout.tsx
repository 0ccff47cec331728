import {
  Button as ButtonPart,
  bundle,
  type Children,
  type FlexStyle,
  type Label,
  type Node,
  type Part,
  part,
  Skeleton,
  type Slot,
  Sprite,
} from "#engine";
import { colours, Icon, sizes, Text } from "../../ui/blocks/index.ts";
import { Board } from "../sim/enums.ts";
import { BattleField } from "../view/BattleField.tsx";
import { GivenCards } from "./cards/BossSkillGetPanel.tsx";
import { OwnedSkills } from "./cards/ChoosedSkillDescPanel.tsx";
import { CardChoice } from "./cards/ChooseSkillPanel.tsx";
import type { FightScreen } from "./FightScreen.ts";
import { BossStrip } from "./hud/BossBar.tsx";
import { Digits } from "./hud/Digits.tsx";
import { FollowCdBar } from "./hud/FollowCdBarItem.tsx";
import { Shield } from "./hud/ShieldItem.tsx";
import { SkillBar } from "./hud/SkillCdPanel.tsx";
import { Countdown } from "./overlays/TurnStartPanel.tsx";
import { PetEntrance } from "./overlays/UseDragonSkillPanel.tsx";
import { corner, onField, whole } from "./place.ts";

type Fight = Part<FightScreen>;

interface FittingsProps {
  fight: Fight;
  /** The ground, as in the atlas "battle-meadow". */
  place: string;
  /** Between the title and the clock: what the mode counts. */
  counts?: Children;
  title?: string;
  /** The bar with the hero's level, and the level over it. */
  levelBar?: boolean;
  level?: boolean;
  /** Offers of cards, and cards that are given. */
  cards?: boolean;
  shield?: boolean;
  /** On the field, above the wall. */
  lanes?: Children;
  /** Above everything. */
  children?: Children;
}

const TOP = 96;
const FOOT = 152;
const light = (name: string) => ({ puppet: bundle("GameUI").puppet(`light/${name}`) ?? null });

/** What the screens of all modes are made of; each says what it has. */
export const FightLayout = ({
  fight,
  place,
  title,
  counts,
  levelBar = true,
  level = true,
  cards = true,
  shield = true,
  lanes,
  children,
}: FittingsProps) => (
  <node layout={whole} touchable use={part(Sprite, { picture: "ui/white", color: "#17122e" })}>
    {/* Taller screens show more sky, and leave room above the bar for what phones have there. */}
    <node name="notch" layout={{ grow: 1 }} />
    <BattleField screen={fight} place={place} layout={corner}>
      <Person name="archerx" x={Board.ARCHERX} ref={fight.archerxSpine} />
      <Person name="wizardx" x={Board.WIZARDX} ref={fight.wizardxSpine} />
      <Person name="hero1" x={Board.CENTERX} ref={fight.heroSpine} />
    </BattleField>
    <node name="bg" layout={corner}>
      {[0, 1].map(side => (
        <node name={`bg_${side + 1}`} x={360 + (side ? 92 : -92)} y={-1080}>
          <Torch name="ditu_fire" x={0} flames={fight.flames[2 * side]!} />
          <Torch name="ditu_fire-001" x={side ? 216 : -216} flames={fight.flames[2 * side + 1]!} />
        </node>
      ))}
    </node>
    {shield && <Shield flames={fight.flames[4]!} ref={fight.wallSheildItem} />}
    <FollowCdBar name="archerxCdBar" x={Board.ARCHERX} ref={fight.archerxCdBar} />
    <FollowCdBar name="wizardxCdBar" x={Board.WIZARDX} ref={fight.wizardxCdBar} />
    <node name="lanes" layout={corner}>
      {lanes}
    </node>
    <node
      name="warning"
      layout={onField(360, 420, 0, 0)}
      hidden
      node={fight.warning}
      use={part(Skeleton, light("warning"))}
    />
    <Countdown ref={fight.turnStartPanel} />
    {cards && <CardChoice ref={fight.chooseSkillPanel} />}
    {cards && <GivenCards ref={fight.bossSkillGetPanel} />}
    <PetEntrance ref={fight.dragonSkillPanel} />
    <Wall fight={fight} />
    <SkillBar ref={fight.skillCdPanel} />
    <node name="numbers" layout={corner} node={fight.numbers} />
    <OwnedSkills ref={fight.choosedSkillsDescPanel} />
    <TopBar fight={fight} title={title} counts={counts} levelBar={levelBar} level={level} />
    <node name="below" layout={{ grow: 3, basis: 1280 - TOP, padding: { top: 14 } }}>
      <BossStrip ref={fight.bossBar} />
    </node>
    {children}
  </node>
);

const Person = ({ name, x, ref }: { name: string; x: number; ref: Slot<Skeleton> }) => (
  <node name={name} x={x} y={-Board.PLAYERY} use={part(Skeleton, {}, ref)} />
);

const Torch = ({ name, x, flames }: { name: string; x: number; flames: Slot<Skeleton> }) => (
  <node name={name} x={x} y={0} use={part(Skeleton, light("ditu_fire"), flames)} />
);

/** How much of the wall stands. */
const Wall = ({ fight }: { fight: Fight }) => {
  const fill = (picture: string, ref: Slot<Node>, name: string) => (
    <node
      name={name}
      layout={{ pin: { left: 6, top: 6 }, height: 20 }}
      anchor={[0, 0.5]}
      node={ref}
      use={part(Sprite, { picture })}
    />
  );
  return (
    <node
      name="bottom_bottomside_battle"
      layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: FOOT, align: "center" }}
      use={part(Sprite, { picture: "hud/foot" })}
    >
      <node
        name="bottom_wave_battle"
        layout={{ width: 568, height: 32, margin: { top: 8 } }}
        use={part(Sprite, { picture: "ui/track" })}
      >
        {fill("hud/lost", fight.wallLoss, "lost")}
        {fill("ui/bar/green", fight.wallHpSprite, "bar_wave_battle")}
      </node>
      <Icon name="heart" picture="sign/hp" size={58} layout={{ pin: { left: 46, top: -8 } }} />
      <node name="layout" layout={{ row: true, pin: { top: 8 }, height: 32, align: "center" }}>
        <Digits name="hp" ref={fight.wallHpLabel} />
        <Digits name="of" text="/" />
        <Digits name="hp_max" ref={fight.wallHpMaxLabel} />
      </node>
    </node>
  );
};

const TopBar = ({
  fight,
  title,
  counts,
  levelBar,
  level,
}: Pick<FittingsProps, "fight" | "title" | "counts" | "levelBar" | "level">) => (
  <node name="bottom_top_battle" layout={{ height: TOP }}>
    <node
      name="edge"
      layout={{ pin: { left: 0, right: 0, top: -200, bottom: 0 } }}
      use={part(Sprite, { picture: "ui/edge" })}
    />
    <RoundButton name="backBtn" look="quiet" side={{ left: 12 }} node={fight.backBtn}>
      <Icon name="sign" picture="sign/pause" size={38} />
    </RoundButton>
    {(["speedBtn1", "speedBtn2", "speedBtn3"] as const).map((button, i) => (
      <RoundButton name={`backSpeed_${i + 1}`} look={i ? "go" : "plain"} side={{ right: 12 }} node={fight[button]}>
        <Text name="rate" text={["x1", "x1.8", "x2.5"][i]} size={i ? sizes.small : sizes.body} align="center" />
      </RoundButton>
    ))}
    {title !== undefined && (
      <node name="bg_title" layout={{ pin: { left: 104, top: 6 }, height: 38, justify: "center" }}>
        <Text name="Label" text={title} size={sizes.body} color={colours.cream} ref={fight.stageTitle} />
      </node>
    )}
    <node name="layout" layout={{ row: true, pin: { right: 104, top: 6 }, height: 38, gap: 18, align: "center" }}>
      {counts}
      <Digits name="time" text="00:00" size={28} ref={fight.timeLab} />
    </node>
    {levelBar && (
      <node
        name="bottom_wave_battle"
        layout={{ pin: { left: 142, top: 50 }, width: 468, height: 30 }}
        use={part(Sprite, { picture: "ui/track" })}
      >
        <node
          name="bar_wave_battle"
          layout={{ pin: { left: 6, top: 6 }, height: 18 }}
          anchor={[0, 0.5]}
          node={fight.exprienceBar}
          use={part(Sprite, { picture: "ui/bar/blue" })}
        />
      </node>
    )}
    {levelBar && level && (
      <Digits
        name="wave"
        size={24}
        layout={{ pin: { left: 142, right: 110, top: 50 }, height: 30 }}
        ref={fight.skillLvLabel}
      />
    )}
    {levelBar && level && (
      <node
        name="badge"
        layout={{ pin: { left: 104, top: 42 }, width: 48, height: 48, align: "center", justify: "center" }}
        use={part(Sprite, { picture: "hud/badge/blue" })}
      >
        <Digits name="level" size={28} ref={fight.levelBadge} />
      </node>
    )}
  </node>
);

const RoundButton = ({
  name,
  look,
  side,
  node,
  children,
}: {
  name: string;
  look: string;
  side: { left?: number; right?: number };
  node: Slot<Node>;
  children?: Children;
}) => (
  <node
    name={name}
    layout={{
      pin: { ...side, top: 10 },
      width: 76,
      height: 76,
      align: "center",
      justify: "center",
      padding: { bottom: 6 },
    }}
    node={node}
    use={[part(Sprite, { picture: `ui/button/${look}` }), part(ButtonPart)]}
  >
    {children}
  </node>
);

export type { FlexStyle, Label };
