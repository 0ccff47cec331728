import { bundle, Component, type Node, type Puppet } from "#engine";
import { errorReport } from "../../net/errorReport.ts";

/** Something on the field that comes from a pool, is shown for a while and goes back by its `reset`. */
export abstract class PooledView extends Component {
  isUsed = false;
  /** The part that lies on the ground, beneath the monsters: see `lay`. Drawn for the place and size of the whole. */
  ground: Node | null = null;
  private uses = 0;

  /** Begins a use: the first thing in every `setData`. */
  protected begin() {
    this.isUsed = true;
    this.uses += 1;
  }

  /** Gives the view its size, and puts what lies on the ground into the layer for it as long as it is used. */
  protected lay(scale: number) {
    const { node, ground } = this;
    node.scale = scale;
    const layer = ground && node.parent?.parent?.find("underEffectC");
    if (!layer) return;
    ground.scale = scale;
    layer.add(ground.place(node.x, node.y));
  }

  /** Call it before something is loaded. The function that it returns says afterwards whether this is still the same use. */
  protected request(): () => boolean {
    const mine = this.uses;
    return () => this.isUsed && mine === this.uses && this.isValid;
  }

  /** Shows a puppet by its path: at once when it is here, otherwise when it has come, if this is still the same use. */
  protected bring(path: string, show: (puppet: Puppet) => void, lost?: () => void) {
    const battle = bundle("Battle");
    const here = battle.puppet(path);
    if (here) return show(here);
    const wanted = this.request();
    battle.load(path).then(
      puppet => {
        if (wanted()) show(puppet as Puppet);
      },
      () => {
        errorReport.reportError(`spine loss url: ${path}`);
        if (wanted()) lost?.();
      },
    );
  }

  /** Ends the use, with all timers and tweens of the view. `destroy` ends the view itself. */
  reset(destroy = false) {
    this.stopAll();
    this.isUsed = false;
    const { ground } = this;
    if (ground && ground.parent !== this.node) {
      ground.scale = 1;
      this.node.add(ground.place(0, 0), 0);
    }
    if (destroy) this.node.destroy();
    else this.node.detach();
  }
}
