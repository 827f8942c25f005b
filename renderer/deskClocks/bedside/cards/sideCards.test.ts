/*
 * Tests how the server's card list is merged with the built-in cards, and how a card's source is
 * downloaded, checked and replaced. A small local server answers from a table that tests may
 * extend, and notes each path it was asked for. Sources that passed the check stay in cardSource's
 * cache from one test to the next, so a test that counts on a download needs a text of its own.
 */
import { createHash } from 'node:crypto';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { cardSource } from './cardSource';
import { bigTimeCard, parseCards, type SideCard, seeds } from './sideCard';

/**
 * 64 lower-case hexadecimal digits satisfy the check of the list; the same in capitals doesn't.
 */
const hash = 'a'.repeat(64);
const item = (changes: object) => ({
  sourceId: 'side-moon',
  fileUrl: 'http://127.0.0.1/a.js',
  pluginHash: hash,
  ...changes,
});

it('puts the server’s cards among the built-in ones, and leaves out what can’t be checked', () => {
  // Of these eight items two get through: the new side-thin-time and the last one. The others fail
  // for a reserved id, a hash in capitals, a relative address, a file address, an empty id, or for
  // being no object.
  const cards = parseCards([
    item({ sourceId: 'side-thin-time', name: '细', defaultParams: [] }),
    item({ sourceId: 'native-big-time' }),
    item({ pluginHash: hash.toUpperCase() }),
    item({ fileUrl: '/a.js' }),
    item({ fileUrl: 'file:///a.js' }),
    item({ sourceId: '' }),
    null,
    item({ nameEn: 'Moon' }),
  ]);
  expect(cards.map(({ sourceId }) => sourceId)).toEqual([...seeds.map(({ sourceId }) => sourceId), 'side-moon']);
  // Replacing a card keeps its place, and side-thin-time is the sixth seed, so index 5. An array
  // isn't taken for parameters and becomes an empty object.
  expect(cards[5]).toMatchObject({ name: '细', nameEn: '', fileUrl: 'http://127.0.0.1/a.js', defaultParams: {} });
  expect(() => parseCards({})).toThrow('Invalid side card list');
});

const SOURCE = 'export default 1;';
const RENEWED = 'export default 3;';
const LATE = 'export default 4;';
const digestOf = (text: string) => createHash('sha256').update(text).digest('hex');
const answers: Record<string, readonly [status: number, body: string]> = {
  '/good.js': [200, SOURCE],
  '/lying.js': [200, 'export default 2;'],
  '/renewed.js': [200, RENEWED],
  '/gone.js': [404, ''],
};
let server: Server;
let asked: string[];
beforeAll(async () => {
  // Any path outside the table gets 503, which is how a file that isn't there yet looks.
  server = createServer(({ url = '' }, response) => {
    asked.push(url);
    const [status, body] = answers[url] ?? [503, ''];
    response.writeHead(status, { 'access-control-allow-origin': '*' }).end(body);
  });
  // Port 0 has the system pick a free one, which the card helper reads back from the server.
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  // With the sources set, no script is loaded; side-thin-time is the one card here with a built-in
  // source to fall back on.
  globalThis.sideCardSources = { 'side-thin-time': 'built in' };
});
afterAll(() => server.close());
beforeEach(() => {
  asked = [];
});

/**
 * The promised digest is that of SOURCE whatever the file, so of the files in the table only
 * /good.js keeps the promise.
 */
const card = (sourceId: string, file: string): SideCard => ({
  ...bigTimeCard,
  sourceId,
  fileUrl: `http://127.0.0.1:${(server.address() as AddressInfo).port}${file}`,
  pluginHash: digestOf(SOURCE),
});

it('runs only what has the promised digest, and falls back on the card of the program', async () => {
  // There is no built-in side-moon, so the error of the download itself comes through.
  await expect(cardSource(card('side-moon', '/lying.js'))).rejects.toThrow('SHA-256 mismatch');
  await expect(cardSource(card('side-moon', '/gone.js'))).rejects.toThrow('Download failed (404)');
  expect(await cardSource(card('side-thin-time', '/lying.js'))).toBe('built in');
  const source = (await cardSource(card('side-moon', '/good.js'))) as ArrayBuffer;
  expect(new TextDecoder().decode(source)).toBe(SOURCE);
  // Another id with the same digest is served from the cache, which goes by digest; hence one
  // request for two cards.
  await cardSource(card('side-other', '/good.js'));
  expect(asked.filter((url) => url === '/good.js')).toHaveLength(1);
});

it('has a card as soon as its server does', async () => {
  const late = { ...card('side-moon', '/late.js'), pluginHash: digestOf(LATE) };
  // A failed download leaves nothing in the cache, so the second call asks the server again.
  await expect(cardSource(late)).rejects.toThrow('Download failed (503)');
  answers['/late.js'] = [200, LATE];
  const source = (await cardSource(late)) as ArrayBuffer;
  expect(new TextDecoder().decode(source)).toBe(LATE);
});

it('takes a renewed card as soon as the list tells its new digest', async () => {
  // The file has changed before the list has: its digest isn't the promised one, and nothing is
  // kept. With the new digest the same address succeeds.
  const outdated = { ...card('side-moon', '/renewed.js'), pluginHash: digestOf('the former file') };
  await expect(cardSource(outdated)).rejects.toThrow('SHA-256 mismatch');
  const source = (await cardSource({ ...outdated, pluginHash: digestOf(RENEWED) })) as ArrayBuffer;
  expect(new TextDecoder().decode(source)).toBe(RENEWED);
});
