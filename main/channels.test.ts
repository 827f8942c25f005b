import { afterAll, beforeAll, expect, it } from 'vitest';
import { CALL_CHANNELS, type CreateImageWindowRequest, MESSAGE_CHANNELS, SYNC_CHANNELS } from '../shared/channels';
import { startTestApplication } from './testing/startedApplication';
import type { TestDesktop } from './testing/testDesktop';

let desktop: TestDesktop;
beforeAll(async () => {
  desktop = await startTestApplication({ identity: { system: 'darwin' } });
});
afterAll(() => desktop.remove());

it('hears every channel that pages may use', async () => {
  const [main] = desktop.windows.all();
  // The flight that carries a clock to the desktop listens to some of them alone.
  const request: CreateImageWindowRequest = {
    id: 7,
    title: 'Owl',
    coverImageUrl: null,
    deskPlacement: true,
    deskSource: {
      session: 'flight',
      worldId: 7,
      clip: null,
      poster: 'poster.webp',
      playbackUrl: null,
      currentTime: 0,
      sampledAt: Date.now(),
      fit: '',
      filter: '',
    },
  };
  if (main) desktop.pageOf(main).sendMessage('create-image-window', request);
  await desktop.settled();

  const heard = desktop.messages.channels();
  const unheard = [...CALL_CHANNELS, ...MESSAGE_CHANNELS, ...SYNC_CHANNELS].filter((name) => !heard.includes(name));
  expect(unheard).toEqual([]);
});
