import { type Part, part, prefab, Skeleton, Sprite, Toggle } from "#engine";
import { Box, Button, centred, colours, Icon, Showcase, sizes, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { FollowerSoldPanel } from "./FollowerSoldPanel.ts";

const qualities = ["绿色", "蓝色", "紫色", "橙色", "红色"];

/** Shards of a quality, to be sold or kept. The green ones always go. */
const Quality = ({ panel, i }: { panel: Part<FollowerSoldPanel>; i: number }) => {
  const toggle = part(Toggle, { isChecked: i === 0 }, i ? panel.toggles[i - 1] : undefined);
  return (
    <node
      name={`toggle_${i}`}
      layout={{ grow: 1, basis: 0, gap: 8, padding: { top: 6 }, align: "center" }}
      use={i ? toggle : []}
    >
      <Box name="frame" picture={`equip/itemframe_lv${i + 2}`} layout={{ width: 104, height: 104, ...centred }}>
        <Icon picture={`item/${7001 + i}`} size={74} />
        <node
          name="mark"
          layout={{ pin: { left: -6, right: -6, top: -6, bottom: -6 } }}
          {...(i > 0 && { node: toggle.mark })}
          use={part(Sprite, { picture: "ui/chosen" })}
        >
          <Icon picture="ui/check" size={52} layout={{ pin: { right: -6, bottom: -8 } }} />
        </node>
      </Box>
      <Text name="label" text={qualities[i]} size={sizes.small} align="center" />
    </node>
  );
};

const Gain = ({ name, picture, panel }: { name: "exp" | "dust"; picture: string; panel: Part<FollowerSoldPanel> }) => (
  <node name={name} layout={{ width: 190, gap: 4, align: "center" }} node={panel.gainNodes[name === "exp" ? 0 : 1]}>
    <Icon picture={picture} size={120} />
    <Box name="plate" picture="ui/veil" layout={{ height: 48, padding: [0, 20], ...centred }}>
      <Text name="num" color={colours.gold} ref={panel[name]} />
    </Box>
  </node>
);

export default prefab("GameUI", "equipPanel/MercenaryOnetouchSell", FollowerSoldPanel, panel => (
  <Window title="一键出售" close="btn_back" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase picture="chamber/alcove" layout={{ height: 270 }}>
      <node name="light" x={0} y={12} scale={1} use={part(Skeleton, {}, panel.light)} />
      <node name="gains" layout={{ pin: { left: 0, right: 0, top: 44 }, row: true, gap: 20, justify: "center" }}>
        <Gain name="exp" picture="item/115" panel={panel} />
        <Gain name="dust" picture="item/117" panel={panel} />
      </node>
    </Showcase>
    <Box name="toggles" layout={{ row: true, gap: 4, padding: [14, 10] }}>
      {qualities.map((_, i) => (
        <Quality panel={panel} i={i} />
      ))}
    </Box>
    <Button
      name="btn_sold"
      text="出 售"
      look="go"
      size="large"
      layout={{ self: "center", width: 320, margin: { top: 6 } }}
      node={panel.soldNode}
      tap={panel.soldClick}
    />
  </Window>
));
