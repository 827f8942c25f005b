import { between, swell } from '../kit/act';
import { at, disc, shape } from '../kit/shapes';
import { type Sign, turnAbout } from './sign';

export const cherries: Sign = {
  board: shape(
    'M240 10L276 48L328 34L344 84L396 92L394 144L442 166L420 214L456 252L418 288L432 338L382 352L374 402L322 398L296 444L250 418L206 448L180 402L128 410L116 358L64 350L76 300L32 270L66 228L40 182L88 156L82 104L134 92L148 40L200 50Z',
  ),
  boardColour: '#3a0f1c',
  rim: '#d8354a',
  digits: { x: 240, y: 270, size: 0.8, colour: '#fff2c0' },
  // Somebody was here first: three bites, and a fresh one is served.
  change(ctx, beat, { old, fresh }) {
    const bites = Math.floor(beat / 0.17 + 0.5);
    if (bites < 4) {
      ctx.save();
      const left = new Path2D();
      left.rect(-80, -90, 160, 180);
      for (const [x, y] of [
        [22, -40],
        [-22, -4],
        [20, 36],
      ].slice(0, Math.max(0, bites)) as [number, number][])
        left.addPath(disc(x, y, 29));
      ctx.clip(left, 'evenodd');
      old();
      ctx.restore();
    }
    const served = between(beat, 0.6, 1.1);
    if (served > 0) at(ctx, 0, 0, () => fresh(served), 0, 0.4 + served * 0.6 + swell(beat, 0.9, 1.4) * 0.14);
  },
  tubes: [
    {
      path: 'M196 250C160 250 148 222 156 200C164 180 190 176 202 190C216 176 240 182 244 204C248 228 228 250 196 250Z',
      colour: '#ff3b4e',
      width: 8,
      act: (ctx, beat) => turnAbout(ctx, 272, 88, Math.sin(beat * 8) * 0.1 * swell(beat, -1.9, 2.2)),
    },
    {
      path: 'M292 240C260 240 250 214 256 194C264 174 286 172 298 184C312 172 334 178 338 198C342 222 322 240 292 240Z',
      colour: '#ff3b4e',
      width: 8,
    },
    { path: 'M202 188C206 140 232 106 272 88C290 120 298 150 298 184', colour: '#4ff08a', width: 6 },
    { path: 'M272 88C300 64 336 76 346 100C318 116 286 110 272 88Z', colour: '#4ff08a', width: 6 },
    { path: 'M168 214C170 204 176 200 182 200M268 206C270 196 276 192 282 192', colour: '#ffb3bb', width: 4 },
  ],
  bulbs: {
    path: 'M240 10L276 48L328 34L344 84L396 92L394 144L442 166L420 214L456 252L418 288L432 338L382 352L374 402L322 398L296 444L250 418L206 448L180 402L128 410L116 358L64 350L76 300L32 270L66 228L40 182L88 156L82 104L134 92L148 40L200 50Z',
    count: 28,
    colour: '#ffe9a0',
  },
};
