/** Resolves once the page has nothing better to do, or has kept busy for a while. */
export const idleTime = (): Promise<void> =>
  new Promise((resolve) => requestIdleCallback(() => resolve(), { timeout: 100 }));
