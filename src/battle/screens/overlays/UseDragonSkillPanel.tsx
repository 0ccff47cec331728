import { bundle, Component, type Puppet, part, Skeleton, type Slot, Sprite } from "#engine";
import { whole } from "../../../blocks/index.ts";
import { StaticPetProxy } from "../../../config/accessors/StaticPetProxy.ts";
import type { PetRow } from "../../../config/followers/st_pet.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { errorReport } from "../../../net/errorReport.ts";
import { CData } from "../../../state/CData.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";

/** The entrance of the player's pet before its skill strikes. The battle is paused meanwhile. */
export class UseDragonSkillPanel extends Component {
  petSp!: Skeleton;
  down!: Skeleton;
  cover!: Skeleton;
  isLoadingPet = false;
  /** It is to play as soon as the pet is here. */
  isShowAnim = false;
  private pet: PetRow | undefined;
  private isMissing = false;

  /** Called by the screen when it loads: the pet shall be here before it is needed. */
  prepare() {
    this.pet = StaticPetProxy.getPet(CData.playerInfo.pets[CData.petOne]?.petId ?? 0);
    if (!this.pet) {
      this.isMissing = true;
      return;
    }
    const wanted = this.petSp.request();
    const path = `assets/spine/pet/${this.pet.spine_name}`;
    bundle("Battle")
      .load(path)
      .then(
        puppet => {
          if (!wanted()) return;
          this.petSp.puppet = puppet as Puppet;
          this.isLoadingPet = true;
          if (this.isShowAnim) this.playAnim();
        },
        error => {
          errorReport.reportError(error);
          this.isMissing = true;
          if (this.isShowAnim && this.isValid) this.giveUp();
        },
      );
  }

  show() {
    this.node.active = true;
    this.node.opacity = this.isMissing ? 0 : 255;
    if (this.isMissing) return this.giveUp();
    this.isShowAnim = !this.isLoadingPet;
    if (this.isLoadingPet) this.playAnim();
  }

  private playAnim() {
    this.isShowAnim = false;
    const { cutin_action, spine_cutin_back } = this.pet!;
    // Young pets have no entrance.
    if (!this.petSp.has(cutin_action)) return this.giveUp();
    AudioManager.inst.playOneShot("sound/pet_skill");
    this.petSp.onComplete = () => this.close();
    this.petSp.play(cutin_action);
    this.down.play(spine_cutin_back);
    this.cover.play("cutin_cover");
  }

  /** In the next frame, when the skill's views are there to go on with the battle. */
  private giveUp() {
    this.node.opacity = 0;
    this.nextFrame(() => this.close());
  }

  private close() {
    this.isShowAnim = false;
    this.node.active = false;
    FEvent.emit(BattleEvent.GAME_CONTINUE);
  }
}

export const PetEntrance = ({ ref }: { ref: Slot<UseDragonSkillPanel> }) => {
  const panel = part(UseDragonSkillPanel, {}, ref);
  const light = (name: string) => ({ puppet: bundle("GameUI").puppet(`light/${name}`) ?? null });
  return (
    <node
      name="dragonCutIn"
      layout={whole}
      hidden
      use={[part(Sprite, { picture: "ui/white", color: "#0c082088" }), panel]}
    >
      <node name="down" x={0} y={60} use={part(Skeleton, light("cutin_back"), panel.down)} />
      <node name="pet" x={0} y={-140} use={part(Skeleton, {}, panel.petSp)} />
      <node name="cover" x={0} y={60} use={part(Skeleton, light("cutin_cover"), panel.cover)} />
    </node>
  );
};
