/*
 * Tests the files host over real HTTP against a temporary folder, and calls its path and range
 * helpers directly. The folder holds `public`, which is served, and a `secret.txt` beside it that
 * no request may reach. The tests share one server, started only after the first files exist and
 * closed before the folder is removed.
 */
import { mkdirSync, mkdtempSync, rmSync, truncateSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { startTestServer, type TestServer } from '../testing/testServer';
import { findFile, readRange } from './filesHost';

let server: TestServer;
const folder = mkdtempSync(join(tmpdir(), 'brisquel-files-'));

beforeAll(async () => {
  mkdirSync(join(folder, 'public'));
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  // The space and the ü force percent-encoding in the requests. Each digit equals its own offset,
  // so bytes 2 to 4 read '234'.
  writeFileSync(join(folder, 'public', 'clip ü.webm'), '0123456789');
  writeFileSync(join(folder, 'public', 'empty.json'), '');
  server = await startTestServer({ filesFolder: join(folder, 'public') });
});

afterAll(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

const get = (path: string, headers = {}) => fetch(server.filesUrl + path, { headers });

test('a file comes with its type and length, and again only when it changed', async () => {
  const file = await get('/clip%20%C3%BC.webm');
  expect(file.headers.get('content-type')).toBe('video/webm');
  expect(file.headers.get('content-length')).toBe('10');
  expect(file.headers.get('access-control-allow-origin')).toBe('*');
  expect(await file.text()).toBe('0123456789');
  expect((await get('/clip%20%C3%BC.webm', { 'if-none-match': file.headers.get('etag') })).status).toBe(304);
  // An empty file has no last byte to point at, so it takes a way of its own that opens no stream.
  expect(await (await get('/empty.json')).text()).toBe('');
});

test('a range comes as a part', async () => {
  const part = await get('/clip%20%C3%BC.webm', { range: 'bytes=2-4' });
  expect([part.status, part.headers.get('content-range'), await part.text()]).toEqual([206, 'bytes 2-4/10', '234']);
  // The last of ten bytes has offset 9, so a range from 10 on lies just past the end.
  const beyond = await get('/clip%20%C3%BC.webm', { range: 'bytes=10-' });
  expect([beyond.status, beyond.headers.get('content-range')]).toEqual([416, 'bytes */10']);
  // The tag in `if-range` isn't the file's, so the range is dropped and the whole file comes with
  // 200.
  const changed = await get('/clip%20%C3%BC.webm', { range: 'bytes=2-4', 'if-range': '"older"' });
  expect(changed.status).toBe(200);
});

test.each([
  ['bytes=0-', { start: 0, end: 9 }],
  ['bytes=8-99', { start: 8, end: 9 }],
  ['bytes=-3', { start: 7, end: 9 }],
  ['bytes=-30', { start: 0, end: 9 }],
  ['bytes=-0', 'unsatisfiable'],
  ['bytes=5-2', null],
  ['bytes=-', null],
  ['bytes=0-1,3-4', null],
  [undefined, null],
])('of ten bytes, %s means %j', (header, range) => {
  expect(readRange(header, 10)).toEqual(range);
});

// Dots, slash and backslash come plain and encoded; `%00` is a NUL character and a lone `%` can't
// be decoded at all.
test.each(['/../secret.txt', '/%2e%2e/secret.txt', '/..%2fsecret.txt', '/..%5csecret.txt', '/%00', '/%'])(
  '%s leads nowhere',
  async (path) => {
    expect(findFile(join(folder, 'public'), path)).toBeNull();
    const { hostname, port } = new URL(server.filesUrl);
    // Sent as it stands: `fetch` would tidy the path up first.
    const status = await new Promise((resolve, reject) => {
      const sent = request({ hostname, port, path }, (response) => {
        // The body must be drained even though nobody reads it, or the connection stays occupied.
        response.resume();
        resolve(response.statusCode);
      });
      sent.on('error', reject).end();
    });
    expect(status).toBe(404);
  },
);

test('a client that leaves in the middle is no failure', async () => {
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  writeFileSync(join(folder, 'public', 'long.mp4'), '');
  // Stretches the file to 30 MB of zeros without writing them; that is far more than one read
  // takes, so the cancel below comes in the middle.
  truncateSync(join(folder, 'public', 'long.mp4'), 30_000_000);
  const reader = (await get('/long.mp4')).body?.getReader();
  await reader?.read();
  await reader?.cancel();
  // A second request shows that the server still answers after the broken-off one.
  expect((await get('/empty.json')).status).toBe(200);
  expect(complaints).not.toHaveBeenCalled();
  complaints.mockRestore();
});
