/*
 * Shows today's number large, under its month and weekday and above a strip of the seven days of
 * its week. weekOf gives both the days, in the locale's order, and today's place among them, so
 * the highlight needs no comparing of dates.
 */
import { sideCard } from './card';
import { dayOf, monthOf, narrowWeekdayOf, weekdayOf, weekOf } from './dates';
import { display } from './fonts/anton';
import { sans400 } from './fonts/interTight';
import { mono } from './fonts/jetBrainsMono';

export default sideCard({
  id: 'side-week-strip',
  name: '周条',
  fonts: [display, sans400, mono],
  css: `
  .day { margin-left: -4px; font-size: 160px; line-height: 1.1 }
  .strip { display: grid; grid-template-columns: repeat(7, 36px); margin: 14px 0 0 -9px }
  .strip div { display: grid; justify-items: center; gap: 7px; color: var(--soft); font-size: 15px; line-height: 1.2 }
  .strip .mono { color: var(--muted); font-size: 10px }
  .strip i { width: 17px; height: 3px; border-radius: 1.5px }
  .strip .today, .strip .today .mono { color: #fff }
  .strip .today i { background: var(--accent) }`,
  html(now, { locale }) {
    const { index, days } = weekOf(locale, now);
    // The strip can cross into another month: for 1 March 2026 in Chinese it runs from 23 to 28
    // and then 1, while the heading names March alone.
    const columns = days.map((day, column) => {
      const today = column === index ? ' class="today" aria-current="date"' : '';
      return `<div${today}><span class="mono">${narrowWeekdayOf(locale, day)}</span>${day.getDate()}<i></i></div>`;
    });
    return `<div class="mono muted">${monthOf(locale, now)} · ${weekdayOf(locale, now)}</div>
      <div class="day display">${dayOf(locale, now)}</div><div class="strip">${columns.join('')}</div>`;
  },
});
