import { expect, expectTypeOf, it } from 'vitest';
import type { BridgeMessages } from './bridge';
import { CALL_CHANNELS, MESSAGE_CHANNELS, type PlacementSample, SYNC_CHANNELS } from './channels';

it('a page either asks on a channel or tells on it', () => {
  const toMain = [...CALL_CHANNELS, ...MESSAGE_CHANNELS, ...SYNC_CHANNELS];
  expect(new Set(toMain).size).toBe(toMain.length);
});

// Never run: the compiler is the test.
void ((ipc: BridgeMessages) => {
  // @ts-expect-error a misspelt channel
  ipc.invoke('app-setings-get');
  // @ts-expect-error a wrong argument
  ipc.invoke('secure-get-token', 'id');
  // @ts-expect-error a missing argument
  ipc.sendMessage('image-windows-focus');
  // @ts-expect-error arguments of two kinds mixed
  ipc.sendMessage('desk-place-event', 'session', 'flight-size', { fps: 60, maxGapMs: 1, slowFrames: 0, count: 1 });
  ipc.invoke('onboarding', 'display', null);
  ipc.on('desk-place-scene', (...scene) => {
    if (scene[1] === 'align') expectTypeOf(scene[2]).toEqualTypeOf<PlacementSample>();
  });
});
