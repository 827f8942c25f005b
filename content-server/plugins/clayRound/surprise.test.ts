/*
 * Samples each plate's bearing at its start and a millisecond before its end, where offset, turn
 * and act together must be almost 0.
 */
import { expect, test, vi } from 'vitest';

vi.stubGlobal(
  'Path2D',
  class {
    lineTo(): void {}
    closePath(): void {}
    addPath(): void {}
    roundRect(): void {}
  },
);
/**
 * Loaded dynamically, because a static import would run before the stub is set.
 */
const { plates } = await import('./plates');

test.each(Object.entries(plates))('on the %s a surprise leaves the walker where it was', (_, { surprise }) => {
  const { seconds, bearing } = surprise;
  for (const luck of [0.1, 0.9])
    for (const place of [0, 2, 5])
      for (const time of [0, seconds - 0.001]) {
        const { x = 0, y = 0, turn = 0, act = 0 } = bearing({ time, luck, place, hour: 1 });
        expect(Math.hypot(x, y, turn, act)).toBeLessThan(0.05);
      }
});
