import { bundle, Component, Material, part, Skeleton, type Slot, Sprite } from "#engine";
import { whole } from "../../../blocks/index.ts";
import { StringUtil } from "../../../core/StringUtil.ts";
import { onField } from "../place.ts";
import "./pictures.ts";

/** The strip of light on the wall: green while it stands firm, then yellow, then red. */
export class ShieldItem extends Component {
  bg!: Sprite;
  readonly colors = ["16ef1bff", "ffd200ff", "ff4e4eff"] as const;

  override onLoad() {
    this.bg.material = new Material({ scroll: [0.35, 0], glow: 0.4 });
    this.setShieldValue();
  }

  /** Stage 0 is unhurt; whatever lies beyond the colours counts as the last. */
  setShieldValue(stage = 0) {
    const colour = this.colors[Math.min(this.colors.length - 1, Math.max(0, stage))];
    const { r, g, b, a } = StringUtil.colorExpression(colour);
    this.bg.material!.fixColor = [r, g, b, a];
  }
}

/** `flames`: burns as long as the battle goes on. */
export const Shield = ({ flames, ref }: { flames: Slot<Skeleton>; ref: Slot<ShieldItem> }) => {
  const shield = part(ShieldItem, {}, ref);
  return (
    <node name="ShieldItem" layout={onField(360, 1046, 720, 16)} use={shield}>
      <node name="bg" layout={whole} use={part(Sprite, { picture: "hud/shield" }, shield.bg)} />
      <node
        name="UI_deadline1"
        x={0}
        y={0}
        use={part(
          Skeleton,
          { puppet: bundle("GameUI").puppet("light/UI_deadline1") ?? null, color: "#ffffff70" },
          flames,
        )}
      />
    </node>
  );
};
