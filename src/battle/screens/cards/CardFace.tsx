import { Component, type Label, Material, type Node, part, type Slot, Sprite, stopTweens } from "#engine";
import { colours, Icon, Rich, Text, whole } from "../../../blocks/index.ts";
import { StaticSkillProxy } from "../../../config/accessors/StaticSkillProxy.ts";
import type { SkillCardRow } from "../../../config/battle/st_skill_card.ts";
import { GameAssetManager } from "../../../core/GameAssetManager.ts";
import { elementLook } from "../elements.ts";
import { cardPicture, type Edge } from "./pictures.ts";
import { typeset } from "./typeset.ts";

/** Around the words in pixels: their sheet's margins and padding, and their outline. */
const [MARGINS, OUTLINE] = [52, 4];

/** The numbers in a card's text, with their units: they are written in gold. */
const amount = /[+−]?\d+(\.\d+)?[%秒枚次道个层]?/g;
const highlight = (line: string) => line.replace(/-(?=\d)/g, "−").replace(amount, `<color=${colours.gold}>$&</color>`);

/** One side of a card: what it is, of which element, what it does. */
export class CardFace extends Component {
  edge: Edge = "normal";
  paper!: Sprite;
  glow!: Sprite;
  rays!: Node;
  sheen?: Node;
  icon!: Sprite;
  sheet!: Sprite;
  type!: Sprite;
  name!: Label;
  desc!: Label;
  ribbon!: Node;
  level!: Label;
  /** Eats the whole card away. */
  readonly material = new Material();

  override onLoad() {
    for (const sprite of [this.paper, this.icon, this.type, this.sheet, this.ribbon.get(Sprite)])
      sprite.material = this.material;
  }

  /** `flag`: what the ribbon says; without it there is none. */
  show(row: SkillCardRow, flag = "") {
    const element = row.skill_id ? StaticSkillProxy.getSkillById(row.skill_id).hurt_type : 0;
    const { main, word } = elementLook(element);
    this.paper.picture = cardPicture(this.edge, element);
    this.glow.color = main;
    this.name.text = row.card_name;
    this.name.color = this.edge === "elite" ? colours.gold : colours.white;
    this.write(row.card_desc);
    this.type.node.active = !!word;
    if (word) this.type.picture = `skill/skill_${element}`;
    this.ribbon.active = !!flag;
    this.level.text = flag;
    GameAssetManager.setSprite(this.icon, "resources", `skillIcon/${row.card_icon}`, false, true);
    this.dissolve(0);
  }

  private write(desc: string) {
    const { width, height } = this.node;
    const icon = Math.round(height * 0.35);
    this.icon.node.layout({ width: icon, height: icon });
    const { size, lines } = typeset(desc, width - MARGINS - OUTLINE - 1, height - icon - 122);
    this.desc.size = size;
    this.desc.text = lines.map(highlight).join("<br/>");
  }

  /** Comes in as white light that takes on its colours. */
  flare() {
    stopTweens(this.material);
    this.material.flash = 1;
    this.tween(this.material).to(0.35, { flash: 0 }, "quadOut");
  }

  /** 0: whole, 1: gone. */
  dissolve(threshold: number) {
    this.material.dissolveThreshold = threshold;
    const words = 255 * Math.max(0, 1 - 1.5 * threshold);
    for (const { node } of [this.name, this.desc, this.level, this.glow]) node.opacity = words;
    this.rays.opacity = words;
    if (this.sheen) this.sheen.active = !threshold;
  }
}

export const Face = ({
  name,
  edge = "normal",
  flag = "level",
  shines = false,
  ref,
}: {
  name: string;
  edge?: Edge;
  flag?: "new" | "level";
  /** Light runs over it again and again. */
  shines?: boolean;
  ref: Slot<CardFace>;
}) => {
  const face = part(CardFace, { edge }, ref);
  return (
    <node
      name={name}
      layout={{ ...whole, align: "center", padding: { left: 20, right: 20, top: 30, bottom: 28 }, gap: 8 }}
      hidden
      use={[part(Sprite, {}, face.paper), face]}
    >
      <node
        name="glow"
        layout={{ pin: { left: 4, right: 4, top: 0 }, height: 210 }}
        use={part(Sprite, { picture: "effect/glow", material: new Material({ glow: 0.8 }) }, face.glow)}
      />
      <node
        name="rays"
        layout={{ pin: { left: 14, right: 14, top: 14 }, height: 180 }}
        node={face.rays}
        use={part(Sprite, { picture: "card/rays" })}
      />
      <node name="mask" layout={{}}>
        <Icon name="icon" ref={face.icon} />
      </node>
      <node name="card_battle_title" layout={{ height: 40, justify: "center" }}>
        <Text name="name" size={30} align="center" ref={face.name} />
      </node>
      <node
        name="words"
        layout={{ grow: 1, self: "stretch", justify: "center", padding: [4, 6] }}
        use={part(Sprite, { picture: "card/words" }, face.sheet)}
      >
        <Rich name="desc" wrap={false} align="center" outline={OUTLINE} layout={{ self: "center" }} ref={face.desc} />
      </node>
      {shines && (
        <node
          name="sheen"
          layout={{ pin: { left: 15, right: 15, top: 16, bottom: 22 } }}
          node={face.sheen}
          use={part(Sprite, { picture: "card/sheen", material: new Material({ scroll: [0.3, 0], glow: 0.7 }) })}
        />
      )}
      <Icon name="skill_type" size={60} layout={{ pin: { left: -6, top: -8 } }} ref={face.type} />
      <node
        name="img_ribbon"
        layout={{ pin: { right: 10, top: -12 }, height: 42, padding: [0, 22], justify: "center" }}
        node={face.ribbon}
        use={part(Sprite, { picture: `card/flag/${flag}` })}
      >
        <Text name="label" size={24} align="center" ref={face.level} />
      </node>
    </node>
  );
};
