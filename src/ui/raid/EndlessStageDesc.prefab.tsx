import { part, prefab, Skeleton, Sprite } from "#engine";
import { Box, Button, colours, Figure, Icon, SignButton, sizes, Text, whole } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { Monsters } from "../../cells/Monsters.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { EndlessDescPanel } from "./EndlessDescPanel.ts";

const room = (height: number) => ({ width: 640, height }) as const;

/** In a bowl on the wall. */
const Flame = ({ x }: { x: number }) => (
  <Figure name="flame" path="light/ditu_fire" animation="animation" x={x} y={48} />
);

export default prefab("GameUI", "raidPanel/EndlessStageDesc", EndlessDescPanel, panel => {
  /** A floor that is still dark. */
  const Above = ({ i }: { i: number }) => (
    <node name={`above${i + 1}`} layout={room(176)} touchable use={part(Sprite, { picture: "raid/tower_above" })}>
      <node name="shade" x={0} y={-48} use={part(Skeleton, {}, panel.shades[i])} />
      <Icon
        name="best"
        picture="sign/wave"
        size={56}
        layout={{ pin: { right: 84, bottom: 34 } }}
        node={panel.flags[i]}
      />
      <Text
        name="name"
        size={sizes.least}
        color={colours.soft}
        layout={{ pin: { left: 84, bottom: 34 } }}
        ref={panel.floors[i]}
      />
    </node>
  );

  return (
    <node layout={whole} use={part(UiOpenAnim)}>
      <node name="back" tap="close" layout={whole} touchable>
        <Box name="sky" picture="raid/night" layout={{ pin: { left: 0, right: 0, top: 0 }, height: 1600 }} />
      </node>
      <node name="bg" layout={whole}>
        <node name="tower" layout={{ grow: 1, shrink: 1, align: "center", justify: "end" }} clips>
          {[4, 3, 2, 1, 0].map(i => (
            <Above i={i} />
          ))}
          <node name="now" layout={room(340)} touchable use={part(Sprite, { picture: "raid/tower_now" })}>
            <Flame x={-208} />
            <Flame x={208} />
            <Monsters x={0} y={-84} ref={panel.monsters} />
            <node
              name="bottom_skilltitle"
              layout={{
                pin: { left: 180, right: 180, top: -24 },
                height: 84,
                padding: { bottom: 6 },
                align: "center",
                justify: "center",
              }}
              use={part(Sprite, { picture: "ui/ribbon" })}
            >
              <Text name="title" size={sizes.title} align="center" ref={panel.title} />
            </node>
          </node>
          <node name="below" layout={room(176)} touchable use={part(Sprite, { picture: "raid/tower_below" })}>
            <node name="hero" x={34} y={-46} scale={0.26} use={part(Skeleton, {}, panel.heroSp)} />
            <node
              name="done"
              layout={{ pin: { left: 84, bottom: 32 }, row: true, gap: 4, align: "center" }}
              node={panel.below}
            >
              <Text name="name" size={sizes.least} color={colours.cream} ref={panel.belowName} />
              <Icon name="sign" picture="sign/check" size={30} />
            </node>
          </node>
        </node>
        <Box
          name="sheet"
          touchable
          picture="ui/sheet"
          layout={{ gap: 18, padding: { left: 28, right: 28, top: 24, bottom: 36 }, align: "center" }}
        >
          <node name="reward" layout={{ row: true, gap: 20, self: "stretch" }}>
            <Box name="frist" layout={{ grow: 1, basis: 0, height: 158, padding: [12, 14], gap: 8, align: "center" }}>
              <Text name="head" text="首通奖励" size={sizes.small} color={colours.gold} />
              <node name="first_item" layout={{ row: true, gap: 12 }}>
                <ItemIcon name="ItemIcon1" size={96} ref={panel.fristRewards[0]} />
                <ItemIcon name="ItemIcon2" size={96} ref={panel.fristRewards[1]} />
              </node>
              <Box
                name="get"
                picture="ui/sunk"
                layout={{
                  pin: { left: 50, right: 50, bottom: 8 },
                  row: true,
                  height: 100,
                  gap: 8,
                  align: "center",
                  justify: "center",
                }}
                opacity={225}
                node={panel.fristGet}
              >
                <Icon name="sign" picture="sign/check" size={44} />
                <Text name="text" text="已领取" size={sizes.small} />
              </Box>
            </Box>
            <Box name="fight" layout={{ grow: 1, basis: 0, height: 158, padding: [12, 14], gap: 8, align: "center" }}>
              <Text name="head" text="挑战奖励" size={sizes.small} color={colours.cream} />
              <node name="patrolloot" layout={{ row: true, gap: 12 }}>
                <ItemIcon name="ItemIcon1" size={96} ref={panel.normalRewards[0]} />
                <ItemIcon name="ItemIcon2" size={96} ref={panel.normalRewards[1]} />
              </node>
            </Box>
          </node>
          <node name="tips" layout={{ row: true, gap: 8, align: "center" }} node={panel.sweepTip}>
            <Icon name="sign" picture="sign/next" size={32} />
            <Text name="text" size={sizes.small} color={colours.gold} ref={panel.tipLab} />
          </node>
          <Button
            name="Button_fight"
            look="go"
            size="large"
            layout={{ width: 340 }}
            node={panel.fightBtn}
            tap={panel.fightClick}
          >
            <Text name="text" text="挑 战" size={sizes.large} ref={panel.fightText} />
          </Button>
          <Button
            name="Button_fast_fight"
            text="快速挑战"
            look="go"
            size="large"
            layout={{ width: 340 }}
            node={panel.fastNode}
            tap={panel.fightClick}
          />
        </Box>
        <SignButton
          name="Button_back"
          tap="close"
          picture="sign/back"
          look="quiet"
          layout={{ pin: { left: 16, top: 16 } }}
        />
      </node>
    </node>
  );
});
