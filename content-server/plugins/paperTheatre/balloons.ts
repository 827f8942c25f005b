/*
 * Supplies the balloon play: a booth with an awning, three balloons over paper hills, and numerals
 * that stand on the box below the opening. The same `balloon` drawing serves the fleet and the
 * small carrier that takes an old numeral away. While a rehearsal runs, the scene lifts the fleet
 * and lets the director and the sandwich in between its layers. Everything moves by the time in
 * `show`; the module keeps no state between pictures.
 */
import { between } from '../kit/act';
import { clear } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { fill, line, outward, paper } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { bumpAt, drawDirector, drawSandwich, rehearsalAt } from './director';
import { type Ctx, cloud, figure, type Play, ridge, sheet, shine } from './play';

const booth = box(64, 70, 352, 276);

/**
 * Used for the paper and for the light in it, so the glow ends exactly at the balloon's edge. Its
 * top is at -72, where the stripes also meet.
 */
const ENVELOPE = 'M0 60C-30 50 -62 16 -62 -18C-62 -90 62 -90 62 -18C62 16 30 50 0 60Z';

/**
 * Ropes go first, so that envelope and basket cover their ends. The stripe is a wide panel with a
 * narrower one in the main colour laid over it.
 */
function balloon(ctx: Ctx, colour: string, stripe: string): void {
  line(ctx, shape('M-26 42L-13 82M26 42L13 82'), '#6b4a34', 2.5);
  paper(ctx, shape(ENVELOPE), colour, 7);
  fill(ctx, shape('M0 60C-12 40 -24 10 -24 -20C-24 -50 -14 -70 0 -72C14 -70 24 -50 24 -20C24 10 12 40 0 60Z'), stripe);
  fill(ctx, shape('M0 60C-4 40 -8 10 -8 -20C-8 -50 -4 -70 0 -72C4 -70 8 -50 8 -20C8 10 4 40 0 60Z'), colour);
  paper(ctx, box(-16, 80, 32, 22, 4), '#a8703e', 3);
}

/** After dusk the burner shines through the paper. */
function burner(ctx: Ctx, dark: number): void {
  if (dark <= 0) return;
  const light = outward(ctx, 0, 44, 118, clear('#fff0b0', dark), clear('#ffc861', dark * 0.7), clear('#ff8a3c', 0));
  // Overlay lets the paper's own colours shine instead of covering them. It is set back before the
  // glow, which would otherwise be blended too.
  ctx.globalCompositeOperation = 'overlay';
  fill(ctx, shape(ENVELOPE), light);
  ctx.globalCompositeOperation = 'source-over';
  glow(ctx, 0, 70, 24, '#ffd36b', dark);
}

/**
 * The order matters: the last one is the largest, lies in front, and is the one the rehearsal
 * squashes by its index 2.
 */
const fleet = [
  [142, 204, 0.82, '#f0a63a', '#fff3d6'],
  [340, 222, 0.76, '#3f9d8f', '#d8f0dc'],
  [240, 204, 1.06, '#e2503f', '#fff3d6'],
] as const;

/**
 * Same step as the awning: a panel from 24 to 72 has its bulb at 48, under the lowest point of its
 * scallop.
 */
const bulbs = Array.from({ length: 9 }, (_, index) => 48 + index * 48);

export const balloons: Play = {
  opening: booth,
  day: ['#6fc3e6', '#bfe6ee', '#fdf0c8'],
  night: ['#131a48', '#2b3a80', '#66609e'],
  orbit: { colour: '#fff6cf', low: 330, high: 120 },
  digits: { y: 398, colour: '#fff3d6', back: '#8a2420', stand: true },
  scene(show) {
    const { stage, now } = show;
    sheet(
      show,
      'clouds',
      (ctx) => {
        for (const [x, y, size] of [
          [108, 270, 0.9],
          [372, 160, 0.8],
          [262, 304, 1],
        ] as const)
          paper(ctx, cloud(x, y, size), '#ffffff', 5);
      },
      { x: swing(now, 4) * 12, top: 110 },
    );
    const rehearsal = rehearsalAt(show);
    if (rehearsal) drawSandwich(show, rehearsal);
    for (const [index, [x, y, size, colour, stripe]] of fleet.entries()) {
      // The middle balloon climbs less than the outer two. The bobbing fades with height: at 56
      // only 10 * (1 - 56 / 60), about 0.7, is left.
      const high = rehearsal ? rehearsal.high * (index === 2 ? 40 : 56) : 0;
      // A value of 0.5 makes the balloon 1.3 times as wide and half as tall.
      const flat = rehearsal && index === 2 ? bumpAt(rehearsal.second) : 0;
      at(
        stage.ctx,
        x,
        y + swing(now, 4, index / 3) * 10 * (1 - high / 60) - high,
        () => figure(show, `balloon${index}`, 110, (ctx) => balloon(ctx, colour, stripe), burner),
        swing(now, 4, index / 3 + 0.2) * 0.03,
        size * (1 + flat * 0.6),
        size * (1 - flat),
      );
    }
    if (rehearsal) drawDirector(show, rehearsal);
    sheet(
      show,
      'hills',
      (ctx) => {
        paper(ctx, ridge(3, 326, 30, 110), '#7fb65a');
        paper(ctx, ridge(8, 342, 22, 84), '#4f9550');
      },
      { x: swing(now, 4, 0.4) * 6, top: 270 },
    );
  },
  frame(ctx) {
    for (const x of [44, 414]) paper(ctx, box(x, 56, 22, 400, 4), '#8a4a2c', 6);
    // The box is centred on y 398, where `digits` puts the numerals.
    paper(ctx, box(30, 338, 420, 120, 8), '#c93a33', 8);
    line(ctx, box(38, 345, 404, 106, 6), '#f6c25a', 3);
    for (let index = 0; index < 9; index += 1) {
      const x = 24 + index * 48;
      paper(ctx, shape(`M${x} 20H${x + 48}V78A24 24 0 0 1 ${x} 78Z`), index % 2 ? '#fff3d6' : '#e2503f', 4);
    }
    paper(ctx, box(16, 12, 448, 20, 8), '#8a2a26', 5);
  },
  lamps(ctx, dark) {
    for (const [index, x] of bulbs.entries()) {
      shine(ctx, x, 102, 26, bulbOf(index), dark * 0.8);
      // The bulbs themselves are painted by day too; only their shine depends on the dark.
      fill(ctx, disc(x, 104, 4.6), bulbOf(index));
    }
  },
  // A small balloon is blown up behind the old numeral and takes it along.
  change(show, { old, fresh, show: card }) {
    const { stage, beat } = show;
    const { ctx } = stage;
    // Blowing up is over before beat 0, when the old numeral lifts off.
    const blown = between(beat, -1.9, -0.5);
    // It flies away into the picture, so that nothing cuts it off.
    const gone = beat < 0 ? 0 : (beat / 1.9) ** 1.3;
    const rise = between(beat, 0.45, 1.05);
    if (rise > 0) {
      // A small wobble that starts from nothing at beat 1 and has died away by 2.
      const bounce = 1 + Math.sin((beat - 1) * 11) * 0.08 * between(beat, 0.9, 1) * (1 - between(beat, 1, 2));
      // Shifting by 48 and back sets the scaling at the foot of the numeral, so it grows upward
      // from where it stands.
      at(ctx, 0, 48, () => at(ctx, 0, -48, () => card(fresh)), 0, 1, Math.max(0.02, rise * bounce));
    }
    // Comes after the new numeral, which still has to be drawn once the old one is away.
    if (gone >= 1) return;
    const [x, y] = [Math.sin(beat * 2.4) * 7 * between(beat, 0, 1) - gone * 60, -gone * 300];
    const fly = () => {
      ctx.globalAlpha = 1 - between(gone, 0.75, 1);
      // Nothing is drawn at a scale of zero. The balloon comes before the card and so stays behind
      // it.
      if (blown > 0)
        at(
          ctx,
          0,
          -48 - blown * 50,
          () => figure(show, 'carrier', 110, (still) => balloon(still, '#f0a63a', '#fff3d6'), burner),
          0,
          0.62 * blown,
        );
      card(old);
    };
    // The old numeral shrinks to a quarter on its way, together with its balloon.
    at(ctx, x, y, fly, 0, 1 - gone * 0.75);
  },
};
