import type { TFunction } from 'i18next';

const hoursAndMinutes = (minutes: number) => ({ h: Math.floor(Math.abs(minutes) / 60), m: Math.abs(minutes) % 60 });

/** As in "UTC+5:30", with a real minus sign. */
export function utc(offset: number): string {
  const { h, m } = hoursAndMinutes(offset);
  return `UTC${offset < 0 ? '−' : '+'}${h}${m === 0 ? '' : `:${String(m).padStart(2, '0')}`}`;
}

/** How far a clock is ahead of the computer's, or behind it. */
export function diffText(difference: number, t: TFunction): string {
  if (difference === 0) return t('与本地同时');
  const values = hoursAndMinutes(difference);
  const isAhead = difference > 0;
  if (values.h === 0) return t(isAhead ? '比本地快 {{m}} 分' : '比本地慢 {{m}} 分', values);
  if (values.m === 0) return t(isAhead ? '比本地快 {{h}} 小时' : '比本地慢 {{h}} 小时', values);
  return t(isAhead ? '比本地快 {{h}} 小时 {{m}} 分' : '比本地慢 {{h}} 小时 {{m}} 分', values);
}
