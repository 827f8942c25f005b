const REST_MS = 250;

/** A window that is being dragged larger or smaller: costly pictures wait for its last size. */
export class Resizing {
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly onRest: () => void) {}

  get isUnderWay(): boolean {
    return this.timer !== undefined;
  }

  goOn(): void {
    this.end();
    this.timer = setTimeout(() => {
      this.timer = undefined;
      this.onRest();
    }, REST_MS);
  }

  end(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }
}
