import { Component, Label, part, prefab, puppet, Skeleton } from "#engine";
import { redFont } from "../../battle/view/numbers/fonts.ts";

const leap = (t: number) => Math.sin(t * Math.PI);

/** Ways in which a number may jump when somebody is hit: by the monster, as a critical hit, and at the bar of a boss. */
export const jumps = puppet({
  pieces: [
    { name: "root" },
    { name: "burst", picture: "effect/fire/burst", parent: "root", scale: 0.6 },
    { name: "骨骼2", parent: "root" },
    { name: "attachhere", parent: "骨骼2" },
  ],
  animations: {
    "1普通受击跳数字": {
      seconds: 0.6,
      pose(t, { burst, root }) {
        burst.alpha = 0;
        root.y = 60 * leap(t);
      },
    },
    "2暴击数字（红）": {
      seconds: 0.8,
      pose(t, { burst, root, 骨骼2: bone }) {
        burst.alpha = 1 - t;
        burst.scaleX = burst.scaleY = 0.5 + t;
        root.y = 90 * leap(t);
        bone.x = 6 * Math.sin(t * 40) * (1 - t);
      },
    },
    "4血条处跳数字": {
      seconds: 0.4,
      pose(t, { burst, root }) {
        burst.alpha = 0;
        root.y = 24 * leap(t);
      },
    },
    "5血条最左数字受击震": {
      seconds: 0.3,
      pose(t, { burst, 骨骼2: bone }) {
        burst.alpha = 0;
        bone.x = 8 * Math.sin(t * 25) * (1 - t);
      },
    },
  },
});

/** Keeps its node where a joint of the skeleton above it is. */
class Socket extends Component {
  joint = "";

  override onUpdate() {
    const { x, y } = this.node.parent!.get(Skeleton).jointOf(this.joint);
    this.node.place(x, y);
  }
}

/** A number that a skeleton moves. */
export class LabelTestCell extends Component {
  sp!: Skeleton;
  hurt!: Label;
}

export default prefab("Battle", "Prefab/effect/Label_test", LabelTestCell, cell => (
  <node use={part(Skeleton, { puppet: jumps }, cell.sp)}>
    <node name="socket" use={part(Socket, { joint: "attachhere" })}>
      <node name="hurt" use={part(Label, { text: "13333", font: redFont, size: 36, spacing: -14 }, cell.hurt)} />
    </node>
  </node>
));
