import { createHash } from 'node:crypto';
import { strFromU8, unzipSync } from 'fflate';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { frontRow, moods, otherChapters, seasonChapters, tasteChapters } from '../data/groups';
import { worlds } from '../data/worlds/index';
import { startTestServer, type TestServer } from '../testing/testServer';
import type { WorldItem } from './worldItem';

interface Group {
  readonly id: number;
  readonly key: string;
  readonly type?: string;
  readonly total: number;
  readonly worlds: readonly WorldItem[];
}

interface Today {
  readonly chapters: readonly Group[];
  readonly shelves: readonly Group[];
  readonly carousel: readonly { readonly group: Group }[];
  readonly mood: Group;
  readonly picks: readonly WorldItem[];
  readonly top5: readonly WorldItem[];
  readonly newThisWeek: readonly WorldItem[];
  readonly market?: string;
  readonly startsOn: string;
}

interface Flow {
  readonly chapters: readonly { readonly group: Group; readonly worlds: readonly WorldItem[] }[];
  readonly hasNextPage: boolean;
}

let server: TestServer;

beforeAll(async () => {
  server = await startTestServer();
});

afterAll(() => server.close());

async function load(address: string): Promise<Uint8Array> {
  const response = await fetch(address);
  expect(response.status, address).toBe(200);
  return new Uint8Array(await response.arrayBuffer());
}

const hashOf = (bytes: Uint8Array) => createHash('sha256').update(bytes).digest('hex');

test('each world has one clock id, in its list, its detail and its bundle', async () => {
  const clocks = await Promise.all(
    worlds.map(async ({ id, clockId }) => {
      const { data } = await server.client.get<{ emojiGroup: { id: number }[]; bundle: { path: string } }>(
        `/emoji-packs/${id}/detail`,
      );
      const entries = unzipSync(await load(`${server.filesUrl}/${data.bundle.path}`));
      const [item] = JSON.parse(strFromU8(entries['emojiGroup.json'] ?? new Uint8Array()));
      expect([item.id, data.emojiGroup[0]?.id], `world ${id}`).toEqual([clockId ?? item.id, item.id]);
      expect(entries[item.codeClock.fileUrl], `world ${id}`).toBeDefined();
      return item.id;
    }),
  );
  expect(new Set(clocks).size).toBe(worlds.length);
}, 30_000);

test('each world has its pictures', async () => {
  const missing: string[] = [];
  for (const page of [1, 2]) {
    const { data } = await server.client.get<{ data: WorldItem[] }>('/emoji-packs', { query: { limit: 100, page } });
    const addresses = data.data.flatMap(({ media }) => [
      media.posterUrl,
      ...Object.values(media.trial ?? {}).map(({ webm }) => webm),
    ]);
    await Promise.all(
      addresses.map(async (address) => {
        if (!(await fetch(address, { method: 'HEAD' })).ok) missing.push(address);
      }),
    );
  }
  expect(missing).toEqual([]);
});

test('groups hold worlds of the catalogue, each once', () => {
  const known = new Set(worlds.map(({ id }) => id));
  const groups = [...Object.values(seasonChapters), ...Object.values(tasteChapters), ...otherChapters, ...moods];
  for (const worldIds of [frontRow, ...groups.map((group) => group.worldIds)]) {
    expect(worldIds.filter((id) => !known.has(id))).toEqual([]);
    expect(new Set(worldIds).size).toBe(worldIds.length);
  }
});

describe('today', () => {
  const ask = async (date: string, country?: string) =>
    (await server.newClient(country ? { country } : {}).get<Today>('/today', { query: { date } })).data;

  async function flow(country?: string): Promise<Flow['chapters']> {
    const client = server.newClient(country ? { country } : {});
    const chapters: Flow['chapters'][number][] = [];
    for (let page = 1, hasNextPage = true; hasNextPage; page++) {
      const { data } = await client.get<Flow>('/today/flow', { query: { page } });
      chapters.push(...data.chapters);
      hasNextPage = data.hasNextPage;
    }
    return chapters;
  }

  test.each([
    ['2025-01-01', 'JP'],
    ['2025-04-13', 'DE'],
    ['2025-07-07', 'BR'],
    ['2025-10-31', undefined],
  ])('on %s in %s has groups that can be told apart by their id', async (date, country) => {
    const feed = await ask(date, country);
    const series = (await server.client.get<{ id: number }[]>('/series')).data.map(({ id }) => id);
    expect(feed.shelves.map(({ id }) => id)).toEqual(series);
    const groups = [...feed.chapters, ...feed.shelves, feed.mood, ...(await flow(country)).map(({ group }) => group)];
    const keys = new Map<number, string>();
    for (const { id, key, type, total, worlds: shown } of groups) {
      expect(keys.get(id) ?? key).toBe(key);
      keys.set(id, key);
      expect(series.includes(id), key).toBe(type === undefined);
      expect(shown.length, key).toBeGreaterThanOrEqual(6);
      if (type) expect(total, key).toBe(shown.length);
    }
  });

  test('shows chapters that the flow knows', async () => {
    const { chapters } = await ask(new Date().toISOString().slice(0, 10), 'KR');
    const known = (await flow('KR')).map(({ group }) => group.id);
    expect(known.slice(0, 5)).toEqual(chapters.map(({ id }) => id));
  });

  test('begins with midnight where the client stands', async () => {
    // Sunday evening in London, Monday morning in Tokyo.
    server.control.changeClock({ now: Date.parse('2025-10-12T20:00:00Z'), isTimeChecked: false });
    const startsOn = async (timeZone: string) =>
      (await server.client.get<Today>('/today', { headers: { 'x-time-zone': timeZone } })).data.startsOn;
    expect(await startsOn('Asia/Tokyo')).toBe('2025-10-13');
    for (const timeZone of ['Europe/London', 'Nowhere/At-All']) expect(await startsOn(timeZone)).toBe('2025-10-06');
    server.control.reset();
  });

  test('keeps new worlds and picks apart, and changes the picks on Mondays', async () => {
    const [sunday, monday] = [await ask('2025-10-12'), await ask('2025-10-13')];
    expect([sunday.startsOn, monday.startsOn]).toEqual(['2025-10-06', '2025-10-13']);
    const ids = (list: readonly WorldItem[]) => list.map(({ id }) => id);
    expect(ids(sunday.picks)).not.toEqual(ids(monday.picks));
    expect(ids(await ask('2025-10-19').then(({ picks }) => picks))).toEqual(ids(monday.picks));
    expect(ids(monday.newThisWeek).filter((id) => ids(monday.picks).includes(id))).toEqual([]);
    expect(monday.top5).toHaveLength(5);
  });

  test.each([
    ['US', 'na'],
    ['TW', 'hk'],
    ['SE', 'eu'],
    ['MX', 'latam'],
    ['NZ', undefined],
  ])('in %s is made for the market %s', async (country, market) => {
    expect((await ask('2025-10-13', country)).market).toBe(market);
  });

  test('draws from clocks only, and floats some of them', async () => {
    const pool = (await server.client.get<{ world: WorldItem; weight: number }[]>('/today/twist-pool')).data;
    expect(pool.every(({ world }) => world.clockType === 'code')).toBe(true);
    expect(pool.filter(({ weight }) => weight > 0).length).toBeGreaterThan(50);
    const picks = await server.client.get<Record<'floatCandidates' | 'wall', WorldItem[]>>('/today/stage-picks');
    expect([picks.data.floatCandidates.length, picks.data.wall.length]).toEqual([12, 40]);
  });
});

describe('files and their hashes', () => {
  test('side cards', async () => {
    const { data } =
      await server.client.get<{ sourceId: string; fileUrl: string; pluginHash: string }[]>('/side-cards');
    expect(data.map(({ sourceId }) => sourceId)).toContain('side-day-arc');
    for (const { fileUrl, pluginHash } of data) expect(hashOf(await load(fileUrl))).toBe(pluginHash);
  });

  test('backgrounds', async () => {
    const query = { platform: 'pc', apiVersion: 1, limit: 24 };
    interface Item {
      readonly animationId: string;
      readonly resourceType: string;
      readonly sha256: string;
      readonly defaultParams: Record<string, unknown>;
      readonly controls?: Record<string, { type: string; min?: number; max?: number }>;
      readonly file: { readonly path: string; readonly thumbnailFile?: { readonly path: string } };
    }
    const items: Item[] = [];
    for (let page = 1, hasNextPage = true; hasNextPage; page++) {
      const { data } = await server.client.get<{ items: Item[]; hasNextPage: boolean }>('/dynamic-backgrounds', {
        query: { ...query, page },
      });
      items.push(...data.items);
      hasNextPage = data.hasNextPage;
    }
    expect(items).toHaveLength(30);
    expect(items.filter(({ resourceType }) => resourceType === 'video')).toHaveLength(1);
    const check = async ({ animationId, sha256, file, controls = {}, defaultParams }: Item) => {
      const resource = await server.client.get(`/dynamic-backgrounds/${animationId}/resource`);
      expect([hashOf(resource.bytes), hashOf(await load(file.path))], animationId).toEqual([sha256, sha256]);
      for (const [key, { type, min = 0, max = 0 }] of Object.entries(controls)) {
        const value = defaultParams[key];
        if (type === 'slider') expect(Number(value) >= min && Number(value) <= max, `${animationId} ${key}`).toBe(true);
        else expect(value, `${animationId} ${key}`).toBeDefined();
      }
      const cover = await server.client.get(`/dynamic-backgrounds/${animationId}/cover`);
      expect(cover.status, animationId).toBe(file.thumbnailFile ? 200 : 404);
      if (file.thumbnailFile) expect(cover.bytes).toEqual(Buffer.from(await load(file.thumbnailFile.path)));
    };
    await Promise.all(items.map(check));
    expect((await server.client.get('/dynamic-backgrounds/none/resource')).status).toBe(404);
  });

  test('the reminder’s animations and fish', async () => {
    const first = await server.client.get<Record<'animations' | 'fish', Record<string, unknown>[]>>('/reminder-assets');
    const { animations, fish } = first.data;
    expect(animations.map(({ key }) => key)).toEqual(['fish', 'wall', 'shutter', 'lights', 'blanket', 'scene-tide']);
    for (const entry of [...animations, ...fish]) {
      await load(String(entry.coverUrl));
      if (entry.type === 'fish') continue;
      const file = await load(String(entry.fileUrl));
      expect(hashOf(file)).toBe(entry.sha256);
      expect(file.length).toBeLessThan(entry.kind === 'fish' ? 1_048_576 : 262_144);
    }
    for (const { sourceId, params } of fish) {
      expect(sourceId).toMatch(/^[a-z][a-z\d-]{0,119}$/i);
      const { length } = params as { length: number };
      expect(length >= 0.3 && length <= 3, String(sourceId)).toBe(true);
    }
    const again = await server.client.get('/reminder-assets', { headers: { 'if-none-match': first.headers.etag } });
    expect([again.status, again.bytes.length]).toEqual([304, 0]);
  });

  test.each(['latest.yml', 'latest-mac.yml', 'latest-linux.yml'])('the update that %s describes', async (name) => {
    const feed = JSON.parse(strFromU8(await load(`${server.filesUrl}/updates/${name}`)));
    const bytes = await load(`${server.filesUrl}/updates/${feed.files[0].url}`);
    expect(createHash('sha512').update(bytes).digest('base64')).toBe(feed.sha512);
    expect(feed).toMatchObject({ version: '1.4.0', minimumVersion: '1.0.0' });
  });
});
