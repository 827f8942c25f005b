import { between } from '../kit/act';
import { APART, sinceOf } from '../kit/occasion';
import type { Pixels } from '../kit/pixels';
import { cycle, type Moment } from '../kit/time';

const COLOURS = { k: '#1e1532', o: '#f29a3c', l: '#ffd9a0', e: '#1e1532' } as const;

/** Walking to the right with its legs apart and together, sitting with its back to us, and looking round. */
const WALK = [
  [
    '.........k.k..',
    'k........kokok',
    'ok......kooook',
    'kok.....kooeok',
    '.kokkkkkkooolk',
    '..koooooooookk',
    '..koooooooook.',
    '..kokkkkkkok..',
    '..kk......kk..',
  ],
  [
    '.........k.k..',
    '.k.......kokok',
    '.ok.....kooook',
    '.kok....kooeok',
    '.kokkkkkkooolk',
    '..koooooooookk',
    '..koooooooook.',
    '...kokkkkok...',
    '...kk...kk....',
  ],
] as const;
const SIT = [
  '.k...k....',
  'kok.kok...',
  'kooooook..',
  'koooooook.',
  'koooooook.',
  '.kooooookk',
  '.koooookok',
  'kooooookok',
  'kooooookk.',
] as const;
const ROUND = [
  '.k...k....',
  'kok.kok...',
  'kooooook..',
  'koeooeook.',
  'koollook..',
  '.kooooookk',
  '.koooookok',
  'kooooookok',
  'kooooookk.',
] as const;

/** Seconds since a cat came to the doors, or 0. */
export const catAt = (now: Moment): number => sinceOf(now, 209, 6, APART);

/** It comes out between the wheels, has a good look inside, and decides against it. The tram waits for that, too. */
export function drawCat(p: Pixels, now: Moment, second: number): void {
  const sits = second > 1.3 && second < 4.7;
  const way = between(second, 0.1, 1.3) * 16 - between(second, 4.7, 5.9) * 16;
  const x = 15 + way;
  // Under the tram it is too dark to be seen.
  p.within(29, 40, 40, 40, () => {
    if (!sits) p.sprite(WALK[cycle(now, 0.4) < 0.5 ? 0 : 1] ?? [], x, 67, COLOURS, second > 4);
    else if (second > 3.1 && second < 4.1) p.sprite(ROUND, 35, 67, COLOURS);
    else p.sprite(SIT, 35, 67, COLOURS, cycle(now, 1) < 0.5);
  });
}
