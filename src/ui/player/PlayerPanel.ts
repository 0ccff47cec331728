import {
  Component,
  type Label,
  type Node,
  type Skeleton,
  type Slider,
  type Sprite,
  storage,
  type ToggleGroup,
} from "#engine";
import { GameConfig } from "../../core/GameConfig.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { showHero } from "../cells/figures.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";

/** Volumes are kept as 1 to 2: nothing stored means loud. */
const volume = (key: string) => (Number(storage.get(key)) || 2) - 1;

/** The player's own card: his face, his name, and how loud the game is. */
export class PlayerPanel extends Component {
  hero!: Skeleton;
  headSprite!: Sprite;
  level!: Label;
  nameInput!: Label;
  sendName!: Node;
  idLabel!: Label;
  copyBtn!: Node;
  tabs!: ToggleGroup;
  heads!: Node;
  /** Of the second tab: there are no titles yet. */
  titles!: Node;
  headPar!: Node;
  headPrefab!: Node;
  musicTool!: Slider;
  soundTool!: Slider;
  codeNode!: Node;
  serverNode!: Node;
  cheatNode!: Node;
  headCell: { sel: Node; headId: number }[] = [];

  override onLoad() {
    UITool.SetButton(this.sendName, "", () => GameMainManager.instance.showTopPanel("common/chang_name"));
    this.cheatNode.active = GameConfig.isDev;
    this.tabs.onCheck = (_, index) => this.turnTo(index);
    this.turnTo(0);
    this.headPar = this.heads.at("view/content");
    const owned = Object.values(CData.playerInfo.heros).map(({ heroId }) => heroId);
    this.headCell = owned
      .toSorted((a, b) => a - b)
      .map(headId => {
        const cell = this.headPar.add(this.headPrefab.clone());
        cell.active = true;
        UITool.SetSprite(cell, "head", `hero_icon/${headId}`);
        UITool.SetButton(cell, "", () => this.selHeroIcon(headId));
        return { sel: cell.at("status_chosen"), headId };
      });
    this.updateInfo();
  }

  private turnTo(tab: number) {
    this.heads.active = tab === 0;
    this.titles.active = tab === 1;
  }

  updateInfo() {
    const { name = "", icon = 0, level = 1 } = CData.playerInfo.player ?? {};
    this.musicTool.position = volume("music");
    this.soundTool.position = volume("sound");
    this.nameInput.text = StringUtil.playerName(name);
    this.level.text = `Lv.${level}`;
    this.idLabel.text = `ID${CData.loginInfo?.playerId ?? 0}`;
    this.selHeroIcon(icon || 6001);
  }

  selHeroIcon(heroId: number) {
    for (const { sel, headId } of this.headCell) sel.active = headId === heroId;
    this.headSprite.picture = `hero_icon/${heroId}`;
    showHero(this.hero, heroId);
  }
}
