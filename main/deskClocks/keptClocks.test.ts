import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { beginSession, closeSession } from '../core/deskOwner';
import { platform } from '../platform/platform';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { putClocksAside, takeKeptClocks } from './keptClocks';

let desktop: TestDesktop;
beforeEach(() => {
  vi.useFakeTimers();
  desktop = createTestDesktop();
});
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});

const signInAs = (id: number) =>
  beginSession(`bq1.${Buffer.from(JSON.stringify({ id })).toString('base64url')}.signature`);

it('clocks of an older file belong to the session that ends before they have come', () => {
  const file = join(platform().folders.userData, 'desk-clocks.json');
  const face = { x: 0, y: 0, width: 300, height: 300 };
  writeFileSync(file, JSON.stringify({ clocks: [{ record: { id: 7, title: 'Owl', coverImageUrl: null }, face }] }));
  signInAs(1);
  // Several windows tell of the end.
  for (const _window of [1, 2]) {
    putClocksAside();
    closeSession();
  }
  expect(JSON.parse(readFileSync(file, 'utf8'))).toMatchObject({ clocks: [{ face, owner: expect.any(String) }] });
  signInAs(2);
  expect(takeKeptClocks()).toEqual([]);
});
