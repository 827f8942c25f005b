import * as v from 'valibot';
import { expect, it } from 'vitest';
import { listOf, spare } from './records';

const World = v.object({ id: v.number(), title: spare(v.string(), ''), styles: spare(listOf(v.string()), []) });

it('drops what is no item, and keeps an item whose spare members are spoilt', () => {
  const answer = [null, { id: 1 }, { id: '2' }, 'x', { id: 3, title: 7, styles: ['paper', null] }, []];
  expect(v.parse(listOf(World), answer)).toEqual([
    { id: 1, title: '', styles: [] },
    { id: 3, title: '', styles: ['paper'] },
  ]);
});

it.each([null, undefined, '<html>', { 0: { id: 1 } }])('takes %o for no list at all', (answer) => {
  expect(v.is(listOf(World), answer)).toBe(false);
});
