import { Component, type Node, type Point, part, type Slot, Sprite } from "#engine";
import { barFill, barFrame } from "../../view/pictures.ts";

/** Whose damage leads in a lane: the player's part of it is blue, the opponent's red. */
export class PvpHpBar extends Component {
  hpRange!: Sprite;
  bossNode!: Node;

  updateHp(own: number, total: number) {
    if (total) this.hpRange.fill = own / total;
  }

  updatePos({ x, y }: Point, isBoss: boolean) {
    this.node.active = true;
    this.node.place(x, y - 24);
    this.bossNode.active = isBoss;
  }
}

/** Placed on the field when its piece has come. */
export const LaneBar = ({ name, ref }: { name: string; ref: Slot<PvpHpBar> }) => {
  const bar = part(PvpHpBar, {}, ref);
  return (
    <node name={name} x={0} y={0} width={112} height={18} hidden use={[part(Sprite, { picture: barFrame }), bar]}>
      <node name="theirs" x={0} y={0} width={104} height={10} use={part(Sprite, { picture: barFill })} />
      <node
        name="hpRange"
        x={0}
        y={0}
        width={104}
        height={10}
        use={part(Sprite, { picture: "ui/bar/blue", fill: 1 }, bar.hpRange)}
      />
      <node
        name="boss"
        x={-60}
        y={0}
        width={32}
        height={32}
        hidden
        node={bar.bossNode}
        use={part(Sprite, { picture: "sign/kills" })}
      />
    </node>
  );
};
