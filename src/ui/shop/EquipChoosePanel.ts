import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { st_artifact_extract } from "../../config/gear/st_artifact_extract.ts";
import { st_equip } from "../../config/gear/st_equip.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { Cell, showFigure, showNextStep } from "../blocks/index.ts";
import { equipFace, type Piece } from "../cells/faces.ts";
import { rewardLook } from "../cells/rewardLook.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";

/** The grade that a piece is promised in. */
const PROMISED = 4;
const STAFF = 1;
const SS = 2;

interface Choice {
  name: string;
  /** A piece of equipment, or an artifact. */
  piece?: Piece;
  artifact?: number;
}

/** One of many is chosen: a wish, a pool of artifacts, a staff to give up, another to get for it. */
export class EquipChoosePanel extends Component {
  window!: Sprite;
  light!: Skeleton;
  /** The first is the pattern of the others. */
  grid!: ScrollView;
  nameLab!: Label;
  ribbon!: Node;
  chosen!: Cell;
  tip!: Node;
  sendNode!: Node;
  modelIdx = 0;
  /** Position in the grid, from 1; 0 for none. */
  selIdx = 0;
  private choices: Choice[] = [];

  override onLoad() {
    UITool.SetButton(this.sendNode, "", () =>
      this.selIdx ? this.node.destroy() : GameMainManager.instance.showMsgLabel("没有选中装备"),
    );
    showFigure(this.light, "light/shine5");
  }

  /** The wish of an equipment pool. */
  updateInfo(poolId: number) {
    const { wishEquip = 0 } = CData.playerInfo.equipExtracts[poolId] ?? {};
    const entries = StaticRewardPoolProxy.getRewardListByRewardId(StaticExtractProxy.getDataById(poolId)!.pool1) ?? [];
    const ids = entries.map(entry => StaticRewardPoolProxy.getRewardByIndex(entry)!.prop_id);
    this.offer(
      0,
      ids.map(id => promised(id)),
      ids.indexOf(wishEquip) + 1,
    );
  }

  /** The pool that artifacts are drawn from. */
  updateArtifacts() {
    const pools = Object.values(st_artifact_extract);
    const choices = pools.map(({ guarantee_item_id: id }) => ({
      name: StaticArtifactProxy.getArtifactById(id)!.name,
      artifact: id,
    }));
    this.offer(1, choices, 1);
  }

  /** A staff to give up. */
  updateExChangeCost() {
    const staffs = Object.values(CData.playerInfo.equips).filter(({ configId, grade }) => {
      const { part, s_number } = StaticEquipProxy.getEquipById(configId)!;
      return grade >= PROMISED && part === STAFF && s_number >= SS;
    });
    staffs.sort((a, b) => b.grade - a.grade || a.equipId - b.equipId);
    this.offer(
      2,
      staffs.map(staff => ({ name: nameOf(staff.configId), piece: staff })),
      staffs.length ? 1 : 0,
    );
  }

  /** What comes for the staff that is given up. */
  updateExChangeNeed(equipId: number) {
    const { configId, grade, level } = CData.playerInfo.equips[equipId]!;
    const rows = Object.values(st_equip).filter(row => row.s_number === SS && row.config_id !== configId);
    this.offer(
      3,
      rows.map(({ config_id }) => promised(config_id, grade, level)),
      1,
    );
  }

  private offer(mode: number, choices: Choice[], chosen: number) {
    this.modelIdx = mode;
    this.choices = choices;
    this.window.picture = `shop/window${mode === 1 ? 3 : 6}`;
    UITool.RefreshScrollView(
      this.grid.content,
      (cell, i) => {
        draw(cell.at("EquipIcon").get(Cell), choices[i]!);
        UITool.SetButton(cell, "", () => this.select(i + 1));
      },
      choices.length,
    );
    this.select(chosen);
    showNextStep(this.grid, Math.max(chosen - 1, 0));
  }

  private select(position: number) {
    this.selIdx = position;
    const choice = this.choices[position - 1];
    this.grid.content.children.forEach((cell, i) => {
      cell.at("mark").active = i === position;
    });
    this.tip.active = !choice;
    this.light.node.active = !!choice;
    this.ribbon.active = this.chosen.node.active = !!choice;
    if (!choice) return;
    this.nameLab.text = choice.name;
    draw(this.chosen, choice);
  }
}

const nameOf = (id: number) => StaticEquipProxy.getEquipById(id)!.equip_name;
const promised = (configId: number, grade = PROMISED, level = 1): Choice => ({
  name: nameOf(configId),
  piece: { configId, grade, level, isTake: false },
});

function draw(cell: Cell, { piece, artifact }: Choice) {
  cell.draw(piece ? equipFace(piece) : { quality: 1, icon: null, ...rewardLook(RewardType.ARTIFACT, artifact!, 1) });
}
