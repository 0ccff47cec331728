import { part, prefab, Skeleton, Sprite } from "#engine";
import { Box, CellIcon, colours, Icon, Stand, sizes, Text } from "../../blocks/index.ts";
import { EdgeButton, StageEdge, Upper } from "../../cells/CharacterPage.tsx";
import { FollowerPanel } from "./FollowerPanel.ts";

/** How high the wall reaches, from the stage's lower edge. */
const WALL = 214;

export default prefab("GameUI", "equipPanel/FollowerWear", FollowerPanel, panel => (
  <Upper>
    <Stand name="guards" low={WALL - 26} tall={350} least={0.7} most={1.08}>
      {[-200, 200].map((x, i) => (
        <node name={`figure_${i + 1}`} x={x} y={0} scale={1.42} use={part(Skeleton, {}, panel.figures[i])} />
      ))}
    </Stand>
    <node name="wall" layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: WALL + 34 }} clips>
      <node
        layout={{ pin: { left: 0, right: 0, top: 0 }, height: 600 }}
        use={part(Sprite, { picture: "battle/wall" })}
      />
    </node>
    <Box
      name="total"
      picture="ui/pill"
      layout={{
        pin: { top: 14 },
        self: "center",
        row: true,
        height: 60,
        gap: 10,
        padding: { left: 22, right: 24, bottom: 4 },
        align: "center",
      }}
    >
      <Icon picture="sign/attack" size={38} />
      <Text text="攻击力" size={sizes.least} color={colours.soft} />
      <Text name="atk" size={sizes.small} color={colours.gold} ref={panel.attack} />
      <Icon picture="sign/hp" size={36} layout={{ margin: { left: 16 } }} />
      <Text text="生命值" size={sizes.least} color={colours.soft} />
      <Text name="hp" size={sizes.small} color={colours.gold} ref={panel.health} />
    </Box>
    {[{ left: 80 }, { right: 80 }].map((side, i) => (
      <Box
        name={`slot_${i + 1}`}
        picture="ui/slot"
        layout={{ pin: { ...side, bottom: 98 }, width: 108, height: 108, align: "center", justify: "center" }}
      >
        <Icon name="shadow" picture={`hero_icon/${i ? 7006 : 7001}`} size={74} color="#4a3f8ccc" />
        <CellIcon size={108} layout={{ pin: { left: 0, top: 0 } }} wornText="上阵中" ref={panel.cells[i]} />
      </Box>
    ))}
    <StageEdge>
      <EdgeButton
        name="btn_upgrade"
        text="一键升级"
        look="quiet"
        node={panel.upgradeNode}
        tap={panel.upgradeClick}
        red={panel.upgradeTag}
      />
      <EdgeButton
        name="btn_wear"
        text="一键上阵"
        look="go"
        node={panel.wearNode}
        tap={panel.wearClick}
        red={panel.wearTag}
      />
    </StageEdge>
  </Upper>
));
