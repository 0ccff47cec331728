import { Component, type Label, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticPetCombineProxy } from "../../config/accessors/StaticPetCombineProxy.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import type { PetData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { petColour, TOP_COLOUR } from "../../state/rules/pets.ts";
import { Cell, type Circle, qualityColours } from "../blocks/index.ts";
import { petFace } from "../cells/faces.ts";
import { petModel } from "./petModel.ts";

const FLIGHT = 0.55;

/** Two pets before the great circle, and what may step out of it. */
export class PetMergePanel extends Component {
  circle!: Circle;
  left!: Cell;
  right!: Cell;
  results: Cell[] = [];
  or!: Node;
  rate!: Node;
  rateLabel!: Label;
  need!: Label;
  list!: RecyclingList;
  tabs!: ToggleGroup;
  mergeRed!: Node;
  changeRed!: Node;
  allPets: PetData[] = [];
  leftPet: PetData | null = null;
  rightPet: PetData | null = null;

  override onLoad() {
    UITool.SetButton(this.node, "merge/btn_cancel", () => this.choose(null, null));
    UITool.SetButton(this.node, "merge/Button_change", () =>
      GameMainManager.instance.showTopPanel("skillPanel/PetExchange"),
    );
    const bag = Object.values(CData.playerInfo.pets).filter(pet => !pet.grid && petColour(pet) < TOP_COLOUR);
    const [left = null, right = null] = bag.sort((a, b) => petColour(b) - petColour(a) || b.level - a.level);
    this.choose(left, right);
  }

  /** The two fly into the circle while the server thinks; the screen of the result waits for them. */
  merge() {
    const { leftPet, rightPet } = this;
    if (!leftPet || !rightPet) return;
    for (const { node } of [this.left, this.right]) this.swallow(node);
    this.choose(null, null);
    this.circle.flare(20);
    petModel.mergePet(leftPet.uniId, rightPet.uniId);
  }

  private swallow(pet: Node) {
    const scene = this.circle.node.parent!;
    const from = pet.pointTo(scene);
    const ghost = scene.add(pet.clone()).layout({}, true);
    ghost.place(from.x, from.y);
    const { x, y } = this.circle.node;
    this.tween(ghost).to(FLIGHT, { angle: from.x < x ? -400 : 400, scale: 0.15 }, "quadIn");
    /** Up in a curve, sideways ever faster. */
    const flight = {
      done: 0,
      get way() {
        return this.done;
      },
      set way(way) {
        this.done = way;
        ghost.place(from.x + (x - from.x) * way ** 3, from.y + (y - from.y) * way);
      },
    };
    this.tween(flight).to(FLIGHT, { way: 1 }, "quadInOut");
    this.after(FLIGHT, () => {
      ghost.destroy();
      this.circle.flare();
    });
  }

  private choose(left: PetData | null, right: PetData | null) {
    this.leftPet = left;
    this.rightPet = right;
    this.RefreshChoosePet();
    this.refreshPets();
  }

  private RefreshChoosePet() {
    const { leftPet, rightPet } = this;
    for (const [icon, pet] of [
      [this.left, leftPet],
      [this.right, rightPet],
    ] as const) {
      icon.node.active = !!pet;
      if (pet) icon.draw(petFace(pet));
    }
    const colour = leftPet ? petColour(leftPet) : 0;
    this.need.node.active = !!leftPet;
    this.need.text = `需要：<color=${qualityColours[colour - 1]}>${Text_ch.Pet_Quality[colour - 1]}x1</color>`;
    const isReady = !!leftPet && !!rightPet;
    this.circle.speed = isReady ? 40 : 9;
    this.circle.color = isReady ? qualityColours[colour]! : "#b48cff";
    this.rate.active = isReady;
    [leftPet, rightPet].forEach((pet, i) => {
      const isShown = isReady && (!i || leftPet.petId !== rightPet.petId);
      this.results[i]!.node.parent!.active = isShown;
      if (isShown) this.results[i]!.draw(petFace({ petId: pet!.petId + 1, level: 0, grid: 0 }));
    });
    this.or.active = isReady && leftPet.petId !== rightPet.petId;
    if (isReady) {
      const { upgrade_color_rate } = StaticPetCombineProxy.get(colour);
      this.rateLabel.text = `${(upgrade_color_rate / 10).toFixed(1)}%`;
    }
  }

  private refreshPets() {
    const { leftPet, rightPet } = this;
    const rank = (pet: PetData) => Number(pet !== leftPet) + Number(!leftPet || petColour(pet) !== petColour(leftPet));
    this.allPets = Object.values(CData.playerInfo.pets).sort(
      (a, b) =>
        rank(a) - rank(b) ||
        Number(a.grid > 0) - Number(b.grid > 0) ||
        petColour(b) - petColour(a) ||
        b.level - a.level,
    );
    this.mergeRed.active = petModel.enableMerge();
    this.changeRed.active = petModel.canExchange();
    this.list.show(this.allPets.length, (cell, i) => {
      const pet = this.allPets[i]!;
      const icon = cell.at("EquipIcon").get(Cell);
      const isChosen = pet === leftPet || pet === rightPet;
      const isOut = petColour(pet) === TOP_COLOUR || (!!leftPet && petColour(pet) !== petColour(leftPet));
      icon.draw(petFace(pet), isOut && !isChosen);
      icon.chosen.active = isChosen;
    });
  }
}
