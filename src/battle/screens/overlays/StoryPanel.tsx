import { Component, type Label, type Node, part, prefab, Sprite } from "#engine";
import { colours, Icon, sizes, Text, whole } from "../../../blocks/index.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { liftDusk } from "../dusk.ts";

/** A line of advice in the first battles. A tap anywhere lets the battle go on. */
export class StoryPanel extends Component {
  txtStory!: Label;
  sheet!: Node;

  showStory(text: string) {
    this.node.active = true;
    this.txtStory.text = text;
    this.node.opacity = 0;
    this.tween(this.node).to(0.25, { opacity: 255 });
    this.sheet.scale = 0.8;
    this.tween(this.sheet).to(0.25, { scale: 1 }, "backOut");
  }

  override onTouchEnd() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    liftDusk(this.node);
    FEvent.emit(BattleEvent.STORY_NEXT);
  }
}

export const story = prefab("Battle", "Prefab/ui/story", StoryPanel, panel => (
  <node
    layout={{ ...whole, justify: "center", padding: [0, 24] }}
    hidden
    use={part(Sprite, { picture: "ui/white", color: "#0c082066" })}
  >
    <node
      name="bg"
      layout={{ row: true, gap: 14, padding: { left: 24, right: 28, top: 24, bottom: 26 }, align: "end" }}
      node={panel.sheet}
      use={part(Sprite, { picture: "ui/panel" })}
    >
      <Icon name="speaker" picture="hero_icon/6001" size={150} layout={{ margin: { top: -50 } }} />
      <node name="words" layout={{ grow: 1, shrink: 1, gap: 10 }}>
        <Text name="text" size={sizes.body} color={colours.cream} wrap ref={panel.txtStory} />
        <Text name="tip" text="点击继续" size={sizes.small} color={colours.gold} align="right" />
      </node>
    </node>
  </node>
));
