import { Component, Label, part, type Slot, Sprite } from "#engine";
import type { FollowerRow } from "../../../config/followers/st_follower.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { barFrame } from "../../view/pictures.ts";
import { cardsOf } from "../cards/cardsOf.ts";
import { onField } from "../place.ts";
import { plainDigits } from "./fonts.ts";
import "./pictures.ts";

/** Rounded as the display shows it. */
export const fraction = (part: number, whole: number) => Number((part / whole).toFixed(2)) || 0;

/** Under a follower: how soon it shoots again, and how strong it has become in this battle. */
export class FollowCdBarItem extends Component {
  lv!: Label;
  bar!: Sprite;
  followerCfg: FollowerRow | null = null;
  /** 0 as long as nobody stands here. */
  skillId = 0;

  setData(row: FollowerRow) {
    this.followerCfg = row;
    this.skillId = row.skill;
  }

  updateLv() {
    if (this.skillId) this.lv.text = String(cardsOf(this.skillId, BattleManager.instance.battle!.Cards));
  }

  updateCd(passed: number, total: number) {
    this.bar.fill = fraction(passed, total);
  }
}

export const FollowCdBar = ({ name, x, ref }: { name: string; x: number; ref: Slot<FollowCdBarItem> }) => {
  const item = part(FollowCdBarItem, {}, ref);
  return (
    <node name={name} layout={onField(x, 1088, 116, 18)} hidden use={[part(Sprite, { picture: barFrame }), item]}>
      <node
        name="bar_bosshp"
        x={0}
        y={0}
        width={108}
        height={10}
        use={part(Sprite, { picture: "ui/bar/green", fill: 0 }, item.bar)}
      />
      <node name="btn_enlarge" x={-56} y={0} width={38} height={38} use={part(Sprite, { picture: "hud/badge/blue" })}>
        <node
          name="text"
          x={0}
          y={0}
          use={part(Label, { text: "0", font: plainDigits, size: 22, spacing: -9 }, item.lv)}
        />
      </node>
    </node>
  );
};
