// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clearUIVariant, getUIVariant, setUIVariant, subscribeUIVariant, UI_VARIANT_CHANGED } from './uiVariant';

const sendMessage = vi.fn();
const changed = vi.fn();

beforeEach(() => {
  localStorage.clear();
  vi.stubGlobal('desktopBridge', { ipc: { sendMessage } });
  window.addEventListener(UI_VARIANT_CHANGED, changed);
});
afterEach(() => {
  window.removeEventListener(UI_VARIANT_CHANGED, changed);
  vi.resetAllMocks();
});

it('stores, reports and announces a change, and nothing else', () => {
  // An empty storage already reads as 'control', so this is no change: nothing is stored, sent or
  // announced.
  setUIVariant('control', 'account');
  expect([localStorage.length, sendMessage.mock.calls.length, changed.mock.calls.length]).toEqual([0, 0, 0]);
  setUIVariant('b', 'account');
  expect(sendMessage.mock.calls).toEqual([['analytics-change-ui-variant', 'control', 'b', 'account']]);
  // Without a source the change is stored and announced but not reported: still one message, but
  // two events.
  setUIVariant('c');
  expect([getUIVariant(), sendMessage.mock.calls.length, changed.mock.calls.length]).toEqual(['c', 1, 2]);
});

it('takes a change back that could not be reported', () => {
  setUIVariant('b');
  sendMessage.mockImplementation(() => {
    throw new Error('gone');
  });
  expect(() => setUIVariant('c', 'account')).toThrow('gone');
  // The one event belongs to the first call, since the throw comes before the announcement.
  expect([getUIVariant(), changed.mock.calls.length]).toEqual(['b', 1]);
});

it('lets other windows notice each clearing', () => {
  const reset = () => [localStorage.getItem('bq.uiVariant'), localStorage.getItem('bq.uiVariant.reset')];
  // With no variant stored, removing it changes nothing that another window could hear, so the
  // reset key flips instead: from absent to '1', then to '0'.
  clearUIVariant();
  expect(reset()).toEqual([null, '1']);
  clearUIVariant();
  expect(reset()).toEqual([null, '0']);
  setUIVariant('b');
  clearUIVariant();
  // Here 'b' was stored and its removal is itself a change, so the reset key keeps its '0'.
  expect(reset()).toEqual([null, '0']);
});

// Each number is the count of calls expected. The empty event has a null key, as after a clear;
// equal values or a foreign key count for nothing.
it.each([
  [{ key: 'bq.uiVariant', oldValue: 'b', newValue: 'c' }, 1],
  [{ key: 'bq.uiVariant.reset', oldValue: null, newValue: '1' }, 1],
  [{}, 1],
  [{ key: 'bq.uiVariant', oldValue: 'b', newValue: 'b' }, 0],
  [{ key: 'bq.desk.size', oldValue: 'S', newValue: 'M' }, 0],
])('tells of the storage event %j %i times', (event, times) => {
  const listener = vi.fn();
  const unsubscribe = subscribeUIVariant(listener);
  window.dispatchEvent(new StorageEvent('storage', { storageArea: localStorage, ...event }));
  unsubscribe();
  // Sent again after unsubscribing: a listener left behind would raise the count from 1 to 2.
  window.dispatchEvent(new StorageEvent('storage', { storageArea: localStorage, ...event }));
  expect(listener).toHaveBeenCalledTimes(times);
});
