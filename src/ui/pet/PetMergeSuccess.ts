import { Component, type Label, Material, type Node, type Skeleton, type Sprite } from "#engine";
import { type Circle, pop, qualityColours } from "../../blocks/index.ts";
import { showPet } from "../../cells/figures.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { CData } from "../../state/CData.ts";
import { petModel } from "./petModel.ts";

/** A value of the pet before the merge, and now. */
export class PetValue extends Component {
  before!: Label;
  now!: Label;
  arrow!: Node;

  show(before: number, now: number, isCompared: boolean) {
    this.before.text = String(before);
    this.now.text = String(now);
    this.now.node.active = this.arrow.active = isCompared;
  }
}

/** A pet steps out of the circle: raised by a merge, or exchanged for vouchers. */
export class PetMergeSuccess extends Component {
  circle!: Circle;
  rays!: Sprite;
  figure!: Skeleton;
  badge!: Sprite;
  title!: Label;
  nameLabel!: Label;
  hp!: PetValue;
  atk!: PetValue;
  def!: PetValue;
  /** Everything that appears after the pet, in that order. */
  words: Node[] = [];
  petId = 0;

  refresh(uniId: number) {
    const pet = CData.playerInfo.pets[uniId];
    if (!pet) return;
    this.refreshSimple(pet.petId, pet.level, true);
    this.title.text = "合成成功";
  }

  refreshSimple(petId: number, level: number, isCompared = false) {
    this.petId = petId;
    const { pet_name, pet_color } = StaticPetProxy.getPet(petId);
    const now = petModel.GetPetInfo(petId, level);
    const before = isCompared ? petModel.GetPetInfo(petId - 1, level) : now;
    this.title.text = "兑换成功";
    this.nameLabel.text = pet_name;
    for (const key of ["hp", "atk", "def"] as const) this[key].show(before[key], now[key], isCompared);
    this.badge.picture = `pet/rarelity_pet_lv${pet_color}`;
    this.circle.color = qualityColours[pet_color - 1];
    this.rays.color = `${qualityColours[pet_color - 1]}80`;
    showPet(this.figure, petId);
    this.appear();
  }

  private appear() {
    const { figure, words } = this;
    const light = new Material({ flash: 1 });
    const { node } = figure;
    const { scale } = node;
    figure.material = light;
    this.circle.flare(70);
    node.scale = 0.3 * scale;
    this.tween(node).to(0.45, { scale }, "backOut");
    this.tween(light).wait(0.15).to(0.5, { flash: 0 }, "quadOut");
    words.forEach((word, i) => {
      word.opacity = 0;
      this.tween(word)
        .wait(0.25 + 0.06 * i)
        .to(0.2, { opacity: 255 });
    });
    this.after(0.35, () => pop(this.badge.node, 2.2));
  }
}
