import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite, storage } from "#engine";
import { type Cell, showFigure, showNextStep } from "../../blocks/index.ts";
import { equipFace, type Piece } from "../../cells/faces.ts";
import { rewardLook } from "../../cells/rewardLook.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { st_artifact_extract } from "../../config/gear/st_artifact_extract.ts";
import { st_equip } from "../../config/gear/st_equip.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import { CData } from "../../state/CData.ts";
import { setWishEquipment } from "../../state/changes/equipment.ts";
import { request } from "../shell/request.ts";

/** The grade that a piece is promised in. */
const PROMISED = 4;
const STAFF = 1;
const SS = 2;
/** In the storage: the pool that artifacts are drawn from, counted from 0. */
export const ARTIFACT_POOL = "artifact_extarct_pool_idx";

interface Choice {
  name: string;
  /** A piece of equipment as its cell shows it, or an artifact. */
  piece?: Piece;
  artifact?: number;
  /** The level in the piece's detail, where that isn't the cell's. */
  detailLevel?: number;
}

/** What is chosen, and what becomes of the choice. */
enum Mode {
  WISH = 0,
  ARTIFACTS = 1,
  GIVE = 2,
  GET = 3,
}

export class ChoiceCell extends Component {
  icon!: Cell;
  mark!: Node;
}

/** One of many is chosen: a wish, a pool of artifacts, a staff to give up, another to get for it. */
export class EquipChoosePanel extends Component {
  window!: Sprite;
  light!: Skeleton;
  /** The first is the pattern of the others. */
  grid!: ScrollView;
  /** Only staffs to give up may be lacking. */
  nothing!: Node;
  nameLab!: Label;
  ribbon!: Node;
  chosen!: Cell;
  tip!: Node;
  modelIdx = Mode.WISH;
  /** Position in the grid, from 1; 0 for none. */
  selIdx = 0;
  private poolIdx = 0;
  private choices: Choice[] = [];

  override onLoad() {
    showFigure(this.light, "light/shine5");
  }

  /** The wish of an equipment pool. */
  updateInfo(poolId: number) {
    this.poolIdx = poolId;
    const wish = CData.playerInfo.equipExtracts[poolId]?.wishEquip ?? 0;
    const entries = StaticRewardPoolProxy.getRewardListByRewardId(StaticExtractProxy.getDataById(poolId).pool1);
    const ids = entries.map(entry => StaticRewardPoolProxy.getRewardByIndex(entry).prop_id);
    this.offer(Mode.WISH, ids.map(promisedFully), ids.indexOf(wish) + 1);
  }

  /** The pool that artifacts are drawn from. */
  updateArtifacts() {
    const choices = Object.values(st_artifact_extract).map(({ guarantee_item_id: artifact }) => ({
      name: StaticArtifactProxy.getArtifactById(artifact).name,
      artifact,
    }));
    const stored = Number(storage.get(ARTIFACT_POOL) ?? 0) + 1;
    this.offer(Mode.ARTIFACTS, choices, stored <= choices.length ? stored : 1);
  }

  /** A staff to give up. */
  updateExChangeCost() {
    const staffs = Object.values(CData.playerInfo.equips).filter(({ configId, grade }) => {
      const { part, s_number } = StaticEquipProxy.getEquipById(configId);
      return grade >= PROMISED && part === STAFF && s_number >= SS;
    });
    staffs.sort((a, b) => b.grade - a.grade || a.equipId - b.equipId);
    const choices = staffs.map(piece => ({ name: nameOf(piece.configId), piece }));
    this.offer(Mode.GIVE, choices, choices.length ? 1 : 0);
  }

  /** What comes for the staff that is given up. */
  updateExChangeNeed(equipId: number) {
    const { configId, grade, level } = CData.playerInfo.equips[equipId];
    const rows = Object.values(st_equip).filter(row => row.s_number === SS && row.config_id !== configId);
    this.offer(
      Mode.GET,
      rows.map(({ config_id }) => promised(config_id, grade, level)),
      1,
    );
  }

  private offer(mode: Mode, choices: Choice[], chosen: number) {
    this.modelIdx = mode;
    this.choices = choices;
    this.window.picture = `shop/window${mode === Mode.ARTIFACTS ? 3 : 6}`;
    UITool.RefreshScrollView(
      this.grid.content,
      (cell, i) => {
        draw(cell.get(ChoiceCell).icon, choices[i]);
        cell.onTap(() => this.select(i + 1));
      },
      choices.length,
    );
    this.nothing.active = !choices.length;
    this.select(chosen);
    showNextStep(this.grid, Math.max(chosen - 1, 0));
  }

  private select(position: number) {
    this.selIdx = position;
    const choice = this.choices[position - 1];
    this.grid.content.children.forEach((cell, i) => {
      cell.get(ChoiceCell).mark.active = i === position;
    });
    this.tip.active = !choice;
    this.light.node.active = !!choice;
    this.ribbon.active = this.chosen.node.active = !!choice;
    if (!choice) return;
    this.nameLab.text = choice.name;
    const { piece } = choice;
    draw(this.chosen, piece ? { ...choice, piece: { ...piece, level: 1 } } : choice); // large, without its level
  }

  /** The detail of what is chosen, as it would be or as it is. */
  openEquipDesc() {
    const { piece, artifact, detailLevel } = this.choices[this.selIdx - 1] ?? {};
    if (artifact) shell.showTopPanel("stagePanel/fire/TreasurePreview", preview => preview.initPanel(artifact));
    if (!piece) return;
    const { configId, grade, level } = piece;
    shell.showEquipLvUp({ configId, grade, level: detailLevel ?? level, isTake: false });
  }

  sendClick() {
    const { piece } = this.choices[this.selIdx - 1] ?? {};
    const close = () => this.node.destroy();
    if (this.modelIdx === Mode.ARTIFACTS) {
      storage.set(ARTIFACT_POOL, String(this.selIdx - 1));
      FEvent.emit(GameEvent.ARTIFACT_POOL_REFRESH);
      return close();
    }
    if (!piece) return shell.showMsgLabel(Text_ch.No_Select_Equip);
    if (this.modelIdx === Mode.GIVE) {
      if (piece.isTake) return shell.showMsgLabel(Text_ch.Replace_Take_Equip_Tip);
      FEvent.emit(GameEvent.Exchange_Cost_EquipId, piece.equipId!);
      return close();
    }
    if (this.modelIdx === Mode.GET) {
      FEvent.emit(GameEvent.Exchange_Need_EquipId, piece.configId);
      return close();
    }
    const asked = { configId: this.poolIdx, wishEquip: piece.configId };
    request(Equip.method.setWishEquip, asked, setWishEquipment, GameEvent.SHOP_EQUIP_UPDATE, close);
  }
}

const nameOf = (id: number) => StaticEquipProxy.getEquipById(id).equip_name;
const promised = (configId: number, grade = PROMISED, level = 1): Choice => ({
  name: nameOf(configId),
  piece: { configId, grade, level, isTake: false },
});
/** Its detail shows how far it can rise. */
function promisedFully(configId: number): Choice {
  const { part, s_number } = StaticEquipProxy.getEquipById(configId);
  return { ...promised(configId), detailLevel: StaticEquipProxy.getEquipGrade(part, s_number, PROMISED)?.max_level };
}

function draw(cell: Cell, { piece, artifact }: Choice) {
  cell.draw(piece ? equipFace(piece) : { quality: 1, icon: null, ...rewardLook(RewardType.ARTIFACT, artifact!, 1) });
}
