/*
 * Draws the month as a ring of ticks round the day number, with weekday and month below it. at
 * turns a share of the circle into SVG coordinates; tick uses it for both ends of a line, and html
 * for the dot that marks today. Both must reckon the share alike, or the dot leaves its tick.
 */
import { sideCard } from './card';
import { dayOf, daysOfMonth, monthOf, weekdayOf } from './dates';
import { sans300 } from './fonts/interTight';
import { mono } from './fonts/jetBrainsMono';

const MIDDLE = 130;

/** A point on the ring, clockwise from twelve o'clock. */
function at(share: number, radius: number): string {
  // SVG's y grows downwards, so the cosine is subtracted: share 0 is the top and 0.25 the right.
  const angle = share * 2 * Math.PI;
  return [MIDDLE + radius * Math.sin(angle), MIDDLE - radius * Math.cos(angle)].map((n) => n.toFixed(2)).join(' ');
}

function tick(day: number, today: number, count: number): string {
  // Counting from day - 1 puts the first day at the top and stops the last one step short of it;
  // day 16 of 30 falls at 0.5, the bottom.
  const share = (day - 1) / count;
  const color = day === today ? 'accent' : day < today ? 'soft' : 'faint';
  return `<path d="M${at(share, day === today ? 106 : 114)}L${at(share, 124)}" stroke="var(--${color})"/>`;
}

export default sideCard({
  id: 'side-month-ring',
  name: '月环',
  fonts: [sans300, mono],
  css: `
  .composition { display: grid; place-content: center; justify-items: center; width: 260px; height: 260px }
  svg { position: absolute; inset: 0 }
  .day { font-size: 96px; font-weight: 300; line-height: 1.05 }
  .weekday { margin-top: 9px; font-size: 12px; letter-spacing: 0.15em; text-indent: 0.15em }
  .month { margin-top: 13px; font-size: 11px }`,
  html(now, { locale }) {
    const { length } = daysOfMonth(locale, now).days;
    const today = now.getDate();
    const ticks = Array.from({ length }, (_, index) => tick(index + 1, today, length));
    // A radius of 127 and the circle's own 3 just reach the edge of the 260 box; any more would be
    // cut off.
    const [x, y] = at((today - 1) / length, 127).split(' ');
    return `<svg viewBox="0 0 260 260" width="260" height="260" stroke-width="2" aria-hidden="true">${ticks.join('')}
        <circle cx="${x}" cy="${y}" r="3" fill="var(--accent)"/></svg>
      <div class="day">${dayOf(locale, now)}</div>
      <div class="weekday mono">${weekdayOf(locale, now).toUpperCase()}</div>
      <div class="month mono muted">${monthOf(locale, now).toUpperCase()}</div>`;
  },
});
