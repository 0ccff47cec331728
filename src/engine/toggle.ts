import { Component } from "./component.ts";
import { Node } from "./node.ts";
import { standStill } from "./still.ts";

/** A switch, or one of a group. It clicks at every tap, and reports when the player has changed it, not when code does. */
export class Toggle extends Component {
  override bound = ["isChecked", "interactable"];
  /** Shown while it is checked. */
  mark: Node | null = null;
  /** Shown while it is not. */
  blank: Node | null = null;
  interactable = true;
  onToggle: ((isChecked: boolean) => void) | null = null;
  private checked = false;

  /** The nearest group above it. */
  get group(): ToggleGroup | null {
    for (let node = this.node.parent; node; node = node.parent) {
      const group = node.seek(ToggleGroup);
      if (group) return group;
    }
    return null;
  }

  get isChecked() {
    return this.checked;
  }
  set isChecked(on) {
    this.checked = on;
    this.show();
    if (on) for (const other of this.group?.toggles ?? []) if (other !== this && other.checked) other.isChecked = false;
  }

  override onLoad() {
    this.show();
  }

  /** The copy of a row that the player has chosen is not chosen. */
  override onClone() {
    this.checked = false;
  }

  /** It is checked already when the listeners of its node hear the tap. */
  override onTouchEnd() {
    const { group } = this;
    if (!this.interactable) return;
    if (!group || !this.checked) {
      this.isChecked = !this.checked;
      this.onToggle?.(this.checked);
      if (group?.onCheck) {
        standStill();
        group.onCheck(this, group.toggles.indexOf(this));
      }
    }
    Node.click();
  }

  private show() {
    if (this.mark) this.mark.active = this.checked;
    if (this.blank) this.blank.active = !this.checked;
  }
}

/** Of the toggles beneath it one is checked. */
export class ToggleGroup extends Component {
  /** Hears the toggle that the player has checked, and its number. */
  onCheck: ((toggle: Toggle, index: number) => void) | null = null;

  get toggles(): Toggle[] {
    const found: Toggle[] = [];
    (function visit(node: Node) {
      for (const child of node.children) {
        const toggle = child.seek(Toggle);
        if (toggle) found.push(toggle);
        if (!child.seek(ToggleGroup)) visit(child);
      }
    })(this.node);
    return found;
  }

  /** The number of the checked one; -1 when none is. Setting it tells nobody. */
  get index() {
    return this.toggles.findIndex(toggle => toggle.isChecked);
  }
  set index(index) {
    this.toggles.forEach((toggle, i) => {
      toggle.isChecked = i === index;
    });
  }
}
