// @vitest-environment happy-dom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { attachCodeClockCapture, type CaptureClock } from './attachCodeClockCapture';

const PNG = new Blob(['picture'], { type: 'image/png' });

let frame: HTMLIFrameElement;
let capture: CaptureClock | null;
let detach: () => void;
let requests: { id: number; width: number; height: number }[];

/**
 * Speaks for the plugin page. The default source is looked up at each call, as every test has a
 * new frame.
 */
function answer(fields: object, source: unknown = frame.contentWindow): void {
  const event = new MessageEvent('message', { data: { channel: 'code-clock-capture', ...fields } });
  Object.defineProperty(event, 'source', { value: source });
  window.dispatchEvent(event);
}

const ask = (): Promise<Blob> => capture?.(320, 200) ?? Promise.reject(new Error('not offered'));

beforeEach(() => {
  // Has to come before any request, or the request's time limit would run on the real clock.
  vi.useFakeTimers();
  frame = document.createElement('iframe');
  document.body.append(frame);
  requests = [];
  const target = frame.contentWindow as Window;
  // Records requests in place of delivering them, so nothing answers until a test does, in the
  // order it chooses.
  target.postMessage = ((message: (typeof requests)[number]) => requests.push(message)) as typeof target.postMessage;
  // `onAvailable` is called during the attach, so `capture` is set before the test starts.
  detach = attachCodeClockCapture(frame, { script: '', onAvailable: (offered) => (capture = offered) });
});

afterEach(() => {
  detach();
  frame.remove();
  vi.useRealTimers();
});

it('resolves each request with its own picture', async () => {
  const other = new Blob(['other'], { type: 'image/png' });
  const pictures = [ask(), ask()];
  expect(requests).toMatchObject([
    { id: 1, width: 320, height: 200 },
    { id: 2, width: 320, height: 200 },
  ]);
  answer({ id: 1, blob: PNG }, window);
  answer({ id: 2, blob: other });
  answer({ id: 1, blob: PNG });
  // The first answer took request 1 off the pending ones, so this repeat finds nothing to settle
  // and cannot swap the picture.
  answer({ id: 1, blob: other });
  expect(await Promise.all(pictures)).toEqual([PNG, other]);
});

describe('fails', () => {
  it.each([
    ['another type', new Blob(['x'], { type: 'image/jpeg' })],
    ['an empty picture', new Blob([], { type: 'image/png' })],
    ['no picture', undefined],
  ])('for %s', async (_, blob) => {
    const picture = ask();
    answer({ id: 1, blob });
    await expect(picture).rejects.toThrow('预览截图失败，请重试或上传本地图片');
  });

  it('without an answer in time', async () => {
    const picture = ask();
    // Reaching the limit exactly fires the timer, which rejects and removes the request; the valid
    // picture that follows comes too late.
    vi.advanceTimersByTime(15_000);
    answer({ id: 1, blob: PNG });
    await expect(picture).rejects.toThrow('预览截图超时，请重试或上传本地图片');
  });

  it('once the clock is gone', async () => {
    // Kept because `detach` sets `capture` to null; a caller that still holds the old function
    // must get a rejection too, not a request that waits for its time limit.
    const offered = capture;
    const picture = ask();
    detach();
    expect(capture).toBeNull();
    await expect(picture).rejects.toThrow('预览已更新，请重试截图');
    await expect(offered?.(1, 1)).rejects.toThrow('预览已关闭，请重新加载时钟');
  });
});
