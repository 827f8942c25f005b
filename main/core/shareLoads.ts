/** Loads by key: whoever asks for one that is under way gets the same. */
export function shareLoads<Result>(): (key: string, load: () => Promise<Result>) => Promise<Result> {
  const pending = new Map<string, Promise<Result>>();
  return (key, load) => {
    const shared = pending.get(key) ?? load().finally(() => pending.delete(key));
    pending.set(key, shared);
    return shared;
  };
}
