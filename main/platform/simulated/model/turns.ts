/** Work that a desktop does a moment later. Microtasks, so that a test with a fake clock needn't advance it. */
export class Turns {
  #pending = 0;

  soon(task: () => void): void {
    this.#pending += 1;
    queueMicrotask(() => {
      this.#pending -= 1;
      task();
    });
  }

  /** Calls the task a moment later, once for all that ask for it until then. */
  gathered(task: () => void): () => void {
    let isDue = false;
    return () => {
      if (isDue) return;
      isDue = true;
      this.soon(() => {
        isDue = false;
        task();
      });
    };
  }

  /** Resolves when nothing is left to happen by itself; timers don't count. */
  async settled(): Promise<void> {
    const TICKS_OF_A_LONG_CHAIN = 32;
    do {
      for (let tick = 0; tick < TICKS_OF_A_LONG_CHAIN; tick += 1) await null;
    } while (this.#pending > 0);
  }
}
