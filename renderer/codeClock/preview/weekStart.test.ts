import { afterEach, expect, it, vi } from 'vitest';
import { getWeekStart } from './weekStart';

afterEach(() => vi.unstubAllGlobals());

it.each([
  ['en-US', 'sunday'],
  ['pt-BR', 'sunday'],
  ['de-DE', 'monday'],
  ['ar-EG', 'monday'],
  ['not a language', 'monday'],
])('starts the week of %s on %s', (language, day) => {
  vi.stubGlobal('navigator', { language });
  expect(getWeekStart()).toBe(day);
});
