/*
 * Runs whole shutter scenes on a staged director and canvas, by letting seconds pass and then
 * reading the state, the actor or the pixels. The first group follows the door down, through an
 * ordinary end and through a skip. The second follows the miner: where he waits, where he can be
 * picked up, and how he flies when he is thrown out.
 */
import { describe, expect, it } from 'vitest';
import { Palette } from '../../art/palette';
import { createGrab } from '../../scene/grab';
import { stageScene } from '../../testing/stagedScene';
import { createShutter } from './createShutter';

const stageShutter = (primary = true) => stageScene(createShutter, primary);

describe('the shutter', () => {
  // Seconds count from `work(10)`, and by 10.1 the cover has given way to the rest. Each row names
  // just the fields that matter at that moment.
  it.each([
    [1, { mode: 'walk', bottom: 8, lift: 119, lock: false }],
    [2.29, { mode: 'lift', bottom: 8, lock: false }],
    [5, { mode: 'hang', contact: true, lock: false }],
    [9.5, { mode: 'latch', bottom: 120, lift: 119, lock: false }],
    [9.8, { mode: 'latch', bottom: 120, lock: true }],
    [10.1, { mode: 'rest', bottom: 120, contact: false, lock: true }],
  ])('comes down step by step: second %f', (second, expected) => {
    const { director, scene } = stageShutter();
    director.work(10);
    director.advance(second);
    expect(scene.concept.state).toMatchObject(expected);
  });

  it('never goes up again on its way down, and carries the miner with it', () => {
    const { director, scene } = stageShutter();
    director.work(10);
    director.advance(2.4);
    // 2.4 s lies within 'hang', the one mode in which the loop runs. The edge may stay on a row
    // from one frame to the next, but it may not go back.
    for (let last = 0; scene.concept.state.mode === 'hang'; director.advance(1 / 60)) {
      const { bottom, lift } = scene.concept.state;
      expect(bottom).toBeGreaterThanOrEqual(last);
      expect(scene.actor).toMatchObject({ x: 96, y: lift });
      last = bottom;
    }
  });

  it('leaves no hole in the rest, and nothing after it', () => {
    const shutter = stageShutter();
    shutter.cover();
    shutter.director.render();
    expect(shutter.canvas.holes).toBe(0);
    shutter.director.finish(false);
    shutter.director.advance(5.01);
    expect(shutter.scene.concept.state).toMatchObject({ bottom: 0, box: 0, lock: false });
  });

  // The seconds reach from his walk in (1) through the locked door (9.9) to the rest (11), so a
  // skip has to work from each of these states.
  it.each([1, 2, 6, 9.9, 11])('springs open within 0.7 s after a skip at second %f', (second) => {
    const { director, scene } = stageShutter();
    director.work(10);
    director.advance(second);
    director.finish(true);
    director.advance(0.71);
    expect(director.phase).toBe('bye');
    expect(scene.concept.state).toMatchObject({ bottom: 0, box: 0, contact: false, lock: false, lift: 119 });
    // He must be back on the floor, even if the skip caught him up on the lift.
    expect(scene.actor.y).toBe(119);
  });
});

describe('its miner', () => {
  it.each([
    [true, 'front-sign'],
    [false, 'front-sleep'],
  ])('waits on the left (primary display: %s)', (primary, frame) => {
    const shutter = stageShutter(primary);
    shutter.cover();
    // Two seconds give him time to walk from the middle to his place at 38. He takes the sign or
    // sleep frame only within a pixel of it.
    shutter.director.advance(2);
    expect(shutter.scene.actor).toMatchObject({ x: 38, y: 119, frame });
  });

  it.each([
    ['latches the shutter', 9.6],
    ['has locked it', 9.9],
  ])('can be picked up where he is seen, behind the padlock, when he %s', (_when, second) => {
    const { director, scene, canvas } = stageShutter();
    director.work(10);
    director.advance(second);
    director.render();
    // Measures the drawn helmet from the actor's own x, so the picture can't drift away from the
    // place where he is grabbed.
    const helmet = canvas.placesOf(Palette.HELM).map(({ x }) => x - scene.actor.x);
    expect(Math.min(...helmet)).toBeGreaterThanOrEqual(-9);
    expect(Math.max(...helmet)).toBeLessThan(9);
    // Row 116 crosses the padlock's body, 96 to 104, with its keyhole at 100. A miner drawn on top
    // would change these colours.
    expect([97, 100, 103].map((x) => canvas.at(x, 116))).toEqual(['#ffcf3a', '#141414', '#ffcf3a']);
  });

  it('flies on through the goodbye when he is carried out, and comes back for the next break', () => {
    const shutter = stageShutter();
    const { actor } = shutter.scene;
    shutter.cover();
    const grab = createGrab(shutter.director, () => shutter.director.finish(true));
    grab.pointer({ action: 'down', x: actor.x, y: actor.y });
    // 193 is just past the right edge of the 192 pixel scene, so letting the skip begin here
    // throws him.
    grab.pointer({ action: 'move', x: 193, y: 60 });
    shutter.director.advance(1.7);
    expect(shutter.director.phase).toBe('bye');
    // At 95 pixels a second from about 193 he would be near 354 after 1.7 s. He gets past 330 only
    // if the flight goes on after the fast uncover.
    expect(actor.x).toBeGreaterThan(330);
    shutter.director.advance(3);
    shutter.cover();
    // The new cover has cleared the throw, and he is back at the middle or left of it.
    expect(actor.x).toBeLessThan(97);
  });
});
