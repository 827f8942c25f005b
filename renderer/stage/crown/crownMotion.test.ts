/*
 * Tests the crown's motion without a page or real time. `wearCrown` keeps a clock that moves only
 * in `pass` and `drag`, hands it to the motion, and records what the four events report. The tests
 * then mix drags, taps, spins and waiting, and read the recorded fires, the drawn angle and the
 * wind.
 */
import { expect, it } from 'vitest';
import { createCrownMotion, FULL_TURN } from './crownMotion';

const FRAME = 1000 / 60;

/** A crown on a clock of its own. */
function wearCrown() {
  const fires: { readonly isAuto: boolean; readonly at: number }[] = [];
  const used: number[] = [];
  let now = 1000;
  let progress = 0;
  // Changed in place, so a test that has destructured it still sees the latest drawing.
  const drawn = { angle: 0, progress: 0 };
  const motion = createCrownMotion(FULL_TURN, {
    onWind: (value) => {
      progress = value;
    },
    onFire: (isAuto) => fires.push({ isAuto, at: now }),
    onUsed: () => used.push(now),
    onDraw: (angle, shown) => Object.assign(drawn, { angle, progress: shown }),
  });
  return {
    motion,
    fires,
    used,
    drawn,
    // Reads the last `onWind` value. A catch reports 1 and `unlock` reports nothing, so after a
    // catch the tests look at `drawn.progress` instead.
    wind: () => Math.round(progress * FULL_TURN),
    now: () => now,
    pass(ms: number) {
      // The last slice is cut short, so the clock stops exactly at the end of the span.
      for (const end = now + ms; now < end; ) {
        const elapsed = Math.min(FRAME, end - now);
        now += elapsed;
        motion.advance(elapsed, now);
      }
    },
    /** Moves the pointer about the crown, 10 degrees in 16 ms. */
    drag(from: number, to: number) {
      const step = 10 * Math.sign(to - from);
      motion.hold(from, now);
      // Ends only when `to` is hit exactly, so the two angles must lie a multiple of 10 apart.
      for (let angle = from; angle !== to; ) {
        angle += step;
        now += 16;
        // Wraps as a real pointer's angle does: 180 becomes -180, and the motion must still read
        // the step from 170 as 10, not -350.
        motion.drag(((angle + 180) % 360) - 180, now);
      }
    },
  };
}

it('catches after a full turn in all, forth and back', () => {
  const { motion, fires, drawn, drag, now } = wearCrown();
  drag(90, 290);
  motion.release(now() + 100);
  expect([fires.length, drawn.angle, drawn.progress]).toEqual([0, 200, 200 / 360]);
  // Turning back winds too: 200 + 150 makes 350 while the angle falls to 50. The next 10 degrees
  // reach 360.
  drag(290, 140);
  expect(fires).toEqual([]);
  drag(140, 130);
  expect(fires).toHaveLength(1);
  expect(drawn).toEqual({ angle: 40, progress: 0 });
  // Another 760 degrees turn the crown but wind nothing, as it stays locked until `unlock`.
  drag(130, 890);
  expect([fires.length, drawn.angle]).toEqual([1, 800]);
});

it('spins by itself after a tap, and coasts on', () => {
  const { motion, fires, used, drawn, now, pass } = wearCrown();
  const start = now();
  motion.hold(0, start);
  motion.drag(5, start + 20);
  motion.release(start + 40);
  pass(2000);
  // The tap winds 5 degrees and the spin lifts that to 144, 40% of a turn. The missing 216 are
  // covered in the seventh frame, 7 × 16.7 ms after the start.
  expect(fires).toEqual([{ isAuto: false, at: expect.closeTo(start + 117, 0) }]);
  expect(used).toHaveLength(1);
  expect(drawn.angle).toBeGreaterThan(700);
  expect(drawn.angle).toBeLessThan(800);
  expect(motion.advance(FRAME, now())).toBe(false);
});

it('counts what it coasts after a fling, and nothing after a rest', () => {
  const flung = wearCrown();
  flung.drag(0, 300);
  // A pause of 90 ms still counts as a fling, 91 as a rest. The kept speed, about 0.6 degrees a
  // millisecond, easily covers the missing 60.
  flung.motion.release(flung.now() + 90);
  flung.pass(300);
  expect(flung.fires).toHaveLength(1);

  const rested = wearCrown();
  rested.drag(0, 300);
  rested.motion.release(rested.now() + 91);
  rested.pass(300);
  expect([rested.fires.length, rested.wind()]).toEqual([0, 300]);
});

it('unwinds when it is left alone, never in the hand', () => {
  const { motion, wind, drag, pass, now } = wearCrown();
  drag(0, 300);
  pass(5000);
  expect(wind()).toBe(300);
  motion.release(now());
  // A turn by nothing restarts the idle clock. Without it the last turn would be 5 seconds old and
  // unwinding would start with the first frame.
  motion.turn(0, now());
  pass(800);
  expect(wind()).toBe(300);
  // 375 ms at 0.4 degrees each take off 150.
  pass(375);
  expect(wind()).toBeCloseTo(150, -1);
  pass(400);
  expect(wind()).toBe(0);
  expect(motion.advance(FRAME, now())).toBe(false);
});

it('fires once for one spin, even when the twist fails at once', () => {
  const { motion, fires, drawn, pass } = wearCrown();
  motion.spin(true);
  pass(120);
  // Does nothing, as the crown is still locked. `unlock` then stops the swing, which would
  // otherwise coast some 500 degrees further and fire again.
  motion.spin();
  motion.unlock();
  pass(3000);
  expect([fires.map(({ isAuto }) => isAuto), drawn.progress]).toEqual([[true], 0]);
  motion.spin();
  pass(120);
  expect(fires.map(({ isAuto }) => isAuto)).toEqual([true, false]);
});

it('belongs to the hand that grabs it in an automatic spin', () => {
  const { motion, fires, drag, pass } = wearCrown();
  motion.spin(true);
  pass(50);
  // By now about 258 degrees are wound, so the catch falls within this drag, and taking hold has
  // cleared the automatic mark.
  drag(0, 360);
  expect(fires.map(({ isAuto }) => isAuto)).toEqual([false]);
});
