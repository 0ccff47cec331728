import { part, prefab, Sprite } from "#engine";
import { colours, Icon, Nothing, Scroll, sizes, Text, Window } from "../../blocks/index.ts";
import { board, shelf } from "../../blocks/pictures/shelf.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { BagPanel, BoxCell } from "./BagPanel.ts";

const Boxes = () => {
  const cell = part(BoxCell);
  return (
    <node
      name="item"
      tap={cell.open}
      layout={{ width: 164, height: 164, margin: { bottom: board - 192 }, align: "center", justify: "center" }}
      use={[cell, part(Sprite, {}, cell.frame)]}
    >
      <Icon name="icon" size={118} ref={cell.icon} />
      <Text name="num" size={sizes.body} layout={{ pin: { right: 18, bottom: 10 } }} ref={cell.num} />
      <Text
        name="name"
        size={sizes.least}
        color={colours.cream}
        align="center"
        layout={{ pin: { left: -12, right: -12, bottom: -33 } }}
        ref={cell.nameLabel}
      />
    </node>
  );
};

/** Three boxes stand on each board. */
export default prefab("GameUI", "stagePanel/bag", BagPanel, panel => (
  <Window title="背包" close="Button_back" backdrop="back" use={part(UiOpenAnim)}>
    <Scroll
      layout={{ height: 3 * board + 16, padding: 8 }}
      rows={{ row: true, wrap: true, gap: 28, padding: { left: 22, top: 26 } }}
      use={part(Sprite, { picture: shelf })}
      ref={panel.list}
    >
      <Boxes />
    </Scroll>
    <Nothing name="empty" text="背包里还没有宝箱" hidden node={panel.tip} />
  </Window>
));
