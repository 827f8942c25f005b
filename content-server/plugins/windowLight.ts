/*
 * Paints a wall with the window's light, its calendar and the shadows in it, and a shelf with a
 * plant and a cat. Slow pictures are keyed by `lit` and build on each other: outlines are cut from
 * the sun, the sun goes onto the wall, and the sun is cut from a copy of that wall. The moving
 * shadows, the sway and the cat follow `now`. The order on the stage matters, since the cut wall
 * has to cover the shadows before headlights, blind and shelf are added.
 */
import { createClock } from './kit/clock';
import { mix, under } from './kit/colour';
import { daylightAt, tinted } from './kit/daylight';
import { loadPosterFace } from './kit/fonts';
import { fill } from './kit/materials';
import { at, box } from './kit/shapes';
import { EDGE } from './kit/stage';
import { swing } from './kit/time';
import { readToday, todayOf } from './kit/today';
import { readYearDay } from './kit/yearDay';
import { catOutline, liveCat } from './windowLight/cat';
import { paintSun } from './windowLight/pane';
import { paintPlant, plantBounds, plantOutline } from './windowLight/plant';
import { blindAt, headlights, paintStreet, passerAt } from './windowLight/street';
import { paintBranches } from './windowLight/tree';
import { PAINTS, paintGarland, paintShelf, paintTin, paintWall, SHELF, wall } from './windowLight/wall';

type Ctx = CanvasRenderingContext2D;

/** Around all that the sun may draw on the wall, wherever it stands. */
const SUNNY = { x: 64, y: 16, width: 352, height: 432 } as const;
const PLANT = 84;
const PLANT_EDGE = 256;
const CAT = 390;

interface Area {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Draws one area of a square picture, which costs as much as the area is large. `edge` is the width it stands for. */
function drawArea(ctx: Ctx, picture: HTMLCanvasElement, edge: number, { x, y, width, height }: Area): void {
  // Picture pixels for each unit: a picture 960 wide that stands for 480 gives 2, so the source is
  // measured in pixels and the target in units.
  const k = picture.width / edge;
  ctx.drawImage(picture, x * k, y * k, width * k, height * k, x, y, width, height);
}

export default createClock({
  id: 'windowLight',
  name: 'The day in the window light',
  kind: 'calendar',
  fps: 10,
  defaultParams: { locale: 'en', weekStart: 'monday' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const { ctx } = stage;
    const { sunrise, sunset, month, hasLights } = readYearDay(values);
    const hour = now.time / 3600;
    const day = daylightAt(hour, sunrise, sunset);
    const locale = typeof values.locale === 'string' && values.locale ? values.locale : 'en';
    const colour = mix(day.tint, '#ffffff', day.dark * 0.25);
    const ambient = mix(mix('#563d80', day.tint, 0.06), '#17163c', day.dark * 0.85);
    const today = todayOf(values);
    const date = `${today.toDateString()}/${locale}/${values.weekStart}`;
    // Changes every ten minutes: 13:25 gives step 80, and 13:30 gives 81. The date, locale and
    // week start belong in it because they decide what is written on the glass.
    const lit = `${date}/${Math.floor(hour * 6)}`;
    // Goes from -1 at 6:00 through 0 at 12:30 to 1 at 19:00 and is held there; 9:15 gives -0.5.
    // Darkness draws it back to 0.
    const lean = Math.max(-1, Math.min(1, (hour - 12.5) / 6.5)) * (1 - day.dark);
    const paint = PAINTS[today.getMonth()] ?? PAINTS[0];
    const dayOfMonth = today.getDate();
    // A day too many rolls over into the next month: the 31st of April becomes the 1st of May, so
    // the 30th is the last.
    const isLast = new Date(today.getFullYear(), today.getMonth(), dayOfMonth + 1).getDate() === 1;
    const roomLight = mix(colour, ambient, 0.1);
    const underLight = (paint: (ctx: Ctx) => void) => (ctx: Ctx) => {
      paint(ctx);
      tinted(ctx, roomLight);
    };

    const things = stage.drawn('things', lit, EDGE, (ctx) => {
      const aside = 26 + lean * 14;
      at(ctx, PLANT + aside, SHELF - 10, () => plantOutline(ctx, dayOfMonth, isLast));
      at(ctx, CAT + aside, SHELF - 10, () => catOutline(ctx, now.hour));
    });
    const sun = stage.drawn('sun', lit, EDGE, (ctx) => {
      ctx.save();
      ctx.translate(240 + lean * 14, 222);
      ctx.transform(1, lean * 0.05, lean * -0.12, 1, 0, 0);
      paintSun(ctx, colour, readToday(today, locale, values.weekStart !== 'sunday'));
      ctx.restore();
      // From here on, drawing takes light away. At 0.8 a fifth of the sun is left in the shadows
      // of the plant and the cat.
      ctx.globalCompositeOperation = 'destination-out';
      ctx.globalAlpha = 0.8;
      // A canvas filter counts in pixels and ignores the scale, so the blur is multiplied by it:
      // at a scale of 2 it is 4.8px.
      ctx.filter = `blur(${(2.4 * ctx.getTransform().a).toFixed(1)}px)`;
      ctx.drawImage(things, 0, 0, EDGE, EDGE);
    });
    const plain = stage.picture('wall', lit, (ctx) => paintWall(ctx, { paint, ambient, colour, sun }));
    // Laid over the shadows, it leaves them where the sun falls.
    const unlit = stage.picture('unlit', lit, (ctx) => {
      ctx.drawImage(plain, 0, 0, EDGE, EDGE);
      ctx.globalCompositeOperation = 'destination-out';
      ctx.drawImage(sun, 0, 0, EDGE, EDGE);
    });
    ctx.drawImage(plain, 0, 0, EDGE, EDGE);

    const shade = under(paint, ambient);
    // Half the size saves pixels for something soft; the scale lets the painter keep using full
    // coordinates.
    const branches = stage.drawn('branches', `${lit}/${Math.floor(month)}`, EDGE / 2, (ctx) => {
      ctx.scale(0.5, 0.5);
      paintBranches(ctx, month, shade);
    });
    // The time is the key, so each new moment gets a new picture.
    const shadows = stage.drawn('shadows', String(now.time), EDGE / 2, (ctx) => {
      ctx.scale(0.5, 0.5);
      const wind = swing(now, 4);
      at(ctx, wind * 6, swing(now, 4, 0.3) * 6, () => ctx.drawImage(branches, 0, 0, EDGE, EDGE), wind * 0.012);
      paintStreet(stage, ctx, now, shade, month < 2 || month > 11);
    });
    // The shadows go down over the whole sunny area first, then the wall with its hole covers
    // those outside the light. The alpha must be back at 1 before that, or they would show
    // through.
    ctx.globalAlpha = 0.4;
    drawArea(ctx, shadows, EDGE, SUNNY);
    ctx.globalAlpha = 1;
    drawArea(ctx, unlit, EDGE, SUNNY);
    headlights(ctx, now, sun, wall, day.dark);
    const blind = blindAt(now.time);
    if (blind > 0) {
      const covered = stage.drawn('blind', `${lit}/${blind}`, EDGE, (ctx) => {
        fill(ctx, box(0, 0, EDGE, 20 + blind * SHELF), shade);
        // Keeps the blind only where the sun falls, so it darkens the light and not the wall
        // around it.
        ctx.globalCompositeOperation = 'destination-in';
        ctx.drawImage(sun, 0, 0, EDGE, EDGE);
      });
      ctx.drawImage(covered, 0, 0, EDGE, EDGE);
    }

    stage.still(
      'shelf',
      lit,
      underLight((ctx) => {
        paintShelf(ctx);
        if (dayOfMonth === 1) paintTin(ctx, paint);
      }),
    );
    if (hasLights) paintGarland(ctx, day.dark, now);
    const plant = stage.drawn('plant', lit, PLANT_EDGE, (ctx) => {
      ctx.translate(PLANT_EDGE / 2, PLANT_EDGE);
      underLight((ctx) => paintPlant(ctx, dayOfMonth, isLast))(ctx);
    });
    const sway = () => {
      // Puts the middle of the picture's lower side on the pivot, so the plant sways about its
      // foot.
      ctx.translate(-PLANT_EDGE / 2, -PLANT_EDGE);
      drawArea(ctx, plant, PLANT_EDGE, plantBounds(dayOfMonth, PLANT_EDGE));
    };
    at(ctx, PLANT, SHELF + 3, sway, swing(now, 4) * 0.008);
    const passer = passerAt(now.time);
    // Turns -1 to 1 into a distance from the cat: -1 gives -370 and 1 gives 90. Null is passed on,
    // as 0 would mean somebody right in front of it.
    at(ctx, CAT, SHELF + 3, () => liveCat(stage, now, lit, roomLight, passer === null ? null : passer * 230 - 140));
  },
});
