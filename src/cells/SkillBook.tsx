import { Component, type Label, type Node, type ProgressBar, part, type Slot, Sprite } from "#engine";
import { Bar, Box, colours, Icon, RedDot, short, sizes, Text, whole } from "../blocks/index.ts";
import type { Common } from "../blocks/parts.ts";
import { StaticSkillProxy } from "../config/accessors/StaticSkillProxy.ts";
import { ConstColor } from "../core/ConstColor.ts";
import { GameAssetManager } from "../core/GameAssetManager.ts";
import { Text_ch } from "../core/Text_ch.ts";
import { CData } from "../state/CData.ts";
import { propCount } from "../state/rules/items.ts";
import { SkillHelper } from "../state/SkillHelper.ts";

/** From here on skills belong to heroes, followers and pets: they have no lock, no books and no wish. */
const OF_OTHERS = 3000;

/** A skill as a spell book on its shelf: how far it has come, and whether it is wished for. */
export class SkillCell extends Component {
  book!: Sprite;
  icon!: Sprite;
  nameLabel!: Label;
  level!: Label;
  progress!: Node;
  bar!: ProgressBar;
  have!: Label;
  need!: Label;
  lock!: Node;
  lockLabel!: Label;
  wishBtn!: Node;
  wish!: Sprite;
  red!: Node;
  skillId = 0;
  /** Hears a tap on the star. */
  onWish: ((skillId: number) => void) | null = null;

  /** What never changes; `updateData` shows how far the player has come with it. */
  setSkillConf(skillId: number) {
    this.skillId = skillId;
    const { hurt_type, skill_name, unlock_level } = StaticSkillProxy.getSkillById(skillId);
    this.book.picture = `magic/book${hurt_type}`;
    GameAssetManager.setSprite(this.icon, "resources", `skillIcon/${skillId}`);
    this.nameLabel.text = skill_name;
    this.lockLabel.text = Text_ch.PlayLv_Unlock_Tip.join(String(unlock_level));
  }

  updateData() {
    const owned = CData.playerInfo.skills[this.skillId];
    const { uplevel_item } = StaticSkillProxy.getSkillById(this.skillId);
    const { level, wish } = owned ?? { level: 1, wish: 0 };
    const isSpell = this.skillId < OF_OTHERS;
    const isOwned = owned !== undefined || !isSpell;
    this.book.grey = this.icon.grey = !isOwned;
    this.icon.color = isOwned ? "#ffffff" : "#9a94b8";
    this.level.text = `Lv.${level}`;
    this.lock.active = this.lockLabel.node.active = !isOwned;
    this.progress.active = this.wishBtn.active = isOwned && isSpell;
    this.wish.picture = wish ? "sign/star" : "sign/star-off";
    this.red.active = SkillHelper.isCanLvUp(this.skillId, false);

    const have = propCount(CData.playerInfo, uplevel_item);
    const need = StaticSkillProxy.getSkillLvData(level - 1)?.next_level_scroll ?? 0;
    const isTop = level >= StaticSkillProxy.maxLv;
    const isEnough = isTop || have >= need;
    this.bar.value = isTop ? 1 : have / need;
    this.bar.bar.get(Sprite).picture = `ui/bar/${isEnough && !isTop ? "green" : "blue"}`;
    this.have.node.active = !isTop;
    this.have.text = short(have);
    this.need.text = isTop ? "max" : `/${short(need)}`;
    this.have.color = this.need.color = isEnough ? ConstColor.skillMax : colours.white;
  }

  wishClick() {
    this.onWish?.(this.skillId);
  }
}

export const SkillBook = ({ ref, ...rest }: Common & { ref?: Slot<SkillCell> }) => {
  const cell = part(SkillCell, {}, ref);
  return (
    <Box
      name="cell"
      picture="magic/book2"
      {...rest}
      layout={{
        grow: 1,
        basis: 0,
        padding: { left: 32, right: 16, top: 15, bottom: 34 },
        align: "center",
        ...rest.layout,
      }}
      touchable
      use={cell}
      ref={cell.book}
    >
      <Icon name="icon" size={86} ref={cell.icon} />
      <Icon name="lock" picture="sign/lock" size={56} layout={{ pin: { left: 82, top: 30 } }} node={cell.lock} />
      <Text name="level" size={sizes.least} layout={{ margin: { top: -22 } }} ref={cell.level} />
      <Text name="name" size={sizes.small} color={colours.cream} ref={cell.nameLabel} />
      <Text
        name="lockText"
        size={sizes.least}
        color={colours.soft}
        layout={{ margin: { top: 2 } }}
        ref={cell.lockLabel}
      />
      <node name="progress" layout={{ self: "stretch", margin: { top: 2 } }} node={cell.progress}>
        <Bar layout={{ height: 26, padding: 5 }} ref={cell.bar} />
        <node name="numbers" layout={{ ...whole, row: true, align: "center", justify: "center" }}>
          <Text name="have" size={sizes.least} outline={5} ref={cell.have} />
          <Text name="need" size={sizes.least} outline={5} ref={cell.need} />
        </node>
      </node>
      <node
        name="wish"
        layout={{ pin: { right: 0, top: -6 }, width: 64, height: 64, align: "center", justify: "center" }}
        tap={cell.wishClick}
        node={cell.wishBtn}
      >
        <Icon size={40} ref={cell.wish} />
      </node>
      <RedDot name="redPoint" layout={{ pin: { left: -6, top: -8 } }} node={cell.red} />
    </Box>
  );
};
