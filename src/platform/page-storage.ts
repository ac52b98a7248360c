interface PageStorage {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
  keys(): string[];
}

/** What the browser keeps for this page. One that blocks site data forgets it with the page. */
export const pageStorage: PageStorage = ofBrowser() ?? untilClosed();

function ofBrowser(): PageStorage | null {
  try {
    const kept = window.localStorage; // the question alone may be refused
    return {
      getItem: (key) => kept.getItem(key),
      setItem: (key, value) => kept.setItem(key, value),
      removeItem: (key) => kept.removeItem(key),
      keys: () => Object.keys(kept),
    };
  } catch {
    return null;
  }
}

function untilClosed(): PageStorage {
  const kept = new Map<string, string>();
  return {
    getItem: (key) => kept.get(key) ?? null,
    setItem: (key, value) => void kept.set(key, value),
    removeItem: (key) => void kept.delete(key),
    keys: () => [...kept.keys()],
  };
}
