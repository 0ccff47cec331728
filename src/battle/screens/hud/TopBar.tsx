import { Button as ButtonPart, type Children, type Node, type Part, part, type Slot, Sprite } from "#engine";
import { colours, Icon, sizes, Text } from "../../../blocks/index.ts";
import type { FightScreen } from "../FightScreen.ts";
import { BossBar, BossStrip } from "./BossBar.tsx";
import { Digits } from "./Digits.tsx";
import "./pictures.ts";

export const TOP_BAR = 80;
/** How far down the bar reaches on a screen of this height: a quarter of what taller ones have more lies above it. */
export const topBarEnd = (height: number) => TOP_BAR + (height - 1280) / 4;

export interface TopBarProps {
  fight: Part<FightScreen>;
  /** Where the battle is fought, when the mode says so. */
  title?: string;
  /** Beside the clock: what the mode counts. */
  counts?: Children;
  /** The bar with the kills of a level, and the level on it. */
  levelBar?: boolean;
  level?: boolean;
}

/** Pause, title, clock, level and speed. */
export const TopBar = ({ fight, title, counts, levelBar, level }: TopBarProps) => {
  const line = levelBar ? 3 : 21;
  const left = level ? 142 : 126;
  const boss = part(BossBar, {}, fight.bossBar);
  return (
    <node name="bottom_top_battle" layout={{ height: TOP_BAR }}>
      <node
        name="edge"
        layout={{ pin: { left: 0, right: 0, top: -200, bottom: 0 } }}
        use={part(Sprite, { picture: "ui/edge" })}
      />
      <RoundButton name="backBtn" look="quiet" side={{ left: 12 }} node={fight.backBtn}>
        <Icon name="sign" picture="sign/pause" size={34} />
      </RoundButton>
      {(["speedBtn1", "speedBtn2", "speedBtn3"] as const).map((button, i) => (
        <RoundButton name={`backSpeed_${i + 1}`} look={i ? "go" : "plain"} side={{ right: 12 }} node={fight[button]}>
          <Text name="rate" text={["x1", "x1.8", "x2.5"][i]} size={i ? sizes.small : sizes.body} align="center" />
        </RoundButton>
      ))}
      {title !== undefined && (
        <node
          name="bg_title"
          layout={{ pin: { left: 104, top: line }, height: 38, justify: "center" }}
          node={levelBar ? boss.title : boss.lines[0]}
        >
          <Text name="Label" text={title} size={sizes.body} color={colours.cream} ref={fight.stageTitle} />
        </node>
      )}
      <node
        name="layout"
        layout={{ row: true, pin: { right: 104, top: line }, height: 38, gap: 18, align: "center" }}
        node={levelBar ? undefined : boss.lines[1]}
      >
        {counts}
        <Digits name="time" text="00:00" size={28} ref={fight.timeLab} />
      </node>
      <BossStrip
        bar={boss}
        isNamed={!levelBar || !counts}
        layout={{
          pin: levelBar ? { left: 104, right: counts ? 390 : 214, top: 2 } : { left: 126, right: 126, top: 38 },
          height: 40,
        }}
      />
      {levelBar && (
        <node
          name="bottom_wave_battle"
          layout={{ pin: { left, top: 43 }, width: 468, height: 30 }}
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
          layout={{ pin: { left, top: 43 }, width: 468, height: 30 }}
          ref={fight.skillLvLabel}
        />
      )}
      {levelBar && level && (
        <node
          name="badge"
          layout={{ pin: { left: 104, top: 34 }, width: 48, height: 48, align: "center", justify: "center" }}
          use={part(Sprite, { picture: "hud/badge/blue" })}
        >
          <Digits name="level" size={28} ref={fight.levelBadge} />
        </node>
      )}
    </node>
  );
};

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
      pin: { ...side, top: 5 },
      width: 68,
      height: 68,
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
