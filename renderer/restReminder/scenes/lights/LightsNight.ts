/*
 * Paints the night as if it covered the whole scene: sky, stars, land, and what the phase adds,
 * such as fire, eyes or smoke. Everything is computed from the scene's time and dawn, without
 * chance or memory between frames, so equal states give equal pictures. LightsMask has render draw
 * on the sky layer and then cuts the day out of it. sun stands apart from render, because it
 * belongs to the day and must not be cut away with the night.
 */
import { SCENE_HEIGHT, SCENE_WIDTH } from '../../scene/RestScene';
import { clamp } from '../easing';
import { pixelRect } from '../pixelRect';
import { bayer } from './bayer';
import type { LightsConcept, LightsState } from './lights';

type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

const FLAMES = [
  ['...O...', '..OO...', '..OYO..', '.OYYOO.', 'OOYYYOO'],
  ['....O..', '..O.O..', '..OYOO.', '.OOYYO.', 'OOYYYOO'],
  ['...O...', '...OO..', '.OOYO..', '.OYYYO.', 'OOYYYOO'],
  ['..O....', '..OO.O.', '..OYYO.', '.OYYOO.', 'OOYYYOO'],
];
const FLAME_COLORS: Readonly<Record<string, string>> = { O: '#ff5b1f', Y: '#ffcf3a' };

/** Dark places between the trees. */
const LOOKOUTS = [
  [26, 104],
  [164, 101],
  [51, 103],
] as const;

const dawnRow = (dawn: number): number => SCENE_HEIGHT * (1 - dawn);

function stars(ctx: Context, { state: { dawn, time } }: LightsConcept): void {
  for (let star = 0; star < 68; star++) {
    const y = ((37 * star + 11) % 94) + 2;
    if (dawn > 0 && y > dawnRow(dawn)) continue;
    const twinkle = Math.sin(time * (1 + 0.2 * (star % 3)) + 2.4 * star);
    const color = twinkle > 0.65 ? '#aea9b6' : twinkle < -0.65 ? '#333345' : '#646076';
    pixelRect(ctx, color, ((73 * star + 19) % 190) + 1, y, 1, 1);
  }
}

/** One every nine seconds, on each display at its own time. */
function shootingStar(ctx: Context, { index, state: { time } }: LightsConcept): void {
  // Three seconds of offset for each display: the first sees its star at time 6.5, the second
  // already at 3.5. A fourth would coincide with the first, as 3 * 3 is a full cycle.
  const cycle = (time + 3 * index) % 9;
  if (cycle < 6.5 || cycle > 7.3) return;
  const way = 80 * (cycle - 6.5);
  for (let part = 6; part >= 0; part--) {
    pixelRect(ctx, part === 0 ? '#c6bdc2' : '#3e3b53', 45 + way - 2 * part, 13 + 0.32 * way - part, 1, 1);
  }
}

function fire(ctx: Context, { glow, time }: LightsState): void {
  pixelRect(ctx, '#0b0a12', 88, 99, 29, 2);
  pixelRect(ctx, '#0b0a12', 85, 101, 35, 8);
  const beat = Math.floor(7 * time) % 4;
  // Adds the glow to the colours beneath it. Mode and alpha have to go back to normal before the
  // log is drawn, or everything after it would be blended too.
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = beat % 2 ? 0.85 : 1;
  ctx.drawImage(glow, 0, 0);
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
  pixelRect(ctx, '#4a3126', 101, 107, 21, 2);
  for (const x of [99, 104, 117, 122]) pixelRect(ctx, '#3c3a44', x, 108, 3, 2);
  pixelRect(ctx, '#a23c1c', 107, 107, 9, 1);
  const flame = FLAMES[beat] ?? [];
  for (const [row, line] of flame.entries()) {
    for (const [column, letter] of [...line].entries()) {
      const color = FLAME_COLORS[letter];
      if (color) pixelRect(ctx, color, 108 + column, 102 + row, 1, 1);
    }
  }
  for (let spark = 0; spark < 3; spark++) {
    // The sparks are a third of a cycle apart. Each needs two seconds to climb 15 rows, then
    // starts again at the bottom.
    const rise = (0.5 * time + spark / 3) % 1;
    const color = rise < 0.5 ? '#ff9f35' : '#614139';
    pixelRect(ctx, color, 111 + 3 * Math.sin(8 * rise + spark), 101 - 15 * rise, 1, 1);
  }
}

/** Somebody in the woods is curious about the fire. */
function eyes(ctx: Context, time: number): void {
  const cycle = time % 7;
  const isBlinking = cycle > 4.9 && cycle < 5.05;
  if (cycle < 3.4 || cycle > 6.2 || isBlinking) return;
  // The place changes with the same period of seven seconds as the cycle, so the eyes move on
  // while they are hidden. At time 8 they are at the second lookout.
  const [x = 0, y = 0] = LOOKOUTS[Math.floor(time / 7) % LOOKOUTS.length] ?? [];
  const glance = cycle > 4.2 && cycle < 5.6 ? 1 : 0;
  for (const eye of [0, 3]) pixelRect(ctx, '#ffcf3a', x + eye + (x < SCENE_WIDTH / 2 ? glance : -glance), y, 1, 1);
}

function smoke(ctx: Context, dawn: number): void {
  for (let puff = 0; puff < 4; puff++) {
    pixelRect(ctx, '#605966', 110 + 2 * Math.sin(20 * dawn + puff), 106 - 80 * dawn - 3 * puff, 1, 2);
  }
}

function render(ctx: Context, concept: LightsConcept): void {
  const { phase, progress, state } = concept;
  pixelRect(ctx, '#0c0c1a', 0, 0, SCENE_WIDTH, SCENE_HEIGHT);
  stars(ctx, concept);
  // A streak would look wrong once the sky is being cleared, and dawn is above 0 only after the
  // uncover has begun.
  if (state.dawn === 0) shootingStar(ctx, concept);
  ctx.drawImage(state.land, 0, 0);
  if (phase === 'rest' || (phase === 'cover' && progress >= 0.97)) fire(ctx, state);
  if (phase === 'rest') eyes(ctx, state.time);
  if (phase === 'uncover' && state.dawn < 0.35) smoke(ctx, state.dawn);
}

/** Rises from the lower edge, and pales into the day. */
function sun(ctx: Context, { state: { dawn } }: LightsConcept): void {
  const [centerX, centerY] = [166, Math.round(119 - 32 * dawn)];
  // Full until dawn 0.7, then thinned out by the dither: at dawn 0.85 the strength is 0.5, which
  // leaves 8 of 16 pixels.
  const strength = clamp((1 - dawn) / 0.3);
  for (let row = -9; row <= 9; row++) {
    // 85 instead of the square of 9 keeps the outermost rows five pixels wide; with 81 they would
    // shrink to a single pixel.
    const half = Math.floor(Math.sqrt(85 - row * row));
    // Bands of haze before its lower half.
    if (row === 3 || row === 6 || row === 8) continue;
    for (let x = centerX - half; x <= centerX + half; x++) {
      if (16 * strength <= bayer(x, centerY + row)) continue;
      pixelRect(ctx, row < -4 ? '#ffcf3a' : '#ff5b1f', x, centerY + row, 1, 1);
    }
  }
  for (let x = 0; x < SCENE_WIDTH; x += 4) pixelRect(ctx, '#ac6f39', x, dawnRow(dawn), 2, 1);
}

export const LightsNight = { render, fire, sun };
