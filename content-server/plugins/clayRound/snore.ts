import { fill, line } from '../kit/materials';
import { disc } from '../kit/shapes';
import { swing } from '../kit/time';
import { CENTRE } from './round';
import type { Life } from './surprise';

/** Where his nose is. */
const [OUT, AHEAD] = [161, 83];
/** When the bubble begins to grow, and when it bursts: it wakes him in time for his step. */
const [FROM, BURST, DRY] = [3.4, 58, 58.6];

/** He sleeps until his bubble bursts, once a minute, or until he has something better to do. */
export function snore({ ctx, now, place, busy }: Life): void {
  const second = now.time % 60;
  if (second < FROM || second > DRY || busy === 1) return;
  const grown = Math.min(1, (second - FROM) / (BURST - FROM));
  const size = Math.min(1, second - FROM) * (1 - busy) * (8 + grown * 10 + swing(now, 2) * 3.5 * (1 - grown * 0.4));
  const ahead = AHEAD + size;
  const x = CENTRE + Math.sin(place) * OUT + Math.cos(place) * ahead;
  const y = CENTRE - Math.cos(place) * OUT + Math.sin(place) * ahead;
  if (second < BURST) {
    const bubble = disc(x, y, size);
    fill(ctx, bubble, 'rgba(226,244,255,.78)');
    line(ctx, bubble, '#8fc4e4', 2.4);
    fill(ctx, disc(x - size * 0.36, y - size * 0.4, size * 0.26), '#ffffff');
    return;
  }
  const burst = (second - BURST) / (DRY - BURST);
  const [near, far] = [size * (0.9 + burst * 0.5), size * (1.2 + burst * 0.9)];
  const rays = new Path2D();
  for (let drop = 0; drop < 8; drop += 1) {
    const way = (drop / 8) * Math.PI * 2;
    rays.moveTo(x + Math.cos(way) * near, y + Math.sin(way) * near);
    rays.lineTo(x + Math.cos(way) * far, y + Math.sin(way) * far);
  }
  ctx.globalAlpha = 1 - burst;
  line(ctx, rays, '#f2fbff', 4);
  ctx.globalAlpha = 1;
}
