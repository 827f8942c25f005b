/*
 * Stages a whale in a toy theatre, between layers of paper waves and behind curtains and
 * footlights. whaleAt works out her place from the clock and the beat, and both the scene and the
 * front layer ask it, so the real water leaves from where she is drawn in that same frame.
 * insistenceAt ties her rise, her pause in breathing and that water to one second count. When
 * numerals change, a spout throws the old one off and lifts the new one, again timed by the beat.
 */
import { between, REST, swell } from '../kit/act';
import { darker } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, paper } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { around, type Ctx, figure, type Play, type Show, sea, shine } from './play';
import { drawWater, insistenceAt, riseAt } from './realWater';

const proscenium = box(56, 60, 368, 340);

/**
 * The eighth stands at 46 + 7 * 43 = 347, which is the lamp that realWater.ts puts out. Move the
 * row and LAMP there has to move too.
 */
const footlights = Array.from({ length: 10 }, (_, index) => 46 + index * 43);

function curtains(ctx: Ctx, colour: string): void {
  // One curtain is drawn left of the middle and mirrored for the other side.
  for (const side of [1, -1]) {
    at(
      ctx,
      240,
      0,
      () => {
        // From the innermost fold outwards, so that the outer ones overlap it. At height 300 their
        // right edges lie between -186 and -183, gathered where the gold tie goes over them.
        for (let fold = 3; fold >= 0; fold -= 1) {
          const x = -198 + fold * 9;
          const path = shape(
            `M${x} 50H${x + 17}C${x + 19} 170 ${x - fold * 3 + 12} 250 ${x - fold * 8 + 12} 300L${x - fold * 9 + 10} 400H${x - fold * 10 - 10}Z`,
          );
          paper(ctx, path, fold % 2 ? colour : darker(colour, 0.16), 4);
        }
        paper(ctx, box(-196, 292, 38, 13, 6), '#f4c04e', 3);
      },
      0,
      side,
      1,
    );
  }
}

/** At night the footlights bring her out of the dark. */
function footlit(ctx: Ctx, dark: number): void {
  if (dark <= 0) return;
  // Paints on what is already there, so the light falls on her and not on the air around her.
  ctx.globalCompositeOperation = 'source-atop';
  glow(ctx, 10, 30, 170, '#a9d4ff', dark * 0.55);
}

/** She swims to where the minute stands, breathes out below it, leaps on the hour, and bows on the quarter. */
function whaleAt(show: Show) {
  const { now, beat } = show;
  // 0 is her resting place, 1 is below the minute: she arrives by -0.5 and is back by 3.
  const goes = between(beat, -2, -0.5) * (1 - between(beat, 1.6, 3));
  // Before the beat the clock still shows the old minute, so the coming one is worked out: 59
  // gives (59 + 1) % 60 = 0, and the leap can begin at -0.3, ahead of the hour.
  const minute = beat < 0 ? (now.minute + 1) % 60 : now.minute;
  const leaps = minute === 0 ? swell(beat, -0.3, 1.5) : 0;
  const bows = minute > 0 && minute % 15 === 0 ? swell(beat, 0.8, 3) : 0;
  // Upwards is positive here and is taken off y at the end. The last term makes her duck by 16
  // before the beat, as if to gather strength.
  const rise =
    riseAt(insistenceAt(show)) +
    swing(now, 4, 0.1) * 7 +
    leaps * 70 -
    between(beat, -1.6, -0.5) * (1 - between(beat, -0.3, 0.1)) * 16;
  // She is mirrored to face right, so a positive turn lowers her head for the bow and a negative
  // one lifts it for the leap.
  const turn = swing(now, 4, 0.3) * 0.05 + bows * 0.42 - leaps * 0.25;
  return { x: 216 + goes * 88, y: 322 - rise, turn, rise };
}

export const whale: Play = {
  opening: proscenium,
  day: ['#8fd0ea', '#cfe9ea', '#fdeccb'],
  night: ['#141c4a', '#27397c', '#5a5fa4'],
  orbit: { colour: '#fff1b8', low: 300, high: 236 },
  digits: { y: 154, colour: '#fff8e6', back: '#1f3f86' },
  scene(show) {
    const { stage, now } = show;
    sea(show, 'far', swing(now, 4) * 8, 300, 52, '#79b4dd');
    const { x, y, turn, rise } = whaleAt(show);
    at(
      stage.ctx,
      x,
      y,
      () => {
        figure(
          show,
          'whale',
          166,
          (ctx) => {
            ctx.scale(-1, 1);
            const tail = shape(
              'M70 0C96 -8 106 -34 104 -52C82 -58 68 -76 66 -92C84 -94 102 -86 112 -70C120 -88 138 -98 156 -96C156 -78 142 -62 124 -54C126 -20 112 16 88 36Z',
            );
            paper(ctx, tail, '#2b5fa8', 6);
            paper(
              ctx,
              shape('M-122 14C-124 -40 -72 -68 -18 -66C40 -64 84 -34 96 22C60 74 -92 84 -122 14Z'),
              '#2b5fa8',
              8,
            );
            paper(ctx, shape('M-120 22C-70 40 -10 34 26 20C20 62 -92 72 -120 22Z'), '#e8f1f5', 3);
            fill(ctx, disc(-76, -12, 6), '#15294f');
            line(ctx, shape('M-84 40C-60 46 -40 48 -14 42M-70 52C-50 56 -34 56 -18 52'), '#a9c3d6', 3);
          },
          footlit,
        );
        // Her breath while nothing else happens.
        const breath = 0.45 + (rise / 14) * 0.9;
        // Leaves just this callback; the nearer waves are still drawn. At a rise of 7 the breath
        // is 0.9 high, at -7 it has shrunk to nothing.
        if (show.beat < REST || breath <= 0 || insistenceAt(show) > 0) return;
        at(
          stage.ctx,
          36,
          -64,
          () => line(stage.ctx, shape('M0 0C-2 -20 -20 -28 -24 -12M0 0C2 -20 20 -28 24 -12M0 0V-26'), '#ffffff', 6),
          0,
          1,
          Math.min(1, breath),
        );
      },
      turn,
      0.88,
    );
    // These come after her, so she swims behind them.
    sea(show, 'mid', swing(now, 4, 0.25) * 12, 350, 66, '#3d84c4');
    sea(show, 'near', swing(now, 4, 0.6) * 16, 386, 84, '#23599c');
  },
  frame(ctx) {
    around(ctx, proscenium, () => paper(ctx, box(24, 30, 432, 424, 10), '#2d3f78', 9));
    curtains(ctx, '#d8433b');
    paper(
      ctx,
      shape(
        'M30 26C110 -4 370 -4 450 26L460 56C440 80 410 80 396 58C380 82 338 82 322 58C306 82 264 82 240 58C216 82 174 82 158 58C142 82 100 82 84 58C70 80 40 80 20 56Z',
      ),
      '#d8433b',
      8,
    );
    line(ctx, shape('M34 34C114 6 366 6 446 34'), '#f4c04e', 6);
    paper(ctx, box(16, 398, 448, 60, 8), '#3b5196', 8);
    for (const x of footlights) paper(ctx, shape(`M${x - 15} 440A15 15 0 0 1 ${x + 15} 440Z`), '#f4c04e', 3);
  },
  lamps(ctx, dark) {
    for (const x of footlights) {
      shine(ctx, x, 434, 30, '#ffd98a', dark * 0.8);
      fill(ctx, disc(x, 438, 6), '#fff6d8');
    }
  },
  front(show) {
    const second = insistenceAt(show);
    if (second === 0) return;
    const { x, y } = whaleAt(show);
    // The blowhole in stage units: her breath starts at 36, -64, which at her scale of 0.88 is
    // about 32, -56.
    drawWater(show.stage.ctx, second, [x + 32, y - 58]);
  },
  // The spout throws the old numeral out of the theatre and carries the new one up.
  change({ stage, beat }, { old, fresh, show }) {
    const { ctx } = stage;
    const thrown = between(beat, 0, 0.5);
    const up = between(beat, 0.3, 0.9);
    // Overshoots and sways around its goal, and comes to rest at exactly 1 by beat 2.6.
    const lift = up * (1 + 0.12 * Math.sin(beat * 8) * (1 - between(beat, 1, 2.6)));
    const power = between(beat, 0, 0.15) * (1 - between(beat, 1, 1.7));
    if (power > 0) {
      // First the tip chases the old numeral upwards. From 0.3 on it uses the same (1 - lift) * 96
      // as the fresh one, so the numeral seems to ride on it.
      const top = 50 + (beat > 0.3 ? (1 - lift) * 96 : -thrown * 90);
      const foot = 150;
      ctx.save();
      ctx.globalAlpha = power;
      for (const [wide, colour] of [
        [30, 'rgba(160,214,246,.85)'],
        [14, '#ffffff'],
      ] as const) {
        const sway = Math.sin(beat * 17) * 4;
        const jet = new Path2D();
        jet.moveTo(-12, foot);
        jet.quadraticCurveTo(sway, (foot + top) / 2, 0, top);
        line(ctx, jet, colour, wide);
        const crown = new Path2D();
        for (const side of [-1, 1]) {
          crown.moveTo(0, top);
          crown.bezierCurveTo(side * 6, top - 14, side * 34, top - 18, side * (38 + sway), top + 14);
        }
        line(ctx, crown, colour, wide * 0.5);
      }
      ctx.restore();
    }
    if (thrown < 1) at(ctx, thrown * 12, -thrown * 250, () => show(old), thrown * 1.1);
    if (up > 0) at(ctx, 0, (1 - lift) * 96, () => show(fresh), 0, 0.4 + 0.6 * up);
  },
};
