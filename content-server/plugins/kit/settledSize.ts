const REST = 250;

/** The size that costly pictures are made for. It follows a window that is being dragged only once that rests. */
export class SettledSize {
  private size = 0;
  private asked = 0;
  private changedAt = Number.NEGATIVE_INFINITY;

  follow(size: number): number {
    const now = performance.now();
    const isResting = now - this.changedAt > REST;
    if (size !== this.asked) {
      this.asked = size;
      this.changedAt = now;
    }
    if (isResting) this.size = size;
    return this.size;
  }
}
