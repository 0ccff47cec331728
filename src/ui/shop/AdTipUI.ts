import { Component, type Node, type Skeleton } from "#engine";
import type { Action } from "../../core/Handler.ts";
import { showHero } from "../cells/figures.ts";

/** Once a day, before an advertisement: the month card would spare it for good. */
export class AdTipUI extends Component {
  jumpNode!: Node;
  watchAdNode!: Node;
  holder!: Skeleton;
  successHandler?: Action;
  failHandler?: Action;

  override onLoad() {
    showHero(this.holder, 6001);
  }

  updateInfo(ok?: Action, fail?: Action) {
    this.successHandler = ok;
    this.failHandler = fail;
  }
}
