import { part, prefab, Sprite } from "#engine";
import { Button, colours, Scroll, Stepper, share, sizes, Text, Title, Window } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { BagChoose2Panel, OptionCell } from "./BagChoose2Panel.ts";

const Option = () => {
  const cell = part(OptionCell);
  return (
    <node
      name="option"
      layout={{ width: 194, height: 266, gap: 8, padding: [16, 8], align: "center" }}
      use={[cell, part(Sprite, { picture: "ui/row" }, cell.ground)]}
    >
      <ItemIcon size={116} ref={cell.item} />
      <Text name="name" size={sizes.small} align="center" ref={cell.nameLabel} />
      <Stepper layout={{ width: 178 }} less={cell.less} more={cell.more} ref={cell.num} />
    </node>
  );
};

export default prefab("GameUI", "stagePanel/bag_choose_2", BagChoose2Panel, panel => (
  <Window backdrop="back" use={part(UiOpenAnim)}>
    <Title name="title" layout={{ margin: { top: -48 } }} ref={panel.title} />
    <node name="sum" layout={{ row: true, gap: 2, align: "center", justify: "center" }}>
      <Text text="已选择奖励" size={sizes.small} color={colours.soft} layout={{ margin: { right: 10 } }} />
      <Text name="picked" size={sizes.large} ref={panel.picked} />
      <Text name="boxes" size={sizes.large} ref={panel.boxes} />
    </node>
    <Scroll
      layout={{ padding: 10, margin: { left: -14, right: -14 } }}
      rows={{ row: true, wrap: true, gap: 10, justify: "center" }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.list}
    >
      <Option />
    </Scroll>
    <node name="btn" layout={{ row: true, gap: 20 }}>
      <Button name="btn_later" tap="close" text="下次再选" look="quiet" layout={share} />
      <Button name="btn_yes" tap={panel.take} text="确 认" look="go" layout={share} node={panel.confirm} />
    </node>
  </Window>
));
