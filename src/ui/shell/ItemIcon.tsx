import { part, Skeleton, type Slot, Sprite } from "#engine";
import { colours, Icon, Text } from "../blocks/index.ts";
import { type Common, outer } from "../blocks/parts.ts";
import { RewardItem } from "./RewardItem.ts";

/** A reward as screens embed it: `ref.setData(...)` or `ref.setLootData(...)` draws it. */
export const ItemIcon = ({
  size = 100,
  openTip = true,
  ref,
  ...rest
}: Common & { size?: number; openTip?: boolean; ref?: Slot<RewardItem> }) => {
  const item = part(RewardItem, { openTip }, ref);
  const frame = part(Sprite, { picture: "equip/itemframe_lv1" }, item.frame);
  const box = { width: size, height: size, align: "center", justify: "center" } as const;
  return (
    <node {...outer(rest, "ItemIcon", box, frame, item)}>
      <Icon name="icon" size={Math.round(size * 0.7)} ref={item.icon} />
      <node name="UI_chua1" x={0} y={0} scale={size / 100} hidden use={part(Skeleton, {}, item.sparkle)} />
      <Icon name="S_icon" size={size * 0.36} layout={{ pin: { left: 2, top: 2 } }} hidden ref={item.sIcon} />
      <Icon name="equip_star" size={size * 0.4} layout={{ pin: { left: 4, bottom: 2 } }} hidden ref={item.equipStar} />
      <Text
        name="num"
        size={Math.max(20, Math.round(size * 0.22))}
        color={colours.white}
        layout={{ pin: { right: 8, bottom: 4 } }}
        ref={item.num}
      />
    </node>
  );
};
