/*
 * Composes the pages of the day from the catalogue, the groups and the series. Each handler works
 * out the day from the request, and all but the stage picks also use the country to choose
 * chapters. Nothing is stored or drawn at random: rotating choices are stretches of a fixed row
 * whose start moves with the day or week. Worlds are turned into items per request, and headings
 * into its language.
 */
import {
  frontRow,
  type GroupSeed,
  type Market,
  moods,
  otherChapters,
  picksGroup,
  seasonChapters,
  tasteChapters,
} from '../data/groups';
import type { WorldSeries } from '../data/worlds/series';
import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import { dayOf, mondayOf, seasonOf, weekdayOf, weekNumber, writeDay } from './calendarDays';
import type { Catalogue, WorldSort } from './catalogue';
import { marketOf } from './marketOf';
import { pageOf } from './numbers';
import { textIn } from './wording';

const PICKS = 12;
const FLOW_PAGE = 5;

export function todayEndpoints(catalogue: Catalogue, series: readonly WorldSeries[]): readonly Endpoint[] {
  const ordered = (sort: WorldSort, request: ApiRequest, clockType: string | null = null) =>
    catalogue.find({ sort, clockType }).map((seed) => catalogue.item(seed, request));

  function curatedGroup(seed: GroupSeed, type: string, request: ApiRequest) {
    // The total counts the items the catalogue returned, not the ids in the seed.
    const worlds = catalogue.items(seed.worldIds, request);
    return { ...heading(seed, request), type, total: worlds.length, worlds };
  }

  /** A taste of the series; its whole list comes from the worlds' own endpoint. */
  function seriesGroup(seed: WorldSeries, request: ApiRequest) {
    // The total covers the whole series while the list stops at eight: 20 worlds give a total of
    // 20 and 8 items.
    const ids = catalogue.find({ series: seed.id }).map(({ id }) => id);
    return {
      ...heading({ ...seed, key: `series-${seed.id}` }, request),
      total: ids.length,
      worlds: catalogue.items(ids.slice(0, 8), request),
    };
  }

  const chaptersOf = (day: number, request: ApiRequest) =>
    chapterSeeds(day, marketOf(request.country)).map((seed) => curatedGroup(seed, 'chapter', request));

  function today(request: ApiRequest): Answer {
    const day = dayOf(request);
    const chapters = chaptersOf(day, request);
    // Also used to filter newThisWeek below, so that no world stands in both rows.
    const picks = picksOf(day);
    const mood = moods[weekdayOf(day)];
    // For a country without a market, `market` stays undefined although the chapters are those of
    // 'na'.
    return {
      data: {
        chapters,
        shelves: series.map((seed) => seriesGroup(seed, request)),
        picks: catalogue.items(picks, request),
        top5: ordered('popularity', request).slice(0, 5),
        newThisWeek: ordered('newest', request)
          .filter(({ id }) => !picks.includes(id))
          .slice(0, PICKS),
        carousel: chapters.map((group) => ({ group, dim: group.dim })),
        mood: mood ? curatedGroup(mood, 'mood', request) : null,
        market: marketOf(request.country),
        startsOn: writeDay(mondayOf(day)),
      },
    };
  }

  /** Today's chapters first, then what stands beside them all year. */
  function flow(request: ApiRequest): Answer {
    const day = dayOf(request);
    // The current season's chapter already comes first through chaptersOf, so the filter drops it
    // here. It compares objects, which works because both sides read the same seasonChapters.
    const groups = [
      ...chaptersOf(day, request),
      curatedGroup({ ...picksGroup, worldIds: picksOf(day) }, 'picks', request),
      ...series.map((seed) => seriesGroup(seed, request)),
      ...Object.values(seasonChapters)
        .filter((seed) => seed !== seasonChapters[seasonOf(day)])
        .map((seed) => curatedGroup(seed, 'chapter', request)),
    ];
    const { items, hasNextPage } = pageOf(groups, request.query, FLOW_PAGE);
    return { data: { chapters: items.map((group) => ({ group, worlds: group.worlds })), hasNextPage } };
  }

  /** Clocks of the season and of the country come up more often, those of another season not at all. */
  function twistPool(request: ApiRequest): Answer {
    const day = dayOf(request);
    // Membership here is tested before the 'seasonal' style, so a seasonal world in today's
    // chapters weighs 20 and not 0. The remaining worlds weigh 10.
    const likely = new Set(chapterSeeds(day, marketOf(request.country)).flatMap(({ worldIds }) => worldIds));
    return {
      data: ordered('recommended', request, 'code').map((world) => ({
        world,
        weight: likely.has(world.id) ? 20 : world.styles.includes('seasonal') ? 0 : 10,
      })),
    };
  }

  function stagePicks(request: ApiRequest): Answer {
    // Turns milliseconds into a count of days. It has to come out whole, since alongTheRow drops
    // entries at fractional places.
    const day = dayOf(request) / 86_400_000;
    // With 30 candidates the stretch of 12 moves on by 5 a day, so 7 of them are still there the
    // next day.
    const floating = ordered('recommended', request, 'code').filter((world) => world.isTransparent);
    return {
      data: {
        floatCount: 6,
        floatCandidates: alongTheRow(floating.slice(0, 30), day * 5, 12),
        wall: alongTheRow(ordered('recommended', request), day * 7, 40),
      },
    };
  }

  return [
    { method: 'GET', path: '/today', access: 'feed', answer: today },
    { method: 'GET', path: '/today/flow', access: 'feed', answer: flow },
    { method: 'GET', path: '/today/twist-pool', access: 'feed', answer: twistPool },
    { method: 'GET', path: '/today/stage-picks', access: 'feed', answer: stagePicks },
  ];
}

/** Where the market isn't known, North America's chapter stands in. */
function chapterSeeds(day: number, market: Market = 'na'): readonly GroupSeed[] {
  return [seasonChapters[seasonOf(day)], tasteChapters[market], ...otherChapters];
}

/**
 * Week 3 starts at 36, which in a row of 30 is place 6; the following week goes on right after the
 * last pick.
 */
const picksOf = (day: number): readonly number[] => alongTheRow(frontRow, weekNumber(day) * PICKS, PICKS);

/** A stretch of a row that starts over at its end. */
function alongTheRow<T>(row: readonly T[], start: number, length: number): readonly T[] {
  // The length is capped at the row's, so nothing repeats and an empty row gives an empty list. In
  // a row of 30, start 24 and length 12 give places 24 to 29, then 0 to 5.
  return Array.from({ length: Math.min(length, row.length) }, (_, index) => row[(start + index) % row.length]).filter(
    (entry) => entry !== undefined,
  );
}

function heading(seed: Omit<GroupSeed, 'worldIds'>, { language }: ApiRequest) {
  const { id, key, name, tagline, body, dim, color } = seed;
  return {
    id,
    key,
    name: textIn(language, name),
    tagline: textIn(language, tagline),
    body: body && textIn(language, body),
    dim,
    color,
  };
}
