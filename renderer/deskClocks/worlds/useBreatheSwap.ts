/** Brings another world into this window. */
export const useBreatheSwap =
  (_currentWorldId: number | undefined, _preloadEnabled = false): (() => Promise<void>) =>
  async () => {};
