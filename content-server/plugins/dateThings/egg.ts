import { swell } from '../kit/act';
import { chance } from '../kit/chance';
import { mix } from '../kit/colour';
import { fill, line, outward, puffy } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import { swing } from '../kit/time';
import { words } from '../kit/today';
import { prop, type Thing } from './thing';

type Ctx = CanvasRenderingContext2D;

export const egg: Thing = {
  back(ctx) {
    fill(ctx, disc(240, 462, 130, 11), 'rgba(40,24,60,.22)');
    const egg = shape(
      'M240 10C330 10 392 130 392 226C392 316 326 372 240 372C154 372 88 316 88 226C88 130 150 10 240 10Z',
    );
    puffy(ctx, egg, '#f0c294', 30, 0.35);
    ctx.save();
    ctx.clip(egg);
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
    ctx.globalAlpha = 1 - share ** 3;
    for (const side of [-1, 1]) {
      ctx.save();
      ctx.translate(240 + side * share * 90, 300 + share ** 2 * 60);
      ctx.rotate(side * share * 0.6);
      ctx.translate(-240, -300);
      ctx.clip(side < 0 ? LEFT_SHELL : RIGHT_SHELL);
      leaf();
      ctx.restore();
    }
  },
  live(view) {
    const { stage, now, beat } = view;
    const { ctx } = stage;
    // Each bead of the cup takes five minutes to turn to gold.
    stage.still('beads', `${now.minute}/${view.hour}`, (pen) => {
      for (let bead = 0; bead < 12; bead += 1) {
        const x = 129 + bead * 20.2;
        const gold = Math.min(1, Math.max(0, now.minute / 5 - bead));
        puffy(pen, disc(x, 353 - Math.abs(x - 240) * 0.12, 8.4), mix('#ffffff', '#ffc21f', gold), 3, 0.15);
      }
      sunlit(pen, view.light);
    });
    const crouch = swell(beat, -2, 0.1);
    const hop = Math.max(0, swing(now, 1)) * 5 + swell(beat, 0, 0.9) * 64 + swell(beat, 0.9, 1.5) * 18;
    at(
      ctx,
      410,
      452 - hop,
      () => {
        line(ctx, shape('M-9 0V12M9 0V12'), '#f2803c', 4);
        at(ctx, 0, -26, () => {
          prop(view, 'chick', 54, chick);
          const flap = swell(beat, 0, 1.5) * Math.sin(beat * 22);
          at(ctx, 6, 2, () => prop(view, 'wing', 26, wing), -Math.abs(flap) * 1.3);
        });
      },
      -crouch * 0.16,
      1 + crouch * 0.06,
      1 - crouch * 0.14,
    );
  },
};

const CRACK = 'L228 60L250 96L226 140L252 186L230 232L250 276L240 330';
const LEFT_SHELL = shape(`M240 0${CRACK}H60V0Z`);
const RIGHT_SHELL = shape(`M240 0${CRACK}H420V0Z`);

function chick(ctx: Ctx): void {
  puffy(ctx, disc(0, 6, 31, 27), '#ffd53d', 11, 0.3);
  puffy(ctx, disc(-6, -24, 21), '#ffdf57', 8, 0.2);
  puffy(ctx, shape('M-25 -27L-40 -21L-25 -16Z'), '#f2803c', 3, 0.1);
  fill(ctx, disc(-12, -28, 3.4), '#2b1a20');
}

const wing = (ctx: Ctx): void => puffy(ctx, disc(5, 4, 13, 9, 0.4), '#f5bf22', 4, 0.15);
