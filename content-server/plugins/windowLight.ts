import { createClock } from './kit/clock';
import { mix, under } from './kit/colour';
import { daylightAt, tinted } from './kit/daylight';
import { loadPosterFace } from './kit/fonts';
import { fill } from './kit/materials';
import { at, box } from './kit/shapes';
import { EDGE } from './kit/stage';
import { swing } from './kit/time';
import { readToday } from './kit/today';
import { readYearDay } from './kit/yearDay';
import { catOutline, liveCat } from './windowLight/cat';
import { paintSun } from './windowLight/pane';
import { paintPlant, plantOutline } from './windowLight/plant';
import { blindAt, headlights, paintStreet, passerAt } from './windowLight/street';
import { paintBranches } from './windowLight/tree';
import { PAINTS, paintGarland, paintShelf, paintTin, paintWall, SHELF, wall } from './windowLight/wall';

type Ctx = CanvasRenderingContext2D;

const PLANT = 84;
const CAT = 390;

export default createClock({
  id: 'windowLight',
  name: 'The day in the window light',
  kind: 'calendar',
  fps: 12,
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
    const date = `${now.date.toDateString()}/${locale}/${values.weekStart}`;
    const lit = `${date}/${Math.floor(hour * 6)}`;
    const lean = Math.max(-1, Math.min(1, (hour - 12.5) / 6.5)) * (1 - day.dark);
    const paint = PAINTS[now.date.getMonth()] ?? PAINTS[0];
    const dayOfMonth = now.date.getDate();
    const isLast = new Date(now.date.getFullYear(), now.date.getMonth(), dayOfMonth + 1).getDate() === 1;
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
      paintSun(ctx, colour, readToday(now.date, locale, values.weekStart !== 'sunday'));
      ctx.restore();
      ctx.globalCompositeOperation = 'destination-out';
      ctx.globalAlpha = 0.8;
      ctx.filter = `blur(${(2.4 * ctx.getTransform().a).toFixed(1)}px)`;
      ctx.drawImage(things, 0, 0, EDGE, EDGE);
    });
    stage.still('wall', lit, (ctx) => paintWall(ctx, { paint, ambient, colour, sun }));

    const branches = stage.drawn('branches', String(Math.floor(month)), EDGE, (ctx) => paintBranches(ctx, month));
    const shadows = stage.drawn('shadows', String(now.time), EDGE / 2, (ctx) => {
      ctx.scale(0.5, 0.5);
      const wind = swing(now, 4);
      at(ctx, wind * 6, swing(now, 4, 0.3) * 6, () => ctx.drawImage(branches, 0, 0, EDGE, EDGE), wind * 0.012);
      paintStreet(stage, ctx, now, month < 2 || month > 11);
      ctx.globalCompositeOperation = 'destination-in';
      ctx.drawImage(sun, 0, 0, EDGE, EDGE);
      ctx.globalCompositeOperation = 'source-in';
      fill(ctx, box(0, 0, EDGE, EDGE), under(paint, ambient));
    });
    ctx.globalAlpha = 0.4;
    ctx.drawImage(shadows, 0, 0, EDGE, EDGE);
    ctx.globalAlpha = 1;
    headlights(ctx, now, sun, wall, day.dark);
    const blind = blindAt(now.time);
    if (blind > 0) {
      const covered = stage.drawn('blind', `${lit}/${blind}`, EDGE, (ctx) => {
        fill(ctx, box(0, 0, EDGE, 20 + blind * SHELF), under(paint, ambient));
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
    at(
      ctx,
      PLANT,
      SHELF + 3,
      () =>
        stage.part(
          'plant',
          lit,
          230,
          underLight((ctx) => paintPlant(ctx, dayOfMonth, isLast)),
        ),
      swing(now, 4) * 0.008,
    );
    const passer = passerAt(now.time);
    at(ctx, CAT, SHELF + 3, () => liveCat(stage, now, lit, roomLight, passer === null ? null : passer * 230 - 140));
  },
});
