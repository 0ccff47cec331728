import { part, prefab, Skeleton, Sprite } from "#engine";
import { Box, Button, Owned, Scroll, Showcase, Window } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { PetExchangePanel, PetOfferCell, VOUCHERS } from "./PetExchangePanel.ts";

/** A pet on its shelf; five of them share a board. */
const Offer = () => {
  const cell = part(PetOfferCell);
  return (
    <node name="cell" layout={{ width: "20%", align: "center", padding: { top: 14 } }} use={cell}>
      <ItemIcon size={112} ref={cell.prize} />
      <Box
        name="board"
        picture="magic/shelf"
        layout={{ self: "stretch", height: 24, margin: { top: -6, left: -1, right: -1 } }}
      />
      <ItemIcon
        name="ItemIcon-001"
        size={58}
        layout={{ row: true, width: 118, height: 64, justify: "start", padding: { left: 8, bottom: 4 } }}
        ref={cell.cost}
      />
      <Button
        name="BtnBuy"
        text="兑 换"
        size="small"
        layout={{ width: 112, padding: { left: 4, right: 4, bottom: 8 }, margin: { top: -4 } }}
        node={cell.buyNode}
        tap={cell.exchange}
      />
    </node>
  );
};

export default prefab("GameUI", "skillPanel/PetExchange", PetExchangePanel, panel => (
  <Window
    title="宠物兑换"
    close="Button_back"
    backdrop="back"
    width={692}
    height="90%"
    page={{ gap: 12, padding: { left: 30, right: 30, top: 52, bottom: 48 } }}
    use={part(UiOpenAnim)}
  >
    <Showcase picture="pet/BG" low={56}>
      {[
        [-190, -84, 0.52],
        [190, -84, 0.52],
        [0, -100, 0.72],
      ].map(([x, y, scale], i) => (
        <node x={x} y={y} scale={scale} use={part(Skeleton, {}, panel.keepers[i])} />
      ))}
    </Showcase>
    <node
      name="vouchers"
      layout={{ row: true, justify: "between", margin: { top: -82, bottom: 18, left: 26, right: 14 } }}
    >
      {VOUCHERS.map((item, i) => (
        <Owned
          picture={`item/${item}`}
          layout={{ width: 142, minWidth: 0, padding: { right: 10, bottom: 4 } }}
          ref={panel.owned[i]}
        />
      ))}
    </node>
    <Scroll
      rows={{ row: true, wrap: true, padding: { bottom: 10 } }}
      use={part(Sprite, { picture: "magic/niche" })}
      ref={panel.list}
    >
      <Offer />
    </Scroll>
  </Window>
));
