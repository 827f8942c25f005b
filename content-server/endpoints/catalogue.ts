import { motifs, styleWords, typeWords } from '../data/searchWords';
import type { Wording, WorldSeed } from '../data/world';
import type { ApiRequest } from '../protocol/endpoint';
import { type WorldItem, worldItem } from './worldItem';

export type WorldSort = 'recommended' | 'popularity' | 'newest';

/** What is left out or null doesn't narrow the list. */
export interface WorldQuery {
  readonly sort?: WorldSort;
  readonly clockType?: string | null;
  readonly series?: number | null;
  /** Any of them will do. */
  readonly styles?: readonly string[];
  readonly search?: string;
  /** Only these worlds, in this order. */
  readonly ids?: readonly number[] | null;
}

/** The worlds in their orders, searchable, and written out once for each language. */
export interface Catalogue {
  readonly worlds: readonly WorldSeed[];
  readonly find: (query: WorldQuery) => readonly WorldSeed[];
  readonly world: (id: number) => WorldSeed | undefined;
  readonly item: (seed: WorldSeed, request: ApiRequest) => WorldItem;
  /** The items of these ids, unknown ones left out. */
  readonly items: (ids: readonly number[], request: ApiRequest) => readonly WorldItem[];
}

interface CatalogueSources {
  readonly worlds: readonly WorldSeed[];
  /** Worlds that lead the recommended and the popular ones. */
  readonly frontRow: readonly number[];
  readonly seriesNames: ReadonlyMap<number, Wording>;
  /** The names of the groups that each world stands in: people search for those too. */
  readonly groupNames: ReadonlyMap<number, readonly Wording[]>;
}

export function createCatalogue({ worlds, frontRow, seriesNames, groupNames }: CatalogueSources): Catalogue {
  const byId = new Map(worlds.map((world) => [world.id, world]));
  const front = known(frontRow);
  const others = worlds.filter((world) => !frontRow.includes(world.id));
  const orders: Readonly<Record<WorldSort, readonly WorldSeed[]>> = {
    recommended: [...front, ...spread(others, (Math.sqrt(5) - 1) / 2)],
    popularity: [...spread(front, Math.SQRT2 - 1), ...spread(others, Math.SQRT2 - 1)],
    newest: worlds.toSorted((a, b) => (b.worldNo ?? 0) - (a.worldNo ?? 0) || b.id - a.id),
  };
  const titles = new Map(worlds.map(({ id, title }) => [id, plain(` ${Object.values(title).join(' ')}`)]));
  const searchTexts = new Map(worlds.map((world) => [world.id, searchText(world, seriesNames, groupNames)]));
  const otherWords = new Map(worlds.map((world) => [world.id, wordsFor(world)]));
  const written = new Map<string, Map<number, WorldItem>>();

  function item(seed: WorldSeed, { language, server }: ApiRequest): WorldItem {
    const key = `${language} ${server.files}`;
    let items = written.get(key);
    if (!items) {
      items = new Map(worlds.map((world) => [world.id, worldItem(world, language, server.files)]));
      written.set(key, items);
    }
    return items.get(seed.id) ?? worldItem(seed, language, server.files);
  }

  function known(ids: readonly number[]): WorldSeed[] {
    return [...new Set(ids)].flatMap((id) => byId.get(id) ?? []);
  }

  /** Worlds called so come first, then those with it inside a word of their title, then those that only suit it. */
  function byTitle(found: readonly WorldSeed[], words: readonly string[]): readonly WorldSeed[] {
    const distance = ({ id }: WorldSeed) => {
      const title = titles.get(id) ?? '';
      if (words.every((word) => title.includes(` ${word}`))) return 0;
      return words.every((word) => title.includes(word)) ? 1 : 2;
    };
    return found.toSorted((a, b) => distance(a) - distance(b));
  }

  // Inside another word it would be chance, and so would a single letter before others: 달 is the moon, 달력 a calendar.
  const suits = ({ id }: WorldSeed, word: string) =>
    searchTexts.get(id)?.includes(word) || otherWords.get(id)?.includes(word.length === 1 ? ` ${word} ` : ` ${word}`);

  return {
    worlds,
    world: (id) => byId.get(id),
    item,
    items: (ids, request) => known(ids).map((seed) => item(seed, request)),
    find({ sort = 'recommended', clockType = null, series = null, styles = [], search = '', ids = null }) {
      const words = plain(search).split(/\s+/).filter(Boolean);
      const found = (ids ? known(ids) : orders[sort]).filter(
        (world) =>
          (clockType === null || world.type === clockType) &&
          (series === null || world.seriesId === series) &&
          (styles.length === 0 || world.styles.some((style) => styles.includes(style))) &&
          words.every((word) => suits(world, word)),
      );
      return words.length > 0 && sort === 'recommended' ? byTitle(found, words) : found;
    },
  };
}

/** Puts neighbours far apart, the same way each time: related worlds are written down side by side. */
function spread(worlds: readonly WorldSeed[], step: number): readonly WorldSeed[] {
  return worlds
    .map((world, index) => ({ world, place: (index * step) % 1 }))
    .sort((a, b) => a.place - b.place)
    .map(({ world }) => world);
}

function searchText(
  world: WorldSeed,
  seriesNames: ReadonlyMap<number, Wording>,
  groupNames: ReadonlyMap<number, readonly Wording[]>,
): string {
  const series = world.seriesId === null ? undefined : seriesNames.get(world.seriesId);
  const wordings = [world.title, world.subtitle, ...(series ? [series] : []), ...(groupNames.get(world.id) ?? [])];
  return plain(wordings.flatMap((wording) => Object.values(wording)).join(' '));
}

/** What somebody may call the world who doesn't know its name, each word after a space. */
function wordsFor(world: WorldSeed): string {
  const shown = motifs.flatMap(({ words, worldIds }) => (worldIds.includes(world.id) ? words : []));
  const words = [...world.styles.map((style) => styleWords[style]), typeWords[world.type], ...shown];
  return plain(` ${words.join(' ')} `);
}

function plain(text: string): string {
  return text.normalize('NFKD').replace(/\p{M}/gu, '').normalize('NFC').toLowerCase();
}
