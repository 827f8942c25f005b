/*
 * Builds the desktop's background as one SVG string from the time of day and puts a copy on each
 * display. `Scene` looks at the clock every five seconds, and at once when `arrange` is called,
 * but draws again just when the displays, the hour or the minute differ from the last drawing.
 * `paint` takes its colors from `colorsAt` and the sun or moon from `discAt`, and layers the
 * shapes from back to front, so that later ones cover earlier ones.
 */
import './scene.css';
import type { DisplayView, Surroundings } from '../wire/desktopView';
import { drawing } from './element';
import type { Stage } from './stage';

/**
 * The ground of the desktop: hills cut from paper, and twelve stones on a ridge that tell the time.
 * The sun goes over them once a day; the stone of the hour glows, and a boat crosses the lake within the hour.
 */
const WIDTH = 1600;
const HEIGHT = 1000;

interface Light {
  readonly hour: number;
  /** Sky above and at the horizon, the disc, then hills from far to near, and the stones. */
  readonly colors: readonly [string, string, string, string, string, string, string, string];
}

/**
 * Ordered by hour, with the same colors at 0 and 24, so that midnight brings no jump. Colors need
 * six hex digits, since `channels` reads them by position.
 */
const LIGHTS: readonly Light[] = [
  { hour: 0, colors: ['#0c0e1f', '#1d2350', '#f3efe8', '#202a63', '#18204d', '#121838', '#0b0e22', '#2c3672'] },
  { hour: 5, colors: ['#171a3d', '#5b3f78', '#f3efe8', '#3a3a82', '#272c69', '#191e4b', '#0f1230', '#40478f'] },
  { hour: 7, colors: ['#f0c9a8', '#ffb38a', '#ff5b1f', '#c88a9b', '#6a62a8', '#3346a6', '#1c2568', '#f1ede6'] },
  { hour: 10, colors: ['#f1ede6', '#f8e6c4', '#ff5b1f', '#b9c3dd', '#7c8fce', '#3f55c4', '#1f2fa8', '#f1ede6'] },
  { hour: 16, colors: ['#f1ede6', '#fbdfae', '#ff5b1f', '#c3bfd6', '#8390cc', '#3f55c4', '#1f2fa8', '#f1ede6'] },
  { hour: 19, colors: ['#f6b78c', '#ff9a5c', '#ffcf3a', '#b5688b', '#6b4a98', '#35348f', '#181f5e', '#f6d9bd'] },
  { hour: 20.6, colors: ['#1d1f4b', '#6d3f6d', '#f3efe8', '#3f3a80', '#282b66', '#181c48', '#0e112d', '#474b92'] },
  { hour: 24, colors: ['#0c0e1f', '#1d2350', '#f3efe8', '#202a63', '#18204d', '#121838', '#0b0e22', '#2c3672'] },
];

const SUNRISE = 6;
const SUNSET = 20;
/**
 * Foot of the ridge and top of the lake; the boat and the glitter are placed from it.
 */
const WATERLINE = 838;

/** Crest of a range of hills: its height over the width of the picture. */
type Crest = (x: number) => number;

/**
 * In SVG y grows downwards, so a smaller result is a higher crest.
 */
const FAR: Crest = (x) => 560 - 46 * Math.sin(x / 236 + 0.4) - 26 * Math.sin(x / 97);
const MIDDLE: Crest = (x) => 650 - 38 * Math.sin(x / 290 + 2.6) - 16 * Math.sin(x / 120 + 1);
const RIDGE: Crest = (x) => 762 - 20 * Math.sin(x / 255 + 5.2) - 7 * Math.sin(x / 84);
const BANK: Crest = (x) => 940 - 34 * Math.cos(x / 420) - 12 * Math.sin(x / 150);

/**
 * Samples the crest at 81 points from 0 to 1600, then drops to the foot and closes along it. The
 * width has to be a multiple of the step, or the last point would fall short of the right edge.
 */
function hills(crest: Crest, foot: number, color: string): string {
  const STEP = 20;
  const points = Array.from(
    { length: WIDTH / STEP + 1 },
    (_, index) => `${index * STEP} ${crest(index * STEP).toFixed(1)}`,
  );
  return `<path d="M${points.join('L')}V${foot}H0z" fill="${color}"/>`;
}

/**
 * Red, green and blue as numbers: #ff5b1f gives 255, 91 and 31.
 */
const channels = (color: string) => [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));

function mix(one: string, other: string, share: number): string {
  const [from, to] = [channels(one), channels(other)];
  return `rgb(${from.map((value, index) => Math.round(value + ((to[index] ?? 0) - value) * share)).join(' ')})`;
}

function colorsAt(hour: number): readonly string[] {
  // The light after the hour and the one before it are blended. At 8:30 these are the lights of 7
  // and 10, with a share of 1.5 / 3 = 0.5.
  const next = Math.max(
    1,
    LIGHTS.findIndex((light) => light.hour > hour),
  );
  const [before, after] = [LIGHTS[next - 1], LIGHTS[next]];
  if (!before || !after) return [];
  const share = (hour - before.hour) / (after.hour - before.hour);
  return before.colors.map((color, index) => mix(color, after.colors[index] ?? color, share));
}

/** Sun and moon take turns along the same arc. */
function discAt(hour: number): { readonly x: number; readonly y: number; readonly isMoon: boolean } {
  const isMoon = hour < SUNRISE || hour >= SUNSET;
  // The night's arc takes 10 hours and the day's 14, so the moon moves faster.
  const length = isMoon ? 24 - SUNSET + SUNRISE : SUNSET - SUNRISE;
  // Part of the arc already done. At 1:00 the moon has (1 + 24 - 20) / 10 = 0.5 behind it and
  // stands at the top, x 800 and y 170. Adding 24 keeps the hours after midnight from going
  // negative.
  const share = ((hour + 24 - (isMoon ? SUNSET : SUNRISE)) % 24) / length;
  return { x: 130 + share * (WIDTH - 260), y: 610 - Math.sin(share * Math.PI) * 440, isMoon };
}

/** Stones of different size and lean; those of the quarters are taller. */
function stones(hour: number, quiet: string, lit: string): string {
  // Both 0 and 12 give 12, as on a clock face; 15:20 gives 3.
  const current = Math.floor(hour) % 12 || 12;
  return Array.from({ length: 12 }, (_, index) => {
    const number = index + 1;
    // Runs from 239 to 1361, which leaves the same margin on both sides.
    const x = 239 + index * 102;
    const height = (number % 3 === 0 ? 78 : 52) + (number % 2) * 6;
    // Between -2 and 2 degrees, worked out from the number alone, so that a stone keeps its lean
    // from one drawing to the next.
    const lean = (((number * 37) % 7) - 3) / 1.5;
    // The foot lies below the crest; the ridge is painted afterwards and hides it.
    return `<path transform="translate(${x} ${RIDGE(x) + 8}) rotate(${lean})" fill="${number === current ? lit : quiet}"
      d="M-12 6L-10 ${12 - height}Q-7 ${-height - 2} 3 ${-height}T11 ${16 - height}L13 6z"/>`;
  }).join('');
}

function stars(): string {
  return Array.from({ length: 70 }, (_, index) => {
    // Multiples of these two spread evenly, without rows.
    const [x, y] = [((index * 0.7549) % 1) * WIDTH, ((index * 0.5698) % 1) * 450];
    return `<circle cx="${x.toFixed()}" cy="${y.toFixed()}" r="${index % 5 === 0 ? 2 : 1.1}"/>`;
  }).join('');
}

/** The disc on the water: strokes that grow apart towards the viewer. */
function glitter(x: number, color: string): string {
  const strokes = [74, 104, 58, 88, 46].map((width, row) => {
    // Rows lie 0, 10.6, 24.4, 41.4 and 61.6 below the first.
    const y = WATERLINE + 8 + row * (9 + row * 1.6);
    return `M${x - width / 2 + ((row * 17) % 22)} ${y}h${width}`;
  });
  return `<path d="${strokes.join('')}" stroke="${color}" stroke-width="3.4" stroke-linecap="round" opacity=".75"/>`;
}

function paint(time: Date): string {
  const hour = time.getHours() + time.getMinutes() / 60;
  const [above = '', horizon = '', disc = '', far = '', middle = '', near = '', front = '', stone = ''] =
    colorsAt(hour);
  const { x, y, isMoon } = discAt(hour);
  // Starts at 90 on the full hour, is at 800 at half past, and begins again with the next hour.
  const boat = 90 + (time.getMinutes() / 60) * (WIDTH - 180);
  const shape = isMoon
    ? `<path d="M${x + 18} ${y - 58}a60 60 0 1 0 40 76a48 48 0 0 1-40-76z" fill="${disc}"/>`
    : `<circle cx="${x}" cy="${y}" r="92" fill="${disc}"/>`;
  // The picture covers a display of any shape; where height has to be cut, it is sky that goes,
  // and the lake stays.
  return `<svg viewBox="0 0 ${WIDTH} ${HEIGHT}" preserveAspectRatio="xMidYMax slice" aria-hidden="true">
    <defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="${above}"/><stop offset=".6" stop-color="${horizon}"/></linearGradient></defs>
    <path d="M0 0h${WIDTH}v${HEIGHT}H0z" fill="url(#sky)"/>
    ${isMoon ? `<g fill="#f3efe8" opacity=".75">${stars()}</g>` : ''}
    ${shape}
    ${hills(FAR, HEIGHT, far)}
    ${hills(MIDDLE, HEIGHT, middle)}
    ${stones(hour, stone, '#ff5b1f')}
    ${hills(RIDGE, WATERLINE, near)}
    <path d="M0 ${WATERLINE}h${WIDTH}V${HEIGHT}H0z" fill="${middle}"/>
    ${glitter(x, disc)}
    <g transform="translate(${boat} ${WATERLINE + 26})" fill="${stone}"><path d="M-24 0h48l-9 11h-30z"/><path d="M-3-4V-42L20-4z"/></g>
    ${hills(BANK, HEIGHT, front)}
  </svg>`;
}

/** Draws the ground of every display, and again when a minute has gone. */
export class Scene {
  readonly #stage: Stage;
  #surroundings: Surroundings | null = null;
  #grounds: SVGElement[] = [];
  #drawn = '';

  constructor(stage: Stage) {
    this.#stage = stage;
    setInterval(() => this.#draw(), 5000);
  }

  arrange(surroundings: Surroundings): void {
    this.#surroundings = surroundings;
    this.#draw();
  }

  #draw(): void {
    if (!this.#surroundings) return;
    const { displays, clockOffset } = this.#surroundings;
    const time = new Date(Date.now() + clockOffset);
    // The displays belong to the comparison, so that a new layout is drawn even within the same
    // minute.
    const seen = JSON.stringify([displays, time.getHours(), time.getMinutes()]);
    if (seen === this.#drawn) return;
    this.#drawn = seen;
    const markup = paint(time);
    const grounds = displays.map(({ bounds }: DisplayView) => {
      const ground = drawing(markup, 'ground');
      this.#stage.place(ground, bounds);
      return ground;
    });
    for (const old of this.#grounds) old.remove();
    this.#grounds = grounds;
    // Put before the stage's other children, so that these are painted over the ground in document
    // order.
    this.#stage.root.prepend(...grounds);
  }
}
