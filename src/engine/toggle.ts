import { Component } from "./component.ts";
import type { Node } from "./node.ts";

/** A switch, or one of a group. It speaks for the player's touch, never when it is set from code. */
export class Toggle extends Component {
  override bound = ["isChecked", "interactable"];
  /** Shown while it is checked. */
  mark: Node | null = null;
  /** Shown while it is not. */
  blank: Node | null = null;
  group: ToggleGroup | null = null;
  interactable = true;
  onToggle: ((isChecked: boolean) => void) | null = null;
  private checked = false;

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
    if (!this.interactable || (this.group && this.checked)) return;
    this.isChecked = !this.checked;
    this.onToggle?.(this.checked);
    this.group?.onCheck?.(this, this.group.toggles.indexOf(this));
  }

  private show() {
    if (this.mark) this.mark.active = this.checked;
    if (this.blank) this.blank.active = !this.checked;
  }
}

/** Toggles of which one is checked: those in its node that name no other group. */
export class ToggleGroup extends Component {
  /** Hears the toggle that the player has checked, and its number. */
  onCheck: ((toggle: Toggle, index: number) => void) | null = null;

  get toggles(): Toggle[] {
    const found: Toggle[] = [];
    (function visit(node: Node, group: ToggleGroup) {
      const toggle = node.seek(Toggle);
      if (toggle && (!toggle.group || toggle.group === group)) {
        toggle.group = group;
        found.push(toggle);
      }
      for (const child of node.children) if (!child.seek(ToggleGroup)) visit(child, group);
    })(this.node, this);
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

  override onLoad() {
    this.toggles; // makes them its own
  }
}
