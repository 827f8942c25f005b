/*
 * Checks that a scene draws the same calls whatever Math.random returns, by playing a whole break
 * twice and comparing the recordings.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { SceneKey } from '../../../shared/restReminder/restScenes';
import { RecordedCanvas, recordScene } from '../testing/recordedCanvas';
import { createRestScene } from './createRestScene';

beforeEach(() => void vi.stubGlobal('OffscreenCanvas', RecordedCanvas));
afterEach(() => void vi.restoreAllMocks());

/** Everything that one display draws in a break of two frames a second. */
function play(scene: SceneKey, chance: number): string {
  vi.spyOn(Math, 'random').mockReturnValue(chance);
  const { director, calls } = recordScene((...setting) => createRestScene(scene, ...setting), 1);
  // Both delays are fixed, so that the start of the scene can't differ between the two runs.
  director.delay = 0.3;
  director.maxDelay = 0.3;
  director.work(5);
  for (let frame = 0; frame < 32; frame++) {
    if (frame === 20) director.finish(false);
    director.advance(0.5);
    director.render();
  }
  // Makes sure that the recording reaches the end of the break; otherwise a late difference could
  // go unnoticed.
  expect(director.phase).toBe('idle');
  return JSON.stringify(calls);
}

test.each(['lights', 'blanket'] as const)('the %s scene plays the same way every time', (scene) => {
  expect(play(scene, 0.1)).toBe(play(scene, 0.9));
});
