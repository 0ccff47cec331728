import { part, prefab, Sprite, Toggle, ToggleGroup } from "#engine";
import {
  Box,
  Button,
  Figure,
  Icon,
  Showcase,
  SignButton,
  shade,
  sizes,
  Text,
  TimeLeft,
  Title,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { PageMark, PushFacePanel } from "./PushFacePanel.ts";

/** The number of an offer; the one that shows is golden. */
const Page = () => {
  const toggle = part(Toggle, { isChecked: true });
  const mark = part(PageMark);
  return (
    <node name="toggle" layout={{ width: 64, height: 64, align: "center", justify: "center" }} use={[toggle, mark]}>
      <node name="off" layout={whole} node={toggle.blank} use={part(Sprite, { picture: "ui/level-off" })} />
      <node name="on" layout={whole} node={toggle.mark} use={part(Sprite, { picture: "ui/level" })} />
      <Text name="text" text="1" size={sizes.small} ref={mark.number} />
    </node>
  );
};

export default prefab("GameUI", "stagePanel/main_gift", PushFacePanel, panel => (
  <node
    tap="close"
    layout={{ ...whole, align: "center", justify: "center" }}
    touchable
    use={[...shade(), part(UiOpenAnim)]}
  >
    <node name="bg" layout={{ width: 620, gap: 24, align: "center" }} touchable>
      <Figure path="light/shine5" y={80} scale={2.6} />
      <Showcase picture="event/BG" height={760} low={206} layout={{ width: 620, align: "center" }} touchable>
        <Title layout={{ margin: { top: -20 } }} ref={panel.nameLabel} />
        <TimeLeft layout={{ margin: { top: 14 } }} ref={panel.downLabel} />
        <node name="chest" layout={{ pin: { bottom: 60 }, width: 360, height: 360 }}>
          <Figure path="light/shine5" y={60} scale={1.5} />
          <Icon name="icon" picture="event/chest" size={360} />
        </node>
        <node name="content" layout={{ row: true, gap: 22, margin: { top: 50 } }} node={panel.contentNode}>
          <ItemIcon size={124} />
        </node>
        <Box
          name="seal"
          picture="ui/seal"
          layout={{ pin: { left: -26, bottom: 70 }, width: 172, height: 172, align: "center", justify: "center" }}
        >
          <Text name="text" size={sizes.large} align="center" wrap ref={panel.discountLab} />
        </Box>
        <SignButton
          name="btn_left"
          picture="sign/left"
          look="quiet"
          layout={{ pin: { left: -34, top: 250 } }}
          node={panel.leftNode}
          tap={panel.leftClick}
        />
        <SignButton
          name="btn_right"
          picture="sign/right"
          look="quiet"
          layout={{ pin: { right: -34, top: 250 } }}
          node={panel.rightNode}
          tap={panel.rightClick}
        />
      </Showcase>
      <Button
        name="btn_buy"
        look="go"
        size="large"
        layout={{ width: 340, height: 104, margin: { top: -76 } }}
        tap={panel.buyClick}
      >
        <Icon name="icon" picture="item/3" size={56} ref={panel.costIcon} />
        <Text name="num" size={sizes.title} ref={panel.priceLab} />
      </Button>
      <node name="pages" layout={{ row: true, gap: 16 }} use={part(ToggleGroup, {}, panel.switchNodes)}>
        <Page />
      </node>
      <SignButton
        name="btn_back"
        tap="close"
        picture="ui/close"
        look="grey"
        layout={{ pin: { right: -14, top: -34 } }}
      />
    </node>
  </node>
));
