import { part, prefab, Skeleton, Sprite } from "#engine";
import {
  Bar,
  Box,
  centred,
  colours,
  qualityColours,
  SignButton,
  StageWindow,
  sizes,
  Text,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { FollowerRatePanel } from "./FollowerRatePanel.ts";
import { FloorSeal } from "./Seal.tsx";

const qualities = ["绿色", "蓝色", "紫色", "橙色", "红色"];
/** Each stands above the chance of their quality, in its light. */
const places = [
  [-262, -156],
  [-131, -174],
  [0, -186],
  [131, -174],
  [262, -156],
] as const;

export default prefab("GameUI", "shopPanel/mercenary_gacha_rate", FollowerRatePanel, panel => (
  <StageWindow
    title="佣兵概率"
    stage={470}
    use={part(UiOpenAnim)}
    ground="shop/vault"
    scene={[
      <FloorSeal y={-162} />,
      ...places.map(([x, y], i) => (
        <node name={`who${i + 1}`} x={x} y={y}>
          <node
            x={0}
            y={60}
            width={250}
            height={290}
            use={part(Sprite, { picture: "effect/glow", color: qualityColours[i + 1] })}
          />
          <node x={0} y={0} scale={1.02} use={part(Skeleton, {}, panel.who[i])} />
        </node>
      )),
      <node name="level" layout={{ pin: { left: 40, right: 40, top: 56 } }}>
        <SignButton
          name="btn_left"
          picture="sign/left"
          look="quiet"
          layout={{ pin: { left: 0, top: 0 } }}
          node={panel.leftNode}
          tap={panel.leftClick}
        />
        <SignButton
          name="btn_right"
          picture="sign/right"
          look="quiet"
          layout={{ pin: { right: 0, top: 0 } }}
          node={panel.rightNode}
          tap={panel.rightClick}
        />
      </node>,
      <node name="lv" layout={{ pin: { left: 200, right: 200, top: 54 }, align: "center" }}>
        <Text name="text" size={52} color={colours.gold} ref={panel.lvLabel} />
        <Text name="now" text="当前等级" size={sizes.least} color="#b8f5a8" node={panel.nowNode} />
      </node>,
    ]}
  >
    <node name="rates" layout={{ row: true, gap: 10 }}>
      {qualities.map((text, i) => (
        <Box
          name={`rate${i + 1}`}
          picture={`equip/bottom_weapon_lv${i + 2}`}
          layout={{ grow: 1, basis: 0, height: 104, gap: 4, ...centred }}
        >
          <Text text={text} size={22} color={qualityColours[i + 1]} />
          <Text name="num" size={sizes.small} ref={panel.rates[i]} />
        </Box>
      ))}
    </node>
    <Bar ref={panel.progress} label={panel.count} />
  </StageWindow>
));
