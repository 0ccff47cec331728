import { bundle, Component, type Puppet } from "#engine";
import { errorReport } from "../../net/errorReport.ts";

/** Something on the field that comes from a pool, is shown for a while and goes back by its `reset`. */
export abstract class PooledView extends Component {
  isUsed = false;
  private uses = 0;

  /** Begins a use: the first thing in every `setData`. */
  protected begin() {
    this.isUsed = true;
    this.uses += 1;
  }

  /** Asked before something is loaded. The answer tells, when it has come, whether this is still the same use. */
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
    if (destroy) this.node.destroy();
    else this.node.detach();
  }
}
