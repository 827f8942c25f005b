/*
 * A boiled egg in a cup with the date on its shell, while a chick visits outside. back, date and
 * leaf make up the still picture; live adds the beads that count the hour, and then the chick.
 * answer sets the lean of the egg and of the beads, so both tilt as one when somebody inside
 * knocks.
 */
import { chance } from '../kit/chance';
import { mix } from '../kit/colour';
import { fill, outward, puffy } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import { words } from '../kit/today';
import { answer, chick } from './chick';
import { leaning, type Thing } from './thing';

export const egg: Thing = {
  back(ctx) {
    fill(ctx, disc(240, 462, 130, 11), 'rgba(40,24,60,.22)');
    const egg = shape(
      'M240 10C330 10 392 130 392 226C392 316 326 372 240 372C154 372 88 316 88 226C88 130 150 10 240 10Z',
    );
    puffy(ctx, egg, '#f0c294', 30, 0.35);
    ctx.save();
    ctx.clip(egg);
    // The freckles start from the fixed number 11 and take three values each, in order. One more
    // call to next inside the loop would shift all the freckles after it.
    const next = chance(11);
    for (let dot = 0; dot < 90; dot += 1)
      fill(ctx, disc(80 + next() * 320, 10 + next() * 350, 1 + next() * 2.4), 'rgba(160,96,56,.35)');
    fill(ctx, disc(176, 108, 34, 56, 0.45), outward(ctx, 176, 108, 56, 'rgba(255,255,255,.75)', 'rgba(255,255,255,0)'));
    ctx.restore();
    puffy(
      ctx,
      shape(
        'M104 302C150 326 330 326 376 302C378 370 330 400 276 408L284 440H330C344 440 350 466 334 466H146C130 466 136 440 150 440H196L204 408C150 400 102 370 104 302Z',
      ),
      '#4a8fd0',
      17,
      0.3,
    );
  },
  date(ctx, today) {
    at(
      ctx,
      240,
      190,
      () => {
        words(ctx, today.weekday, 0, -74, 30, '#c9352c', 180, 2);
        words(ctx, today.day, 0, 48, 124, '#c9352c');
        words(ctx, today.month, 0, 87, 30, '#c9352c', 220, 2);
      },
      -0.06,
    );
  },
  leaf: shape(
    'M240 10C330 10 392 130 392 226C392 258 384 284 371 304C330 320 150 320 109 304C96 284 88 258 88 226C88 130 150 10 240 10Z',
  ),
  // The shell breaks in two, and under it is the next egg.
  leave(ctx, share, leaf) {
    // Half way through, the shell is still 0.875 opaque; most of the fading comes at the end.
    ctx.globalAlpha = 1 - share ** 3;
    for (const side of [-1, 1]) {
      ctx.save();
      // Each half moves around (240, 300), low in the shell. At share 0.5 it is 35 to its side, 15
      // lower, turned by 0.3 and at 0.775 of its size. The whole leaf is painted twice, and the
      // clip, set after the transform, travels with its half.
      ctx.translate(240 + side * share * 70, 300 + share ** 2 * 60);
      ctx.rotate(side * share * 0.6);
      ctx.scale(1 - share * 0.45, 1 - share * 0.45);
      ctx.translate(-240, -300);
      ctx.clip(side < 0 ? LEFT_SHELL : RIGHT_SHELL);
      leaf();
      ctx.restore();
    }
  },
  lean: answer,
  live(view) {
    const { stage, now } = view;
    const { ctx } = stage;
    // Each bead of the cup takes five minutes to turn to gold.
    leaning(ctx, answer(now), () =>
      stage.still('beads', `${now.minute}/${view.hour}`, (pen) => {
        for (let bead = 0; bead < 12; bead += 1) {
          const x = 129 + bead * 20.2;
          // At minute 13 the sum is 2.6 - bead: beads 0 and 1 are gold, bead 2 is at 0.6 and the
          // rest are white. Twelve beads of five minutes fill the hour, and at minute 0 all are
          // white again.
          const gold = Math.min(1, Math.max(0, now.minute / 5 - bead));
          puffy(pen, disc(x, 353 - Math.abs(x - 240) * 0.12, 8.4), mix('#ffffff', '#ffc21f', gold), 3, 0.15);
        }
        sunlit(pen, view.light);
      }),
    );
    chick(view);
  },
};

/**
 * Both halves use this one line, so they fit together without gap or overlap. It runs from above
 * the egg to below the leaf's lower edge; if the leaf grows, this has to grow too.
 */
const CRACK = 'L228 60L250 96L226 140L252 186L230 232L250 276L240 330';
const LEFT_SHELL = shape(`M240 0${CRACK}H60V0Z`);
const RIGHT_SHELL = shape(`M240 0${CRACK}H420V0Z`);
