/** Texts that outlive the visit, by key. A key that was never set gives null. */
class Storage {
  /** In Node, and where the browser refuses to store. */
  private memory = new Map<string, string>();

  get(key: string): string | null {
    return this.memory.get(key) ?? this.browser(store => store.getItem(key)) ?? null;
  }

  set(key: string, text: string) {
    const kept = this.browser(store => {
      store.setItem(key, text);
      return true;
    });
    if (kept) this.memory.delete(key);
    else this.memory.set(key, text);
  }

  remove(key: string) {
    this.memory.delete(key);
    this.browser(store => store.removeItem(key));
  }

  clear() {
    this.memory.clear();
    this.browser(store => store.clear());
  }

  private browser<T>(use: (store: globalThis.Storage) => T): T | undefined {
    try {
      return typeof document === "undefined" ? undefined : use(localStorage);
    } catch {
      return undefined; // full, or forbidden in a private window
    }
  }
}

export const storage = new Storage();
