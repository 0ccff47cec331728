import { part, prefab } from "#engine";
import { Button, CellIcon, Filter, List, Nothing, RedDot } from "../../blocks/index.ts";
import { elementTabs } from "./elementTabs.ts";
import { FollowerBagCell, FollowerBagPanel } from "./FollowerBagPanel.ts";

const FollowerCell = () => {
  const cell = part(FollowerBagCell);
  return (
    <node layout={{ align: "center", justify: "center" }} use={cell}>
      <CellIcon size={94} wornText="上阵中" ref={cell.icon} />
    </node>
  );
};

export default prefab("GameUI", "equipPanel/FollowerBag", FollowerBagPanel, panel => (
  <node layout={{ grow: 1, shrink: 1, gap: 10 }}>
    <node name="head" layout={{ row: true, gap: 10, align: "center" }}>
      <Filter
        name="tabs"
        texts={Object.values(elementTabs)}
        names={Object.keys(elementTabs)}
        layout={{ grow: 1, shrink: 1 }}
        ref={panel.tabs}
      />
      <Button name="btn_sherd" text="碎 片" look="quiet" size="small" tap={panel.sherdClick} />
      <Button name="btn_group" text="羁 绊" size="small" tap={panel.groupClick}>
        <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} node={panel.groupTag} />
      </Button>
    </node>
    <List row={118} columns={6} cell={<FollowerCell />} ref={panel.content} />
    <Nothing name="empty" text="暂无佣兵" layout={{ padding: { top: 74 } }} node={panel.empty} />
  </node>
));
