import { part, prefab, Sprite } from "#engine";
import { Box, Button, colours, Icon, sizes, Text } from "../../blocks/index.ts";
import { ElementChoosePanel } from "./ElementChoosePanel.ts";
import { TowerWindow } from "./tower.tsx";

const ways = ["挑战下一层", "挑战5层", "挑战10层", "挑战50层"];

export default prefab("GameUI", "stagePanel/element/ElementChoose", ElementChoosePanel, panel => {
  /** The farther it leads, the taller its tower. */
  const Way = ({ i }: { i: number }) => (
    <node
      name={String(i + 1)}
      layout={{ row: true, height: 112, gap: 18, padding: { left: 26, right: 26, bottom: 6 }, align: "center" }}
      touchable
      use={part(Sprite, { picture: "ui/row" })}
      node={panel.rows[i]}
    >
      <node name="tower" layout={{ width: 100, align: "center" }}>
        <Icon picture="entry/element" size={58 + 16 * i} />
      </node>
      <Text name="text" text={ways[i]} layout={{ grow: 1 }} />
      <Text name="floor" size={sizes.small} color={colours.gold} ref={panel.floors[i]} />
      <node name="state" layout={{ width: 56, height: 56 }}>
        <Icon name="lock" picture="sign/lock" size={52} layout={{ pin: { left: 2, top: 2 } }} node={panel.locks[i]} />
      </node>
      <Box
        name="Checkmark"
        picture="ui/chosen"
        layout={{ pin: { left: -5, right: -5, top: -5, bottom: -3 } }}
        node={panel.checkmarks[i]}
        hidden
      >
        <Icon name="sign" picture="sign/check" size={56} layout={{ pin: { right: 30, top: 30 } }} />
      </Box>
    </node>
  );
  return (
    <TowerWindow title="选择层数" button="Button_back" isSmall>
      <node name="layout" layout={{ gap: 12, padding: [10, 6] }}>
        {ways.map((_, i) => (
          <Way i={i} />
        ))}
      </node>
      <Button
        name="btn_lvup"
        text="确 定"
        look="go"
        size="large"
        layout={{ width: 320, self: "center" }}
        tap={panel.confirm}
      />
    </TowerWindow>
  );
});
