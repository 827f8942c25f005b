/*
 * Paints a seed packet with a window in which a flower grows with the month. back and date choose
 * their colours by the same night test, so sky and number switch together, and outline helps the
 * number through that switch. live places the flower by day, light and beat, and from the same
 * size and lean works out where the guest starts its round. leave treats the window and the print
 * around it apart, since one sinks and the other fades.
 */
import { between, swell } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { lightHour, lightShare } from '../kit/daylight';
import { POSTER_FACE } from '../kit/fonts';
import { stars } from '../kit/heavens';
import { downward, fill, line, outward, paper, puffy, rod, speckle } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { lampLight, sunlightAt } from '../kit/sunlight';
import { swing } from '../kit/time';
import { words } from '../kit/today';
import { sprout } from './sprout';
import { prop, type Thing, type View } from './thing';

type Ctx = CanvasRenderingContext2D;

/**
 * Sky, soil, leaf and the clips in leave all use this shape, so the window can be changed here,
 * though the soil and the gradient have their own numbers.
 */
const WINDOW = box(84, 130, 312, 226, 12);
/** Month, week and weekday. */
const PRINT = together(box(84, 50, 312, 58), box(84, 376, 312, 76));

/** Dusk is short on the packet: between day and night neither colour of the date could be read. */
const isNight = (dark: number): boolean => dark > 0.4;

/** Halfway between day and night, the date is as grey as its sky: a bright outline keeps them apart. */
function outline({ stage, now, day, light }: View): void {
  const share = lightShare(now.time);
  // A share of 1 means the light has finished changing, and no outline is needed.
  if (share === 1) return;
  const before = sunlightAt(lightHour(now.time - 1), lampLight);
  // Goes on only if the last light and the present one lie on different sides of 0.4. A change
  // from 0.1 to 0.3 leaves the number's colour alone and gets no outline.
  if (isNight(before.dark) === isNight(light.dark)) return;
  const { ctx } = stage;
  ctx.save();
  // Size and position repeat those of the day's number in date, 158 at 298, 298. Change both
  // together, or the outline slips off the figures.
  ctx.font = `158px ${POSTER_FACE}`;
  ctx.letterSpacing = '1px';
  ctx.textAlign = 'center';
  ctx.lineJoin = 'round';
  ctx.lineWidth = 7;
  ctx.strokeStyle = clear('#fff1bf', swell(share, 0, 1));
  ctx.strokeText(String(day), 298, 298);
  ctx.restore();
}

export const seeds: Thing = {
  back(ctx, { dark }) {
    // Leaps over the middle of the colour mix: darkness 0.4 gives 0.2, while 0.41 gives 0.705.
    // Full day and full night still come out as 0 and 1.
    const night = isNight(dark) ? 0.5 + dark / 2 : dark / 2;
    paper(
      ctx,
      shape(
        'M66 30L76 22L86 30L96 22L106 30L116 22L126 30L136 22L146 30L156 22L166 30L176 22L186 30L196 22L206 30L216 22L226 30L236 22L246 30L256 22L266 30L276 22L286 30L296 22L306 30L316 22L326 30L336 22L346 30L356 22L366 30L376 22L386 30L396 22L406 30L414 24V458H66Z',
      ),
      '#f7ecd0',
      10,
    );
    fill(ctx, box(66, 44, 348, 70), '#3f8a4a');
    fill(ctx, WINDOW, downward(ctx, 130, 356, mix('#bfe6e0', '#2b3478', night), mix('#f7efc0', '#8a6fb4', night)));
    ctx.save();
    // The soil is drawn down to y 360 with square corners, and the clip trims it to the window's
    // rounded edge at 356.
    ctx.clip(WINDOW);
    stars(ctx, dark, 5, [84, 130, 312, 150]);
    fill(ctx, shape('M84 318C150 300 200 326 260 312C320 300 360 318 396 310V360H84Z'), '#8a5a3a');
    ctx.restore();
    speckle(ctx, 500, 0.05);
  },
  date(ctx, today, { dark }) {
    words(ctx, today.month, 240, 98, 50, '#fff6d8', 300, 4);
    words(ctx, today.day, 298, 298, 158, isNight(dark) ? '#fff1bf' : '#2f6b3a', 190);
    for (const [index, day] of today.week.entries()) {
      const x = 104 + index * 45.4;
      puffy(ctx, disc(x, 398, 18), day.isToday ? '#e2672b' : '#e2d2a6', 5, 0.15);
      words(ctx, day.letter, x, 405, 20, day.isToday ? '#ffffff' : day.isSunday ? '#c4382c' : '#7a6a48', 26, 0);
    }
    words(ctx, today.weekday, 240, 444, 23, '#7a6a48', 300, 4);
  },
  leaf: together(WINDOW, PRINT),
  // Yesterday goes back into the soil. Its name stays until more is to be seen of today.
  leave(ctx, share, leaf) {
    // The print is painted where it stands and fades between 0.4 and 0.6. The restore must come
    // before the next clip: clips add up, and PRINT and WINDOW have no common ground, so nothing
    // of the window would be left.
    ctx.save();
    ctx.clip(PRINT);
    ctx.globalAlpha = 1 - between(share, 0.4, 0.6);
    leaf();
    ctx.restore();
    // Clipped twice, before and after the shift, so that the old window shows only where it still
    // overlaps the fixed one. At share 0.5 it has sunk by 113 and fills y 243 to 356, with the new
    // day above it.
    ctx.clip(WINDOW);
    ctx.translate(0, share * 226);
    ctx.clip(WINDOW);
    leaf();
  },
  live(view) {
    const { stage, now, beat, light } = view;
    const { ctx } = stage;
    // Comes first so that flower, sprout and guest pass in front of the outline.
    outline(view);
    // The flower grows up within the month, turns after the sun and hangs its head at night.
    const grown = Math.sqrt(Math.min(1, (view.day - 1) / 26));
    // The root makes growth quick at first: size is 0.34 on the 1st, about 0.68 on the 8th and 1
    // from the 27th on.
    const size = 0.34 + grown * 0.66;
    const lean = swing(now, 4) * 0.05 - light.side * 0.16 + light.dark * 0.1;
    // Stays 0 up to the 3rd, when grown is 0.28, begins on the 4th and is complete by the 16th.
    // Full darkness takes 0.4 off, so an open flower goes from 1.3 to 0.9.
    const bloom = between(grown, 0.3, 0.75) * (1.3 - light.dark * 0.4);
    at(
      ctx,
      146,
      314,
      () => {
        prop(view, 'stem', 130, stem);
        // The bud stays until the bloom has reached 0.7. For a while both are there, and the
        // flower, painted later, opens over it.
        if (bloom < 0.7) at(ctx, 0, -128, () => prop(view, 'bud', 30, bud));
        if (bloom > 0) at(ctx, 0, -132, () => prop(view, 'bloom', 48, flower), light.dark * 0.5, bloom);
      },
      lean,
      size * (1 + swell(beat, 0, 1.6) * 0.06),
    );
    sprout(view);
    // By day a bee, at night a firefly: each minute it looks at the date from all sides.
    const round = between(beat, -1.8, 2.6) * Math.PI * 2;
    const top = 314 - 134 * size;
    // The first part follows the tip of the leaning stem. The cosine part is 0 at both ends of the
    // round and 208 half way, so the guest leaves from the flower, passes over and under the date
    // and comes home.
    const x = 146 + Math.sin(lean) * 132 * size + (1 - Math.cos(round)) * 104;
    const y = top - 14 - (1 - grown) * 20 - Math.sin(round) * 62 + swing(now, 1) * 1.5;
    const guest = () =>
      isNight(light.dark) ? stage.part('guest', String(view.hour), 26, firefly) : prop(view, 'guest', 26, bee);
    // Mirrored on the way back. The small margin keeps the guest from flipping at rest, where the
    // sine of a full turn may come out just below 0.
    at(ctx, x, y, guest, 0, Math.sin(round) < -0.01 ? -1 : 1, 1);
  },
};

function stem(ctx: Ctx): void {
  rod(ctx, shape('M0 4C-4 -40 4 -80 0 -124'), '#5fae4a', 10);
  puffy(ctx, shape('M0 -60C-16 -90 -50 -88 -56 -64C-44 -44 -16 -44 0 -60Z'), '#7cc45c', 7, 0.25);
  puffy(ctx, shape('M0 -88C18 -116 50 -112 54 -88C42 -68 16 -70 0 -88Z'), '#5fae4a', 7, 0.25);
}

function bud(ctx: Ctx): void {
  puffy(ctx, shape('M0 14C-18 12 -16 -10 0 -22C16 -10 18 12 0 14Z'), '#6fb84c', 7, 0.2);
  line(ctx, shape('M0 10V-10M-6 8Q-9 0 -5 -8M6 8Q9 0 5 -8'), '#4c8f38', 2.4);
}

function flower(ctx: Ctx): void {
  // The longer, darker ring lies behind and is turned by half a petal, so its tips show in the
  // gaps of the front one.
  for (const [colour, far, shift] of [
    ['#f08f1c', -28, 0.5],
    ['#ffc02e', -24, 0],
  ] as const)
    for (let petal = 0; petal < 11; petal += 1) {
      const paint = () => puffy(ctx, shape(`M0 ${far - 16}Q11 ${far} 0 -6Q-11 ${far} 0 ${far - 16}Z`), colour, 4, 0.12);
      at(ctx, 0, 0, paint, ((petal + shift) / 11) * Math.PI * 2);
    }
  puffy(ctx, disc(0, 0, 17), '#7a4a26', 6, 0.2);
  for (let seed = 1; seed < 22; seed += 1) {
    // The root spreads the seeds evenly over the disc instead of crowding them in the middle. The
    // last one sits at about 13.7, inside the radius of 17.
    const out = Math.sqrt(seed / 22) * 14;
    fill(ctx, disc(Math.cos(seed * 2.4) * out, Math.sin(seed * 2.4) * out, 1.3), '#c98a3f');
  }
}

function firefly(ctx: Ctx): void {
  fill(ctx, disc(0, 0, 26), outward(ctx, 0, 0, 26, 'rgba(226,255,130,.95)', 'rgba(200,255,90,0)'));
  fill(ctx, disc(0, 0, 5), '#fbffd8');
}

function bee(ctx: Ctx): void {
  fill(ctx, together(disc(-5, -12, 7, 11, -0.4), disc(5, -12, 7, 11, 0.3)), 'rgba(255,255,255,.85)');
  puffy(ctx, disc(0, 0, 15, 10), '#ffcf33', 5, 0.3);
  line(ctx, shape('M-5 -8V8M3 -9V9'), '#3a2418', 4, 'butt');
  fill(ctx, disc(11, -2, 2), '#3a2418');
}
