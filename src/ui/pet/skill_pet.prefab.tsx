import { part, prefab, Sprite } from "#engine";
import {
  Box,
  Button,
  colours,
  List,
  MagicCircle,
  Nothing,
  RedDot,
  SignButton,
  sizes,
  Text,
  whole,
} from "../../blocks/index.ts";
import { PetFrame } from "../../cells/PetFrame.tsx";
import { eggsForSale } from "../../state/rules/pets.ts";
import { Nest } from "./Egg.tsx";
import { PetInList } from "./PetCell.tsx";
import { PetPanel } from "./PetPanel.ts";

export default prefab("GameUI", "skillPanel/skill_pet", PetPanel, panel => (
  <node layout={whole}>
    <node
      name="loft"
      layout={{ pin: { left: 0, right: 0, top: -76 }, height: 1600 }}
      use={part(Sprite, { picture: "pet/BG" })}
    />
    <node name="team_pet" layout={{ basis: 440, grow: 1 }}>
      <MagicCircle x={0} y={10} size={400} color="#ffc46a" />
      <PetFrame name="pet_1" x={-232} y={-52} ref={panel.team[1]} />
      <PetFrame name="pet_2" x={232} y={-52} ref={panel.team[2]} />
      <PetFrame name="pet_main" large x={0} y={-36} ref={panel.team[0]} />
      <node name="title" layout={{ pin: { left: 20, top: 88 }, row: true, gap: 8, align: "center" }}>
        <Text text="上阵宠物" color={colours.gold} />
        <SignButton name="btn_enlarge" tap={panel.help} picture="sign/help" look="quiet" />
      </node>
    </node>
    <node name="egg" layout={{ row: true, height: 200, padding: [0, 16] }}>
      <Nest index={1} free={eggsForSale[0]} ref={panel.eggs[0]} />
      <Nest index={2} free={eggsForSale[1]} ref={panel.eggs[1]} />
      <Nest index={3} price={eggsForSale[2]} ref={panel.eggs[2]} />
      <Nest index={4} ref={panel.eggs[3]} />
    </node>
    <Box name="bag" picture="ui/sheet" layout={{ basis: 440, grow: 3, shrink: 1, gap: 10, padding: [14, 20] }}>
      <node name="head" layout={{ row: true, height: 60, gap: 12, align: "center" }}>
        <Text text="宠物背包" />
        <Text name="count" size={sizes.small} color={colours.soft} layout={{ grow: 1 }} ref={panel.count} />
      </node>
      <List row={116} columns={6} cell={<PetInList />} ref={panel.list} />
      <Nothing name="empty" text="暂无宠物" layout={{ padding: { top: 84 } }} hidden node={panel.empty} />
      <Button
        name="btn_merge"
        tap={panel.merge}
        text="合 成"
        look="quiet"
        size="small"
        layout={{ pin: { right: 176, top: 14 } }}
      >
        <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} node={panel.mergeRed} />
      </Button>
      <Button
        name="btn_merge_onetouch"
        tap={panel.quickMerge}
        text="一键合成"
        size="small"
        layout={{ pin: { right: 20, top: 14 } }}
      >
        <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} node={panel.quickRed} />
      </Button>
    </Box>
  </node>
));
