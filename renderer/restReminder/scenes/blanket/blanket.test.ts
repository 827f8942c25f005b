/*
 * Plays the blanket scene through its director and looks at the miner and the quilt at chosen
 * moments. The numbers follow from the progress formulas of the concept: they fit a cover of ten
 * seconds, an uncover of five and a fast one of 0.7. The tests with a grab take the miner off this
 * path, and check that he finds his way back or flies out.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { createGrab } from '../../scene/grab';
import { RecordedCanvas, recordScene } from '../../testing/recordedCanvas';
import { createBlanket } from './createBlanket';

beforeEach(() => void vi.stubGlobal('OffscreenCanvas', RecordedCanvas));

test('the quilt follows the miner across, and is rolled up again behind him', () => {
  const { director, actor, concept } = recordScene(createBlanket);
  director.work(10);
  const seen: (readonly [string, number, number, number])[] = [];
  const look = () => {
    const { edge, height } = concept.state;
    seen.push([director.phase, Math.round(actor.x), Math.round(edge), Math.round(height)]);
  };
  // These add up: the second look comes at 4.45 seconds, a progress of 0.445, which puts him at 18
  // + 180 * 0.355 / 0.71 = 108.
  for (const seconds of [0.45, 4, 4.55, 2]) {
    director.advance(seconds);
    look();
  }
  director.finish(false);
  // At 2.6 of 5 seconds progress is 0.52, so half of the 197 is left: 98.5, rounded to 99.
  for (const seconds of [2.6, 2.35, 1]) {
    director.advance(seconds);
    look();
  }
  expect(seen).toEqual([
    ['cover', 4, 0, 0],
    ['cover', 108, 108, 120],
    ['cover', 125, 197, 120],
    ['rest', 96, 197, 120],
    ['uncover', 99, 99, 120],
    ['uncover', 22, 0, 120],
    ['bye', 22, 0, 0],
  ]);
  expect(concept.state.carry).toBe(true);
});

test.each([
  ['before there is a quilt', 0.5, 0],
  ['with the quilt half drawn', 4, 97],
  ['in the rest', 12, 197],
])('a skip %s throws up what there is', (_when, seconds, edge) => {
  const { director, actor, concept } = recordScene(createBlanket);
  director.work(10);
  director.advance(seconds);
  expect(Math.round(concept.state.edge)).toBe(edge);
  director.finish(true);
  // That is 3/7 of the fast uncover and half of the throw, hence half of the 136 rows of lift. The
  // edge must not move meanwhile.
  director.advance(0.3);
  expect(Math.round(concept.state.edge)).toBe(edge);
  expect(concept.state.lift).toBeCloseTo(68);
  expect(actor).toMatchObject({ frame: 'dangle-1', y: 119 });
  // After 0.65 seconds in all the throw, which ends at 0.6, is over.
  director.advance(0.35);
  expect(concept.state).toMatchObject({ edge: 0, height: 0 });
});

test('a skip while he peeks in lets him stand where he is', () => {
  const { director, actor } = recordScene(createBlanket);
  director.peek(8);
  director.advance(2);
  const { x } = actor;
  director.finish(true);
  director.advance(0.6);
  expect(actor).toMatchObject({ x, frame: 'dangle-1' });
});

test('a dropped miner falls to the floor and goes back to his work', () => {
  const { director, actor } = recordScene(createBlanket);
  director.work(10);
  director.advance(4);
  const { x } = actor;
  const grab = createGrab(director, () => {});
  grab.pointer({ action: 'down', x, y: 112 });
  grab.pointer({ action: 'move', x: x + 30, y: 40 });
  grab.pointer({ action: 'up', x: x + 30, y: 40 });
  director.advance(0.2);
  expect(actor).toMatchObject({ recovery: 'fall' });
  director.advance(1.5);
  expect(actor).toMatchObject({ recovery: null, y: 119 });
  expect(Math.abs(actor.x - x)).toBeLessThan(30);
});

test.each([
  ['left', -4, -1],
  ['right', 196, 1],
])('a miner who was carried out to the %s flies on that way, to the end', (_side, x, way) => {
  const { director, actor } = recordScene(createBlanket);
  director.work(10);
  director.advance(12);
  const grab = createGrab(director, () => director.finish(true));
  grab.pointer({ action: 'down', x: actor.x, y: 112 });
  grab.pointer({ action: 'move', x, y: 60 });
  director.advance(1);
  // The fast uncover is over by now, and the flight has to go on through the phase after it.
  expect(director.phase).toBe('bye');
  // One second at 150 pixels a second: from -4 to -154, or from 196 to 346.
  expect(actor.x).toBeCloseTo(x + way * 150);
});
