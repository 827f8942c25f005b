/*
 * Checks the flow's pure helpers against tables: the ISO week of a day, the colour of a chapter,
 * and the index that a reader keeps when the list is replaced.
 */
import { expect, it } from 'vitest';
import type { FeedGroup, FlowChapter } from '../../app/api/todayFeed';
import { chapterTone } from './chapterTone';
import { isoWeekOf } from './isoWeekOf';
import { followChapter } from './useChapterPlace';

const group = (id: number, more: Partial<FeedGroup> = {}): FeedGroup => ({
  id,
  key: '',
  name: '',
  worlds: [],
  ...more,
});
const flowOf = (ids: readonly number[]): readonly FlowChapter[] => ids.map((id) => ({ group: group(id), worlds: [] }));

// 3 January 2021 is a Sunday whose Thursday is 31 December 2020, so it lies in week 53 of the old
// year.
it.each([
  ['2025-12-29', 1],
  ['2021-01-03', 53],
  ['2026-06-15', 25],
  ['2025-02-30', null],
  ['2025-13-01', null],
  ['2025-1-1', null],
  [undefined, null],
])('%s lies in week %s', (day, week) => expect(isoWeekOf(day)).toBe(week));

it.each([
  { type: 'picks', dim: 'scene', tone: 'cob' },
  { dim: 'holiday', tone: 'acc' },
  { dim: 'taste', tone: 'ink' },
  { dim: 'scene', tone: 'sun' },
  { dim: 'hobby', tone: 'acc' },
  { dim: 'weather', tone: 'ink' },
  { tone: 'ink' },
])('gives a chapter its colour: %o', ({ tone, ...about }) => expect(chapterTone(group(1, about))).toBe(tone));

// A chapter that is gone leaves its index, cut to the new length: 2 becomes 1 in [1, 2]. The old
// index is tried first, so the second 7 stays at 3 instead of jumping to 1.
it.each([
  { was: 'moved down', from: [1, 2, 3], at: 1, to: [9, 1, 2, 3], now: 2 },
  { was: 'gone', from: [1, 2, 3], at: 1, to: [1, 3], now: 1 },
  { was: 'gone from the end', from: [1, 2, 3], at: 2, to: [1, 2], now: 1 },
  { was: 'read at its second place', from: [1, 7, 2, 7], at: 3, to: [1, 7, 2, 7, 4], now: 3 },
  { was: 'not there yet', from: [], at: 0, to: [1, 2], now: 0 },
  { was: 'the only one', from: [1], at: 0, to: [], now: 0 },
])('stays with a chapter that is $was', ({ from, at, to, now }) => {
  const chapters = flowOf(to);
  expect(followChapter({ chapters: flowOf(from), index: at }, chapters)).toEqual({ chapters, index: now });
});
