import { beforeEach, expect, it, vi } from 'vitest';
import type { BridgeSettings } from '../shared/buildSettings';
import { createDesktopBridge } from './bridge';
import type { BridgeConnector } from './platform/bridgeConnector';

const listeners = new Map<string, Set<(args: unknown[]) => void>>();
const connector: BridgeConnector = {
  platform: 'win32',
  invoke: vi.fn(async (...call) => call),
  send: vi.fn(),
  sendSync: vi.fn(() => 'top'),
  on(channel, listener) {
    const listening = listeners.get(channel) ?? new Set();
    listeners.set(channel, listening.add(listener));
    return () => listening.delete(listener);
  },
  expose: vi.fn(),
};
const receive = (channel: string, ...args: unknown[]) => {
  for (const listener of [...(listeners.get(channel) ?? [])]) listener(args);
};
const signIn = (code: string) => ({ code, rawUrl: `brisquel://login?code=${code}` });
const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

let ipc: ReturnType<typeof createDesktopBridge>['ipc'];
beforeEach(() => {
  listeners.clear();
  ({ ipc } = createDesktopBridge(connector, {} as BridgeSettings));
});

it('passes calls, messages and the one question on', async () => {
  expect(await ipc.invoke('bundle-download', 'https://a.example')).toEqual(['bundle-download', ['https://a.example']]);
  ipc.sendMessage('emoji-pack-set-ignore-mouse-events', true, false);
  expect(connector.send).toHaveBeenCalledWith('emoji-pack-set-ignore-mouse-events', [true, false]);
  expect(ipc.commitToolbarEdge(7)).toBe('top');
  expect(connector.sendSync).toHaveBeenCalledWith('emoji-pack-commit-toolbar-edge', [7]);
});

it('stops telling exactly the listener that unsubscribed', () => {
  const [one, other, single] = [vi.fn(), vi.fn(), vi.fn()];
  const stop = ipc.on('emoji-pack-fullscreen-changed', one);
  ipc.on('emoji-pack-fullscreen-changed', other);
  ipc.once('emoji-pack-fullscreen-changed', single);
  receive('emoji-pack-fullscreen-changed', true);
  stop();
  receive('emoji-pack-fullscreen-changed', false);
  expect([one, other, single].map(({ mock }) => mock.calls)).toEqual([[[true]], [[true], [false]], [[true]]]);
});

it('keeps the latest few of any number of links', async () => {
  const listener = vi.fn();
  for (let link = 1; link <= 100; link += 1) receive('oauth-success', link);
  ipc.on('oauth-success', listener);
  await settled();
  expect(listener.mock.calls.flat()).toEqual([93, 94, 95, 96, 97, 98, 99, 100]);
});

it('keeps sign-in results until the page listens, and hands out each once', async () => {
  const [first, second] = [vi.fn(), vi.fn()];
  receive('oauth-success', signIn('a'));
  receive('oauth-success', signIn('b'));
  ipc.once('oauth-success', first);
  expect(first).not.toHaveBeenCalled();
  await settled();
  ipc.on('oauth-success', second);
  await settled();
  receive('oauth-success', signIn('c'));
  expect([first.mock.calls, second.mock.calls]).toEqual([[[signIn('a')]], [[signIn('b')], [signIn('c')]]]);
});
