import { Label, Node, RichText, Sprite, Toggle, type Touch } from "#engine";
import { DateManager } from "./DateManager.ts";
import { FEvent } from "./FEvent.ts";
import { GameAssetManager } from "./GameAssetManager.ts";
import { GameEvent } from "./GameEvent.ts";
import { above } from "./Shell.ts";

const daily = 2;

Node.click = () => FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);

function missing(node: Node, path: string, kind: string) {
  console.error(`${node.name}没有${path}${kind}`);
}

/** Short ways to a screen's parts, by the path of a child. The empty path is the node itself. */
export class UITool {
  static readonly GrayColor = "#808080";
  static readonly HideColor = "#01010100";

  static GetNode(node: Node, path: string) {
    return node.find(path);
  }

  static GetCompo<C extends Parameters<Node["seek"]>[0]>(node: Node, path: string, kind: C) {
    return node.find(path)?.seek(kind) as InstanceType<C> | undefined;
  }

  /** Binds a button, in place of what was bound before. The click sounds after the callback. */
  static SetButton(node: Node, path: string, callback: (touch: Touch) => void, target?: unknown) {
    const child = node.find(path);
    if (!child) return missing(node, path, "button");
    child.onTap(callback, target);
    return child;
  }

  static SetNodeActive(node: Node, path: string, shown: boolean) {
    const child = node.find(path);
    if (!child) return missing(node, path, "node");
    child.active = shown;
    return child;
  }

  /** Shows a picture of a bundle; without one the sprite is cleared. */
  static SetSprite(node: Node, path: string, picture: string | null | undefined, bundleName = "GameUI") {
    const sprite = node.find(path)?.seek(Sprite);
    if (!sprite) return missing(node, picture ?? path, "sprite");
    if (picture) GameAssetManager.setSprite(sprite, bundleName, picture, false, bundleName === "resources");
    else sprite.picture = null;
    return sprite;
  }

  static SetLable(node: Node, path: string, text: string | number) {
    const label = node.find(path)?.seek(Label);
    if (!label) return missing(node, path, "label");
    label.text = String(text);
    return label;
  }

  static SetRichText(node: Node, path: string, text: string) {
    const rich = node.find(path)?.seek(RichText);
    if (rich) rich.text = text;
    return rich;
  }

  /** Fills a list: its first child is the pattern, the others are used again and only hidden when there are too many. */
  static RefreshScrollView(content: Node, fill: (item: Node, index: number) => void, count: number, target?: unknown) {
    const [pattern] = content.children;
    if (!pattern) return;
    pattern.active = true;
    for (let i = 0; i < count; i++) {
      let item = content.children[i + 1];
      if (!item) {
        item = pattern.clone();
        item.name = String(i);
        content.add(item);
      }
      fill.call(target, item, i);
      item.active = true;
    }
    for (const item of content.children.slice(count + 1)) item.active = false;
    pattern.active = false;
  }

  static SetToggle(node: Node, path: string, onChecked: () => void, onUnchecked?: () => void, target?: unknown) {
    const toggle = node.find(path)?.seek(Toggle);
    if (toggle) toggle.onToggle = isChecked => (isChecked ? onChecked : onUnchecked)?.call(target);
  }

  /** How often goods were bought today. */
  static todayShopBuyTime(shopId: number) {
    const entry = above.CData?.playerInfo.shops[shopId];
    if (!entry || (entry.buyTime && !DateManager.instance.isSameDay(entry.buyTime))) return 0;
    return entry.buyTimes;
  }

  /** How often goods can still be bought; -1: as often as one likes. */
  static GetExitBuyTime(shopId: number) {
    const goods = above.StaticShopProxy?.getDataById(shopId);
    if (!goods?.limit) return -1;
    const ever = above.CData?.playerInfo.shops[shopId]?.buyTimes;
    const bought = goods.limit === daily ? UITool.todayShopBuyTime(shopId) : ever;
    return Math.max(goods.limit_arg - (bought ?? 0), 0);
  }
}
