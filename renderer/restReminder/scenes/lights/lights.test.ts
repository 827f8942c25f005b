/*
 * Tests the lights scene from its pure route functions up to whole breaks driven through the
 * director. recordScene supplies a director, the miner, the concept and a list of canvas calls, so
 * that a test can advance the time by hand and check what was drawn. The expected numbers follow
 * from the timing of the route and from the scene's size of 192 by 120, and change with them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { createGrab } from '../../scene/grab';
import { RecordedCanvas, recordScene } from '../../testing/recordedCanvas';
import { createLights } from './createLights';
import { LightsMask } from './LightsMask';
import { LightsRoute } from './LightsRoute';
import type { LightsConcept } from './lights';

// The concept's reset creates its layers with OffscreenCanvas, so the stub has to be there before
// a scene is recorded.
beforeEach(() => void vi.stubGlobal('OffscreenCanvas', RecordedCanvas));

/** How much of the scene is night. */
function darkness(concept: LightsConcept): number {
  let pixels = 0;
  for (let y = 0; y < 120; y++) for (let x = 0; x < 192; x++) if (LightsMask.present(concept, x, y)) pixels++;
  return pixels / (192 * 120);
}

test('the route passes every lamp within reach, and never leaps', () => {
  const reached = new Set<number>();
  let last = LightsRoute.pose(0);
  let longest = 0;
  for (let step = 1; step <= 4000; step++) {
    const pose = LightsRoute.pose(step / 4000);
    longest = Math.max(longest, Math.hypot(pose.x - last.x, pose.y - last.y));
    if (pose.frame === 'DOWN' && pose.lamp !== undefined) {
      const lamp = LightsRoute.lamp(pose.lamp);
      // The distances are the reach to the side and the height of his stand below the lamp. They
      // hold from stroke 0.64 on, where the frame becomes DOWN.
      expect([Math.abs(lamp.x - pose.x), pose.y - lamp.y]).toEqual([11, 14]);
      reached.add(pose.lamp);
    }
    last = pose;
  }
  // A Set keeps the order of insertion, so this checks the order of the lamps as well as their
  // number.
  expect([...reached]).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]);
  expect(longest).toBeLessThan(1);
  expect(last).toMatchObject({ x: 92, y: 110 });
});

test('a dropped miner lands on what is below him', () => {
  const { director, actor, concept } = recordScene(createLights);
  director.work(10);
  director.advance(0.6);
  // Halfway up the first ladder.
  const rung = actor.y;
  // Cover progress 0.06 is half of the 0.12 that the climb takes: halfway from 119 to 34 is 76.5.
  expect(rung).toBeCloseTo(76.5);
  // Place, height of the feet, and the row expected to carry them. Only the first stands on his
  // route; the others get the next shelf below, or the ground: 116 beside the rise, 110 on it.
  const cases = [
    [actor.x, rung, rung],
    [40, rung, 98],
    [150, 0, 34],
    [150, 34.5, 66],
    [20, 97, 98],
    [20, 99, 116],
    [100, 99, 110],
  ] as const;
  for (const [x, feetY, row] of cases) expect(concept.support(x, feetY), `${x}, ${feetY}`).toBe(row);
});

test('a miner who was dropped in the dark sees what carries him back', () => {
  const { director, actor, calls } = recordScene(createLights);
  director.work(10);
  director.advance(9.8);
  const grab = createGrab(director, () => {});
  grab.pointer({ action: 'down', x: actor.x, y: actor.y });
  grab.pointer({ action: 'move', x: 60, y: 40 });
  grab.pointer({ action: 'up', x: 60, y: 40 });
  const seen = new Set<string>();
  for (let frame = 0; frame < 200 && actor.recovery; frame++) {
    director.advance(1 / 60);
    calls.length = 0;
    director.render();
    // Rectangles drawn before the night lie beneath it and can't be seen, so the search starts at
    // the first drawImage.
    const night = calls.findIndex(([name]) => name === 'drawImage');
    const shapes = calls.slice(night).filter(([name]) => name === 'fillRect');
    const shelf = shapes.some(([, , x, y, width]) => x === 0 && y === actor.y && width === 192);
    const rail = shapes.some(([, , x, , , height]) => x === Math.round(actor.x - 5) && height === 120);
    seen.add([actor.recovery ?? 'back', shelf && 'shelf', rail && 'ladder'].filter(Boolean).join(' '));
  }
  expect([...seen]).toEqual(['fall', 'walk shelf', 'climb ladder', 'back']);
});

test('night falls lamp by lamp, and dawn clears it from below', () => {
  const { director, concept } = recordScene(createLights);
  director.work(10);
  director.advance(1.2 + (8 / 12) * 6.5);
  // Six lamps are out, and the miner is on his way to the seventh.
  expect(darkness(concept)).toBeCloseTo(0.5, 5);
  director.advance(6);
  expect([director.phase, darkness(concept)]).toEqual(['rest', 1]);
  director.finish(false);
  director.advance(2.5);
  const isNight = (y: number) => LightsMask.present(concept, 96, y);
  // With dawn at 0.5 the night is full down to row 60 and gone from row 69, so rows 58 and 72 lie
  // just outside the fade.
  expect([isNight(20), isNight(58), isNight(72), isNight(110)]).toEqual([true, true, false, false]);
});

test('after a skip the lamps are lit once more, and go one by one', () => {
  const { director, concept, calls } = recordScene(createLights);
  director.work(10);
  director.advance(12);
  director.finish(true);
  const gone: number[] = [];
  const wasLit: boolean[] = [];
  for (let frame = 0; frame < 84; frame++) {
    director.advance(1 / 120);
    calls.length = 0;
    director.render();
    // A cord is known by its column and the top of its shelf row, which together identify one
    // lamp.
    const cords = calls.filter(([, color]) => color === '#544335').map(([, , x, top]) => `${x} ${top}`);
    wasLit.push(calls.some(([, color]) => color === '#fff4ce'));
    for (let lamp = 0; lamp < 12; lamp++) {
      const { x, row } = LightsRoute.lamp(lamp);
      if (!cords.includes(`${x} ${32 * row}`) && !gone.includes(lamp)) gone.push(lamp);
    }
  }
  // A lamp is noted in the first frame without its cord, so the list shows the order of
  // disappearance.
  expect(gone).toEqual([0, 10, 7, 4, 1, 11, 8, 5, 2, 9, 6, 3]);
  expect([wasLit[0], wasLit[36], wasLit[40]]).toEqual([true, true, false]);
  expect(darkness(concept)).toBe(0);
});

test.each([
  ['peek', 0],
  ['cover', 5],
  ['rest', 12],
] as const)('a skip in the %s brings the miner down to the edge', (phase, seconds) => {
  const { director, actor } = recordScene(createLights);
  director.peek(3);
  director.advance(1);
  // Without work the scene stays in the peek, which is what the first case needs.
  if (seconds > 0) director.work(10);
  director.advance(seconds);
  expect(director.phase).toBe(phase);
  // The skip may change his height but not his column, so x is kept for the comparison.
  const { x } = actor;
  director.finish(true);
  director.advance(0.71);
  expect(director.phase).toBe('bye');
  expect(actor).toMatchObject({ x, y: 119, visible: true });
});

test('a miner who was carried out flies off and is gone', () => {
  const { director, actor } = recordScene(createLights);
  director.work(10);
  director.advance(12);
  const grab = createGrab(director, () => director.finish(true));
  grab.pointer({ action: 'down', x: actor.x, y: actor.y - 7 });
  grab.pointer({ action: 'move', x: -3, y: 60 });
  director.advance(0.5);
  // Flung from about -3 at 100 pixels a second, he is near -53 after half a second.
  expect(actor.x).toBeLessThan(-40);
  director.advance(0.3);
  expect(actor.visible).toBe(false);
});
