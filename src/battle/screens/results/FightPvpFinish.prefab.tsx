import { Cover, type Label, type Node, part, prefab, type Slot, Sprite } from "#engine";
import { Button, colours, Icon, Scroll, sizes, TabSheet, Text, whole } from "../../../blocks/index.ts";
import { Verdict } from "./FightFinish.prefab.tsx";
import { FightPvpFinishPanel } from "./FightPvpFinishPanel.ts";
import { GAP, SkillColumns } from "./FinshSkillItem.tsx";
import { Sky } from "./Podium.tsx";
import "./pictures.ts";

/** Room for the button below what a tab shows. */
const FOOT = 120;

const Head = ({
  name,
  colour,
  head,
  label,
  won,
}: {
  name: string;
  colour: `#${string}`;
  head: Slot<Sprite>;
  label: Slot<Label>;
  won: Slot<Label>;
}) => (
  <node name={name} layout={{ align: "center", width: 200, gap: 4 }}>
    <Icon name="head" size={120} ref={head} />
    <Text name="name" size={sizes.small} color={colour} align="center" ref={label} />
    <Text name="won" size={56} color={colour} align="center" ref={won} />
  </node>
);

const Half = ({
  name,
  side,
  colour,
  bar,
  label,
}: {
  name: string;
  side: "start" | "end";
  colour: string;
  bar: Slot<Node>;
  label: Slot<Label>;
}) => (
  <node name={name} layout={{ width: 180, align: side, gap: 4 }}>
    <Text name="total" size={sizes.small} align={side === "start" ? "left" : "right"} ref={label} />
    <node name="bar" layout={{ height: 9 }} node={bar} use={part(Sprite, { picture: `ui/bar/${colour}` })} />
  </node>
);

export default prefab("Battle", "FightPvpFinish", FightPvpFinishPanel, finish => (
  <node layout={{ ...whole, padding: { top: 40 }, gap: 16, align: "center" }} touchable use={part(Cover)}>
    <Sky />
    <node name="title" layout={{ self: "stretch", height: 124 }}>
      <Verdict name="win" text="胜 利" won node={finish.winNode} />
      <Verdict name="fail" text="失 败" won={false} node={finish.failNode} />
    </node>
    <node name="players" layout={{ row: true, align: "center", gap: 40 }}>
      <Head name="own" colour="#8fc8ff" head={finish.ownHeadSprite} label={finish.ownNameLab} won={finish.ownWinLab} />
      <Text name="vs" text="VS" size={56} color={colours.gold} />
      <Head
        name="other"
        colour="#ff9a9a"
        head={finish.otherHeadSprite}
        label={finish.otherNameLab}
        won={finish.otherWinLab}
      />
    </node>
    <TabSheet
      tabs={{ own: "蓝方伤害", chess: "棋子伤害", other: "红方伤害" }}
      chosen={1}
      layout={{ self: "stretch" }}
      ref={finish.tabs}
    >
      <node
        name="chessPanel"
        layout={{ grow: 1, gap: 10, padding: { bottom: FOOT }, justify: "center" }}
        node={finish.chessPanel}
      >
        {[0, 1, 2, 3, 4].map(lane => (
          <node
            name={`lane${lane + 1}`}
            layout={{ row: true, grow: 1, maxHeight: 150, align: "center", justify: "center", gap: 20 }}
            use={part(Sprite, { picture: "ui/row" })}
          >
            <Half
              name="own"
              side="end"
              colour="blue"
              bar={finish.ownDamageVals[lane]}
              label={finish.ownDamageLabs[lane]}
            />
            <Icon name="piece" size={96} ref={finish.chessSprites[lane]} />
            <Half
              name="other"
              side="start"
              colour="red"
              bar={finish.otherDamageVals[lane]}
              label={finish.otherDamageLabs[lane]}
            />
          </node>
        ))}
      </node>
      <node
        name="skillPanel"
        layout={{ grow: 1, shrink: 1, gap: 6, padding: { bottom: FOOT } }}
        node={finish.skillPanel}
      >
        <SkillColumns />
        <Scroll rows={{ gap: GAP }} ref={finish.skillPar} />
      </node>
    </TabSheet>
    <Button
      name="Button"
      text="确 定"
      look="go"
      size="large"
      layout={{ pin: { bottom: 32 }, width: 260 }}
      node={finish.closeNodes[0]}
    />
  </node>
));
