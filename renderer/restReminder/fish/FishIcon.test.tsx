// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { loadFlySprites } from '../loadFlySprites';
import { CatalogProvider } from '../status/CatalogProvider';
import { FishIcon } from './FishIcon';

// The sprites know this one id, so any other fish has nothing to fall back on.
vi.mock('../loadFlySprites', () => ({ loadFlySprites: vi.fn(async () => new Map([['fish-scat', 'data:own']])) }));
afterEach(cleanUp);

/**
 * Every IPC call gets the same answer, whatever its channel, so the catalog offers just the fish
 * given here.
 */
async function pictureOf(style: string, fish: readonly object[], isOnline = true): Promise<string | null | undefined> {
  const ipc = { on: () => () => {}, invoke: async () => ({ animations: [], fish }) };
  vi.stubGlobal('desktopBridge', { ipc });
  // Awaiting act lets the promises of the catalog and the sprites settle before the picture is
  // read.
  const { container } = await act(async () =>
    render(
      <CatalogProvider>
        <FishIcon style={style} />
      </CatalogProvider>,
    ),
  );
  // The error event is sent by hand, as if the cover couldn't be loaded; the icon then has to turn
  // to its sprite.
  if (!isOnline) await act(async () => void container.querySelector('img')?.dispatchEvent(new Event('error')));
  // Undefined when there is no img, since the icon then shows an empty span.
  return container.querySelector('img')?.getAttribute('src');
}

it('shows the server’s picture of a fish, else the application’s own, else nothing', async () => {
  const offered = [{ sourceId: 'fish-scat', coverUrl: 'https://files.example/scat.png' }];
  expect(await pictureOf('fish-scat', offered)).toBe('https://files.example/scat.png');
  expect(await pictureOf('fish-scat', offered, false)).toBe('data:own');
  expect(await pictureOf('fish-scat', [])).toBe('data:own');
  expect(await pictureOf('fish-unknown', [])).toBeUndefined();
  expect(loadFlySprites).toHaveBeenCalled();
});
