// @vitest-environment happy-dom
import { describe, expect, test } from 'vitest';
import { FullScreenDemo } from './fullScreenDemo';

/** Plays what somebody does at which second, and returns what is seen at the end. */
function play(until: number, acts: readonly (readonly [number, (demo: FullScreenDemo) => void])[], isStill = false) {
  const demo = new FullScreenDemo(isStill);
  for (const [time, act] of acts) {
    // The demo stamps an act with the time of the latest look, so each act needs a look first, and
    // acts must be listed in order of time.
    demo.look(time);
    act(demo);
  }
  return demo.look(until);
}

const enter = (demo: FullScreenDemo) => demo.enter();
const leave = (demo: FullScreenDemo) => demo.leave();
const down = (demo: FullScreenDemo) => demo.step(1);
const up = (demo: FullScreenDemo) => demo.step(-1);
const wheel = (delta: number) => (demo: FullScreenDemo) => demo.wheel(delta);

// The button is pressed at 1.7 and the slide runs from 1.8 to 2.5, so 2.15 is its middle. The
// black screen fades from 2.55 to 3, and the clocks change at 6.3, 7.9 and 9.5.
test('by itself the story enters the full screen and shows all clocks', () => {
  const seen = [0, 1.7, 2.15, 2.55, 3, 6.7, 8.3, 11.7].map((time) => play(time, []));
  expect(seen.map(({ kk }) => kk)).toEqual([1, 0, 0.5, 1, 1, 1, 1, 1].map((value) => expect.closeTo(value)));
  expect(seen.map(({ fade }) => fade)).toEqual([0, 0, 0, 0, 1, 1, 1, 1].map((value) => expect.closeTo(value)));
  expect(seen.map(({ cur }) => cur)).toEqual([0, 0, 0, 0, 0, 1, 2, 3]);
});

// Both looks fall 0.05 seconds into a change that takes 0.32, while two clocks are on screen.
// Going up from clock 0 wraps round to clock 3.
test('a clock comes from above while the one before goes down, or the other way round', () => {
  const down1 = play(6.35, []);
  expect(down1.y).toEqual([expect.any(Number), expect.any(Number), null, null]);
  expect(down1.y[0]).toBeGreaterThan(0);
  expect(down1.y[1]).toBeLessThan(0);
  const up3 = play(4.05, [[4, up]]);
  expect(up3.cur).toBe(3);
  expect(up3.y[0]).toBeLessThan(0);
  expect(up3.y[3]).toBeGreaterThan(0);
});

describe('the clock on display', () => {
  // Each row holds a title, the second of the last look, the acts and the clock expected then. In
  // the threshold row 30 - 20 + 25 makes 35, short of 40. In the flick row each event renews the
  // lock of 0.25 seconds before it runs out.
  test.each([
    ['stays once somebody has taken over', 12, [[4, down]], 1],
    [
      'turns back to the first after the last',
      12,
      [
        [4, up],
        [5, down],
      ],
      0,
    ],
    [
      'takes one change at a time',
      12,
      [
        [4, down],
        [4.2, down],
      ],
      1,
    ],
    [
      'follows the wheel from a threshold on',
      12,
      [
        [4, wheel(30)],
        [4.1, wheel(-20)],
        [4.2, wheel(25)],
      ],
      0,
    ],
    [
      'changes once for one flick',
      12,
      [
        [4, wheel(50)],
        [4.2, wheel(50)],
        [4.4, wheel(50)],
        [4.6, wheel(50)],
      ],
      1,
    ],
    [
      'changes again after a rest',
      12,
      [
        [4, wheel(50)],
        [4.4, wheel(50)],
      ],
      2,
    ],
    [
      'stays while the full screen is left',
      6.4,
      [
        [4, down],
        [5, down],
        [6, leave],
      ],
      2,
    ],
    [
      'is the first when the full screen is entered again',
      9,
      [
        [4, down],
        [6, leave],
        [7, enter],
      ],
      0,
    ],
    [
      'is still the first when that is left',
      9.4,
      [
        [4, down],
        [6, leave],
        [7, enter],
        [9, leave],
      ],
      0,
    ],
  ] as const)('%s', (_, until, acts, clock) => {
    const { cur, y } = play(until, acts);
    expect(cur).toBe(clock);
    // `toBe` tells -0 from 0, so this also relies on `look` turning -0 into 0.
    expect(y[clock]).toBe(0);
  });
});

// The press at 0.9 is recorded after the story's own at 1.7, and the last recorded one counts.
// Otherwise the slide would start afresh at 1.7, and leaving at 1.5 would be undone.
test('whoever presses the button first is not sent there a second time', () => {
  const acts = [
    [0.9, enter],
    [1.5, leave],
  ] as const;
  expect(play(1.75, [[0.9, enter]]).kk).toBe(1);
  expect(play(5, acts).kk).toBe(0);
});

// The last of the 40 moves comes at 6.65, so the bar starts to go at 9.65 and is gone by 9.85. The
// bar that came with the full screen has gone by 5.75.
test('the bar stays while the mouse moves, and goes three seconds later', () => {
  const moves = Array.from(
    { length: 40 },
    (_, index) => [6 + index / 60, (demo: FullScreenDemo) => demo.moveMouse()] as const,
  );
  expect(play(5.9, []).barK).toBe(0);
  expect(play(6.66, moves).barK).toBe(1);
  expect(play(9.6, moves).barK).toBe(1);
  expect(play(9.9, moves).barK).toBe(0);
});

// Only the durations drop to zero: the story still presses its button and changes clocks at the
// same seconds, hence clock 3 at second 60.
test('without motion everything is where it goes at once', () => {
  const at = (time: number, acts: Parameters<typeof play>[1]) => play(time, acts, true);
  expect(at(60, [])).toEqual({ kk: 1, fade: 1, y: [null, null, null, 0], cur: 3, dotOp: 0, barK: 0 });
  expect(at(61, [[61, up]])).toMatchObject({ y: [null, null, 0, null], cur: 2, dotOp: 1 });
  expect(at(61, [[61, leave]])).toMatchObject({ kk: 0 });
  expect(
    at(62, [
      [61, leave],
      [62, enter],
    ]),
  ).toMatchObject({ kk: 1, fade: 1, cur: 0 });
});
