/*
 * Tests the miner's movement and looks on a flat scene, mostly by calling `RestActor` directly in
 * steps of 1/120 second. `ledge` gives a support that depends on the height of the feet, which the
 * way back needs in order to include a climb.
 */
import { expect, it } from 'vitest';
import { flatScene } from '../testing/flatScene';
import { PixelCanvas } from '../testing/pixelCanvas';
import { RestActor } from './RestActor';

/** A ledge on the right, 60 rows above the floor. */
const ledge = (x: number, feetY: number) => (x >= 150 && feetY <= 59 ? 59 : 119);

it('falls, walks back and climbs to where he was taken from', () => {
  const director = flatScene({ support: ledge });
  const { scene } = director;
  director.work(10);
  Object.assign(scene.actor, { x: 40, y: 30, recovery: 'fall', saved: { x: 160, y: 59 } });
  const seen: string[] = [];
  // Fall, walk and climb take about 0.9, 1.7 and 0.9 seconds. The cap of 600 steps, 5 seconds,
  // leaves room for that and ends the loop if he gets stuck.
  for (let step = 0; step < 600 && scene.actor.recovery; step += 1) {
    if (seen.at(-1) !== scene.actor.recovery) seen.push(scene.actor.recovery);
    RestActor.update(scene, 1 / 120, 'cover', 0);
  }
  expect(seen).toEqual(['fall', 'walk', 'climb']);
  expect(scene.actor).toMatchObject({ x: 160, y: 59, recovery: null });
});

it.each([
  [0.4, 'cover', true, 'front-sign'],
  [0.6, 'cover', true, 'walk'],
  [0, 'rest', true, 'front-sign'],
  [0, 'rest', false, 'front-sleep'],
] as const)('%f pixels from home in %s (primary display: %s) he shows %s', (distance, phase, primary, frame) => {
  const { scene } = flatScene({}, { primary });
  Object.assign(scene.actor, { visible: true, x: scene.concept.home.x + distance, y: 119 });
  RestActor.update(scene, 1 / 120, phase, 0);
  expect(scene.actor.frame).toContain(frame);
});

it.each([
  ['at home', 96, true],
  ['carried off the display', 193, false],
])('shows how long the rest lasts when he is %s: %s', (_, x, isShown) => {
  const canvas = new PixelCanvas();
  const { scene } = flatScene();
  Object.assign(scene.actor, { visible: true, x, y: 119 });
  RestActor.render({ ...scene, ctx: canvas.context }, { phase: 'rest', timer: 8 });
  // Its frame is wider than he is.
  expect(canvas.at(x - 15, 70) !== undefined).toBe(isShown);
});

it('refuses a floor that is nowhere', () => {
  const director = flatScene({ support: () => Number.NaN });
  director.work(10);
  expect(() => director.advance(0.1)).toThrow('support(x, feetY) must return a finite y.');
});
