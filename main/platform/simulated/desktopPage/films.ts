/*
 * Lays a drawn film over each display that is said to play one. `draw` compares the displays with
 * the films already shown, removes those that have ended, and places the rest, making new ones on
 * the way. A click only tells the desktop's process; the film itself goes with a later `draw`.
 */
import './films.css';
import type { DisplayView, Surroundings } from '../wire/desktopView';
import type { FromUser } from '../wire/protocol';
import { button, drawing, element } from './element';
import type { Stage } from './stage';

/** A night train: wagons with lit windows, before hills that pass at another pace. */
const PICTURE = `<svg viewBox="0 0 960 400" preserveAspectRatio="xMidYMid slice" aria-hidden="true">
  <defs><linearGradient id="film-sky" x1="0" y1="0" x2="0" y2="1">
    <stop offset="0" stop-color="#0e1130"/><stop offset="1" stop-color="#7a4567"/></linearGradient></defs>
  <path d="M0 0h960v400H0z" fill="url(#film-sky)"/>
  <circle cx="720" cy="112" r="34" fill="#f3e6c8"/>
  <path class="film-hills" d="M0 290q120-90 240 0t240 0 240 0 240 0 240 0V400H0z" fill="#2a2350"/>
  <path d="M0 342h960v58H0z" fill="#0b0c1e"/>
  <path d="M0 338h960" stroke="#c9a27a" stroke-width="2"/>
  <g class="film-train">${[0, 1, 2, 3, 4, 5]
    .map(
      (wagon) => `<g transform="translate(${wagon * 190 - 90} 272)">
      <rect width="180" height="58" rx="9" fill="#171a3d"/>
      <path d="M16 14h22v20H16zM52 14h22v20H52zM88 14h22v20H88zM124 14h22v20h-22z" fill="#ffcf7a"/>
      <path d="M18 58a9 9 0 0 0 18 0M146 58a9 9 0 0 0 18 0" fill="#0b0c1e"/></g>`,
    )
    .join('')}</g>
</svg>`;

/** Films of another program, each over a whole display. */
export class FilmsOnStage {
  readonly #stage: Stage;
  readonly #tell: (message: FromUser) => void;
  /**
   * Films on the stage by display id. An entry and its element come and go together.
   */
  readonly #shown = new Map<number, HTMLElement>();

  constructor(stage: Stage, tell: (message: FromUser) => void) {
    this.#stage = stage;
    this.#tell = tell;
  }

  draw({ displays }: Surroundings): void {
    const playing = displays.filter(({ hasFilm }) => hasFilm);
    for (const [id, film] of this.#shown) {
      // Covers both a film that has ended and a display that is no longer there.
      if (playing.some((display) => display.id === id)) continue;
      film.remove();
      this.#shown.delete(id);
    }
    // Known films are placed again too, so they follow a display whose bounds have changed.
    for (const { id, bounds } of playing) this.#stage.place(this.#film(id), bounds);
  }

  #film(display: DisplayView['id']): HTMLElement {
    // One element per display: without this each `draw` would stack another film on the last.
    const known = this.#shown.get(display);
    if (known) return known;
    const leave = () => this.#tell({ kind: 'film', display, isPlaying: false });
    const film = button('film', 'End the film', leave, drawing(PICTURE), element('span', '', 'A click ends the film'));
    this.#shown.set(display, film);
    this.#stage.root.append(film);
    return film;
  }
}
