import { Component, type Label, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import { type Cell, type Circle, promise, qualityColours } from "../../blocks/index.ts";
import { petFace } from "../../cells/faces.ts";
import { StaticPetCombineProxy } from "../../config/accessors/StaticPetCombineProxy.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { isAsked } from "../../net/ask.ts";
import { Pet } from "../../proto/gen/pro_pet_pb.ts";
import type { PetData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { isPair, petColour, TOP_COLOUR, teamFirst } from "../../state/rules/pets.ts";
import { PetCell } from "./PetCell.tsx";
import { petModel } from "./petModel.ts";

const FLIGHT = 0.55;
const PET_RULES = 7;
/** Of the tabs over the list: all, arcane, ice, fire, holy, thunder. */
const elements = [0, 2, 4, 3, 1, 5];

/** The chosen pet, those that go with it and may go, and then all others. */
const matchesFirst = (chosen: PetData, isMatch: (pet: PetData) => boolean) => (a: PetData, b: PetData) =>
  Number(b === chosen) - Number(a === chosen) ||
  Number(isMatch(b)) - Number(isMatch(a)) ||
  Number(a.grid > 0) - Number(b.grid > 0);

/** In the bag, pets that can't rise any further stand behind the others. */
const isTop = (pet: PetData) => !pet.grid && petColour(pet) === TOP_COLOUR;
const topLast = (a: PetData, b: PetData) => Number(isTop(a)) - Number(isTop(b));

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
  mergeBtn!: Node;
  empty!: Node;
  list!: RecyclingList;
  tabs!: ToggleGroup;
  mergeRed!: Node;
  changeRed!: Node;
  allPets: PetData[] = [];
  leftPet: PetData | null = null;
  rightPet: PetData | null = null;

  /** 0 for all. */
  petType = 0;
  /** Where the list stood before its first pet was chosen: those that go with it come to the top. */
  private offset = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.PET_UPDATE, this.petsChanged, this);
    this.tabs.onCheck = (_, tab) => {
      this.petType = elements[tab];
      this.refreshPets();
    };
    this.choose(null, null);
  }

  /** Pets may have gone, risen or been sent out since they were chosen. */
  private petsChanged() {
    const again = (pet: PetData | null) => {
      const now = pet && CData.playerInfo.pets[pet.uniId];
      return now && !now.grid && petColour(now) < TOP_COLOUR ? now : null;
    };
    const left = again(this.leftPet);
    const right = again(this.rightPet);
    this.choose(left, left && right && isPair(left, right) ? right : null);
  }

  /** The two fly into the circle while the server thinks, and nothing tells before they are there how it ends. */
  merge() {
    const { leftPet, rightPet } = this;
    if (!leftPet || !rightPet || isAsked(Pet.method.petCombine)) return;
    for (const { node } of [this.left, this.right]) this.swallow(node);
    this.choose(null, null);
    this.circle.flare(20);
    petModel.mergePet(leftPet.uniId, rightPet.uniId, FLIGHT);
  }

  /** The best pair; or, where one pet waits, the best one for it. */
  chooseForMe() {
    const { allPets, leftPet, rightPet } = this;
    if (leftPet && !rightPet) {
      const match = allPets.find(pet => isPair(leftPet, pet));
      if (match) return this.choose(leftPet, match);
    } else {
      const i = allPets.findIndex((pet, place) => place > 0 && isPair(allPets[place - 1], pet));
      if (i > 0) return this.choose(allPets[i - 1], allPets[i]);
    }
    shell.showMsgLabel("没有可以合成的宠物");
  }

  private take(pet: PetData) {
    const { leftPet } = this;
    if (pet.grid) return shell.showMsgLabel("上阵的宠物不能合成");
    if (petColour(pet) === TOP_COLOUR) return;
    if (!leftPet) this.choose(pet, null);
    else if (isPair(leftPet, pet)) this.choose(leftPet, pet);
  }

  cancel() {
    this.choose(null, null);
  }

  cancelRight() {
    this.choose(this.leftPet, null);
  }

  quickMerge() {
    petModel.autoMerge();
  }

  exchange() {
    shell.showTopPanel("skillPanel/PetExchange");
  }

  help() {
    shell.showHelp(PET_RULES);
  }

  previewLeft() {
    this.preview(this.leftPet);
  }

  previewRight() {
    this.preview(this.rightPet);
  }

  private preview(pet: PetData | null) {
    if (pet) shell.showTopPanel("skillPanel/PetPreview", panel => panel.refreshSimpleShow(pet.uniId));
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
    const { scroll } = this.list;
    const [had, has] = [!!this.leftPet, !!left];
    if (has && !had) this.offset = scroll.offset;
    this.leftPet = left;
    this.rightPet = right;
    this.RefreshChoosePet();
    this.refreshPets();
    if (has !== had) scroll.offset = has ? 0 : this.offset;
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
    this.circle.color = isReady ? qualityColours[colour] : "#b48cff";
    this.rate.active = isReady;
    promise(this.mergeBtn, "claim", isReady);
    [leftPet, rightPet].forEach((pet, i) => {
      const isShown = isReady && (!i || leftPet.petId !== rightPet.petId);
      this.results[i].node.parent!.active = isShown;
      if (isShown) this.results[i].draw(petFace({ petId: pet!.petId + 1, level: 0, grid: 0 }));
    });
    this.or.active = isReady && leftPet.petId !== rightPet.petId;
    if (isReady) {
      const { upgrade_color_rate } = StaticPetCombineProxy.get(colour);
      this.rateLabel.text = `${(upgrade_color_rate / 10).toFixed(1)}%`;
    }
  }

  private refreshPets() {
    const { leftPet, rightPet } = this;
    const isMatch = (pet: PetData) => !!leftPet && petColour(pet) === petColour(leftPet);
    this.allPets = Object.values(CData.playerInfo.pets)
      .filter(pet => !this.petType || StaticPetProxy.getPet(pet.petId).pet_type === this.petType)
      .sort((a, b) => (leftPet && matchesFirst(leftPet, isMatch)(a, b)) || topLast(a, b) || teamFirst(a, b));
    this.empty.active = !this.allPets.length;
    this.mergeRed.active = petModel.enableMerge();
    this.changeRed.active = petModel.canExchange();
    this.list.show(this.allPets.length, (cell, i) => {
      const pet = this.allPets[i];
      const { icon } = cell.get(PetCell);
      const isChosen = pet === leftPet || pet === rightPet;
      const isOut = petColour(pet) === TOP_COLOUR || (!!leftPet && !isMatch(pet));
      icon.draw(petFace(pet), isOut || isChosen);
      icon.chosen.active = isChosen;
      cell.onTap(() => this.take(pet));
    });
  }
}
