/*
 * Checks how a world's clock and a world itself are found, with the requests ending in a replaced
 * adapter. Each test lays out the shared `answer` before it asks, and a request without one
 * throws. The window is opened before the modules are imported, and the adapter is set last.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { speakInKeys, startDesktop, type TestWindow } from '../app/testing/desktop';

let window: TestWindow;
/**
 * Only types are named here; a static import would load the module before the window is there.
 */
let resolveClockId: typeof import('./resolveClockId').resolveClockId;
let findWorld: typeof import('./world/findWorld').findWorld;
let answer: { readonly code?: number; readonly message?: string; readonly data: unknown } | null;

beforeAll(async () => {
  await speakInKeys();
  window = await startDesktop('http://127.0.0.1:9', '').openWindow();
  ({ resolveClockId } = await import('./resolveClockId'));
  ({ findWorld } = await import('./world/findWorld'));
  window.client.defaults.adapter = async (config) => {
    if (!answer) throw new Error('nothing was to be asked');
    // The transport status stays 200 throughout; a case reports 404 or 503 through `code`, which
    // overrides the default.
    const data = { code: 200, message: '', ...answer };
    return { config, data, status: 200, statusText: '', headers: {} };
  };
});
beforeEach(() => {
  answer = null;
});
afterAll(() => void vi.unstubAllGlobals());

// No answer is laid out, so a request would fail the test: null and 0 count as given.
it.each([[null], [0], [501]])('takes the clock %s at its word', async (clockId) => {
  expect(await resolveClockId({ id: 7, clockId })).toBe(clockId);
});

// A missing clock falls back to the first of the bundle, 502, while an explicit null doesn't. A
// detail with another id counts for nothing.
it.each([
  [{ data: { id: 7, title: '', clockId: 501, emojiGroup: [{ id: 502 }] } }, 501],
  [{ data: { id: 7, title: '', clockId: null, emojiGroup: [{ id: 502 }] } }, null],
  [{ data: { id: '7', title: '', emojiGroup: [{ id: 502 }, { id: 503 }] } }, 502],
  [{ data: { id: 7, title: '', emojiGroup: [] } }, null],
  [{ data: { id: 8, title: '', clockId: 501 } }, null],
  [{ data: null }, null],
  [{ code: 404, data: null }, null],
])('finds in the detail %j the clock %s', async (detail, expected) => {
  answer = detail;
  expect(await resolveClockId({ id: 7 })).toBe(expected);
});

it('passes on why the detail can’t be had', async () => {
  answer = { code: 503, message: 'Closed for tonight', data: null };
  await expect(resolveClockId({ id: 7 })).rejects.toThrow('Closed for tonight');
});

it('finds only the world that was asked for', async () => {
  answer = { data: { data: [{ id: 8, title: 'Eight' }] } };
  expect([await findWorld(8), await findWorld(7)]).toEqual([expect.objectContaining({ title: 'Eight' }), null]);
});
