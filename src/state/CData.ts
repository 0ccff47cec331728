import { loadTables } from "../config/accessors/loadTables.ts";
import type { MainChapterRow } from "../config/stages/st_main_chapter.ts";
import { DateManager } from "../core/DateManager.ts";
import { FEvent } from "../core/FEvent.ts";
import { RecordEvent } from "../core/GameEvent.ts";
import { above } from "../core/Shell.ts";
import type { SAuthVerify } from "../proto/gen/pro_auth_pb.ts";
import type { DragonRankData, SDragonInfo } from "../proto/gen/pro_dragon_pb.ts";
import type { SLogin } from "../proto/gen/pro_login_pb.ts";
import type { SNewActiveSeasonNotify, SPlayerInfo, StageData } from "../proto/gen/pro_player_pb.ts";
import { MarqueeData } from "./MarqueeData.ts";
import { complete, type PlayerRecord, replace } from "./PlayerRecord.ts";
import { PushFaceHelper } from "./PushFaceHelper.ts";
import { wornEquipment } from "./rules/equipment.ts";
import { followersInUse } from "./rules/followers.ts";
import { heroInUse, levelBonuses } from "./rules/heroes.ts";
import { combatPower, heroRecord } from "./rules/heroRecord.ts";
import { itemKey } from "./rules/items.ts";
import { petTeam } from "./rules/pets.ts";
import { skillsByLevel } from "./rules/skills.ts";

/**
 * What the client knows of its player. Pushes and replies change `playerInfo` in place; whoever changes a part of it
 * calls the split operation of that part, which renews what is kept beside the record for quick looks.
 */
export class CData {
  // ---- The player's record, and what is kept of it

  static playerInfo: PlayerRecord;
  /** Amounts by item key: 10 x id + type. */
  static itemInfo: Record<number, number> = {};
  /** The worn piece of each part. */
  static equiptake: Record<number, number> = {};
  /** The pieces in the bag, and the same by their kinds. */
  static equipCell: number[] = [];
  static equipSame: Record<number, number[]> = {};
  /** How many skills have reached each level. */
  static skillLvList: number[] = [];
  /** The skill in each wish slot. */
  static wishCell: number[] = [];
  static epicStages = new Set<number>();
  static useHero = 0;
  /** By hero, 0 for all of them, then by attribute: what levels have given. */
  static heroLevelBuff: Record<number, Record<number, number>> = {};
  /** Archer and wizard. */
  static useFollowers = [0, 0];
  static useArtifacts = [0, 0, 0, 0];
  static petOne = 0;
  static petTwo = 0;
  static petThree = 0;
  /** The combat power of the last hero record. */
  static power = 0;

  // ---- The session

  static sAuthVerify?: SAuthVerify;
  static loginInfo?: SLogin;
  /** A player record is here. */
  static isLogin = false;
  /** Somebody came to their first battle in this run, and has won nothing yet. */
  static isNewPlayer = true;
  static reConnectTime = 0;
  static reReconnectCmdTime = 0;
  /** The day of the month from which the record is. */
  static nowDay?: number;
  /** A new day began during a battle: the record is renewed after it. */
  static isNewDay = false;

  // ---- Battles and seasons

  /** A fight screen holds a battle, or its result is still open. */
  static isBattle = false;
  /** The server hasn't confirmed the end of the battle yet. */
  static battleSendOver = false;
  /** The stage or monster group of the next battle. */
  static selectStageConfigId = 1001;
  /** The furthest main stage cleared. */
  static lastPassStage?: { stage?: StageData; stageCfg: MainChapterRow };
  /** The last season of each event that was announced. */
  static activityData: Record<number, SNewActiveSeasonNotify> = {};
  /** The season of the dragon raid, once a screen has asked for it. */
  static dragonData: SDragonInfo | null = null;
  static dragonRankData: DragonRankData[] = [];

  // ---- What the screens remember for this run

  static needGuide = false;
  static guideStep = 0;
  static diamondGetTag = false;
  static showActiveBanner = false;
  /** Buying a pet egg asks first. */
  static noteEgg = true;
  /** ByteDance started the game from its side bar. */
  static ttSldOpen = false;

  // ---- What the hosts tell

  /** WeChat's own object. */
  static wxInterface?: unknown;
  /** Who shared the link that started the game. */
  static wxSharedPlayerID = 0;
  static user_id = -1;
  static sign?: string;
  static icon?: string;
  static nickname?: string;
  static email?: string;
  static game_appid?: string;
  static new_time?: string;
  static loginplatform2cp?: string;
  static sdklogindomain?: string;
  static sdkloginmodel?: string;
  static channelExt?: string;
  static serverId = 1;
  static serverName = "服务器1";

  /** Makes the tables ready. Once, before anything else. */
  static init() {
    loadTables();
  }

  /** Takes over a record that has just come whole. */
  static initData() {
    CData.nowDay = DateManager.instance.getDayIndex();
    CData.dragonData = null;
    CData.dragonRankData = [];
    CData.activityData = {};
    CData.splitAll();
    MarqueeData.initData();
    PushFaceHelper.instance.refreshData();
  }

  /**
   * Puts a record that has come whole in the place of the one that the screens show. They stay open, and look again if
   * anything is new.
   */
  static renewData(record: SPlayerInfo) {
    if (!replace(CData.playerInfo, complete(record))) return;
    CData.splitAll();
    PushFaceHelper.instance.refreshData();
    FEvent.emitAll(Object.values(RecordEvent));
  }

  private static splitAll() {
    CData.splitEquipData();
    CData.splitItemData();
    CData.splitSkill();
    CData.splitEpicStages();
    CData.splitHeros();
    CData.splitFollower();
    CData.splitArtifacts();
    CData.splitPets();
    CData.getPlayerdata();
  }

  static splitEquipData() {
    const worn = Object.entries(wornEquipment(CData.playerInfo));
    CData.equiptake = Object.fromEntries(worn.map(([part, { equipId }]) => [part, equipId]));
    const bag = Object.values(CData.playerInfo.equips).filter(piece => !piece.isTake);
    CData.equipCell = bag.map(piece => piece.equipId);
    CData.equipSame = {};
    for (const { configId, equipId } of bag) {
      CData.equipSame[configId] ??= [];
      CData.equipSame[configId].push(equipId);
    }
  }

  static splitItemData() {
    CData.itemInfo = {};
    for (const { itemId, itemType, itemNum } of CData.playerInfo.items) {
      CData.itemInfo[itemKey(itemId, itemType)] = itemNum;
    }
  }

  static splitSkill() {
    CData.skillLvList = skillsByLevel(CData.playerInfo);
    CData.wishCell = [];
    for (const { skillId, wish } of Object.values(CData.playerInfo.skills)) if (wish) CData.wishCell[wish] = skillId;
  }

  static splitEpicStages() {
    CData.epicStages = new Set(CData.playerInfo.stageBase?.completeEpicStages);
  }

  static splitHeros() {
    CData.useHero = heroInUse(CData.playerInfo)?.heroId ?? CData.useHero;
    CData.heroLevelBuff = levelBonuses(CData.playerInfo);
  }

  static splitFollower() {
    CData.useFollowers = followersInUse(CData.playerInfo);
  }

  static splitArtifacts() {
    CData.useArtifacts = [0, 0, 0, 0];
    for (const { configId, grid } of Object.values(CData.playerInfo.artifacts)) {
      if (grid) CData.useArtifacts[grid - 1] = configId;
    }
  }

  static splitPets() {
    [CData.petOne, CData.petTwo, CData.petThree] = petTeam(CData.playerInfo).map(pet => pet?.uniId ?? 0);
  }

  /** A new hero record for a battle. It belongs to the caller. */
  static getPlayerdata() {
    const hero = heroRecord(CData.playerInfo);
    CData.power = combatPower(hero);
    return hero;
  }
}

above.CData = CData;
