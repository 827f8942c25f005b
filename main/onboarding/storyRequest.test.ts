/*
 * Checks the answers to story requests against a small site in a temporary folder: whole files,
 * parts of files, parts that don't exist, and addresses that get a 404. The function is called
 * directly, without an application or a window. Which paths belong to the site is decided by the
 * build's list and not by the folder.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { answerStoryRequest } from './storyRequest';

const SITE = 'bq-onboarding://story';
/**
 * The values repeat after 251 bytes, so a part cut one byte off differs from the right one: byte
 * 900 holds 147, byte 901 holds 148.
 */
const BYTES = Uint8Array.from({ length: 1000 }, (_, index) => index % 251);

let folder: string;
beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'brisquel-story-'));
  writeFileSync(join(folder, 'desktop.html'), BYTES);
  // Really exists, so its 404 below comes from the list of files and not from the disk.
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  mkdirSync(join(folder, 'js'));
  // Empty on purpose: a file of size 0 has no first byte, so even "bytes=0-" gets a 416.
  writeFileSync(join(folder, 'js', 'core.js'), '');
});
afterAll(() => rmSync(folder, { recursive: true }));

const ask = (address: string, headers: Readonly<Record<string, string>> = {}, method = 'GET') =>
  answerStoryRequest({ address, method, headers }, folder);

// The query and the fragment are cut off before the path is looked up.
it('serves a file whole, with the policy of the site', async () => {
  const { status, headers, body } = await ask(`${SITE}/desktop.html?host=pc&lang=zh#top`);
  expect([status, body]).toEqual([200, Buffer.from(BYTES)]);
  expect(headers).toEqual({
    'Content-Type': 'text/html; charset=utf-8',
    'Content-Length': '1000',
    'Accept-Ranges': 'bytes',
    'Content-Security-Policy': expect.stringMatching(
      /^default-src 'none'; script-src 'self' 'sha256-[\w+/]{43}='; style-src 'self' 'unsafe-inline'; font-src 'self' data:; img-src 'self' data: blob:; media-src 'self'; frame-src 'self'; base-uri 'none'; form-action 'none'$/,
    ),
    'X-Content-Type-Options': 'nosniff',
  });
});

// Numbers beyond the file are capped: the last 5000 of 1000 bytes start at 0, and an end of 5000
// becomes 999.
it.each([
  ['bytes=0-99', 0, 99],
  ['bytes=0-0', 0, 0],
  ['bytes=900-', 900, 999],
  ['bytes=-100', 900, 999],
  ['bytes=-5000', 0, 999],
  ['bytes=500-5000', 500, 999],
])('answers %s with that part', async (range, start, end) => {
  const { status, headers, body } = await ask(`${SITE}/desktop.html`, { range });
  expect([status, body]).toEqual([206, Buffer.from(BYTES.subarray(start, end + 1))]);
  expect(headers).toMatchObject({
    'Content-Range': `bytes ${start}-${end}/1000`,
    'Content-Length': String(end - start + 1),
    'X-Content-Type-Options': 'nosniff',
  });
});

// "bytes=-0" asks for the last 0 bytes, so its start is 1000, one past the last byte. Several
// ranges at once, a space or another unit don't fit the pattern.
it.each([
  ...['bytes=1000-', 'bytes=-', 'bytes=-0', 'bytes=5-3', 'bytes=0-1,5-9', 'bytes= 0-1', 'lines=0-1'].map(
    (range) => ['desktop.html', range, 1000] as const,
  ),
  ['js/core.js', 'bytes=0-', 0] as const,
  ['desktop.html', `bytes=${'9'.repeat(20)}-`, 1000] as const,
])('has no part of %s for %s', async (path, Range, size) => {
  // Written with a capital here and in lower case above: the header's name is matched without
  // regard to case.
  expect(await ask(`${SITE}/${path}`, { Range })).toEqual({
    status: 416,
    headers: { 'Content-Range': `bytes */${size}` },
    body: null,
  });
});

// Paths are compared as they stand: "%64" isn't decoded to "d", and ".." isn't resolved, so
// neither spelling reaches the page that exists.
it.each([
  ['another host', 'bq-onboarding://other/desktop.html', 'GET'],
  ['a question for the headers alone', `${SITE}/desktop.html`, 'HEAD'],
  ['a file of no page', `${SITE}/secret.txt`, 'GET'],
  ['an escape', `${SITE}/%64esktop.html`, 'GET'],
  ['a way round', `${SITE}/js/../desktop.html`, 'GET'],
  ['the site itself', `${SITE}/`, 'GET'],
  ['a missing file', `${SITE}/js/app.js`, 'GET'],
])('knows nothing of %s', async (_what, address, method) => {
  expect(await ask(address, {}, method)).toEqual({ status: 404, headers: {}, body: null });
});
