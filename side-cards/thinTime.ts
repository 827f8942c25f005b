/*
 * Shows either the time or the date in large thin type, with a line of text and seven dots for the
 * week below. dg decides: without it the time stands large over weekday, month and day; with it
 * the month and day stand large and only the weekday follows. key goes with that choice, changing
 * by the minute only while the time is on show.
 */
import { sideCard } from './card';
import { type CardLocale, dateLineOf, dayOf, partOf, weekdayOf, weekOf } from './dates';
import { sans200 } from './fonts/interTight';
import { mono } from './fonts/jetBrainsMono';

/** Hour and minutes, and the half of the day that goes with them in English. */
function timeOf(locale: CardLocale, now: Date): readonly [time: string, half: string] {
  // At midnight h12 gives 12 and h23 gives 0.
  const hourCycle = locale === 'en' ? 'h12' : 'h23';
  const options = { hour: 'numeric', minute: '2-digit', hourCycle } as const;
  const part = (type: Intl.DateTimeFormatPartTypes) => partOf(locale, now, options, type);
  // Number drops a leading zero from the hour, while minutes keep theirs: 21:05 gives 9:05 and PM
  // in English, but 21:05 alone in Chinese, where h23 leaves no half to find.
  return [`${Number(part('hour'))}:${part('minute')}`, part('dayPeriod')];
}

export default sideCard({
  id: 'side-thin-time',
  name: '细体时间',
  fonts: [sans200, mono],
  css: `
  .main { position: relative; display: inline-block; margin-left: -6px; font-size: 112px; font-weight: 200;
    line-height: 1.1; letter-spacing: -0.055em; white-space: nowrap }
  sup { position: absolute; top: 5px; left: calc(100% + 14px); font-size: 12px; letter-spacing: 0 }
  .date { margin-top: 19px }
  .week { display: grid; grid-template-columns: repeat(7, 16px); place-items: center; height: 10px;
    margin: 30px 0 0 -5px }
  .week i { width: 6px; height: 6px; border-radius: 50%; background: var(--faint) }
  .week .past { background: var(--soft) }
  .week .today { width: 10px; height: 10px; background: var(--accent) }`,
  html(now, { locale, dg }) {
    const [time, half] = timeOf(locale, now);
    const date = `${partOf(locale, now, { month: 'numeric' }, 'month')}/${dayOf(locale, now)}`;
    const { index, days } = weekOf(locale, now);
    const dots = days.map((_, day) => `<i class="${day === index ? 'today' : day < index ? 'past' : ''}"></i>`);
    return `<div class="main">${dg ? date : time}${!dg && half ? `<sup class="mono muted">${half}</sup>` : ''}</div>
      <div class="date mono soft">${dg ? weekdayOf(locale, now) : dateLineOf(locale, now)}</div>
      <div class="week" aria-hidden="true">${dots.join('')}</div>`;
  },
  // Hours and minutes are joined unpadded, 21:05 as 21:5; the colon keeps 1:11 apart from 11:1.
  key: (now, { dg }) => (dg ? '' : `${now.getHours()}:${now.getMinutes()}`),
});
