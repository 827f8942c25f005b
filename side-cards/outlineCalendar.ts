/*
 * Draws a calendar sheet in outline: two pegs on its top edge, a band with month and year, and the
 * day above the weekday.
 */
import { sideCard } from './card';
import { dayOf, monthOf, weekdayOf, yearOf } from './dates';
import { display } from './fonts/anton';
import { sans400 } from './fonts/interTight';
import { mono } from './fonts/jetBrainsMono';

/**
 * The pegs are placed from inside the 1.5px border, so a top of -9.5px centres their 16px height
 * on the sheet's outer edge. The band's text-indent matches its letter-spacing, whose gap after
 * the last letter would otherwise push the text off centre.
 */
export default sideCard({
  id: 'side-outline-calendar',
  name: '线框台历',
  fonts: [display, sans400, mono],
  css: `
  .composition { width: 280px }
  .sheet { position: relative; width: 220px; height: 240px; margin: 0 auto; border: 1.5px solid var(--muted);
    border-radius: 18px; text-align: center; box-sizing: border-box }
  .sheet::before, .sheet::after { content: ''; position: absolute; top: -9.5px; width: 6px; height: 16px;
    border-radius: 3px; background: var(--soft) }
  .sheet::before { left: 47.5px }
  .sheet::after { right: 47.5px }
  .band { display: grid; place-items: center; height: 54px; box-sizing: border-box;
    border-bottom: 1px solid var(--faint); font-size: 12px; letter-spacing: 0.2em; text-indent: 0.2em }
  .day { margin-top: 8px; font-size: 120px; line-height: 1.18 }
  .weekday { line-height: 24px }`,
  html(now, { locale }) {
    // yearOf gives bare digits, so 年 is added below for Chinese, where the year also comes first.
    const [year, month] = [yearOf(locale, now), monthOf(locale, now)];
    return `<div class="sheet">
      <div class="band mono muted">${locale === 'en' ? `${month.toUpperCase()} ${year}` : `${year}年 ${month}`}</div>
      <div class="day display">${dayOf(locale, now)}</div>
      <div class="weekday soft">${weekdayOf(locale, now)}</div></div>`;
  },
});
