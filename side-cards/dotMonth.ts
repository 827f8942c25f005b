/*
 * Draws the month as a grid of dots under the weekday and the full date. daysOfMonth supplies both
 * the dates and the first one's column, so the grid follows the locale's week, and each dot takes
 * its look from where its day falls against today. The dots carry no text, so the grid is labelled
 * as an image.
 */
import { sideCard } from './card';
import { dayOf, daysOfMonth, fullDateOf, monthOf, weekdayOf } from './dates';
import { sans300 } from './fonts/interTight';
import { mono } from './fonts/jetBrainsMono';

export default sideCard({
  id: 'side-dot-month',
  name: '点阵月',
  fonts: [sans300, mono],
  css: `
  .weekday { font-size: 28px; font-weight: 300; line-height: 1.4 }
  .date { margin-top: 9px }
  .dots { display: grid; grid-template-columns: repeat(7, 30px); grid-auto-rows: 30px; place-items: center;
    margin: 28px 0 0 -11px }
  .dots i { width: 8px; height: 8px; border-radius: 50%; background: var(--faint) }
  .dots .past { background: var(--soft) }
  .dots .today { width: 14px; height: 14px; background: var(--accent);
    box-shadow: 0 0 0 6px color-mix(in srgb, var(--accent) 20%, transparent) }`,
  html(now, { locale }) {
    const { offset, days } = daysOfMonth(locale, now);
    const today = now.getDate();
    const dots = days.map((day, index) => {
      const name = day.getDate() === today ? 'today' : day.getDate() < today ? 'past' : '';
      // Only the first dot is placed; the others flow on after it. An offset of 6 puts it in
      // column 7, as CSS grid columns count from 1.
      const column = index === 0 ? ` style="grid-column: ${offset + 1}"` : '';
      return `<i class="${name}"${column}></i>`;
    });
    return `<div class="weekday">${weekdayOf(locale, now)}</div>
      <div class="date mono soft">${fullDateOf(locale, now)}</div>
      <div class="dots" role="img" aria-label="${monthOf(locale, now)} · ${dayOf(locale, now)}">${dots.join('')}</div>`;
  },
});
