import { between, swell } from '../kit/act';
import { APART, sinceOf } from '../kit/occasion';
import type { Pixels } from '../kit/pixels';
import type { Moment } from '../kit/time';

const LASTS = 6;

/** The chest's own opinion of order. */
interface Mimic {
  readonly second: number;
  /** Pixels between its lid and its box. */
  readonly open: number;
  /** How far its tongue hangs out. */
  readonly tongue: number;
  /** 1 while the slime stands beside it. */
  readonly caught: number;
}

export function mimicAt(now: Moment): Mimic {
  const second = sinceOf(now, 222, LASTS, APART);
  const caught = between(second, 2.4, 3.1) - between(second, 5, LASTS);
  return {
    second,
    open: Math.round(between(second, 0.3, 0.6) * 2 + between(second, 0.9, 1.5) * 6 - between(second, 3.6, 3.75) * 8),
    tongue: between(second, 1.5, 2.1) - between(second, 3.4, 3.6),
    caught,
  };
}

/** The chest from 51 to 69, with its lid up: somebody lives in there. */
export function drawMimic(p: Pixels, { second, open, tongue }: Mimic): void {
  if (open <= 0) return;
  const lid = 57 - open;
  p.box(51, lid, 19, open + 1, '#3a1224');
  p.box(51, lid - 4, 19, 4, '#c98048');
  p.box(51, lid - 1, 19, 1, '#5a3020');
  p.box(58, lid - 2, 5, 3, '#f7c63d');
  for (let x = 52; x < 69; x += 3) {
    p.box(x, lid, 2, 1, '#fdfdf6');
    p.box(x + 1, 56, 2, 1, '#fdfdf6');
  }
  if (open > 4) {
    const look = second > 2.6 ? -1 : 0;
    for (const eye of [56, 63]) {
      p.box(eye, lid + 2, 3, 3, '#fff08a');
      p.box(eye + 1 + look, lid + 3, 1, 2, '#1e1532');
    }
  }
  const long = Math.round(tongue * 10);
  if (long > 0) {
    p.box(53, 56, 4, long, '#f06a8a');
    p.box(54, 56, 1, Math.max(0, long - 1), '#c9406a');
  }
  const drool = swell(second, 2, 3.4);
  if (drool > 0) p.box(50, 67, 8, 1, '#a8e8f0');
}
