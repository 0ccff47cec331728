import { Component, type Label, Node, part, prefab, Sprite, tween } from "#engine";
import { colours, Icon, sizes, Text, whole } from "../../../blocks/index.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";

const dark = { picture: "ui/white", color: "#0c082066" } as const;
/** Seconds in which the field darkens, and lights up again. */
const FADE = 0.25;

/** A line of advice in the first battles. A tap anywhere lets the battle go on. */
export class StoryPanel extends Component {
  txtStory!: Label;
  sheet!: Node;

  showStory(text: string) {
    this.node.active = true;
    this.txtStory.text = text;
    this.node.opacity = 0;
    this.tween(this.node).to(FADE, { opacity: 255 });
    this.sheet.scale = 0.8;
    this.tween(this.sheet).to(0.25, { scale: 1 }, "backOut");
  }

  override onTouchEnd() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    this.node.active = false;
    this.leaveDusk();
    FEvent.emit(BattleEvent.STORY_NEXT);
  }

  /** The battle goes on at once, and so may the story: the field would flash up in between. */
  private leaveDusk() {
    const dusk = this.node.parent!.add(new Node("dusk")).layout(whole);
    dusk.use(Sprite, dark);
    tween(dusk)
      .to(FADE, { opacity: 0 })
      .call(() => dusk.destroy());
  }
}

export const story = prefab("Battle", "Prefab/ui/story", StoryPanel, panel => (
  <node layout={{ ...whole, justify: "center", padding: [0, 24] }} hidden use={part(Sprite, dark)}>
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
