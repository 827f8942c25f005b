/*
 * Shows one object that carries today's date, chosen by the `thing` parameter, and swaps the date
 * at midnight. paint draws the object with its date as one lit picture, lays yesterday's leaf over
 * it during the first moments of the day, and hands the frame to the object's live for whatever
 * moves. Each Thing brings the same set of parts, so nothing here knows which object it is
 * drawing.
 */
import { egg } from './dateThings/egg';
import { jam } from './dateThings/jam';
import { library } from './dateThings/library';
import { newspaper } from './dateThings/newspaper';
import { pad } from './dateThings/pad';
import { seeds } from './dateThings/seeds';
import { leaning, type Thing } from './dateThings/thing';
import { ticket } from './dateThings/ticket';
import { beatOf, between, REST } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { lightHour } from './kit/daylight';
import { loadPosterFace } from './kit/fonts';
import { downward, fill } from './kit/materials';
import { box } from './kit/shapes';
import { EDGE } from './kit/stage';
import { lampLight, sunlightAt, sunlit, throwShadow } from './kit/sunlight';
import { readToday, todayOf } from './kit/today';

const things: Readonly<Record<string, Thing>> = { newspaper, jam, ticket, library, pad, seeds, egg };

/** The picture's lower edge would cut the shadows off straight: they are gone when they get there. */
function fadeFoot(ctx: CanvasRenderingContext2D): void {
  // destination-in keeps what is already there only as far as the new fill is opaque: all of it
  // down to 13 above the edge, nothing from 1 above it. The mode stays set, so this has to be the
  // last step on its context.
  ctx.globalCompositeOperation = 'destination-in';
  fill(ctx, box(0, 0, EDGE, EDGE), downward(ctx, EDGE - 13, EDGE - 1, 'rgba(0,0,0,1)', 'rgba(0,0,0,0)'));
}

/** Seconds that yesterday takes to leave. */
const FAREWELL = 1.6;

export default createClock({
  id: 'dateThings',
  name: 'Things with a date',
  kind: 'calendar',
  fps: 12,
  defaultParams: { thing: 'newspaper', locale: 'en', weekStart: 'monday' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const { ctx } = stage;
    const thing = variantOf(things, values.thing);
    const locale = typeof values.locale === 'string' && values.locale ? values.locale : 'en';
    const hour = lightHour(now.time);
    const light = sunlightAt(hour, lampLight);
    // The key names day, locale, week start and light hour. The undated back is keyed by hour
    // alone, so today and yesterday can use the same one. The date goes on before the light, so it
    // is shaded with the object, and the shadow has to be there before its foot can fade.
    const dated = (name: string, day: Date) =>
      stage.shown(name, `${day.toDateString()}/${locale}/${values.weekStart}/${hour}`, EDGE, (pen) => {
        const back = stage.picture('back', String(hour), (bare) => thing.back(bare, light));
        pen.drawImage(back, 0, 0, EDGE, EDGE);
        thing.date(pen, readToday(day, locale, values.weekStart !== 'sunday'), light);
        sunlit(pen, light);
        throwShadow(pen, light);
        fadeFoot(pen);
      });
    const today = todayOf(values);
    leaning(ctx, thing.lean?.(now) ?? 0, () => ctx.drawImage(dated('today', today), 0, 0, EDGE, EDGE));

    const beat = beatOf(now);
    // beat is below 0 shortly before a minute turns, so the coming minute counts already: at 23:59
    // the sum is 1440, which wraps to 0, and midnight begins before the date changes.
    const minute = (now.hour * 60 + now.minute + (beat < 0 ? 1 : 0)) % 1440;
    // A preview stands still, and its hour is not that of the date.
    const isMidnight = minute === 0 && beat < REST && values.mode !== 'preview';
    if (isMidnight && beat >= 0 && beat < FAREWELL) {
      // Day 0 is valid for Date and means the last day of the month before, so the first of a
      // month needs no special case.
      const yesterday = dated('yesterday', new Date(today.getFullYear(), today.getMonth(), today.getDate() - 1));
      // leave may change alpha and transform without putting them back; this pair keeps that away
      // from live. The inner clip lets only the leaf go, not the whole object.
      ctx.save();
      thing.leave(ctx, between(beat, 0, FAREWELL), () => {
        ctx.save();
        ctx.clip(thing.leaf);
        ctx.drawImage(yesterday, 0, 0, EDGE, EDGE);
        ctx.restore();
      });
      ctx.restore();
    }
    thing.live({ stage, now, beat, isMidnight, light, hour, day: today.getDate() });
  },
});
