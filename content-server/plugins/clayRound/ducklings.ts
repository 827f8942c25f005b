import { beatOf, between } from '../kit/act';
import { at } from '../kit/shapes';
import { swing } from '../kit/time';
import { onRound } from './round';
import type { Life } from './surprise';
import { drawDuckling } from './walkers';

/** How far out they swim, how far the first is behind her, and each behind the one before it, in radians. */
const [PATH, FIRST, APART] = [156, 0.66, 0.29];
const FILE = 3;

/** Where one of them swims; the one after the last is free. */
export const inFile = (index: number): number => FIRST + index * APART;

/** Her ducklings, in single file. When she moves on, each waits for the one before it. */
export function drawFile({ ctx, now, figure }: Life): void {
  const beat = beatOf(now);
  for (let index = 0; index < FILE; index += 1) {
    const wait = index * 0.35;
    const minute = now.minute + between(beat, wait - 1.4, wait + 0.4) - Number(beat >= 0);
    const angle = (minute / 30) * Math.PI - inFile(index);
    const out = PATH + swing(now, 2, index * 0.3) * 2;
    at(
      ctx,
      ...onRound(angle, out),
      () => figure('duckling', 34, (pen) => at(pen, 0, 0, () => drawDuckling(pen), 0, 0.46)),
      angle + swing(now, 2, index * 0.3 + 0.25) * 0.12,
    );
  }
}
