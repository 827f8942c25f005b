// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import thinTime from './thinTime';

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-03-05T21:05:00') });
  document.body.replaceChildren();
});
afterEach(() => vi.useRealTimers());

const shown = () => document.querySelector('.main')?.textContent;

it('draws only what has changed, whatever it is handed', () => {
  const card = thinTime.animation.mount(document.body, { locale: 'en', accent: 'red' });
  expect(shown()).toBe('9:05PM');
  const drawing = document.querySelector('.main');
  vi.setSystemTime(new Date('2026-03-05T21:05:59'));
  card.update({ locale: 'en' });
  expect(document.querySelector('.main')).toBe(drawing);
  vi.setSystemTime(new Date('2026-03-05T21:06:00'));
  card.update();
  expect(shown()).toBe('9:06PM');
  card.update({ locale: 'ja' });
  expect(shown()).toBe('21:06');
  card.update({ dg: true });
  expect(shown()).toBe('3/5');
  expect(document.querySelector<HTMLElement>('section')?.style.getPropertyValue('--accent')).toBe('#f2c14e');
  card.dispose();
  card.update({ dg: false });
  expect(document.body.childElementCount).toBe(0);
});
