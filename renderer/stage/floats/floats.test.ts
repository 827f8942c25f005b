/*
 * Checks the picking and layout rules of both layers as plain functions, without rendering. Chance
 * is passed in as a seeded generator or a fixed number, or the expectation holds for any draw, so
 * the outcomes are repeatable. The worlds carry just an id, a title and, where it matters, a
 * series.
 */
import { expect, it } from 'vitest';
import type { WorldItem } from '../../app/api/worldCard';
import { seeded } from '../../app/seeded';
import { stageGeometry } from '../page/stageGeometry';
import { floatCountOf, pickFloatSwap, pickFloats, seriesKeyOf } from './pickFloats';
import { sparseCells } from './wallLayout';
import { fillWall, pickWallSwap } from './wallWorlds';

const world = (id: number, primarySeriesId?: number): WorldItem => ({ id, title: String(id), primarySeriesId });
const idsOf = (worlds: readonly WorldItem[]) => worlds.map(({ id }) => id);

it.each([
  [1280, 0, 15],
  [1280, 100, 18],
  [2000, 0, 25],
])('a stage of width %i and drop %i has a wall of %i places', (width, drop, places) => {
  const { cx, cy, shift, railLeft } = stageGeometry(width, drop);
  const cells = sparseCells(cx, cy, undefined, shift, railLeft);
  expect(cells).toHaveLength(places);
  // Pins numbers drawn from the default seed: a change to how often or in what order `sparseCells`
  // draws shows up here.
  if (drop === 0 && shift === 0) expect(cells[0]).toEqual({ left: 26, top: -14, size: 109, delay: -2.1, tilt: 6 });
});

it.each([
  [undefined, 6],
  [0, 6],
  [-2, 6],
  [4, 4],
  [9, 6],
])('picks that ask for %s floats get %i', (floatCount, count) => expect(floatCountOf({ floatCount })).toBe(count));

it('floats worlds of every series before a series comes again', () => {
  // Ids 1 to 6 share series 100, while 7 and 8 get 107 and 108. That makes three series, so the
  // first three floats must all differ.
  const candidates = [1, 2, 3, 4, 5, 6, 7, 8].map((id) => world(id, id < 7 ? 100 : 100 + id));
  for (let seed = 0; seed < 20; seed++) {
    const floats = pickFloats(candidates, 6, seeded(seed));
    expect(new Set(idsOf(floats)).size).toBe(6);
    expect(new Set(floats.slice(0, 3).map(seriesKeyOf)).size).toBe(3);
  }
  expect(pickFloats(candidates.slice(0, 4), 6)).toHaveLength(4);
});

it('swaps a float for a world that neither layer shows, of a series of its own', () => {
  const floats = [world(1, 10), world(2, 20)];
  const candidates = [...floats, world(3, 10), world(4, 20), world(5, 30)];
  for (let seed = 0; seed < 20; seed++) {
    // World 5 is excluded, which leaves 3 and 4. Giving up slot 0 leaves series 20 afloat, so 3
    // fits; giving up slot 1 leaves series 10, so 4 fits.
    const swap = pickFloatSwap(floats, candidates, new Set([5]), seeded(seed));
    // The slot's own series may come back, the other one's may not.
    expect(swap?.world.id).toBe(swap?.slot === 0 ? 3 : 4);
  }
  expect(pickFloatSwap(floats, floats, new Set())).toBeNull();
  expect(pickFloatSwap([], candidates, new Set())).toBeNull();
});

it('keeps floating worlds off the wall', () => {
  const worlds = [1, 2, 3, 4, 5].map((id) => world(id));
  const cells = fillWall(2, worlds, new Set([1]));
  expect(idsOf(cells)).toEqual([2, 3]);
  // With 1 and 4 floating and 2 and 3 on the wall, 5 alone is eligible; 0.99 * 2 rounds down to
  // cell 1.
  expect(pickWallSwap(cells, worlds, new Set([1, 4]), () => 0.99)).toEqual({ cell: 1, world: worlds[4] });
  expect(pickWallSwap(cells, worlds, new Set([1, 4, 5]))).toBeNull();
});
