// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openPluginDoor, type PluginMessage } from './pluginDoor';

let frame: HTMLIFrameElement;
let heard: PluginMessage[];
let onFlood: ReturnType<typeof vi.fn<() => void>>;
let close: () => void;

beforeEach(() => {
  // The clock is faked before the door opens, because the door notes the start of its first span
  // right then.
  vi.useFakeTimers();
  frame = document.createElement('iframe');
  document.body.append(frame);
  heard = [];
  onFlood = vi.fn<() => void>();
  close = openPluginDoor({ frame, channel: 'test', receive: (message) => heard.push(message), onFlood });
});
afterEach(() => {
  // One test has closed the door by itself; removing a listener that is gone does nothing.
  close();
  frame.remove();
  vi.useRealTimers();
});

/**
 * The door compares `source` with the frame's window, so it is set by hand. The default is read
 * anew at each call and belongs to the frame of the running test.
 */
function post(data: unknown, source: unknown = frame.contentWindow): void {
  const event = new MessageEvent('message', { data });
  Object.defineProperty(event, 'source', { value: source });
  window.dispatchEvent(event);
}

it('hears its own frame on its own channel, until it is closed', () => {
  const message = { channel: 'test', list: [1, null, 'a'], picture: new Blob(['a']) };
  post(message);
  post(message, window);
  post(message, null);
  for (const other of [null, undefined, 7, 'test', [], { channel: 'other' }]) post(other);
  close();
  post(message);
  expect(heard).toEqual([message]);
});

const rings: Record<string, unknown> = {};
rings.inner = rings;

it.each([
  ['a long text', 'x'.repeat(20_000_000)],
  ['a record with many entries', Object.fromEntries(Array.from({ length: 50_000 }, (_, key) => [key, { key }]))],
  ['a record with long keys', { ['k'.repeat(1_000_000)]: 1 }],
  ['many lists of many lists', Array(400).fill(Array(400).fill(Array(400).fill('text')))],
  ['a record that holds itself', rings],
  ['bytes', new Uint8Array(1_000_000)],
])('cuts %s to a bearable size', (_, value) => {
  // `channel` has to survive the cut, or nothing is heard. A copy that still held itself would
  // make `JSON.stringify` throw.
  post({ channel: 'test', value });
  expect(JSON.stringify(heard[0]).length).toBeLessThan(500_000);
});

it.each([
  ['many messages', 0, 1, 6000],
  ['large messages', 'x'.repeat(1000), 100, 6],
])('tells of a flood of %s once, and listens no more', (_, value, pause, count) => {
  // Without a pause, 3000 messages are heard and the 3001st closes the door; the rest of the
  // 12,000 must not raise a second alarm.
  for (let sent = 0; sent < 2 * count; sent += 1) {
    post({ channel: 'test', value });
    vi.advanceTimersByTime(pause);
  }
  expect(heard.length).toBeLessThan(count);
  expect(onFlood).toHaveBeenCalledTimes(1);
});

it('has time for a plugin that answers every frame of a fast display', () => {
  // One minute brings 14,400 messages, but a span of ten seconds holds about 2400 of them, below
  // the limit of 3000.
  for (let sent = 0; sent < 240 * 60; sent += 1) {
    post({ channel: 'test' });
    vi.advanceTimersByTime(1000 / 240);
  }
  expect([heard.length, onFlood.mock.calls.length]).toEqual([240 * 60, 0]);
});
