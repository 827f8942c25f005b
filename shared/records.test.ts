import * as v from 'valibot';
import { expect, it, vi } from 'vitest';
import { listOf, listOrNone, readRecord, someOf, spare } from './records';

const World = v.object({ id: v.number(), title: spare(v.string(), ''), note: spare(v.string()) });
const Page = someOf({ worlds: spare(listOf(World), []), market: spare(v.string()) });

const report = vi.fn();

it('drops what is no item, says why, and keeps an item whose spare members are spoilt', () => {
  const answer = [null, { id: 1, note: null }, { id: '2' }, '<html>', { id: 3, title: 7 }, [], { id: '4' }];
  expect(readRecord(listOf(World), answer, report)).toEqual([
    { id: 1, title: '' },
    { id: 3, title: '' },
  ]);
  expect(report.mock.lastCall).toEqual([['all of it: expected Object', 'id: expected number', 'id: expected "id"']]);
  report.mockClear();
  expect(readRecord(listOf(World), [], report)).toEqual([]);
  expect(report).not.toHaveBeenCalled();
});

it.each([null, undefined, '', '<html>', { 0: { id: 1 } }, [null], [{ id: '2' }, 'x']])(
  'takes %o for no list of worlds',
  (answer) => expect(() => readRecord(listOf(World), answer, report)).toThrow('Unreadable record: all of it: expected'),
);

it.each([
  [{ worlds: [{ id: 1 }], more: 1 }, { worlds: [{ id: 1, title: '' }] }],
  [
    { worlds: null, market: 'jp' },
    { worlds: [], market: 'jp' },
  ],
  [{ worlds: 'many' }, { worlds: [] }],
])('reads of %o what is there', (answer, page) => expect(readRecord(Page, answer, report)).toEqual(page));

it('takes no list for an empty one, but no list that it can’t read', () => {
  const Shelf = someOf({ worlds: listOrNone(World), market: spare(v.string()) });
  for (const worlds of [null, undefined, []])
    expect(readRecord(Shelf, { worlds, market: 'jp' }, report)).toEqual({ worlds: [], market: 'jp' });
  for (const worlds of [[null], { 0: { id: 1 } }, ''])
    expect(() => readRecord(Shelf, { worlds, market: 'jp' }, report)).toThrow('Unreadable record: worlds');
});

it.each([null, 'worlds', [], {}, { error: 'Sign in to this network' }, { worlds: null }])(
  'takes %o for no page',
  (answer) => expect(() => readRecord(Page, answer, report)).toThrow('Unreadable record'),
);
