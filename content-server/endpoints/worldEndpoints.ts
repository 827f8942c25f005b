/*
 * Answers requests about worlds: pages of the catalogue, one world in detail, its neighbours, the
 * series and the words offered for searching. A list request goes from its query string through
 * `worldQuery` to the catalogue, and what is found is then cut to a page. Worlds leave through
 * `catalogue.item`, which fits them to the request. Detail and neighbours look up the id first and
 * share one refusal.
 */
import type { Wording, WorldSeed } from '../data/world';
import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import type { Wordings } from '../protocol/language';
import type { Catalogue, WorldQuery, WorldSort } from './catalogue';
import { messages } from './messages';
import { pageOf } from './numbers';
import { textIn } from './wording';
import { clockIdOf } from './worldBundles';

const SIMILAR = 8;

interface Sources {
  readonly catalogue: Catalogue;
  readonly series: readonly { readonly id: number; readonly name: Wording }[];
  readonly suggestions: readonly Wordings[];
  /** Where a world's bundle lies on the files host. */
  readonly bundlePathOf: (world: WorldSeed) => string;
}

export function worldEndpoints({ catalogue, series, suggestions, bundlePathOf }: Sources): readonly Endpoint[] {
  function list(request: ApiRequest): Answer {
    const { query } = request;
    const found = catalogue.find(worldQuery(query));
    const { items, hasNextPage } = pageOf(found, query, 24);
    // The total counts what was found before the cut, so it doesn't depend on the page.
    return { data: { data: items.map((seed) => catalogue.item(seed, request)), total: found.length, hasNextPage } };
  }

  function detail(request: ApiRequest): Answer {
    const seed = catalogue.world(Number(request.params.id));
    if (!seed) return noSuchWorld(request);
    // The item's clock id can be null or absent, yet `emojiGroup` has to name the clock in the
    // bundle. `clockIdOf` fills both gaps with the world's id plus 400: 165 gives 565.
    return {
      data: {
        ...catalogue.item(seed, request),
        description: textIn(request.language, seed.description),
        emojiGroup: [{ id: clockIdOf(seed) }],
        bundle: { path: bundlePathOf(seed) },
        cardStyle: { toneColor: seed.primaryColor },
      },
    };
  }

  function similar(request: ApiRequest): Answer {
    const seed = catalogue.world(Number(request.params.id));
    if (!seed) return noSuchWorld(request);
    // Same series, same type and two shared styles make 4 + 2 + 4 = 10; the same plugin takes 1
    // off, which favours variety. Without the null check, worlds outside any series would count as
    // one series.
    const closeness = (other: (typeof catalogue.worlds)[number]) =>
      (other.seriesId !== null && other.seriesId === seed.seriesId ? 4 : 0) +
      (other.type === seed.type ? 2 : 0) +
      (other.isPixel === seed.isPixel ? 1 : 0) +
      other.styles.filter((style) => seed.styles.includes(style)).length * 2 -
      (other.plugin === seed.plugin ? 1 : 0);
    // The sort is stable, so equal scores keep the order in which the catalogue found them.
    const nearest = catalogue
      .find({})
      .filter((other) => other.id !== seed.id)
      .map((other) => ({ other, score: closeness(other) }))
      .sort((a, b) => b.score - a.score)
      .slice(0, SIMILAR);
    return { data: nearest.map(({ other }) => catalogue.item(other, request)) };
  }

  return [
    { method: 'GET', path: '/emoji-packs', access: 'feed', answer: list },
    {
      method: 'GET',
      path: '/emoji-packs/meta',
      access: 'feed',
      answer: () => ({ data: { total: catalogue.worlds.length } }),
    },
    { method: 'GET', path: '/emoji-packs/{id}/detail', access: 'feed', answer: detail },
    { method: 'GET', path: '/emoji-packs/{id}/similar', access: 'feed', answer: similar },
    {
      method: 'GET',
      path: '/series',
      access: 'feed',
      answer: ({ language }) => ({ data: series.map(({ id, name }) => ({ id, name: textIn(language, name) })) }),
    },
    {
      method: 'GET',
      path: '/search/suggestions',
      access: 'feed',
      // `||` lets an empty `locale` fall back to the request's language too.
      answer: ({ language, query }) => ({
        data: suggestions.map((suggestion) => textIn(query.get('locale') || language, suggestion)),
      }),
    },
  ];
}

function worldQuery(query: URLSearchParams): WorldQuery {
  const ids = query.get('productIds');
  // `has` keeps an absent series apart from a number, since `Number(null)` would ask for series 0.
  return {
    sort: sortOf(query.get('sort')),
    clockType: query.get('clockType'),
    series: query.has('series') ? Number(query.get('series')) : null,
    styles: query.getAll('styles[]'),
    search: query.get('search') ?? '',
    ids: ids === null ? null : ids.split(',').map(Number),
  };
}

/**
 * Unknown orders aren't refused but count as `recommended`.
 */
function sortOf(value: string | null): WorldSort {
  return value === 'newest' || value === 'popularity' ? value : 'recommended';
}

function noSuchWorld({ language }: ApiRequest): Answer {
  return { refuse: 404, message: messages.noSuchWorld[language] };
}
