import { type Asset, bundle, type Node, NoSuchAsset, type Prefab, type Sprite } from "#engine";

const fallback = "common/temp";

/** Takes pictures and prefabs out of the bundles. What has been loaded stays there, so a second time is quick. */
export class GameAssetManager {
  static readonly instance = new GameAssetManager();

  loadBundle(name: string) {
    return bundle(name).open();
  }

  /** An asset of an open bundle; loads it when the bundle doesn't hold it yet. */
  getBundleAsset(name: string, path: string): Promise<Asset> {
    return this.loadBundleAsset(name, path);
  }

  loadBundleAsset(name: string, path: string): Promise<Asset> {
    return bundle(name).load(path);
  }

  /** Everything that a bundle holds. */
  loadBundleAllAsset(name: string, progress?: (done: number, total: number) => void) {
    return bundle(name).open(progress);
  }

  /**
   * Shows a picture as soon as it is there. Of several requests for one sprite the last wins. A missing picture is
   * logged and replaced by the common one, unless `noFallback` says to leave things as they are.
   * `resize` gives the node the picture's own size.
   */
  static async setSprite(sprite: Sprite, bundleName: string, path: string, resize = false, noFallback = false) {
    const wanted = sprite.request();
    try {
      await bundle(bundleName).load(`assets/${path}/spriteFrame`);
    } catch (error) {
      if (error instanceof NoSuchAsset) {
        if (!wanted() || noFallback) return;
        console.error(path, error);
        if (path !== fallback) await GameAssetManager.setSprite(sprite, "GameUI", fallback);
        return;
      }
      // what couldn't be fetched the sprite asks for again
    }
    if (!wanted()) return;
    sprite.picture = path;
    if (resize) sprite.fit();
  }

  /** Adds a prefab's instance to a parent and hands it to `done`. A failure is logged and reaches the caller. */
  static async loadPrefab(bundleName: string, path: string, parent: Node, done?: (node: Node) => void): Promise<Node> {
    let node: Node;
    try {
      node = ((await bundle(bundleName).load(path)) as Prefab).create();
    } catch (error) {
      console.error(path, error);
      throw error;
    }
    parent.add(node);
    done?.(node);
    return node;
  }
}
