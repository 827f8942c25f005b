// @vitest-environment happy-dom
import { act } from 'react';
import { toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { speakInKeys } from '../testing/desktop';
import { ToastAutoDismiss } from './ToastAutoDismiss';
import { ToastManager } from './ToastManager';

beforeAll(speakInKeys);
beforeEach(() => void vi.useFakeTimers());
afterEach(cleanUp);

const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const shown = () => toast.getToasts().map((record) => 'title' in record && record.title);

it('takes every toast away in its own time', async () => {
  render(<ToastAutoDismiss />);
  ToastManager.error('', 'a lone description');
  toast('short', { duration: 1000 });
  toast('stays', { duration: Number.POSITIVE_INFINITY });
  const loading = toast.loading('loading');
  await pass(1100);
  expect(shown()).toEqual(['a lone description', 'stays', 'loading']);
  await pass(3000);
  expect(shown()).toEqual(['stays', 'loading']);
  toast.success('loaded', { id: loading });
  await pass(4100);
  expect(shown()).toEqual(['stays']);
});
