import {
  Component,
  type Label,
  type Node,
  type Part,
  part,
  type ScrollView,
  type Slot,
  Sprite,
  Toggle,
  ToggleGroup,
} from "#engine";
import { colours, Icon, Scroll, sizes, Text, whole } from "../../../blocks/index.ts";
import { StaticSkillProxy } from "../../../config/accessors/StaticSkillProxy.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameAssetManager } from "../../../core/GameAssetManager.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { FieldLayer } from "../FieldLayer.tsx";
import { Digits } from "../hud/Digits.tsx";
import { TOP_BAR } from "../hud/TopBar.tsx";
import { FIELD } from "../place.ts";
import { ChooseSkillItem, chooseSkillItem } from "./ChooseSkillItem.tsx";
import { cardsOf } from "./cardsOf.ts";

const SLOTS = [0, 1, 2, 3, 4];
/** From the screen's lower edge to the wall, where every reach begins; the coloured band begins lower. */
const WALL = FIELD - 1040;
const BAND = 210;

/** The hero's skills and the cards that he holds of each, with the reach of the one that is looked at. */
export class ChoosedSkillDescPanel extends Component {
  toggles: Toggle[] = [];
  icons: Sprite[] = [];
  levels: Label[] = [];
  badges: Node[] = [];
  group!: ToggleGroup;
  list!: ScrollView;
  back!: Node;
  mask!: Node;
  lineRange!: Node;
  rangeLab!: Label;
  skills: readonly number[] = [];
  cards: readonly number[] = [];

  override onLoad() {
    this.group.onCheck = toggle => this.singleGroupEvent(toggle);
    for (const around of [this.back, this.list.node]) around.on("touchEnd", this.close, this);
  }

  setData(skills: readonly number[], cards: readonly number[], skillId: number) {
    Object.assign(this, { skills, cards });
    for (const [i, toggle] of this.toggles.entries()) {
      const skill = skills[i];
      const level = skill ? cardsOf(skill, cards) - 1 : 0;
      this.levels[i].text = level ? String(level) : "";
      this.badges[i].active = level > 0;
      if (skill) GameAssetManager.setSprite(this.icons[i], "resources", `skillIcon/${skill}`, false, true);
      else this.icons[i].picture = null;
      toggle.isChecked = skill === skillId;
      toggle.interactable = !!skill;
    }
    this.showCurrentSkillCards(skillId);
  }

  singleGroupEvent(toggle: Toggle) {
    const skill = this.skills[this.toggles.indexOf(toggle)];
    if (skill) this.showCurrentSkillCards(skill);
  }

  private showCurrentSkillCards(skillId: number) {
    const { content } = this.list;
    content.empty();
    for (const [i, card] of this.cards.entries()) {
      if (Math.floor(card / 1000) !== skillId) continue;
      const item = content.add(chooseSkillItem.create());
      item.get(ChooseSkillItem).setData(card, i, true);
      item.on("touchEnd", this.close, this);
    }
    this.list.offset = 0;
    const { range } = StaticSkillProxy.getSkillById(skillId);
    this.rangeLab.text = `射程 ${range}`;
    this.mask.height = WALL + BAND + range;
    this.lineRange.layout({ pin: { left: 0, right: 0, bottom: WALL + range } });
  }

  close() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    this.node.active = false;
    FEvent.emit(BattleEvent.GAME_CONTINUE);
  }
}

const SkillToggle = ({ name, panel, i }: { name: string; panel: Part<ChoosedSkillDescPanel>; i: number }) => {
  const toggle = part(Toggle, {}, panel.toggles[i]);
  return (
    <node name={name} layout={{ width: 104, height: 104, align: "center", justify: "center" }} use={toggle}>
      <node name="mark" layout={whole} node={toggle.mark} use={part(Sprite, { picture: "card/chosen" })} />
      <node name="mask" layout={{ width: 88, height: 88 }} use={part(Sprite, { picture: "hud/socket" })}>
        <Icon name="icon" size={88} ref={panel.icons[i]} />
      </node>
      <node
        name="level"
        layout={{ pin: { right: -4, bottom: -2 }, width: 42, height: 42, align: "center", justify: "center" }}
        node={panel.badges[i]}
        use={part(Sprite, { picture: "hud/badge/gold" })}
      >
        <Digits name="lv" size={26} ref={panel.levels[i]} />
      </node>
    </node>
  );
};

export const OwnedSkills = ({ ref }: { ref: Slot<ChoosedSkillDescPanel> }) => {
  const panel = part(ChoosedSkillDescPanel, {}, ref);
  return (
    <node name="skillDesc" layout={whole} hidden use={panel}>
      <node name="range" layout={whole}>
        <node name="shade" layout={whole} use={part(Sprite, { picture: "ui/white", color: "#0c0820b0" })} />
        <FieldLayer>
          <node
            name="mask"
            layout={{ pin: { left: 0, right: 0, bottom: -BAND } }}
            node={panel.mask}
            use={part(Sprite, { picture: "ui/white", color: "#8fe1ff30" })}
          />
          <node
            name="line_range"
            layout={{ height: 44 }}
            node={panel.lineRange}
            use={part(Sprite, { picture: "card/range" })}
          />
        </FieldLayer>
      </node>
      <node
        name="back"
        layout={{ ...whole, align: "center", justify: "end", gap: 8, padding: { bottom: 460 } }}
        node={panel.back}
        touchable
      >
        <Text name="range" size={sizes.large} color={colours.cream} ref={panel.rangeLab} />
        <Text name="tip" text="点击任意区域返回" size={sizes.small} color={colours.soft} />
      </node>
      <node name="bar" layout={{ grow: 1, basis: TOP_BAR }} />
      <node name="panel" layout={{ grow: 3, basis: 1280 - TOP_BAR, padding: { top: 14 }, gap: 14 }}>
        <node
          name="SkillToggle"
          layout={{ row: true, gap: 16, justify: "center" }}
          use={part(ToggleGroup, {}, panel.group)}
        >
          {SLOTS.map(i => (
            <SkillToggle name={`skill_${i + 1}`} panel={panel} i={i} />
          ))}
        </node>
        <Scroll
          horizontal
          layout={{ height: 456, grow: 0 }}
          rows={{ gap: 14, padding: [20, 20], align: "start", justify: "center", minWidth: "100%" }}
          ref={panel.list}
        />
      </node>
    </node>
  );
};
