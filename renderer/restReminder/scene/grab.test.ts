/*
 * Tests picking up, carrying and dropping the miner through pointer events in scene units. `stage`
 * puts him at (96, 119) in a running cover and notes, at each `cancel`, whether he was still held.
 * The tests depend on the grip: the distance between pointer and miner at the press stays the same
 * during the whole drag.
 */
import { describe, expect, it, vi } from 'vitest';
import { flatScene } from '../testing/flatScene';
import { createGrab } from './grab';

function stage() {
  const heldAtCancel: boolean[] = [];
  const director = flatScene({}, { cancel: () => heldAtCancel.push(director.scene.actor.drag) });
  const onOut = vi.fn();
  const grab = createGrab(director, onOut);
  const { actor } = director.scene;
  director.work(10);
  Object.assign(actor, { x: 96, y: 119 });
  return { director, actor, grab, onOut, heldAtCancel };
}

describe('the grab', () => {
  it('drops the miner where he is let go, and knows the way back', () => {
    const { actor, grab, onOut } = stage();
    // The grip is (2, -9), so the pointer at (58, 40) puts him at (56, 49).
    grab.pointer({ action: 'down', x: 98, y: 110 });
    grab.pointer({ action: 'move', x: 58, y: 40 });
    expect(actor).toMatchObject({ x: 56, y: 49, drag: true });
    grab.pointer({ action: 'up', x: 58, y: 40 });
    expect(actor).toMatchObject({ drag: false, recovery: 'fall', saved: { x: 96, y: 119 } });
    expect(onOut).not.toHaveBeenCalled();
  });

  // Each place is one unit beyond the limit: columns run from 0 to 192, feet from 7 to 127.
  it.each([
    ['left', -1, 119],
    ['right', 193, 119],
    ['top', 96, 6],
    ['bottom', 96, 128],
  ])('ends the break when he is carried out at the %s', (_, x, y) => {
    const { actor, grab, onOut, heldAtCancel } = stage();
    grab.pointer({ action: 'down', x: 96, y: 119 });
    grab.pointer({ action: 'move', x, y });
    expect(onOut).toHaveBeenCalledOnce();
    // `cancel` has to run while he is still held. The `up` that follows must not start a way back,
    // because the grab is already over.
    expect(heldAtCancel).toEqual([true]);
    expect(actor).toMatchObject({ x, y, drag: false, recovery: null });
    grab.pointer({ action: 'up', x, y });
    expect(actor.recovery).toBeNull();
  });

  it('keeps him at the very edge', () => {
    const { grab, onOut } = stage();
    grab.pointer({ action: 'down', x: 96, y: 119 });
    for (const [x, y] of [
      [0, 119],
      [192, 119],
      [96, 7],
      [96, 127],
    ] as const) {
      grab.pointer({ action: 'move', x, y });
    }
    expect(onOut).not.toHaveBeenCalled();
  });

  // At 198 he is 6 units outside when pressed, and the grip is -6. The pointer at 191 brings him
  // to 197, closer than before, so nothing ends; at 193 he is at 199, 7 units out, and the break
  // ends.
  it('does not take a miner who is still on his way in for one who is carried out', () => {
    const { actor, grab, onOut } = stage();
    actor.x = 198;
    grab.pointer({ action: 'down', x: 192, y: 119 });
    grab.pointer({ action: 'move', x: 191, y: 118 });
    expect(onOut).not.toHaveBeenCalled();
    grab.pointer({ action: 'move', x: 193, y: 118 });
    expect(onOut).toHaveBeenCalledOnce();
  });

  it('takes nobody who peeks, says goodbye or is paused', () => {
    const { director, actor, grab } = stage();
    director.paused = true;
    grab.pointer({ action: 'down', x: 96, y: 119 });
    director.paused = false;
    for (const phase of ['idle', 'peek', 'fastUncover', 'bye'] as const) {
      // Set directly, without `enter`, because the grab reads nothing but the phase's name.
      director.phase = phase;
      grab.pointer({ action: 'down', x: 96, y: 119 });
    }
    expect(actor.drag).toBe(false);
  });
});
