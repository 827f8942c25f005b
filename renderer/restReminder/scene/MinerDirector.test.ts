/*
 * Checks how a `MinerDirector` moves through its phases, driven only by `advance`, so no real time
 * passes. `reach` holds the calls that bring a fresh director into a phase, and `directorIn` runs
 * them before a test begins. The tests cover where `finish` leads from each starting phase,
 * displays that start one after another, a miner on his way back, and uneven frame rates.
 */
import { describe, expect, it } from 'vitest';
import { flatScene } from '../testing/flatScene';
import type { MinerDirector } from './MinerDirector';
import type { ScenePhase } from './RestScene';

/**
 * Later entries build on earlier ones, so `bye` runs through cover, rest and `fastUncover`. `idle`
 * has no entry because a new director is already in it.
 */
const reach: Readonly<Partial<Record<ScenePhase, (director: MinerDirector) => void>>> = {
  peek: (director) => director.peek(3),
  cover: (director) => director.work(10),
  rest(director) {
    director.work(10);
    // The cover lasts the 10 seconds given to `work`; the extra 0.1 carries the director past the
    // change to `rest`.
    director.advance(10.1);
  },
  uncover(director) {
    reach.rest?.(director);
    director.finish(false);
  },
  fastUncover(director) {
    reach.rest?.(director);
    director.finish(true);
  },
  bye(director) {
    reach.fastUncover?.(director);
    director.advance(0.8);
  },
};

/**
 * The phase is asserted here, so a broken way into it fails at once and not as a puzzling result
 * later in the test.
 */
function directorIn(phase: ScenePhase): MinerDirector {
  const director = flatScene();
  reach[phase]?.(director);
  expect(director.phase).toBe(phase);
  return director;
}

// Only a finished cover is taken back slowly; `peek` and `cover` go to `fastUncover` even when
// `fast` is false. A second `finish` can hurry a slow uncover, but changes nothing in `idle` or
// `bye`.
describe('the end of a break', () => {
  it.each([
    ['idle', false, 'idle'],
    ['peek', false, 'fastUncover'],
    ['cover', false, 'fastUncover'],
    ['rest', false, 'uncover'],
    ['rest', true, 'fastUncover'],
    ['uncover', false, 'uncover'],
    ['uncover', true, 'fastUncover'],
    ['bye', true, 'bye'],
  ] as const)('in %s (fast: %s) leads to %s', (phase, fast, next) => {
    const director = directorIn(phase);
    director.finish(fast);
    expect(director.phase).toBe(next);
  });

  it('comes by itself after the goodbye', () => {
    const director = directorIn('uncover');
    director.advance(5.01);
    expect(director.phase).toBe('bye');
    director.advance(3.01);
    expect(director).toMatchObject({ phase: 'idle', scene: { actor: { visible: false } } });
  });

  // Being held or paused would freeze the director, so `finish` has to clear both.
  it('never waits for a miner who is held', () => {
    const director = directorIn('rest');
    director.scene.actor.drag = true;
    director.paused = true;
    director.finish(true);
    director.advance(0.71);
    expect(director.phase).toBe('bye');
  });
});

it('covers the displays one after the other, and lets all of them rest at once', () => {
  const directors = [0, 0.3, 0.6].map((delay, index) => {
    const director = flatScene({}, { primary: index === 0 });
    Object.assign(director, { delay, maxDelay: 0.6 });
    director.work(10);
    return director;
  });
  const advance = (seconds: number) => {
    for (const director of directors) director.advance(seconds);
  };
  advance(0.5);
  expect(directors.map(({ scene }) => scene.actor.visible)).toEqual([true, true, false]);
  advance(10.05);
  expect(directors.map(({ phase }) => phase)).toEqual(['cover', 'cover', 'cover']);
  advance(0.1);
  expect(directors.map(({ phase }) => phase)).toEqual(['rest', 'rest', 'rest']);
});

// A miner in recovery freezes `progress`, yet he himself keeps moving. The fall from 60 to 119
// takes about 0.73 seconds, so the 3 seconds that follow are enough to land, recover and take up
// the cover again.
it('stands still while the miner is away from his work, and goes on when he is back', () => {
  const director = flatScene({ support: () => 119 });
  director.work(10);
  director.advance(4);
  const { progress } = director;
  const { actor } = director.scene;
  Object.assign(actor, { y: 60, recovery: 'fall', saved: { x: 96, y: 119 } });
  director.advance(0.3);
  expect(director.progress).toBe(progress);
  expect(actor.y).toBeGreaterThan(60);
  director.advance(3);
  expect(actor.recovery).toBeNull();
  expect(director.progress).toBeGreaterThan(progress);
});

// Half a second is played as one frame of 0.5 seconds and as 72 frames of 1/144. Both must agree
// to six decimals, for the fall as well as for the progress.
it('plays the same break at any frame rate', () => {
  const [slow, quick] = [2, 144].map((rate) => {
    const director = directorIn('cover');
    Object.assign(director.scene.actor, { x: 20, y: 10 });
    for (let frame = 0; frame < rate / 2; frame += 1) director.advance(1 / rate);
    return director;
  });
  expect(slow?.scene.actor.y).toBeCloseTo(quick?.scene.actor.y ?? 0, 6);
  expect(slow?.progress).toBeCloseTo(quick?.progress ?? 0, 6);
});
