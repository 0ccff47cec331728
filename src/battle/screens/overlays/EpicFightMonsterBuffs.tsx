import { Component, type Node, part, type ScrollView, type Slot } from "#engine";
import { Box, Button, colours, Scroll, sizes, Text, Window } from "../../../blocks/index.ts";
import { StaticBuffProxy } from "../../../config/accessors/StaticBuffProxy.ts";
import { StaticDragonBuffProxy } from "../../../config/accessors/StaticDragonBuffProxy.ts";
import { StaticDragonChampionProxy } from "../../../config/accessors/StaticDragonChampionProxy.ts";
import { type EventName, FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { CData } from "../../../state/CData.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { buffIcon, CARD, fightBuffBig, MonsterBuffBigItem, MonsterBuffItem } from "./MonsterBuffItem.tsx";

/** Pixels between the cards, and how many of them lie there before the list scrolls. */
const [GAP, MOST] = [8, 5];

/** What strengthens the monsters of this battle. It begins when the player has seen it. */
export class EpicFightMonsterBuffs extends Component {
  all!: ScrollView;
  current!: ScrollView;
  none!: Node;
  button!: Node;
  protected readonly confirmed: EventName = BattleEvent.GAME_EPIC_CONFIRM_BUFF;

  override onLoad() {
    this.button.on("touchEnd", this.confirmBtnClick, this);
  }

  /** Called by the screen once its battle is prepared. */
  setInfo() {
    this.node.active = true;
    const [buffC, bigBuffC] = [this.all.content, this.current.content];
    buffC.empty();
    bigBuffC.empty();
    const buffs = this.buffs().filter(buff => StaticBuffProxy.getBuffById(buff));
    for (const buff of buffs) {
      buffC.add(buffIcon.create()).get(MonsterBuffItem).setInfo(buff);
      bigBuffC.add(fightBuffBig.create()).get(MonsterBuffBigItem).setInfo(buff);
    }
    this.none.active = !buffs.length;
    this.current.node.layout({ height: Math.min(buffs.length, MOST) * (CARD + GAP) });
  }

  /** 0 stands for none. */
  protected buffs(): number[] {
    const { buff1 = 0, buff2 = 0, buff3 = 0, buff4 = 0, buff_boss = 0 } = BattleManager.instance.curStageCfg;
    return [buff1, buff2, buff3, buff4, buff_boss];
  }

  confirmBtnClick() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    this.node.active = false;
    FEvent.emit(this.confirmed);
  }
}

/** The season's buffs of the dragon: the better the player, the more of them. */
export class DragonFightMonsterBuffs extends EpicFightMonsterBuffs {
  protected override readonly confirmed = BattleEvent.GAME_DRAGON_CONFIRM_BUFF;

  protected override buffs() {
    const { buff1, buff2, buff3 } = StaticDragonBuffProxy.getDataById(CData.dragonData!.buffConfigId);
    const { buff_number } = StaticDragonChampionProxy.getDataById(CData.playerInfo.dragon?.dan || 1);
    return [buff1, buff2, buff3].slice(0, buff_number);
  }
}

interface PreviewProps {
  title?: string;
  driver?: new () => EpicFightMonsterBuffs;
  ref: Slot<EpicFightMonsterBuffs>;
}

const Heading = ({ text }: { text: string }) => <Text name="heading" text={text} color={colours.cream} />;

export const BuffPreview = ({ title = "怪物强化", driver = EpicFightMonsterBuffs, ref }: PreviewProps) => {
  const preview = part(driver, {}, ref);
  return (
    <Window name="FightBuff" title={title} hidden use={preview}>
      <node name="BuffAll" layout={{ gap: 8 }}>
        <Heading text="累计怪物强化" />
        <Box name="sheet" layout={{ padding: 10 }}>
          <Scroll horizontal layout={{ height: 80 }} rows={{ gap: 10 }} ref={preview.all} />
        </Box>
      </node>
      <node name="BuffCurrent" layout={{ gap: 8 }}>
        <Heading text="本层怪物强化" />
        <Scroll layout={{ grow: 0 }} rows={{ gap: GAP }} ref={preview.current} />
        <Text name="none" text="暂无" size={sizes.small} color={colours.soft} align="center" node={preview.none} />
      </node>
      <Button
        name="Button"
        text="确 定"
        look="go"
        size="large"
        layout={{ self: "center", width: 260 }}
        node={preview.button}
      />
    </Window>
  );
};
