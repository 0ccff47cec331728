import { part, prefab, Skeleton, Sprite } from "#engine";
import { Button, CellIcon, colours, Scroll, Showcase, share, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ConfirmMergeCell, ConfirmMergePanel } from "./ConfirmMergePanel.ts";
import { MOUTH, Pot } from "./Pot.tsx";

const Pieces = () => {
  const cell = part(ConfirmMergeCell);
  return (
    <CellIcon size={100} ref={cell.icon} use={cell}>
      <node name="UI_chua1" x={0} y={0} scale={1.1} hidden node={cell.sparkle} use={part(Skeleton, {}, cell.shine)} />
    </CellIcon>
  );
};

export default prefab("GameUI", "common/ConfirmMerge", ConfirmMergePanel, panel => (
  <Window title="提示" height={960} use={part(UiOpenAnim)}>
    <Showcase picture="chamber/forge" height={300} low={44} scale={1} floor={<Pot y={MOUTH} />} />
    <Text
      text="是否消耗以下装备,自动合成目标装备"
      color={colours.cream}
      align="center"
      wrap
      layout={{ self: "center" }}
    />
    <Scroll
      layout={{ padding: [10, 10] }}
      rows={{ row: true, wrap: true, gap: 12, padding: [14, 12] }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.list}
    >
      <Pieces />
    </Scroll>
    <node name="btn" layout={{ row: true, gap: 16 }}>
      <Button name="Button_cancel" tap="close" text="取 消" look="quiet" layout={share} />
      <Button name="Button_confirm" tap={panel.confirm} text="确 认" look="go" layout={share} />
    </node>
  </Window>
));
