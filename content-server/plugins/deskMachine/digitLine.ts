import { fill, line, puffy } from '../kit/materials';
import { segments } from '../kit/segments';
import { at, box, disc, shape } from '../kit/shapes';
import type { Ctx, Scene } from './scene';

/** The belt's upper side, where the hand takes a numeral from it, and how far apart they come. */
const [TOP, END, APART] = [450, 430, 148] as const;
/** It has arrived at this second of the minute. */
const ARRIVED = 56;

/** Half a numeral's height: it stands on the belt, and hangs in the claw by the same. */
const HALF = 21;
export const GRIP = [END, TOP - HALF] as const;

/** The belt that he has worked at for forty years, on the part of it that never moves. */
export function drawBelt(ctx: Ctx): void {
  puffy(ctx, box(8, TOP, 464, 24, 12), '#46535f', 7, 0.35);
  for (let x = 22; x < 470; x += 62.3) {
    fill(ctx, disc(x, TOP + 12, 7.5), '#22303a');
    fill(ctx, disc(x, TOP + 12, 3), '#9fb0ba');
  }
}

/** The lit bars of the ten digits. */
const BARS = Array.from({ length: 10 }, (_, digit) =>
  segments(digit, -11, -15, 22, 30, 6).flatMap(([bar, isLit]) => (isLit ? [bar] : [])),
);

/** Bars are put in one after the other, so that each numeral is whole when its minute comes. */
export function numeral({ piece }: Scene, name: string, digit: number, done = 1): void {
  const bars = BARS[digit] ?? [];
  const count = Math.floor(bars.length * Math.min(1, done));
  piece(name, `${digit}/${count}`, 30, (still) => {
    puffy(still, box(-17, -HALF, 34, HALF * 2, 6), '#1c2c33', 4, 0.3);
    for (const [index, bar] of bars.entries()) fill(still, bar, index < count ? '#ffb347' : '#31444c');
  });
}

/** `isTaken` tells that the first is in his hand. */
export function digitLine(scene: Scene, isTaken: boolean): void {
  const { ctx, now, piece } = scene;
  const way = Math.min(1, (now.time % 60) / ARRIVED);
  for (let place = isTaken ? 1 : 0; place < 3; place += 1) {
    const x = END - (place + 1 - way) * APART;
    if (x < 34) continue;
    const digit = (now.minute + 1 + place) % 10;
    at(ctx, x, TOP - HALF, () => numeral(scene, `numeral${place}`, digit, (x - 40) / 300));
  }
  // Notches show that it runs.
  ctx.save();
  ctx.setLineDash([3, APART / 8 - 3]);
  ctx.lineDashOffset = -way * APART;
  line(ctx, shape(`M20 ${TOP + 1.5}H460`), 'rgba(255,255,255,.4)', 3, 'butt');
  ctx.restore();
  at(ctx, 34, TOP - 18, () =>
    piece('press', '', 46, (still) => {
      puffy(still, box(-25, -26, 50, 46, 9), '#e0a23a', 8, 0.3);
      fill(still, box(-14, -15, 28, 7, 3), '#8a5a1c');
      fill(still, disc(0, 5, 5), '#f2543d');
    }),
  );
}
