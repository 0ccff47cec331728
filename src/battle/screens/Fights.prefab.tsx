import { type Part, prefab } from "#engine";
import { colours, Icon, sizes, Text, Toggle } from "../../blocks/index.ts";
import { StaticEpicChapterProxy } from "../../config/accessors/StaticEpicChapterProxy.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { CData } from "../../state/CData.ts";
import { BattleManager } from "../view/BattleManager.ts";
import { FightLayout } from "./FightLayout.tsx";
import { Digits } from "./hud/Digits.tsx";
import { goldDigits } from "./hud/fonts.ts";
import { LaneBar } from "./hud/PvpHpBar.tsx";
import { CheatFightPanel } from "./modes/CheatFightPanel.ts";
import { DiamondFightPanel } from "./modes/DiamondFightPanel.ts";
import { DragonFightPanel } from "./modes/DragonFightPanel.ts";
import { ElementFight } from "./modes/ElementFight.ts";
import { EndlessFightPanel } from "./modes/EndlessFightPanel.ts";
import type { EndlessScreen } from "./modes/EndlessScreen.ts";
import { EpicFightPanel } from "./modes/EpicFightPanel.ts";
import { FightPanel } from "./modes/FightPanel.ts";
import { GoldFightPanel } from "./modes/GoldFightPanel.ts";
import { PvpFightPanel } from "./modes/PvpFightPanel.ts";
import { TowerFightPanel } from "./modes/TowerFightPanel.ts";
import { BuffPreview, DragonFightMonsterBuffs } from "./overlays/EpicFightMonsterBuffs.tsx";

/** One screen a mode: what each is fitted with, and where it is fought. */

/** The lands of the main stages, by their islands. */
const lands = ["meadow", "harvest", "snow", "volcano", "marsh"];
const landOf = (stage: number) => lands[(StaticMainChapterProxy.getStagesById(stage)?.island ?? 1) - 1];

/** An elite stage is fought where its card says: in the land of the main stage that opens it. */
const eliteHome = () => {
  const stage = StaticEpicChapterProxy.getEpicById(BattleManager.instance?.curStageCfg?.config_id ?? 0);
  return stage?.require_main_chapter ?? 0;
};

export const mainFight = prefab("Battle", "Fight", FightPanel, fight => (
  <FightLayout fight={fight} place={landOf(CData.selectStageConfigId)} title="" />
));

export const goldFight = prefab("Battle", "GoldFight", GoldFightPanel, fight => (
  <FightLayout
    fight={fight}
    place="goldMine"
    title=""
    counts={
      <node name="collected" layout={{ row: true, gap: 6, align: "center" }}>
        <Icon name="coin" picture="item/1" size={34} />
        <Digits name="gold" font={goldDigits} size={28} ref={fight.goldLabel} />
      </node>
    }
  />
));

export const diamondFight = prefab("Battle", "DiamondFight", DiamondFightPanel, fight => (
  <FightLayout fight={fight} place="gemMine" title="" />
));

export const epicFight = prefab("Battle", "EpicFight", EpicFightPanel, fight => (
  <FightLayout fight={fight} place={landOf(eliteHome())} title="">
    <BuffPreview ref={fight.fightBuff} />
  </FightLayout>
));

export const towerFight = prefab("Battle", "TowerFight", TowerFightPanel, fight => (
  <FightLayout fight={fight} place="tower" title="" level={false} />
));

const Score = ({ name, ref }: { name: string; ref: Part<DragonFightPanel>["scoreLab"] }) => (
  <node name="points" layout={{ row: true, gap: 8, align: "center" }}>
    <Text name="caption" text="积分" size={sizes.small} color={colours.cream} />
    <Digits name={name} text="0" font={goldDigits} size={30} ref={ref} />
  </node>
);

export const dragonFight = prefab("Battle", "DragonFight", DragonFightPanel, fight => (
  <FightLayout
    fight={fight}
    place="lair"
    title="巨龙试炼"
    levelBar={false}
    counts={<Score name="score" ref={fight.scoreLab} />}
  >
    <BuffPreview title="巨龙强化" driver={DragonFightMonsterBuffs} ref={fight.fightBuff} />
  </FightLayout>
));

export const elementFight = prefab("Battle", "ElementFight", ElementFight, fight => (
  <FightLayout fight={fight} place="elements" title="" levelBar={false}>
    <BuffPreview ref={fight.fightBuff} />
  </FightLayout>
));

const AutoChoose = ({ fight }: { fight: Part<EndlessScreen> }) => (
  <Toggle
    name="autoChooseCard"
    text="自动选牌"
    layout={{ pin: { right: 12, bottom: 1080 } }}
    ref={fight.autoChooseCard}
  />
);

export const endlessFight = prefab("Battle", "ActivityFight", EndlessFightPanel, fight => (
  <FightLayout
    fight={fight}
    place="infinity"
    title=""
    levelBar={false}
    counts={<Score name="wave" ref={fight.scoreLab} />}
  >
    <AutoChoose fight={fight} />
    <BuffPreview ref={fight.fightBuff} />
  </FightLayout>
));

export const pvpFight = prefab("Battle", "PvpFight", PvpFightPanel, fight => (
  <FightLayout
    fight={fight}
    place="meadow"
    levelBar={false}
    cards={false}
    shield={false}
    lanes={[0, 1, 2, 3, 4].map(i => <LaneBar name={`lane${i + 1}`} ref={fight.pvpBars[i]} />)}
    counts={
      <node name="player" layout={{ row: true, gap: 12, align: "center" }}>
        <Text name="player1" color="#8fc8ff" ref={fight.ownNameLab} />
        <Text name="vs" text="VS" color={colours.gold} />
        <Text name="player2" color="#ff9a9a" ref={fight.otherNameLab} />
      </node>
    }
  />
));

export const testFight = prefab("Battle", "CheatFightPanel", CheatFightPanel, fight => (
  <FightLayout fight={fight} place="meadow" title="当前关卡 1-1">
    <AutoChoose fight={fight} />
  </FightLayout>
));
