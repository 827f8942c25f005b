// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../app/motion/testing/render';
import { usePageView } from './usePageView';

afterEach(cleanUp);

it('records each page that the user comes to, and comes back to', () => {
  const sendMessage = vi.fn();
  vi.stubGlobal('desktopBridge', { ipc: { sendMessage } });
  const { rerender } = renderHook<Parameters<typeof usePageView>, void>(usePageView, 'today');
  // The first 'today' repeats the initial render and adds nothing. Null records nothing either,
  // but it clears the last page, so the 'today' after it counts again.
  for (const page of ['today', 'calendar', 'today', null, 'today']) rerender(page);
  // The category id belongs to the page: 3, 3, 5 gives two records.
  for (const category of [3, 3, 5]) rerender('category', category);
  expect(sendMessage.mock.calls.map(([, , properties]) => properties)).toEqual([
    { page: 'today' },
    { page: 'calendar' },
    { page: 'today' },
    { page: 'today' },
    { page: 'category', category_id: 3 },
    { page: 'category', category_id: 5 },
  ]);
});
