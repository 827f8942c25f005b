/*
 * Draws the padlock and the alarm clock, choosing what to show from the phase, the progress and
 * the state. The same padlock serves in its place and on its flight, so both look alike. Each
 * exported function returns without drawing when its moment is not there.
 */
import { alarmSunk } from '../alarmSunk';
import { drawOutlined, type Piece } from '../drawOutlined';
import { pixelRect } from '../pixelRect';
import { KICK } from './ShutterMotion';
import type { ShutterConcept } from './shutter';

/**
 * The body is drawn around this point, and the kicked lock starts from it.
 */
const LOCK = { x: 100, y: 115 };

/** Open, its shackle has swung aside. */
function drawPadlock(ctx: CanvasRenderingContext2D, x: number, y: number, isClosed: boolean): void {
  const shackle: readonly Piece[] = isClosed
    ? [
        ['#f1ede6', x - 2, y - 5, 5, 1],
        ['#66605a', x - 3, y - 4, 1, 3],
        ['#66605a', x + 3, y - 4, 1, 3],
      ]
    : [
        ['#f1ede6', x + 4, y - 7, 5, 1],
        ['#66605a', x + 3, y - 6, 1, 5],
        ['#66605a', x + 9, y - 6, 1, 3],
      ];
  const body: readonly Piece[] = [
    ['#ffcf3a', x - 4, y - 1, 9, 5],
    ['#9d6427', x - 3, y + 3, 7, 1],
    ['#141414', x, y, 1, 3],
  ];
  drawOutlined(ctx, [...shackle, ...body], '#141414');
}

/** It hangs there open before it snaps shut. */
export function drawLock(ctx: CanvasRenderingContext2D, { state }: ShutterConcept): void {
  // During the latch it appears only when the door is fully down at 120, open at first. Once
  // `lock` is set it is drawn closed in any mode.
  const isOpen = state.mode === 'unlock' || (state.mode === 'latch' && state.bottom >= 120);
  if (state.lock || isOpen) drawPadlock(ctx, LOCK.x, LOCK.y, state.lock);
}

/** The padlock has just snapped shut. */
export function drawGlint(ctx: CanvasRenderingContext2D, { phase, progress }: ShutterConcept): void {
  // In a cover of 10 s this lasts from 9.75 to 9.9 s.
  if (phase !== 'cover' || progress < 0.975 || progress > 0.99) return;
  pixelRect(ctx, '#f1ede6', 107, 108, 5, 1);
  pixelRect(ctx, '#f1ede6', 109, 106, 1, 5);
}

/** The alarm clock hops three times. */
export function drawAlarm(ctx: CanvasRenderingContext2D, { phase, progress }: ShutterConcept): void {
  if (phase !== 'uncover') return;
  // The sine runs through three half waves, made positive. The clock is 5 pixels up at progress
  // 0.04, 0.12 and 0.2, and back down at 0.08, 0.16 and 0.24.
  const hop = progress < 0.24 ? 5 * Math.abs(Math.sin((progress / 0.24) * 3 * Math.PI)) : 0;
  const x = 50;
  const y = Math.round(115 - hop + alarmSunk(progress));
  pixelRect(ctx, '#141414', x - 5, y - 7, 11, 9);
  pixelRect(ctx, '#ff5b1f', x - 4, y - 6, 9, 7);
  pixelRect(ctx, '#f1ede6', x - 2, y - 5, 5, 5);
  pixelRect(ctx, '#141414', x, y - 4, 1, 3);
  pixelRect(ctx, '#141414', x, y - 2, 2, 1);
  for (const bell of [x - 6, x + 4]) pixelRect(ctx, '#ffcf3a', bell, y - 8, 3, 2);
  for (const foot of [x - 3, x + 3]) pixelRect(ctx, '#66605a', foot, y + 1, 1, 2);
}

/** Off to the right, in an arc. */
export function drawKickedLock(ctx: CanvasRenderingContext2D, { phase, progress, state }: ShutterConcept): void {
  // If the skip began with the door at 115 or higher up, there is no padlock to kick.
  if (phase !== 'fastUncover' || progress < KICK || progress >= 0.85 || state.from <= 115) return;
  // Turns the share since the kick into seconds of a 0.7 s skip.
  const time = 0.7 * (progress - KICK);
  // It rises about 7 pixels in 0.25 s, is back at its old row after 0.5 s, and `min` stops it from
  // sinking lower.
  const y = Math.min(LOCK.y, LOCK.y - 55 * time + 110 * time * time);
  drawPadlock(ctx, Math.round(LOCK.x + 70 * time), Math.round(y), false);
}
