import {
  Component,
  copy,
  type Label,
  type Node,
  type ScrollView,
  type Skeleton,
  type Slider,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { showHero } from "../../cells/figures.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { AudioManager, storedVolume, storeVolume } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { shell } from "../../core/Shell.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { Account } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { changeIcon } from "../../state/changes/player.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { request } from "../shell/request.ts";

/** One of the faces that the player may wear. */
export class HeadCell extends Component {
  head!: Sprite;
  /** Shown on the one that is worn. */
  sel!: Node;
  headId = 0;
}

/** The player's own card: his face, his name, and how loud the game is. */
export class PlayerPanel extends Component {
  hero!: Skeleton;
  headSprite!: Sprite;
  level!: Label;
  nameInput!: Label;
  idLabel!: Label;
  tabs!: ToggleGroup;
  heads!: ScrollView;
  /** Of the second tab: there are no titles yet. */
  titles!: Node;
  headPrefab!: Node;
  musicTool!: Slider;
  soundTool!: Slider;
  serverNode!: Node;
  cheatNode!: Node;
  headCell: HeadCell[] = [];

  override onLoad() {
    this.serverNode.active = !host.wechat && !host.android;
    this.cheatNode.active = GameConfig.isDev;
    this.tabs.onCheck = (_, index) => this.turnTo(index);
    this.turnTo(0);
    const owned = Object.values(CData.playerInfo.heros).map(({ heroId }) => heroId);
    this.headCell = owned
      .toSorted((a, b) => a - b)
      .map(headId => {
        const cell = this.heads.content.add(this.headPrefab.clone()).get(HeadCell);
        cell.headId = headId;
        cell.head.picture = `hero_icon/${headId}`;
        cell.node.active = true;
        cell.node.onTap(() => this.selHeroIcon(headId));
        return cell;
      });
    this.musicTool.onSlide = position => this.musicSliderEnd(position);
    this.soundTool.onSlide = position => this.soundSliderEnd(position);
    FEvent.inst.on(GameEvent.RENAME, this.updateInfo, this);
    this.updateInfo();
    const worn = this.headCell.find(({ sel }) => sel.active);
    if (worn) this.heads.reveal(worn.node);
  }

  private turnTo(tab: number) {
    this.heads.node.active = tab === 0;
    this.titles.active = tab === 1;
  }

  updateInfo() {
    const { name, level, icon } = CData.playerInfo.player;
    const face = icon || 6001;
    this.musicTool.position = storedVolume("music");
    this.soundTool.position = storedVolume("sound");
    this.nameInput.text = StringUtil.playerName(name);
    this.level.text = `Lv.${level || 1}`;
    this.idLabel.text = `ID${CData.loginInfo?.playerId ?? 0}`;
    for (const { sel, headId } of this.headCell) sel.active = headId === face;
    this.headSprite.picture = `hero_icon/${face}`;
    showHero(this.hero, face);
  }

  selHeroIcon(icon: number) {
    if (icon === CData.playerInfo.player.icon) return;
    request(Account.method.changeIcon, { icon }, changeIcon, GameEvent.HEAD_UPDATE, () => this.updateInfo());
  }

  sendNameClick() {
    shell.showTopPanel("common/chang_name");
  }

  copyClick() {
    const id = String(CData.loginInfo?.playerId ?? 0);
    const runtime = host.bytedance ?? host.wechat ?? host.android;
    if (runtime) runtime.copy(id, () => shell.showMsgLabel("复制成功", "news"));
    else copy(id);
  }

  codeClick() {
    if (Feature.GIFT_CODES in CData.playerInfo.unlocks) shell.showTopPanel("common/gift_code");
    else shell.showMsgLabel(StaticUnlockProxy.getUnlockById(Feature.GIFT_CODES).func);
  }

  musicSliderEnd(position: number) {
    storeVolume("music", position);
    AudioManager.inst.updateMusicVolume(position);
  }
  soundSliderEnd(position: number) {
    storeVolume("sound", position);
    AudioManager.inst.updateSoundVolume(position);
  }

  serviceClick() {
    if (host.bytedance) host.bytedance.openService();
    else shell.showMsgLabel("当前平台暂不支持反馈");
  }

  cheatClick() {
    if (GameConfig.isDev) shell.refreshCheap();
  }
}
