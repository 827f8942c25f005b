import { Palette } from '../../art/palette';
import { isInPlace } from '../../scene/isInPlace';
import { drawOutlined, type Piece } from '../drawOutlined';
import { pixelRect } from '../pixelRect';
import { STRIKE, WallMasonry } from './WallMasonry';
import type { WallConcept, WallState } from './wallState';

const FLOOR = 119;
const WOOD = { light: '#d9a566', plain: '#a8713f', dark: '#5e3c25' } as const;
const BACKING = '#1d1613';
const ACCENT = '#ff5b1f';

const brickPieces = (x: number, y: number): Piece[] => [
  ['#5d453b', x, y, 7, 3],
  ['#8b7359', x, y, 6, 1],
];

export function drawLadder(
  ctx: CanvasRenderingContext2D,
  x: number,
  top: number,
  bottom: number,
  isHighlighted = false,
): void {
  const height = bottom - top;
  pixelRect(ctx, BACKING, x - 1, top, 9, height);
  for (let y = top + 3; y < bottom; y += 5) pixelRect(ctx, WOOD.plain, x + 1, y, 5, 1);
  pixelRect(ctx, isHighlighted ? '#ffd08a' : WOOD.light, x, top, 1, height);
  pixelRect(ctx, WOOD.plain, x + 6, top, 1, height);
}

type Feet = Readonly<Record<'x' | 'y', number>>;

const drawPlank = (ctx: CanvasRenderingContext2D, { x, y }: Feet): void => pixelRect(ctx, WOOD.light, x - 7, y, 14, 1);

/** What carries him before the wall. */
function drawPerch(ctx: CanvasRenderingContext2D, feet: Feet): void {
  if (feet.y >= FLOOR) return;
  drawLadder(ctx, feet.x - 3, feet.y, FLOOR);
  drawPlank(ctx, feet);
}

/** `time`: the concept's clock. */
export function drawCart(ctx: CanvasRenderingContext2D, cart: NonNullable<WallState['cart']>, time: number): void {
  const x = Math.round(cart.x);
  const y = Math.round(cart.y);
  if (y < FLOOR) {
    for (const post of [x - 10, x + 9]) {
      pixelRect(ctx, BACKING, post - 1, y + 1, 3, FLOOR - y);
      pixelRect(ctx, WOOD.plain, post, y + 1, 1, FLOOR - y);
    }
  }
  const hub = cart.moving && Math.floor(13 * time) % 2 ? 1 : 0;
  const wheels = [x - 7, x + 7].flatMap((wheel): Piece[] => [
    [BACKING, wheel - 2, y - 4, 4, 4],
    [WOOD.light, wheel - 1 + hub, y - 3, 1, 1],
  ]);
  const load = [x - 11, x - 4, x + 3, x - 7, x].flatMap((left, index) =>
    brickPieces(left, index < 3 ? y - 13 : y - 16),
  );
  drawOutlined(ctx, [
    ...load,
    [WOOD.plain, x - 11, y - 9, 22, 5],
    [WOOD.dark, x - 11, y - 5, 22, 1],
    [WOOD.light, x - 12, y - 10, 24, 1],
    [ACCENT, x - 2, y - 8, 4, 2],
    ...wheels,
  ]);
  pixelRect(ctx, WOOD.light, x - 13, y, 26, 1);
}

/** The bricks in his hands, then the strokes of his trowel. */
function drawWork(ctx: CanvasRenderingContext2D, { state, actor }: WallConcept): void {
  const { action, pose, cart } = state;
  if (!action || !pose || !cart || !isInPlace(actor)) return;
  const { u, walkStart } = action;
  if (u < 0.47) {
    const share = WallMasonry.clamp((u - walkStart + 0.1) / 0.1);
    const hands = pose.x + 8 * pose.dir;
    const x = cart.x + (hands - cart.x) * share - 3;
    drawOutlined(
      ctx,
      [0, 3, 6].flatMap((rise) => brickPieces(x, pose.y - 7 - rise)),
    );
  } else if (u < 0.64) {
    const x = pose.x + 8 * pose.dir + (Math.floor((u - 0.47) / 0.085) % 2 ? 2 : 0);
    drawOutlined(ctx, [
      ['#cfc6ba', x - 2, pose.y - 4, 5, 1],
      ['#8f867b', x - 1, pose.y - 3, 3, 1],
    ]);
  }
}

/** A disc of light in rows of whole pixels. */
function drawGlow(ctx: CanvasRenderingContext2D, x: number, y: number, radius: number): void {
  for (let row = 1 - radius; row < radius; row += 1) {
    const half = Math.round(Math.sqrt(radius * radius - row * row));
    pixelRect(ctx, 'rgb(255 176 84 / 4%)', x - half, y + row, 2 * half + 1, 1);
  }
}

/** It hangs beside him while he waits, and flares up now and then. */
function drawLantern(ctx: CanvasRenderingContext2D, time: number): void {
  const [x, y] = [139, 24];
  const isBright = Math.sin(3.1 * time) > 0.6;
  for (let radius = 8; radius <= 36; radius += 7) drawGlow(ctx, x, y + 5, isBright ? radius + 2 : radius);
  pixelRect(ctx, '#8b7359', x, y - 4, 1, 4);
  pixelRect(ctx, Palette.DIRT, x - 2, y, 5, 1);
  pixelRect(ctx, BACKING, x - 3, y + 1, 7, 7);
  pixelRect(ctx, isBright ? '#ffcf3a' : '#d98a2c', x - 2, y + 2, 5, 5);
  pixelRect(ctx, isBright ? '#fff3c4' : '#ffcf3a', x, y + 3, 1, 3);
  pixelRect(ctx, Palette.DIRT, x - 3, y + 8, 7, 1);
}

const GRAIN_CYCLE = 3.7;

/** A grain of dust from one joint after the other. */
function drawGrain(ctx: CanvasRenderingContext2D, time: number): void {
  const fallen = time % GRAIN_CYCLE;
  if (fallen >= 1.1) return;
  pixelRect(ctx, '#8b7359', 43 + 17 * (Math.floor(time / GRAIN_CYCLE) % 5), 23 + 75 * fallen * fallen, 1, 1);
}

/** The blow, for the blink of an eye. */
function drawImpact(ctx: CanvasRenderingContext2D, { elapsed, state }: WallConcept): void {
  const since = elapsed - 0.2 * state.duration;
  if (since < 0 || since > 0.1) return;
  const reach = since < 0.05 ? 4 : 8;
  for (const [dx, dy] of [
    [0, -1],
    [1, -1],
    [1, 0],
    [1, 1],
    [-1, -1],
  ] as const) {
    for (let step = reach - 2; step <= reach + 1; step += 1) {
      pixelRect(ctx, step < reach ? '#ffcf3a' : Palette.HALO, STRIKE.x + 2 + dx * step, STRIKE.y + dy * step, 1, 1);
    }
  }
}

/** What stands and lies about in each phase. */
export function drawProps(ctx: CanvasRenderingContext2D, concept: WallConcept): void {
  const { phase, state, actor, elapsed, progress } = concept;
  const { pose, cart } = state;
  if (phase === 'cover') {
    if (cart) drawCart(ctx, cart, elapsed);
    if (pose) drawPerch(ctx, pose);
    // Whoever was dropped has a way back of his own.
    if (actor.recovery && actor.vy === 0) drawPerch(ctx, actor);
    drawWork(ctx, concept);
  } else if (phase === 'rest') {
    drawLadder(ctx, 177, 10, FLOOR);
    drawLantern(ctx, elapsed);
    drawGrain(ctx, elapsed);
  } else if (phase === 'uncover' && progress < 0.42) {
    drawLadder(ctx, 87, 60, FLOOR, true);
    if (pose) drawPlank(ctx, pose);
    if (isInPlace(actor)) drawImpact(ctx, concept);
  } else if (phase === 'fastUncover' && !state.flight && pose) {
    drawPerch(ctx, pose);
  }
}
