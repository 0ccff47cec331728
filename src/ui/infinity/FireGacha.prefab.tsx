import { part, prefab, Skeleton, Sprite } from "#engine";
import {
  Button,
  colours,
  Float,
  Guarantee,
  PriceButton,
  Stage,
  Stand,
  share,
  sizes,
  Text,
  TimeLeft,
  Title,
  whole,
} from "../../blocks/index.ts";
import { InfinityGachaPanel } from "./InfinityGachaPanel.ts";

export default prefab("GameUI", "stagePanel/fire/FireGacha", InfinityGachaPanel, panel => (
  <node layout={whole}>
    <Stage picture="infinity/BG" layout={share}>
      <Stand
        name="treasure"
        tall={450}
        below={110}
        most={1.4}
        layout={{ pin: { left: 0, right: 0, top: 136, bottom: 0 } }}
      >
        <node name="circle" x={0} y={0} width={600} height={200} use={part(Sprite, { picture: "infinity/circle" })} />
        <node name="shine" x={0} y={240} scale={1.5} use={part(Skeleton, {}, panel.bgSp)} />
        <node
          name="icon"
          x={0}
          y={240}
          width={330}
          height={330}
          use={[part(Sprite, { keep: true }, panel.iconSprite), part(Float, { up: 12, seconds: 3.5 })]}
        />
      </Stand>
      <Title name="name" layout={{ margin: { top: 32 } }} ref={panel.nameLab} />
      <TimeLeft layout={{ pin: { left: 14, top: 130 } }} node={panel.downNode} ref={panel.downLab} />
      <Button
        name="btn_choose"
        text="更换自选"
        look="go"
        size="small"
        layout={{ pin: { left: 14, top: 120 } }}
        node={panel.chooseNode}
        tap={panel.chooseClick}
      />
      <node name="more" layout={{ pin: { right: 14, top: 120 }, gap: 14 }}>
        <Button name="btn_preview" text="圣物预览" look="quiet" size="small" tap={panel.descClick} />
        <Button name="btn_rate" text="概率公示" look="quiet" size="small" tap={panel.porbClick} />
      </node>
    </Stage>
    <node name="draw" layout={{ gap: 16, padding: { left: 20, right: 20, top: 8, bottom: 36 } }}>
      <Guarantee tip={panel.tipLab} bar={panel.fillSprite} count={panel.fillLab} />
      <node name="btn" layout={{ row: true, gap: 18 }}>
        <PriceButton
          layout={share}
          name="one"
          text="召唤1次"
          look="go"
          node={panel.oneNode}
          tap={panel.oneClick}
          ref={panel.oneCostLab}
          icon={panel.costOneSprite}
        />
        <PriceButton
          layout={share}
          name="ten"
          text="召唤10次"
          look="claim"
          node={panel.tenNode}
          tap={panel.tenClick}
          ref={panel.tenCostLab}
          icon={panel.costTenSprite}
        />
      </node>
      <Text
        text="高级圣物战令持续期间，可自选圣物召唤"
        size={sizes.least}
        color={colours.soft}
        align="center"
        layout={{ self: "center" }}
      />
    </node>
  </node>
));
