import type { Display } from '../../platform';

/** Films that another program shows, each with a display for itself: what the application may notice of others. */
export class SimulatedFilms {
  readonly #displays: () => readonly Display[];
  readonly #onChange: () => void;
  readonly #playing = new Set<number>();

  constructor(displays: () => readonly Display[], onChange: () => void) {
    this.#displays = displays;
    this.#onChange = onChange;
  }

  /** The displays that they fill. */
  displays(): readonly Display[] {
    return this.#displays().filter(({ id }) => this.#playing.has(id));
  }

  play(displayId: number): void {
    if (!this.#displays().some(({ id }) => id === displayId)) throw new Error(`There is no display ${displayId}.`);
    this.#playing.add(displayId);
    this.#onChange();
  }

  end(displayId: number): void {
    if (this.#playing.delete(displayId)) this.#onChange();
  }
}
