// @vitest-environment happy-dom
import { act } from 'react';
import { toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { speakInKeys } from '../testing/desktop';
import { ToastAutoDismiss } from './ToastAutoDismiss';
import { ToastManager } from './ToastManager';

beforeAll(speakInKeys);
// The timers have to be fake before anything renders, or a toast's clock would start on the real
// one.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  toast.dismiss();
  cleanUp();
});

/**
 * The async form lets promises and effects settle between timers, so a dismissal has reached the
 * list before the next expectation.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const shown = () => toast.getToasts().map((record) => 'title' in record && record.title);

it('takes every toast away in its own time', async () => {
  render(<ToastAutoDismiss />);
  ToastManager.error('', 'a lone description');
  toast('short', { duration: 1000 });
  toast('stays', { duration: Number.POSITIVE_INFINITY });
  const loading = toast.loading('loading');
  // At 1100 ms only the toast with 1000 ms of its own is gone; the error goes at the default 4000.
  await pass(1100);
  expect(shown()).toEqual(['a lone description', 'stays', 'loading']);
  await pass(3000);
  expect(shown()).toEqual(['stays', 'loading']);
  // Reusing the id turns the loading toast into a success, which starts its 4000 ms only now.
  toast.success('loaded', { id: loading });
  await pass(4100);
  expect(shown()).toEqual(['stays']);
});

it('lets the notice of a button pressed again take the place of the last one', async () => {
  render(<ToastAutoDismiss />);
  for (const cause of ['offline', 'offline', 'busy']) ToastManager.error('not kept', cause);
  toast('kept');
  toast('removed');
  await pass(100);
  // The second "offline" replaces the first while "busy" differs in its description, and the later
  // plain toast replaces the earlier whatever its title.
  expect(shown()).toEqual(['not kept', 'not kept', 'removed']);
  await pass(4000);
  expect(shown()).toEqual([]);
});
