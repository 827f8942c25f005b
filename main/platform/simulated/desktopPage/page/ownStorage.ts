/** Frames of a tab share one session storage, where windows have one each. */
export function installOwnSessionStorage(items: Map<string, string>): void {
  const methods = {
    getItem: (name: string) => items.get(String(name)) ?? null,
    setItem: (name: string, value: string) => void items.set(String(name), String(value)),
    removeItem: (name: string) => void items.delete(String(name)),
    clear: () => items.clear(),
    key: (index: number) => [...items.keys()][index] ?? null,
  };
  const storage = new Proxy(methods, {
    // The methods win over items of the same name: an item called `clear` can be read only through
    // `getItem`. Symbols have no value here.
    get: (_, name) => {
      if (name === 'length') return items.size;
      return typeof name === 'string' ? (Reflect.get(methods, name) ?? items.get(name)) : undefined;
    },
    set: (_, name, value) => {
      methods.setItem(String(name), value);
      // Without true, an assignment in strict code would throw.
      return true;
    },
    deleteProperty: (_, name) => {
      items.delete(String(name));
      return true;
    },
    has: (_, name) => name in methods || items.has(String(name)),
    // Lists the items alone, so that `Object.keys` doesn't show the methods.
    ownKeys: () => [...items.keys()],
    getOwnPropertyDescriptor: (_, name) => {
      const value = items.get(String(name));
      // Must be configurable: a proxy may not report a fixed property that its target lacks.
      return value === undefined ? undefined : { value, writable: true, enumerable: true, configurable: true };
    },
  });
  Object.defineProperty(window, 'sessionStorage', { value: storage, configurable: true });
}
