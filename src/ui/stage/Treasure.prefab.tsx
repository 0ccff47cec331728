import { part, prefab, Sprite } from "#engine";
import {
  Box,
  Breathe,
  Button,
  colours,
  Icon,
  places,
  Shine,
  sizes,
  Text,
  Tip,
  Vista,
  Window,
} from "../../blocks/index.ts";
import { crest, gems, inside, jarBack, jarFront } from "../../blocks/pictures/jar.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { TreasurePanel } from "./TreasurePanel.ts";

const glass = { x: 0, y: 0, width: 330, height: 400 } as const;

export default prefab("GameUI", "stagePanel/Treasure", TreasurePanel, panel => (
  <Window tap="close" title="钻石宝藏" close="btn_back" height="72%" tallest={980} use={part(UiOpenAnim)}>
    <Vista place={places.mine} layout={{ grow: 1, shrink: 1, margin: { top: -20, left: -14, right: -14 } }}>
      <node name="light" x={0} y={40}>
        <Shine size={680} x={0} y={0} color="#bfeaff" />
      </node>
      <node name="jar" x={0} y={30} scale={1.2}>
        <node name="back" {...glass} use={part(Sprite, { picture: jarBack })} />
        <node name="diamonds" x={0} y={-28} {...inside}>
          <node
            name="bar"
            x={0}
            y={0}
            {...inside}
            use={part(Sprite, { picture: gems, fillTo: "up" }, panel.progressSpr)}
          />
          <node
            name="crest"
            x={0}
            width={inside.width}
            height={76}
            node={panel.crest}
            use={part(Sprite, { picture: crest })}
          />
        </node>
        <node name="front" {...glass} use={part(Sprite, { picture: jarFront })} />
        <node name="worth" x={196} y={118} angle={-10} use={part(Breathe, { by: 0.05 })}>
          <node name="seal" x={0} y={0} width={164} height={164} use={part(Sprite, { picture: "ui/seal" })} />
          <Text name="num" x={0} y={2} align="center" wrap layout={{ width: 150 }} ref={panel.overflowLabel} />
        </node>
      </node>
    </Vista>
    <Box
      name="amount"
      picture="ui/pill"
      layout={{
        self: "center",
        row: true,
        height: 72,
        gap: 8,
        margin: { top: -54 },
        padding: { left: 22, right: 32, bottom: 6 },
        align: "center",
      }}
    >
      <Icon picture="item/2" size={60} />
      <Text name="now" size={sizes.title} color={colours.gold} ref={panel.nowLab} />
      <Text name="all" color={colours.soft} ref={panel.allLab} />
    </Box>
    <Tip text="挑战主线、快速巡逻可累积钻石进度" />
    <Button name="btn_buy" look="claim" size="large" layout={{ self: "center", width: 340 }} tap={panel.buyClick}>
      <Icon name="cost" picture="item/3" size={56} />
      <Text name="num" size={sizes.large} ref={panel.costLab} />
    </Button>
  </Window>
));
