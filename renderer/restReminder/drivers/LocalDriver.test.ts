/*
 * Feeds a LocalDriver with made-up samples and clock readings and checks which phase, timer and
 * miner come out. Nothing waits for real time: a sample tells what held at second `at`, and the
 * second argument of `sync` is the present. The driver remembers what it has played, so the order
 * of the calls within a test matters.
 */
import { beforeEach, expect, it } from 'vitest';
import { instantiate } from '../scene/instantiate';
import { RestActor } from '../scene/RestActor';
import type { SceneConcept } from '../scene/RestScene';
import type { SceneSample, SceneState } from '../scene/sceneSample';
import { LocalDriver } from './LocalDriver';

/**
 * Each property reads as a function that returns nothing, so a scene can draw without a canvas.
 * The `set` trap has to return true, or an assignment in a module would throw.
 */
const ctx = new Proxy({} as CanvasRenderingContext2D, { get: () => () => undefined, set: () => true });
const nothing = () => {};
/** A floor and a miner. */
const concept: SceneConcept = {
  id: 'floor',
  reset: nothing,
  cover: nothing,
  rest: nothing,
  uncover: nothing,
  fastUncover: nothing,
  support: () => 119,
  render: nothing,
};
const init = { apiVersion: 1, key: 'wall', primary: true, index: 0, delay: 0, maxDelay: 0, duration: 10, maxFps: 60 };

const sample = (members: Partial<SceneState>, at = 0): SceneSample => ({
  at,
  state: {
    stage: 'active',
    elapsed: 0,
    timer: 100,
    fast: false,
    started: true,
    paused: false,
    preview: false,
    ...members,
  },
});

let driver: LocalDriver;
// A new driver for each test, since it keeps the last stage and the seconds it has played.
beforeEach(() => {
  const scene = instantiate(concept, ctx, true, 0, RestActor.update, RestActor.render);
  driver = new LocalDriver(scene, init, nothing);
});
const phase = () => driver.snapshot.phase;

it('follows the clock of the main process through a break', () => {
  driver.sync(sample({ stage: 'peek', timer: 8 }), 1);
  expect(phase()).toBe('peek');
  const active = sample({ started: false }, 8);
  driver.sync(active, 9);
  expect(phase()).toBe('peek');
  const cover = sample({}, 9);
  // 9.9 of the cover's 10 seconds are over here, and 10.1 at the next call.
  driver.sync(cover, 18.9);
  expect([phase(), driver.snapshot.timer]).toEqual(['cover', 100 - (18.9 - 9)]);
  driver.sync(cover, 19.1);
  expect(phase()).toBe('rest');
  const exit = sample({ stage: 'exit' }, 20);
  driver.sync(exit, 24.9);
  expect(phase()).toBe('uncover');
  driver.sync(exit, 25.1);
  expect(phase()).toBe('bye');
  driver.sync(exit, 28.2);
  expect(phase()).toBe('idle');
});

it.each([
  ['slowly after a rest', 12, false, 'uncover'],
  ['fast while it still covers', 4, false, 'fastUncover'],
  ['fast when told', 12, true, 'fastUncover'],
])('uncovers %s', (_, covered, fast, expected) => {
  driver.sync(sample({ elapsed: covered }), 0);
  driver.sync(sample({ stage: 'exit', fast }), 0.1);
  expect(phase()).toBe(expected);
});

it('hurries when the user skips the slow way out', () => {
  driver.sync(sample({ elapsed: 12 }), 0);
  driver.sync(sample({ stage: 'exit', elapsed: 1 }), 0);
  // `fast` is part of what the driver compares, so the same stage counts as a new one and is
  // finished again.
  driver.sync(sample({ stage: 'exit', fast: true }), 0);
  expect(phase()).toBe('fastUncover');
});

it('leaves also when it saw nothing of the break', () => {
  driver.sync(sample({ stage: 'exit' }), 0.1);
  expect(phase()).toBe('fastUncover');
});

it('moves nobody but the miner while the break waits for him', () => {
  driver.sync(sample({ elapsed: 12 }), 0);
  const { x, y } = driver.snapshot.actor;
  driver.pointer({ action: 'down', x, y });
  driver.pointer({ action: 'move', x: 100, y: 40 });
  driver.pointer({ action: 'up', x: 100, y: 40 });
  const { age } = driver.snapshot;
  const waiting = sample({ elapsed: 12, paused: true });
  // These 0.2 seconds are too few for his way back; the 8.8 of the next call are enough. The age
  // stands still because a paused break adds no elapsed seconds.
  driver.sync(waiting, 0.2);
  expect([driver.snapshot.busy, driver.snapshot.age]).toEqual([true, age]);
  driver.sync(waiting, 9);
  expect([driver.snapshot.busy, driver.snapshot.age]).toEqual([false, expect.closeTo(age, 1)]);
});

it('plays a peek from its start when it takes over', () => {
  // The driver sets its last call to 0 - 3 = -3, so `sync` finds three seconds to play.
  driver.restore(sample({ stage: 'peek', elapsed: 3 }), 0);
  expect(driver.snapshot.actor.x).toBeLessThan(192);
});

it('wakes up at once after a night in the middle of a break', () => {
  driver.sync(sample({ elapsed: 3 }), 0);
  // 28800 seconds have gone by, but one step plays at most 10 + 0 + 60 = 70, which leaves the age
  // near 73.
  driver.sync(sample({ elapsed: 3 }), 8 * 3600);
  expect(phase()).toBe('rest');
  // Every second that he plays takes its time.
  expect(driver.snapshot.age).toBeLessThan(100);
});
