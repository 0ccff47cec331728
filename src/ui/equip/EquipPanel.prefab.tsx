import { type Part, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Button,
  CellIcon,
  colours,
  Icon,
  List,
  mainBars,
  Nothing,
  RedDot,
  Stage,
  Stand,
  sizes,
  TabScreen,
  TabSheet,
  Text,
  Title,
  whole,
} from "../../blocks/index.ts";
import { EdgeButton, SHEET, STAGE, StageEdge, Upper } from "../../cells/CharacterPage.tsx";
import { EquipBagPanel } from "./EquipBagPanel.ts";
import { EquipItem } from "./EquipItem.ts";
import { EquipPanel } from "./EquipPanel.ts";
import { EquipWearPanel } from "./EquipWearPanel.ts";
import { PartFilter } from "./PartFilter.tsx";

/** How high the hero stands above the stage's edge, where the buttons are. */
const FLOOR = 112;

const BagCell = () => {
  const item = part(EquipItem);
  return (
    <node layout={{ align: "center", justify: "center" }} use={item}>
      <CellIcon name="EquipIcon" size={94} ref={item.icon} tap={item.showDetail} />
    </node>
  );
};

/** A place of the worn pieces. While it is empty, the simplest piece of its part stands there as a shadow. */
const WearSlot = ({ wear, place }: { wear: Part<EquipWearPanel>; place: number }) => (
  <node
    name={`equip_${place}`}
    layout={{ width: 108, height: 108, align: "center", justify: "center" }}
    use={part(Sprite, { picture: "ui/slot" })}
  >
    <Icon name="shadow" picture={`equip_icon/${place}`} size={70} color="#4a3f8ccc" />
    <CellIcon name="EquipIcon" size={108} layout={{ pin: { left: 0, top: 0 } }} ref={wear.wearCells[place - 1]} />
  </node>
);

const Wear = ({ field }: { field: Slot<EquipWearPanel> }) => {
  const wear = part(EquipWearPanel, {}, field);
  const side = (places: number[], pin: object) => (
    <node name="slots" layout={{ pin: { top: 24, bottom: 104, ...pin }, justify: "around" }}>
      {places.map(place => (
        <WearSlot wear={wear} place={place} />
      ))}
    </node>
  );
  return (
    <Upper name="equipWear" use={wear}>
      {side([1, 2, 3], { left: 20 })}
      {side([4, 5, 6], { right: 20 })}
      <StageEdge>
        <EdgeButton
          name="btn_lvup"
          text="一键强化"
          look="quiet"
          tap={wear.raiseAll}
          node={wear.lvupNode}
          red={wear.lvUpRedPoint}
        />
        <EdgeButton
          name="btn_equip"
          text="一键穿戴"
          look="go"
          tap={wear.wearAll}
          node={wear.equipNode}
          red={wear.equipRedPoint}
        />
      </StageEdge>
    </Upper>
  );
};

const Bag = ({ field }: { field: Slot<EquipBagPanel> }) => {
  const bag = part(EquipBagPanel, {}, field);
  return (
    <node name="equpBag" layout={{ grow: 1, shrink: 1, gap: 10 }} use={bag}>
      <node name="head" layout={{ row: true, gap: 12, align: "center" }}>
        <Text text="背包" />
        <Text name="count" size={sizes.small} color={colours.soft} layout={{ grow: 1 }} ref={bag.count} />
        <Button name="btn_merge" text="合 成" look="quiet" size="small" tap={bag.mergeClick} />
        <Button name="btn_mergeall" text="一键合成" size="small" tap={bag.mergeAllClick}>
          <RedDot layout={{ pin: { right: -8, top: -10 } }} ref={bag.mergeAllTag} />
        </Button>
      </node>
      <PartFilter ref={bag.tabs} />
      <List row={116} columns={6} cell={<BagCell />} ref={bag.content} />
      <Nothing text="暂无装备" layout={{ padding: { top: 136 } }} node={bag.nothing} />
    </node>
  );
};

export default prefab("GameUI", "equipPanel/EquipPanel", EquipPanel, panel => (
  <TabScreen>
    <node name="stage" layout={STAGE}>
      <Stage picture="chamber/hall" low={FLOOR} layout={whole} ref={panel.ground}>
        <Stand low={FLOOR} least={0.7}>
          <node name="hero" x={0} y={0} scale={0.88} use={part(Skeleton, {}, panel.heroSp)} />
        </Stand>
      </Stage>
      <Title name="name" layout={{ margin: { top: 6 } }} node={panel.ribbon} ref={panel.title} />
    </node>
    <TabSheet
      tabs={{ Toggle1: "装备", Toggle2: "英雄", Toggle3: "佣兵", Toggle4: "圣物" }}
      layout={SHEET}
      red={panel.dots}
      locks={panel.locks}
      ref={panel.tabs}
    >
      <node name="bagRoot" layout={{ grow: 1, shrink: 1 }} node={panel.bagRoot}>
        <Bag field={panel.equpBag} />
      </node>
    </TabSheet>
    <node name="topPanel" layout={{ pin: { left: 0, right: 0, ...mainBars } }} node={panel.topPanel}>
      <Wear field={panel.equipWear} />
    </node>
  </TabScreen>
));
