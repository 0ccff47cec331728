import { bundle, type Children, Cover, Label, type Node, part, Skeleton, type Slot, Sparks, Sprite } from "#engine";
import { shade, whole } from "../../blocks/index.ts";
import { Marquee } from "../../cells/Marquee.tsx";
import { Board } from "../sim/enums.ts";
import { BattleField } from "../view/BattleField.tsx";
import { GivenCards } from "./cards/BossSkillGetPanel.tsx";
import { OwnedSkills } from "./cards/ChoosedSkillDescPanel.tsx";
import { CardChoice } from "./cards/ChooseSkillPanel.tsx";
import { FieldLayer } from "./FieldLayer.tsx";
import { FollowCdBar } from "./hud/FollowCdBarItem.tsx";
import { Shield } from "./hud/ShieldItem.tsx";
import { SkillBar } from "./hud/SkillCdPanel.tsx";
import { TOP_BAR, TopBar, type TopBarProps } from "./hud/TopBar.tsx";
import { WallBar } from "./hud/WallBar.tsx";
import { Curtain } from "./overlays/Curtain.tsx";
import { Countdown } from "./overlays/TurnStartPanel.tsx";
import { PetEntrance } from "./overlays/UseDragonSkillPanel.tsx";
import { corner, FIELD, onField } from "./place.ts";
import { Rampart } from "./Rampart.ts";

interface FittingsProps extends TopBarProps {
  /** The ground, as in the atlas "battle-meadow". */
  place: string;
  /** Offers of cards, and cards that are given. */
  cards?: boolean;
  shield?: boolean;
  /** On the field, above the wall. */
  lanes?: Children;
  /** Above everything. */
  children?: Children;
}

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
}: FittingsProps) => {
  const rampart = part(Rampart, {}, fight.rampart);
  return (
    <node layout={whole} touchable use={part(Cover)}>
      {/* Taller screens show more sky, and leave room above the bar for what phones have there. */}
      <node name="notch" layout={{ grow: 1 }} />
      <FieldLayer>
        <BattleField screen={fight} place={place} layout={corner} rampart={rampart}>
          <Person name="archerx" x={Board.ARCHERX} node={rampart.people[0]} ref={fight.archerxSpine} />
          <Person name="wizardx" x={Board.WIZARDX} node={rampart.people[1]} ref={fight.wizardxSpine} />
          <Person name="hero1" x={Board.CENTERX} node={rampart.people[2]} ref={fight.heroSpine} />
          <node
            name="power"
            x={Board.CENTERX}
            y={40 - Board.PLAYERY}
            hidden
            use={part(Skeleton, light("power"), fight.power)}
          />
        </BattleField>
        <node name="bg" layout={corner} node={fight.torches}>
          {[0, 1].map(side => (
            <node name={`bg_${side + 1}`} x={side ? 430 : 290} y={-1078}>
              <Torch name="ditu_fire" x={0} flames={fight.flames[2 * side]} />
              <Torch name="ditu_fire-001" x={side ? 220 : -220} flames={fight.flames[2 * side + 1]} />
            </node>
          ))}
        </node>
        {shield && <Shield flames={fight.flames[4]} ref={fight.wallSheildItem} />}
        <FollowCdBar name="archerxCdBar" x={Board.ARCHERX} ref={fight.archerxCdBar} />
        <FollowCdBar name="wizardxCdBar" x={Board.WIZARDX} ref={fight.wizardxCdBar} />
        <node name="rubble" layout={corner} use={part(Sparks, {}, rampart.rubble)} />
        <node name="lanes" layout={corner}>
          {lanes}
        </node>
      </FieldLayer>
      <Curtain place={place} ref={fight.curtain} />
      <FieldLayer name="alarm">
        <node
          name="warning"
          layout={onField(360, 420, 0, 0)}
          hidden
          node={fight.warning}
          use={part(Skeleton, light("warning"))}
        >
          <node name="words" x={0} y={-96} use={part(Label, { text: "首领来袭", size: 68, color: "#ffd9a0" })} />
        </node>
      </FieldLayer>
      {cards && <CardChoice ref={fight.chooseSkillPanel} />}
      {cards && <GivenCards ref={fight.bossSkillGetPanel} />}
      <PetEntrance ref={fight.dragonSkillPanel} />
      <WallBar fight={fight} />
      <SkillBar ref={fight.skillCdPanel} />
      <FieldLayer name="above">
        <Marquee layout={{ pin: { bottom: FIELD - 46 } }} />
        <node name="numbers" layout={corner} node={fight.numbers} />
      </FieldLayer>
      <Countdown ref={fight.turnStartPanel} />
      <OwnedSkills ref={fight.choosedSkillsDescPanel} />
      <TopBar fight={fight} title={title} counts={counts} levelBar={levelBar} level={level} />
      <node name="below" layout={{ grow: 3, basis: 1280 - TOP_BAR }} />
      {children}
      <node name="dusk" layout={whole} hidden node={fight.dusk} use={shade()} />
    </node>
  );
};

const Person = ({ name, x, node, ref }: { name: string; x: number; node: Slot<Node>; ref: Slot<Skeleton> }) => (
  <node name={name} x={x} y={-Board.PLAYERY} node={node} use={part(Skeleton, {}, ref)} />
);

const Torch = ({ name, x, flames }: { name: string; x: number; flames: Slot<Skeleton> }) => (
  <node name={name} x={x} y={0}>
    <node name="torch" x={0} y={-18} width={22} height={44} use={part(Sprite, { picture: "hud/torch" })} />
    <node name="fire" x={0} y={10} use={part(Skeleton, light("ditu_fire"), flames)} />
  </node>
);
