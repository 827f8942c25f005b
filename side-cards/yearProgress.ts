/*
 * Shows which day of the year it is, out of how many, with a bar filled to match and the date and
 * week below.
 */
import { sideCard } from './card';
import { dateLineOf, daysInYear, ordinalOf, weekLabelOf } from './dates';
import { display } from './fonts/anton';
import { sans400 } from './fonts/interTight';
import { mono } from './fonts/jetBrainsMono';

export default sideCard({
  id: 'side-year-progress',
  name: '年进度',
  fonts: [display, sans400, mono],
  css: `
  .composition { width: 300px }
  .heading { font-size: 12px }
  .count { display: flex; align-items: baseline; gap: 9px; line-height: 1.25 }
  .count .display { margin-left: -3px; font-size: 150px }
  .count .muted { font-size: 24px }
  .bar { width: 280px; height: 2px; margin: 12px 0 18px; background: var(--faint) }
  .bar i { display: block; height: 100%; background: var(--accent) }
  .caption { white-space: nowrap }`,
  html(now, { locale }) {
    // The day counts from 1 and today counts as whole, so the bar is never empty and is full on 31
    // December: 1 January 2027 gives 1 of 365, or 0.27%. Both numbers rest on calendar days, so
    // the time of day changes nothing.
    const [day, total] = [ordinalOf(now), daysInYear(now)];
    return `<div class="heading mono muted">${locale === 'en' ? 'DAY OF YEAR' : '一年中的第几天'}</div>
      <div class="count"><span class="display">${day}</span><span class="muted">/${total}</span></div>
      <div class="bar"><i style="width: ${((day / total) * 100).toFixed(2)}%"></i></div>
      <div class="caption mono soft">${dateLineOf(locale, now)} · ${weekLabelOf(locale, now)}</div>`;
  },
});
