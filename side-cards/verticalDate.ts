/*
 * Stacks the month, a very large day number and the weekday in three lines of text.
 */
import { sideCard } from './card';
import { dayOf, monthOf, weekdayOf } from './dates';
import { serif } from './fonts/instrumentSerif';
import { sans300, sans600 } from './fonts/interTight';

export default sideCard({
  id: 'side-vertical-date',
  name: '竖排',
  fonts: [serif, sans300, sans600],
  css: `
  .month { color: var(--accent); font-size: 28px; font-weight: 600; line-height: 1.2; letter-spacing: 0.2em }
  .day { margin: 28px 0 24px -6px; font-size: 200px; line-height: 0.8 }
  .weekday { font-size: 26px; font-weight: 300; line-height: 1.3 }`,
  // The short style counts in English only: monthOf writes Chinese months long whatever is asked,
  // and upper case leaves their characters as they are.
  html: (now, { locale }) => `<div class="month">${monthOf(locale, now, 'short').toUpperCase()}</div>
    <div class="day serif">${dayOf(locale, now)}</div>
    <div class="weekday soft">${weekdayOf(locale, now)}</div>`,
});
