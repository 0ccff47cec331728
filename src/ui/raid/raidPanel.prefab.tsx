import { part, prefab, Skeleton, Sprite } from "#engine";
import {
  Button,
  colours,
  Figure,
  Icon,
  RedDot,
  Rich,
  Scroll,
  sizes,
  TabScreen,
  Text,
  TimeLeft,
  whole,
} from "../../blocks/index.ts";
import { dragon } from "../../core/figures/dragon.ts";
import { RaidPanel } from "./RaidPanel.ts";

const highlight = (...names: string[]) =>
  `可获取${names.map(name => `<color=${colours.gold}>${name}</color>`).join("和")}`;

interface Slot {
  name: string;
  title: string;
  yields: string;
  /** Who lives there: his model, his size and how high he stands. */
  ruler?: readonly [model: number, scale: number, up: number];
  /** The counter's name; a place without one shows what it yields. */
  counter?: string;
  /** When its tries come back, if not every day. */
  renewal?: string;
  icons?: string[];
}
const small: Slot[] = [
  {
    name: "raid_1",
    title: "精英挑战",
    yields: highlight("魔法书", "钻石"),
    ruler: [2011, 0.94, -24],
    icons: ["item/1000", "item/2"],
  },
  { name: "raid_2", title: "黄金矿洞", yields: highlight("大量金币"), ruler: [1021, 1.36, -26], counter: "fight_num" },
  {
    name: "raid_3",
    title: "深渊探险",
    yields: highlight("角色碎片", "角色经验"),
    ruler: [2015, 0.78, -10],
    counter: "stage_num",
  },
  {
    name: "raid_4",
    title: "钻石矿洞",
    yields: highlight("大量钻石"),
    ruler: [2004, 0.94, -26],
    counter: "fight_num",
    renewal: "每周三、六\n重置挑战次数",
  },
];

/** Where the dragon lies on its banner. */
const guard = dragon({ x: 0, y: 208, sway: 118, windings: 1.25, near: 0.62, far: 0.16, segments: 18 });

export default prefab("GameUI", "raidPanel/raidPanel", RaidPanel, panel => {
  const Help = ({ i }: { i: number }) => (
    <node
      name="Button_tips"
      layout={{ pin: { right: 6, top: 6 }, width: 64, height: 64, align: "center", justify: "center" }}
      touchable
      node={panel.tips[i]}
    >
      <Icon name="sign" picture="sign/help" size={36} />
    </node>
  );

  /** What a locked place shows: its condition, below a lock. */
  const Lock = ({ i, align = "center" }: { i: number; align?: "center" | "start" }) => (
    <node
      name="lock"
      layout={{ ...whole, padding: { left: 24, right: 24, bottom: 22 }, align, justify: "end", gap: 8 }}
      hidden
      node={panel.lockNode[i]}
    >
      <Icon name="sign" picture="sign/lock" size={64} />
      <Text name="condition" size={22} color={colours.cream} align="center" wrap ref={panel.conditions[i]} />
    </node>
  );

  const Place = ({ slot, i }: { slot: Slot; i: number }) => {
    const [model, scale, up] = slot.ruler!;
    return (
      <node
        name={slot.name}
        layout={{ width: 336, height: 344 }}
        use={part(Sprite, { picture: `raid/vista_${i + 1}` }, panel.places[i])}
      >
        <Figure path={`assets/spine/${model}/${model}`} x={0} y={up} scale={scale} ref={panel.inhabitants[i]} />
        <Text name="title" text={slot.title} size={sizes.large} layout={{ pin: { left: 22, top: 18 } }} />
        <node name="unlock" layout={whole} node={panel.unLockNode[i]}>
          <Help i={i} />
          <node name="loot" layout={{ pin: { left: 20, right: 12, bottom: slot.renewal ? 92 : 84 }, gap: 0 }}>
            <Text name="head" text="掉落奖励" size={sizes.least} color={colours.soft} />
            <Rich name="text" text={slot.yields} size={sizes.least} wrap={false} />
          </node>
          {slot.icons && (
            <node name="icons" layout={{ row: true, pin: { left: 18, bottom: 20 }, gap: 10 }}>
              {slot.icons.map(picture => (
                <Icon picture={picture} size={56} />
              ))}
            </node>
          )}
          {slot.counter && (
            <node name="tries" layout={{ pin: { left: 20, bottom: slot.renewal ? 14 : 38 }, width: 166 }}>
              <Text name={slot.counter} size={sizes.least} color={colours.cream} ref={panel.textLab[i]} />
              {slot.renewal && <Text name="renewal" text={slot.renewal} size={sizes.least} color={colours.soft} wrap />}
            </node>
          )}
          <Button
            name="Button_fight"
            text="挑 战"
            look="go"
            size="small"
            layout={{ pin: { right: 16, bottom: 14 }, width: 132 }}
            node={panel.btns[i]}
          />
          <RedDot name="redpoint" layout={{ pin: { right: 8, bottom: 58 } }} node={panel.tags[i]} />
        </node>
        <Lock i={i} />
      </node>
    );
  };

  return (
    <TabScreen name="raidPanel" picture="raid/night">
      <node name="safearea" layout={{ grow: 1, shrink: 1 }}>
        <Scroll rows={{ row: true, wrap: true, gap: 16, padding: [16, 16], justify: "center" }}>
          <node
            name="raid_5"
            layout={{ width: 688, height: 300 }}
            node={panel.dragonNode}
            use={part(Sprite, { picture: "raid/vista_5" }, panel.places[4])}
          >
            <node name="dragon" x={182} y={-64} scale={0.92} use={part(Skeleton, { puppet: guard }, panel.dragon)} />
            <Text
              name="title"
              text="巨龙试炼"
              size={sizes.title}
              color={colours.gold}
              layout={{ pin: { left: 28, top: 22 } }}
            />
            <node name="unlock" layout={whole} node={panel.unLockNode[4]}>
              <Help i={4} />
              <TimeLeft name="season" label="fight_num" layout={{ pin: { left: 20, top: 74 } }} ref={panel.season} />
              <node name="loot" layout={{ pin: { left: 28, bottom: 122 }, gap: 2 }}>
                <Text name="head" text="掉落奖励" size={sizes.least} color={colours.soft} />
                <Rich name="text" text={highlight("佣兵招募券", "魔法精华")} size={sizes.small} wrap={false} />
              </node>
              <Button
                name="Button_fight"
                text="挑 战"
                look="go"
                size="large"
                layout={{ pin: { left: 24, bottom: 20 }, width: 240 }}
                node={panel.btns[4]}
              />
              <RedDot name="redpoint" layout={{ pin: { left: 244, bottom: 92 } }} node={panel.tags[4]} />
            </node>
            <Lock i={4} align="start" />
          </node>
          {small.map((slot, i) => (
            <Place slot={slot} i={i} />
          ))}
          <node
            name="raid_fire"
            layout={{ width: 688, height: 290 }}
            use={part(Sprite, { picture: "raid/vista_6" })}
            node={panel.endLessNode}
          >
            <Figure path="assets/spine/2017/2017" x={170} y={-106} scale={0.5} />
            <Text
              name="title"
              text="无限火力"
              size={sizes.title}
              color={colours.gold}
              layout={{ pin: { left: 28, top: 22 } }}
            />
            <node name="unlock" layout={whole}>
              <Help i={5} />
              <node name="loot" layout={{ pin: { left: 28, bottom: 96 }, gap: 2 }}>
                <Text name="head" text="掉落奖励" size={sizes.least} color={colours.soft} />
                <Rich name="text" text={highlight("圣物")} size={sizes.small} wrap={false} />
              </node>
              <Button
                name="Button_fight"
                text="挑 战"
                look="go"
                layout={{ pin: { left: 24, bottom: 18 }, width: 200 }}
                node={panel.btns[5]}
              />
              <RedDot name="redpoint" layout={{ pin: { left: 204, bottom: 70 } }} node={panel.tags[5]} />
            </node>
          </node>
        </Scroll>
      </node>
    </TabScreen>
  );
});
