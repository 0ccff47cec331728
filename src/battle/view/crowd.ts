import { Component, type Node } from "#engine";

/** Keeps the field readable when there are many effects at once. */

/** From the first number of effects on they are drawn behind the monsters, until no more than the second are left. */
const [CROWDED, CLEAR] = [40, 15];

/** In a crowd, shows no more than `most` of a kind at one place: further ones would only hide them. */
export function findRoom(node: Node, most: number, within: number) {
  const { children } = node.parent!;
  const isSeen = ({ name, opacity, x, y }: Node) =>
    name === node.name && opacity && Math.hypot(x - node.x, y - node.y) < within;
  node.opacity = 0;
  if (children.length <= CROWDED || children.filter(isSeen).length < most) node.opacity = 255;
}

/** How strongly effects are seen in a crowd, of 255, and how quickly that changes in a second. */
const [PALE, CHANGE] = [165, 400];

/**
 * The layer of the effects. They lie over the monsters, so that every blow is seen to land. In a crowd all of them go
 * behind the monsters and turn a little pale.
 */
export class EffectLayer extends Component {
  private isBehind = false;

  override onUpdate(dt: number) {
    const { node, isBehind } = this;
    const { length } = node.children;
    if (isBehind ? length <= CLEAR : length >= CROWDED) this.stand(!isBehind);
    const [least, most] = [node.opacity - CHANGE * dt, node.opacity + CHANGE * dt];
    node.opacity = Math.min(most, Math.max(least, this.isBehind ? PALE : 255));
  }

  private stand(behind: boolean) {
    const { node } = this;
    const [monsters, rampart] = ["monsterC", "rampart"].map(name => node.parent!.at(name).siblingIndex);
    node.siblingIndex = behind ? monsters : rampart - 1;
    this.isBehind = behind;
  }
}
