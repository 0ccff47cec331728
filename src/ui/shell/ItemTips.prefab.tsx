import { part, prefab } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { colours, sizes, Text, Tip, Window } from "../blocks/index.ts";
import { ItemDescTip } from "./ItemDescTip.ts";
import { ItemIcon } from "./ItemIcon.tsx";

export default prefab("GameUI", "common/ItemTips", ItemDescTip, tip => (
  <Window name="ItemTips" width={560} use={part(UiOpenAnim)}>
    <node name="head" layout={{ row: true, gap: 22, align: "center" }}>
      <ItemIcon size={124} openTip={false} ref={tip.rewardCell} />
      <node name="lines" layout={{ grow: 1, shrink: 1, gap: 6 }}>
        <Text name="name" size={sizes.large} color={colours.gold} wrap ref={tip.nameLab} />
        <node name="has" layout={{ row: true, gap: 10 }} node={tip.hasNode}>
          <Text text="拥有" size={sizes.small} color={colours.soft} />
          <Text name="num" size={sizes.small} ref={tip.hasLab} />
        </node>
      </node>
    </node>
    <Text name="desc" size={sizes.small} color={colours.cream} outline={0} wrap ref={tip.descLab} />
    <Tip text="点击任意返回" />
  </Window>
));
