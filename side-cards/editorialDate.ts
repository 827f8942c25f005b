/*
 * Sets the weekday and date in large serif type over a line of year, week and quarter, all in the
 * card's locale.
 */
import { sideCard } from './card';
import { type CardLocale, weekdayOf, weekLabelOf, write, yearOf } from './dates';
import { serif, serifItalic } from './fonts/instrumentSerif';
import { mono } from './fonts/jetBrainsMono';

function quarterOf(locale: CardLocale, now: Date): string {
  // Months count from 0: November is 10, which gives 3, and so Q4 or 四.
  const quarter = Math.floor(now.getMonth() / 3);
  return locale === 'en' ? `Q${quarter + 1}` : `第${'一二三四'[quarter]}季度`;
}

export default sideCard({
  id: 'side-editorial-date',
  name: '杂志排版',
  fonts: [serif, serifItalic, mono],
  css: `
  .serif { font-size: 52px; line-height: 1.2; white-space: nowrap }
  &:lang(en) em { font-style: italic }
  em { font-style: normal }
  .mono { margin-top: 28px; font-size: 12px; white-space: nowrap }`,
  html(now, { locale }) {
    const weekday = weekdayOf(locale, now) + (locale === 'en' ? ',' : '');
    // The week may belong to the year before: 1 January 2027 reads 2027, W53, Q1 in English.
    const facts = [yearOf(locale, now), weekLabelOf(locale, now), quarterOf(locale, now)];
    return `<div class="serif"><em>${weekday}</em></div>
      <div class="serif">${write(locale, now, { month: 'long', day: 'numeric' })}</div>
      <div class="mono muted">${facts.join(' · ')}</div>`;
  },
});
