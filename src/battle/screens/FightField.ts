import { type Node, Skeleton } from "#engine";
import { Battleground } from "../view/Battleground.ts";
import type { TurnStartPanel } from "./overlays/TurnStartPanel.tsx";

/** Opacity of the numbers during a pause: they lie above the card panels. */
const FAINT = 70;

/** The field of a fight, which can stand still. */
export abstract class FightField extends Battleground {
  /** Above the bars at the wall, where the numbers fly. */
  numbers!: Node;
  turnStartPanel!: TurnStartPanel;
  /** What burns and shines as long as the battle goes on. */
  flames: Skeleton[] = [];

  override onLoad() {
    super.onLoad();
    this.numbers.add(this.numC);
    for (const flame of this.flames) flame.play("animation", true);
  }

  private get views() {
    return [...this.monsters.values(), this.turnStartPanel, ...this.playerEffects.values()];
  }
  /** The boss's warning waits, too: it often comes together with cards, which lie over it. */
  protected get lights(): { timeScale: number }[] {
    return [...this.flames, this.warning.get(Skeleton)];
  }
  protected freeze() {
    for (const view of this.views) view.pause();
    for (const light of this.lights) light.timeScale = 0;
    this.numbers.opacity = FAINT;
  }
  protected unfreeze() {
    for (const view of this.views) view.resume();
    for (const light of this.lights) light.timeScale = 1;
    this.numbers.opacity = 255;
  }
  protected renewSpeed() {
    for (const view of this.views) view.setSpeed();
  }

  override clearBattle() {
    this.stopTimers();
    super.clearBattle();
    this.battleManger.gameRate = 1;
  }
}
