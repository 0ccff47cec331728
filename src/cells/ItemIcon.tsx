import { type Children, part, Skeleton, type Slot } from "#engine";
import { Reward } from "../blocks/index.ts";
import type { Common } from "../blocks/parts.ts";
import { RewardItem } from "./RewardItem.ts";

/** A reward as screens embed it: `ref.setData(...)` or `ref.setLootData(...)` draws it, a tap tells what it is. */
export const ItemIcon = ({
  size = 100,
  openTip = true,
  ref,
  children,
  ...rest
}: Common & { size?: number; openTip?: boolean; ref?: Slot<RewardItem>; children?: Children }) => {
  const item = part(RewardItem, { openTip }, ref);
  return (
    <Reward
      name="ItemIcon"
      {...rest}
      size={size}
      icon={item.icon}
      frame={item.frame}
      s={item.sIcon}
      star={item.equipStar}
      ref={item.num}
      use={[item, rest.use ?? []].flat()}
    >
      <node name="UI_chua1" x={0} y={0} scale={size / 100} hidden use={part(Skeleton, {}, item.sparkle)} />
      {children}
    </Reward>
  );
};
