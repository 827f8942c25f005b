import { sideCard } from './card';
import { fullDateOf, weekdayOf } from './dates';
import { serif } from './fonts/instrumentSerif';
import { mono } from './fonts/jetBrainsMono';

/** Longer ones are narrowed to fit. */
const WIDEST = 8;

export default sideCard({
  id: 'side-big-weekday',
  name: '大星期',
  fonts: [serif, mono],
  css: `
  .weekday { font-size: 96px; line-height: 1.15; letter-spacing: -0.035em; white-space: nowrap;
    transform-origin: 0 50% }
  &:lang(zh) .weekday { font-size: 80px; letter-spacing: normal }
  .narrow { transform: scaleX(0.91) }
  hr { width: 48px; height: 1px; margin: 27px 0 23px; border: 0; background: var(--muted) }
  .date { white-space: nowrap }`,
  html(now, { locale }) {
    const weekday = weekdayOf(locale, now);
    return `<div class="weekday serif${weekday.length > WIDEST ? ' narrow' : ''}">${weekday}</div><hr>
      <div class="date mono soft">${fullDateOf(locale, now)}</div>`;
  },
});
