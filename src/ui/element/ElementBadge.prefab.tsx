import { part, prefab, Sprite } from "#engine";
import { Icon, List, Text, Tip, Title } from "../../blocks/index.ts";
import { ElementBadgePanel } from "./ElementBadgePanel.ts";
import { LadderRow } from "./LadderRow.tsx";
import { Spirit, TowerPage } from "./tower.tsx";

export default prefab("GameUI", "stagePanel/element/ElementBadge", ElementBadgePanel, panel => (
  <TowerPage
    share="27%"
    figures={[-238, -142, 142, 238].map((x, k) => (
      <Spirit i={[0, 1, 3, 4][k]} x={x} y={k % 3 ? 326 : 392} scale={0.8} />
    ))}
    stage={[
      <Title text="徽章" layout={{ margin: { top: 14 } }} />,
      <node name="Budge" layout={{ width: 210, grow: 1, align: "center" }}>
        <node
          name="glow"
          x={0}
          y={0}
          width={420}
          height={340}
          opacity={190}
          use={part(Sprite, { picture: "effect/glow", color: "#fff0b0" })}
        />
        <Icon name="medal" picture="entry/btn_passport" size={210} />
        <Text name="text" size={56} align="center" layout={{ pin: { left: 0, right: 0, top: 14 } }} ref={panel.count} />
      </node>,
    ]}
  >
    <Tip text="徽章将在赛季结算时获得" />
    <List row={112} cell={<LadderRow sign="entry/btn_passport" help />} ref={panel.list} />
  </TowerPage>
));
