/*
 * Writes a month calendar: month and year, a row of weekday names, then a cell for each day. The
 * names and the days are two separate seven-column grids, which line up only because weekOf and
 * daysOfMonth take their first column from the same locale rule. cell then picks each day's look
 * and, for the first, its place.
 */
import { sideCard } from './card';
import { type CardLocale, daysOfMonth, monthOf, narrowWeekdayOf, weekOf, yearOf } from './dates';
import { sans400, sans600 } from './fonts/interTight';
import { mono } from './fonts/jetBrainsMono';

function cell(date: Date, now: Date, offset: number): string {
  // Only day numbers are compared, so the date must lie in the same month as now.
  const day = date.getDate();
  const isToday = day === now.getDate();
  // Today is tested first, so a Sunday that is today keeps the accent.
  const name = isToday ? 'today' : date.getDay() === 0 ? 'muted' : 'soft';
  const column = day === 1 ? ` style="grid-column: ${offset + 1}"` : '';
  return `<span class="${name}"${column}${isToday ? ' aria-current="date"' : ''}>${day}</span>`;
}

/**
 * Any week would do for the names; this one's dates come already in column order.
 */
const weekdays = (locale: CardLocale, now: Date): string =>
  weekOf(locale, now)
    .days.map((day) => `<span>${narrowWeekdayOf(locale, day)}</span>`)
    .join('');

export default sideCard({
  id: 'side-month-grid',
  name: '月历',
  fonts: [sans400, sans600, mono],
  css: `
  .composition { width: 280px }
  .head { display: flex; justify-content: space-between; align-items: baseline; margin-bottom: 22px }
  .month { font-size: 22px; font-weight: 600; line-height: 1.2 }
  .head .mono { font-size: 12px }
  .row { display: grid; grid-template-columns: repeat(7, 40px); place-items: center }
  .weekdays { margin-bottom: 9px; font-size: 11px }
  .days { grid-auto-rows: 34px }
  .days span { display: grid; place-items: center; width: 30px; height: 30px; border-radius: 50% }
  .days .today { background: var(--accent); color: #050505; font-weight: 600 }`,
  html(now, { locale }) {
    const { offset, days } = daysOfMonth(locale, now);
    return `<div class="head"><span class="month">${monthOf(locale, now)}</span>
        <span class="mono muted">${yearOf(locale, now)}</span></div>
      <div class="row weekdays mono muted">${weekdays(locale, now)}</div>
      <div class="row days">${days.map((day) => cell(day, now, offset)).join('')}</div>`;
  },
});
