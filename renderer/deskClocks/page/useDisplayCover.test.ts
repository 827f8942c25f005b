// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../../app/motion/testing/render';
import { useDisplayCover } from './useDisplayCover';

const POSTER = 'https://files.example/poster.webp';

/**
 * Addresses whose decoding fails. Read when `decode` runs, so a test sets it before it renders.
 */
let broken: readonly string[];
const revoked: unknown[] = [];

beforeEach(() => {
  broken = [];
  revoked.length = 0;
  vi.stubGlobal(
    'Image',
    class {
      src = '';
      decode = async () => {
        if (broken.includes(this.src)) throw new Error('no picture');
      };
    },
  );
  // The `blob:` prefix matters: the hook revokes no other address, so POSTER never gets into
  // `revoked`.
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:copy');
  vi.spyOn(URL, 'revokeObjectURL').mockImplementation((address) => void revoked.push(address));
  vi.spyOn(console, 'warn').mockReturnValue();
  const invoke = async () => ({ bytes: new Uint8Array(1), contentType: 'image/webp' });
  vi.stubGlobal('desktopBridge', { ipc: { invoke, sendMessage: () => {} } });
});
afterEach(cleanUp);

it.each([
  { unreadable: [], url: 'blob:copy', released: [] },
  { unreadable: ['blob:copy'], url: POSTER, released: ['blob:copy'] },
  { unreadable: ['blob:copy', POSTER], url: null, released: ['blob:copy'] },
])('shows $url when $unreadable can’t be decoded', async ({ unreadable, url, released }) => {
  broken = unreadable;
  const { result, rerender } = renderHook<[string | null], string | null>(useDisplayCover, POSTER);
  // Lets the chain of promises in the load settle before the result is read.
  await act(async () => {});
  expect([result.current, revoked]).toEqual([url, released]);
  // Ends the effect, which releases the address in use. In the first row that is the copy; in the
  // others it went when its decoding failed, and must not be released twice.
  rerender(null);
  expect([result.current, revoked]).toEqual([null, ['blob:copy']]);
});

it('releases a picture that nobody waits for any more', async () => {
  // Unmounted while the load is still under way: the copy arrives later and is released instead of
  // shown.
  renderHook(useDisplayCover, POSTER).unmount();
  await act(async () => {});
  expect(revoked).toEqual(['blob:copy']);
});
