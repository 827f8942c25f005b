/*
 * Checks the world endpoints from outside, through a real client and a server that all tests here
 * share. The list is held against the seeds or against its own unfiltered answer, so many
 * expectations follow the catalogue as it grows. Others name worlds by id, such as 102, and depend
 * on the wording and series of those seeds. The bundle test goes furthest: it follows the path
 * from the detail to the files host and unpacks what it gets.
 */
import { strFromU8, unzipSync } from 'fflate';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { worlds } from '../data/worlds/index';
import { startTestServer, type TestServer } from '../testing/testServer';
import type { WorldItem } from './worldItem';

interface WorldPage {
  readonly data: readonly WorldItem[];
  readonly total: number;
  readonly hasNextPage: boolean;
}

/**
 * What the detail adds to the item that lists carry.
 */
interface Detail extends WorldItem {
  readonly description: string;
  readonly emojiGroup: readonly { readonly id: number }[];
  readonly bundle: { readonly path: string };
}

let server: TestServer;

// Started once for the whole file, so a test must not leave anything behind that would change
// another's answers.
beforeAll(async () => {
  server = await startTestServer();
});

afterAll(() => server.close());

const list = async (query: Record<string, string | number | readonly string[]>) =>
  (await server.client.get<WorldPage>('/emoji-packs', { query })).data;

describe('the list of worlds', () => {
  test.each([36, 100])('holds every world once over pages of %i', async (limit) => {
    for (const sort of ['recommended', 'popularity', 'newest']) {
      const ids: number[] = [];
      // Goes on until the server says that there are no more pages, so a wrong `hasNextPage` shows
      // up as missing worlds or a loop that doesn't end.
      for (let page = 1, hasNextPage = true; hasNextPage; page++) {
        const answer = await list({ page, limit, sort });
        ids.push(...answer.data.map(({ id }) => id));
        hasNextPage = answer.hasNextPage;
        expect(answer.total).toBe(worlds.length);
      }
      expect(ids).toHaveLength(worlds.length);
      // The length alone would miss a world that comes twice while another is left out: 1, 2, 2
      // has the right length for three worlds, but only two different ids.
      expect(new Set(ids).size).toBe(worlds.length);
    }
  });

  test.each([
    ['calendars', { clockType: 'calendar' }, (world: WorldItem) => world.clockType === 'calendar'],
    ['decor', { clockType: 'decor' }, (world: WorldItem) => world.clockType === 'decor'],
    ['a series', { series: 2 }, (world: WorldItem) => world.primarySeriesId === 2],
    [
      'any of several styles',
      { styles: ['clay', 'neon'] },
      (world: WorldItem) => world.styles.includes('clay') || world.styles.includes('neon'),
    ],
  ])('can be only %s', async (_name, query, belongs) => {
    // Two pages of 100 stand for the whole catalogue, and one page for the filtered list. Beyond
    // 200 worlds, or 100 that match, the comparison would need more pages.
    const [all, some] = [
      await Promise.all([1, 2].map((page) => list({ limit: 100, page }))),
      await list({ limit: 100, ...query }),
    ];
    const expected = all.flatMap(({ data }) => data).filter(belongs);
    // Without this, a filter that finds nothing would pass whenever nothing belongs.
    expect(some.data.length).toBeGreaterThan(0);
    // Compared as sets, because the order isn't at issue here.
    expect(new Set(some.data.map(({ id }) => id))).toEqual(new Set(expected.map(({ id }) => id)));
  });

  test('leaves out ids that it doesn’t know instead of refusing', async () => {
    // The answer keeps the order of the ids asked for, 104 before 102, and the unknown one leaves
    // no gap.
    expect((await list({ productIds: '104,9999,102', limit: 24 })).data.map(({ id }) => id)).toEqual([104, 102]);
    expect(await list({ productIds: '9999', limit: 1 })).toEqual({ data: [], total: 0, hasNextPage: false });
  });

  // Each of these has to lead to world 102 with the same client, so a search isn't bound to the
  // language of the request, nor to upper and lower case.
  test.each([
    ['an English title', 'fresh MINUTES'],
    ['a Chinese title', '现烤的分钟'],
    ['a title in Traditional Chinese', '現烤的分鐘'],
    ['a series', 'small but certain'],
    ['a mood', '不着急'],
  ])('finds by %s', async (_name, search) => {
    expect((await list({ search, limit: 12 })).data.map(({ id }) => id)).toContain(102);
  });

  test('puts worlds that are called so before those that only suit the search', async () => {
    const titles = (await list({ search: 'cat', limit: 12 })).data.map(({ title }) => title);
    // 2 is a word that begins with "cat", 1 has it inside a word, as in "Bobcat", and 0 was found
    // by something other than its title.
    const isCalledSo = titles.map((title) => (/\bcat/i.test(title) ? 2 : /cat/i.test(title) ? 1 : 0));
    // All three ranks must occur, or the check of their order would prove little.
    expect(new Set(isCalledSo)).toEqual(new Set([2, 1, 0]));
    // `toSorted` leaves the original alone, so 2, 1, 2, 0 fails against 2, 2, 1, 0.
    expect(isCalledSo).toEqual(isCalledSo.toSorted((a, b) => b - a));
  });

  test.each([
    ['en', ['Christmas', 'cats', 'glow', 'clock']],
    ['zh-Hans', ['圣诞', '猫', '发光', '时钟']],
    ['zh-Hant', ['聖誕', '貓', '發光', '時鐘']],
    ['ja', ['クリスマス', 'ネコ', '光る', 'とけい']],
    ['ko', ['크리스마스', '고양이', '불빛', '시계']],
    ['de', ['Weihnachten', 'Katze', 'Leuchten', 'Uhr']],
    ['es', ['Navidad', 'gato', 'brillo', 'reloj']],
    ['fr', ['Noël', 'chat', 'lueur', 'horloge']],
    ['pt-BR', ['Natal', 'gato', 'brilho', 'relógio']],
    ['it', ['Natale', 'gatto', 'bagliore', 'orologio']],
    ['id', ['Natal', 'kucing', 'cahaya', 'jam']],
    ['vi', ['Giáng sinh', 'mèo', 'phát sáng', 'đồng hồ']],
    ['th', ['คริสต์มาส', 'แมว', 'เรืองแสง', 'นาฬิกา']],
  ])(
    'finds what is seen by its name in %s, as do the words that it offers',
    async (locale, [holiday, cat, glow, clock]) => {
      // Searches don't pass the locale on; only the request for suggestions does. The words must
      // therefore be found whatever language the client speaks.
      const found = async (search = '') => (await list({ search, limit: 100 })).data.map(({ id }) => id);
      expect(await found(holiday)).toContain(122);
      expect(await found(cat)).toContain(144);
      expect(await found(glow)).toEqual(expect.arrayContaining([101, 152]));
      // The limit of 100 caps this count, so the bound can't be raised beyond that.
      expect((await found(clock)).length).toBeGreaterThan(80);
      const { data } = await server.client.get<readonly string[]>('/search/suggestions', { query: { locale } });
      expect(data.length).toBeGreaterThan(3);
      for (const search of data) {
        const { length } = await found(search);
        // An offered word has to find something, but fewer than 20 worlds, or it would hardly
        // narrow the list. The second argument names the word that failed.
        expect(length, search).toBeGreaterThan(0);
        expect(length, search).toBeLessThan(20);
      }
    },
  );
});

test('titles show the language they were asked in, English where the catalogue has none', async () => {
  const titles = await Promise.all(
    ['en', 'zh-Hans', 'zh-Hant', 'de'].map(async (language) => {
      const { data } = await server
        .newClient({ language })
        .get<WorldPage>('/emoji-packs', { query: { productIds: '102' } });
      // If no world comes back, this gives undefined and the comparison below shows which language
      // failed.
      return data.data[0]?.title;
    }),
  );
  expect(titles).toEqual(['Fresh Minutes Daily', '现烤的分钟', '現烤的分鐘', 'Fresh Minutes Daily']);
});

describe('a world', () => {
  const detail = (id: number) => server.client.get<Detail>(`/emoji-packs/${id}/detail`);

  // The three states of `clockId` in an item: a number, null, and absent, which reads as
  // undefined.
  test.each([
    ['with a clock', 102, 502],
    ['that can’t be kept', 165, null],
    ['whose clock only the detail tells', 228, undefined],
  ])('%s brings its bundle', async (_name, id, clockId) => {
    const { data } = await detail(id);
    expect([data.id, data.clockId]).toEqual([id, clockId]);
    // The detail must be asked for first, since working out the path is what offers the bundle to
    // the files host.
    const file = await fetch(`${server.filesUrl}/${data.bundle.path}`);
    expect(file.headers.get('content-type')).toBe('application/zip');
    const entries = unzipSync(new Uint8Array(await file.arrayBuffer()));
    // A missing entry turns into empty text, which `JSON.parse` rejects, so the test fails here.
    const [item] = JSON.parse(strFromU8(entries['emojiGroup.json'] ?? new Uint8Array()));
    // For 165 and 228, whose items give no number, both sides come to the id plus 400: 565 and
    // 628.
    expect(item.id).toBe(data.emojiGroup[0]?.id);
    // Matched to the letter: a space after the colon in the compiled source would break it.
    expect(strFromU8(entries[item.codeClock.fileUrl] ?? new Uint8Array())).toContain('apiVersion:1');
  });

  test('that doesn’t exist is refused in words', async () => {
    // One id is a number that no world has, the other no number at all; both must end in the same
    // refusal.
    for (const path of ['/emoji-packs/9999/detail', '/emoji-packs/x/similar']) {
      const { status, body } = await server.newClient({ language: 'de' }).get(path);
      expect([status, body.message]).toEqual([404, 'Diese Welt ließ sich nicht finden.']);
    }
  });

  test('has neighbours, itself not among them', async () => {
    const { data } = await server.client.get<readonly WorldItem[]>('/emoji-packs/102/similar');
    expect(data.length).toBeGreaterThanOrEqual(4);
    expect(data.map(({ id }) => id)).not.toContain(102);
    // A shared series scores 4, but so do two shared styles, so this rests on the seeds as well as
    // on the weights.
    expect(data[0]?.primarySeriesId).toBe(3);
  });
});
