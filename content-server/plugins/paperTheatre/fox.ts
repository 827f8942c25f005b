/*
 * Paints a wood with falling leaves above an open book, and a fox in front that pulls the minute
 * down by a thread. The link between fox and numeral is dropOf(): change() moves the numerals by
 * it, and hunter() moves the thread and the bead by it, so they fall and return together. pulled()
 * moves only the fox, and through his mouth the bead he holds. Everything follows from the beat
 * and the time, except that a hunt from huntAt() takes over where the fox stands.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { dot, fill, line, paper } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { drawHunt, huntAt } from './hunt';
import { figure, fir, type Play, type Show, sheet, shine } from './play';

const opening = box(40, 14, 400, 326, 6);

/**
 * Upper end of the thread while the numeral is at rest; hunter() adds the drop to its height.
 */
const MINUTE = [355, 150] as const;

/** When the old numeral is out of sight. */
const FALLEN = 0.45;

/** How far the fox has pulled: the thread is tight before the full minute, and gives way on it. */
const pulled = (beat: number): number =>
  (between(beat, -0.9, -0.4) * 0.6 + between(beat, 0, 0.2) * 0.4) * (1 - between(beat, 0.5, 1.4));

/** How far below its place a numeral hangs; what is pulled off the stage is followed by the new one from above. */
function dropOf(beat: number): number {
  // Speeds up like a fall: at beat 0.225, half of FALLEN, it is a quarter of 290, or 72.5. Before
  // the minute the lower limit holds it at 0.
  if (beat < FALLEN) return Math.max(0, beat / FALLEN) ** 2 * 290;
  const bounce = Math.sin((beat - 1) * 11) * 12 * between(beat, 0.9, 1.1) * (1 - between(beat, 1.2, 2.8));
  // At FALLEN the value leaps from 290 below to 270 above. That is where change() swaps the
  // digits, so the leap belongs to the new numeral. It ends at 0 once the bounce has died away.
  return (between(beat, FALLEN, 1.05) - 1) * 270 + bounce;
}

function drawFox(show: Show, wag: number): void {
  const { stage, now } = show;
  const tail = () =>
    figure(show, 'tail', 84, (still) => {
      paper(still, shape('M-6 4C-52 -6 -68 -50 -40 -70C-40 -44 -14 -36 14 -18Z'), '#e2672b', 6);
      paper(still, shape('M-40 -70C-56 -58 -60 -42 -54 -30C-46 -40 -38 -48 -40 -70Z'), '#fff4e2', 2);
    });
  // The tail is drawn first to lie behind the body, and has its own part because it turns around
  // its root.
  at(stage.ctx, -78, -12, tail, swing(now, 2) * 0.07 + wag);
  figure(show, 'fox', 110, (still) => {
    paper(
      still,
      shape(
        'M-84 12C-92 -34 -40 -50 8 -46L38 -76L44 -58L60 -72L66 -44L96 -22C82 -8 62 -10 50 -8L42 12H30L26 -10H-40L-48 12H-60L-62 -10L-70 12Z',
      ),
      '#e2672b',
      8,
    );
    fill(still, shape('M50 -8C62 -10 82 -8 96 -22L70 -24C60 -16 54 -14 50 -8Z'), '#fff4e2');
    fill(still, together(disc(64, -34, 3.4), disc(95, -22, 4)), '#3a1a14');
    fill(still, shape('M-60 12H-48L-46 0H-57ZM30 12H42L45 0H28Z'), '#5a2417');
  });
}

/** It lies in wait for the bead below the minute, and gets it every time. */
function hunter(show: Show): void {
  const { stage, now, beat } = show;
  const { ctx } = stage;
  const ready = between(beat, -2, -1.3) * (1 - between(beat, 0.6, 2));
  const pull = pulled(beat);
  const x = 196 + ready * 22 - pull * 40;
  const y = 400 - ready * 5 + pull * 5;
  // Close to the nose in drawFox(), at 95, -22. If the fox is drawn differently, this has to
  // follow.
  const mouth = [x + 97, y - 23] as const;
  const drop = dropOf(beat);
  const isHeld = beat > -0.9 && beat < FALLEN;
  // From beat -0.9 until FALLEN the bead is in his mouth; otherwise it swings below the numeral
  // and shares its drop.
  const [beadX, beadY] = isHeld ? mouth : [334 + swing(now, 4) * 5, 362 + drop];
  const thread = new Path2D();
  // The falling numeral gets lower than the mouth: with a drop of 290 the thread would start at
  // 440, while the bead is at about 377. The smaller value keeps the upper end from sinking below
  // the bead.
  thread.moveTo(MINUTE[0], Math.min(MINUTE[1] + drop, beadY));
  thread.lineTo(beadX, beadY);
  line(ctx, thread, clear('#7a2f1d', 0.7), 2);
  // 0 means no hunt. drawHunt() places the fox itself, from 196, 400, which is also where he rests
  // here; change both together.
  const hunt = huntAt(show);
  if (hunt) drawHunt(show, hunt, () => drawFox(show, 0));
  else at(ctx, x, y, () => drawFox(show, ready * Math.sin(beat * 9) * 0.12), -ready * 0.05 + pull * 0.09);
  fill(ctx, disc(beadX, beadY, 7), '#c93f34');
  fill(ctx, disc(beadX - 2, beadY - 2.5, 2), '#ffd9cf');
}

export const fox: Play = {
  opening,
  day: ['#bfe0d6', '#f6e6b8', '#f6c27c'],
  night: ['#141d40', '#2b3566', '#6a567e'],
  orbit: { colour: '#fff4d4', low: 230, high: 188 },
  digits: { y: 102, colour: '#fff6e2', back: '#7a2f1d' },
  scene(show) {
    const { stage, now, light } = show;
    sheet(show, 'wood', (ctx) => {
      // The seed is fixed, so the same wood comes back whenever the sheet is painted again for
      // another light.
      const next = chance(4);
      for (let index = 0; index < 9; index += 1)
        paper(ctx, fir(50 + index * 48, 316, 0.95 + next() * 0.4), '#9db46a', 4);
      for (let index = 0; index < 7; index += 1)
        paper(ctx, fir(40 + index * 66, 340, 1.05 + next() * 0.35), '#55854f', 5);
    });
    // Seeded anew for every picture, so each leaf gets the same four numbers again and keeps its
    // path and colour. One more call of next() in the loop would change the leaves after it.
    const next = chance(21);
    for (let index = 0; index < 12; index += 1) {
      const fall = cycle(now, 4, next());
      const x = 50 + next() * 380 + swing(now, 2, next()) * 12;
      const colour = next() > 0.5 ? '#e2672b' : '#f0a63a';
      at(stage.ctx, x, 40 + fall * 300, () => dot(stage.ctx, 0, 0, colour, 6, 3), fall * 9);
    }
    // At night somebody looks out between the trees.
    if (light.dark < 0.5 || cycle(now, 4, 0.2) > 0.95) return;
    for (const [x, y] of [
      [140, 296],
      [372, 286],
      [262, 306],
    ] as const)
      fill(stage.ctx, together(disc(x - 6, y, 3), disc(x + 6, y, 3)), '#ffe27a');
  },
  // Not cut out with around(): the trees are meant to stand before the scene. The one at 410, 402
  // reaches up to 262, and the opening ends at 340.
  frame(ctx) {
    paper(ctx, shape('M42 332H438L470 438C476 452 466 458 454 458H26C14 458 4 452 10 438Z'), '#7a2f1d', 8);
    paper(ctx, shape('M54 334H426L452 432C380 412 290 416 240 438C190 416 100 412 28 432Z'), '#fdf3dc', 4);
    line(ctx, shape('M240 334V436'), 'rgba(122,47,29,.25)', 3);
    for (const [x, y, size] of [
      [436, 362, 0.7],
      [82, 396, 1.2],
      [410, 402, 1.4],
    ] as const)
      paper(ctx, fir(x, y, size), '#2f5f45', 7);
    paper(ctx, shape('M334 420C342 398 366 398 372 420Z'), '#c93f34', 3);
    paper(ctx, box(348, 416, 10, 18, 3), '#fff4e2', 2);
  },
  lamps(ctx, dark) {
    line(ctx, shape('M304 428V398'), '#5a2417', 3);
    shine(ctx, 304, 396, 90, '#ffbf5a', dark * 0.8);
    fill(ctx, box(295, 388, 18, 22, 5), dark > 0.3 ? '#ffe89a' : '#f4d79a');
    line(ctx, box(295, 388, 18, 22, 5), '#5a2417', 2.4);
  },
  front: hunter,
  // The old numeral comes down with a jerk and ends behind the book.
  change({ stage, beat }, { old, fresh, show }) {
    // The tilt belongs to the fall alone, and the new numeral comes down straight.
    at(stage.ctx, 0, dropOf(beat), () => show(beat < FALLEN ? old : fresh), beat > 0 && beat < FALLEN ? beat * 0.6 : 0);
  },
};
