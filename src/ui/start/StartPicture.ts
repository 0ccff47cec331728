import { Component, type Node, type Skeleton } from "#engine";

/** Keeps the start picture alive: the heroes breathe, and light turns behind them. */
export class StartPicture extends Component {
  heroes!: Skeleton[];
  rays!: Node;

  override onStart() {
    for (const hero of this.heroes) hero.play("idle1", true);
  }

  override onUpdate(dt: number) {
    this.rays.angle -= dt * 4;
  }
}
