/*
 * Runs a ten-second loop in which a hamster on a seesaw swaps the last parcel of 10:08 for a 9,
 * and five seconds later back. draw turns the second into `time` since the last swap; pose, plank,
 * parcels and dust follow from it, with nothing carried over from the frame before. TILT, WALK and
 * the bare times in the functions describe one performance, so a moment that shifts in one has to
 * shift in the others.
 */
import { chance } from '../../../content-server/plugins/kit/chance';
import { easeIn, easeOut, mix, progress, smoothstep } from '../../../renderer/codeClock/plugins/cat/easing';
import { Board } from './pixelBoard/Board';
import { type Key, track } from './pixelBoard/track';
import {
  cutToCarton,
  drawClips,
  drawColon,
  drawParcel,
  drawPlank,
  drawRim,
  drawRoom,
  PLACES,
  plankAt,
  SHELF,
  SIZE,
} from './pixelParcel/depot';
import { drawHamster, type HamsterPose } from './pixelParcel/hamster';
import type { StoryClock } from './StoryClock';

/** He swaps the parcels twice: 9 for 8 at second 4, and 8 for 9 half a loop later. All below counts from the last swap. */
const ROUND = 5;
const SWAP = 4;
const LANDS = 0.85;
const JUMPS = 4.45;
const LAUNCHES = 4.9;
const [LEFT_END, RIGHT_END] = [62, PLACES[3]];

/** Where a parcel is when the swap is done: x, bottom and turn. */
const THROWN = [136, 70, -0.25] as const;

const board = new Board(SIZE);

/** 1 with the right end down. */
const TILT: readonly Key<readonly [number]>[] = [
  [0, [-1]],
  [1.3, [-1]],
  [1.5, [1], easeIn],
  [LAUNCHES - 0.02, [1]],
  [ROUND, [-1]],
];

/** Where he is, x and height above what he stands on. */
const WALK: readonly Key<readonly [number, number]>[] = [
  [0, [LEFT_END, 0]],
  [0.4, [LEFT_END, 0]],
  [1.25, [152, 0], (share) => share],
  [1.68, [152, 0]],
  [1.92, [134, 62], easeOut],
  [2.16, [112, 0], easeIn],
  [2.3, [112, 0]],
  [2.75, [62, 0], (share) => share],
  [2.92, [52, 20], easeOut],
  [3.05, [42, 0], easeIn],
  [JUMPS, [42, 0]],
  [4.67, [53, 26], easeOut],
  [LAUNCHES, [LEFT_END, 0], easeIn],
  [ROUND, [LEFT_END, 0]],
];
/**
 * Top of the look-out painted in the depot's room; the two must agree.
 */
const LOOKOUT = 140;

function hamsterAt(time: number, tilt: number): HamsterPose {
  const [x, height] = track(WALK, time);
  // Switches at the top of his jumps, so he comes down on what he is heading for.
  const isOnLookout = time >= 2.92 && time < 4.67;
  const ground = isOnLookout ? LOOKOUT : plankAt(x, tilt);
  // Same spans as the runs in WALK, or his legs would move while he stands.
  const runs = (time > 0.4 && time < 1.25) || (time > 2.3 && time < 2.75);
  const wiggles = time > 3.75 && time < JUMPS;
  const base: HamsterPose = {
    x: x + (wiggles ? Math.round(Math.sin(time * 24)) : 0),
    y: ground - height,
    squash: 0,
    side: 1,
    up: 0,
    step: runs ? time * 34 : 0,
    arms: runs ? 'run' : 'down',
    eyes: 'open',
  };
  // He lies flat across the seam of the loop, from 4.9 to 5 and on to 0.12. The tests below count
  // on the earlier ones having returned.
  if (time >= LAUNCHES || time < 0.12) return { ...base, squash: 1, eyes: 'shut' };
  if (time < 0.4) return { ...base, up: 2, eyes: 'wide', arms: 'up' };
  if (time < 1.25) return { ...base, eyes: 'wide' };
  if (time < 1.68) return { ...base, side: -1, eyes: time > 1.45 ? 'wide' : 'open', squash: time > 1.6 ? 0.8 : 0 };
  if (time < 2.16) return { ...base, side: -1, squash: -0.5, arms: 'up', eyes: 'wide' };
  if (time < 3.05) return { ...base, side: -1, squash: time < 2.3 ? 0.7 : 0 };
  // A look at the time: it is his turn.
  if (time < 3.6) return { ...base, up: 2, eyes: time > 3.3 ? 'wide' : 'open', arms: time > 3.3 ? 'up' : 'down' };
  if (time < JUMPS) return { ...base, squash: 0.9 * smoothstep(progress(time, 3.6, 4.2)), eyes: 'happy' };
  return { ...base, squash: -0.7, arms: 'up', eyes: 'happy' };
}

function puff(x: number, y: number, age: number, seed: number): void {
  if (age < 0 || age > 0.5) return;
  const next = chance(seed);
  for (let cloud = 0; cloud < 8; cloud += 1) {
    const side = cloud % 2 ? 1 : -1;
    const radius = (2 + next() * 3) * (1 - age * 2);
    if (radius > 0.6)
      board.ball(
        x + side * (14 + age * (20 + next() * 40)),
        y - next() * 6 - age * 12,
        radius,
        radius,
        ['#c9d0ff', '#ffffff'],
        0,
      );
  }
}

/** The last parcel of the time; the next one pushes it out from below. */
function drawLast(digit: number, time: number): void {
  // Waits 0.025 seconds for the spare to come up, then ends at THROWN, where drawSpare takes over
  // the same digit at time 0.
  const pushed = progress(time, LAUNCHES + 0.025, ROUND);
  if (pushed === 0) {
    drawParcel(board, digit, PLACES[3], SHELF, 0, 0, 8 * Math.max(0, 1 - time / 0.16));
    return;
  }
  const [x, bottom, turn] = THROWN;
  drawParcel(board, digit, mix(PLACES[3], x, pushed), mix(SHELF, bottom, pushed), 0, turn * pushed);
}

/** The parcel that isn't part of the time. */
function drawSpare(digit: number, time: number, tilt: number): void {
  if (time < LANDS) {
    const share = time / LANDS;
    const [x, bottom, turn] = THROWN;
    const fall = mix(bottom, plankAt(LEFT_END, tilt) + 1, easeIn(share));
    // Ends on a full turn, so the parcel is upright when the unturned drawing takes over.
    drawParcel(board, digit, mix(x, LEFT_END, share), fall, 0, mix(turn, -Math.PI * 2, smoothstep(share)));
    return;
  }
  const slide = easeIn(progress(time, 1.42, 1.95));
  const x = mix(LEFT_END, RIGHT_END, slide);
  const launch = progress(time, LAUNCHES, ROUND);
  const squash = 9 * Math.max(0, 1 - (time - LANDS) / 0.18) + 4 * Math.sin(progress(time, 1.95, 2.15) * Math.PI);
  // 9 and 68 are the rise and REACH in plankAt: the parcel lies along the plank until it is
  // launched.
  const slope = launch > 0 ? 0 : (tilt * 9) / 68;
  // A launch starts from the plank's height at tilt 1, since the plank itself is already swinging
  // back. At ROUND the parcel is at SHELF, where drawLast carries on with it.
  drawParcel(
    board,
    digit,
    x,
    mix(plankAt(x, launch > 0 ? 1 : tilt) + 1, SHELF, launch),
    slope,
    0,
    launch > 0 ? -5 * (1 - launch) : squash,
  );
}

function draw(context: CanvasRenderingContext2D, second: number): void {
  // Second 4 gives 0, second 0 gives 1 and second 3.5 gives 4.5.
  const time = (second + ROUND - SWAP) % ROUND;
  const isNine = second >= SWAP && second < SWAP + ROUND;
  const [tilt] = track(TILT, time);
  const hit = Math.max(0, 1 - time / 0.3);
  const thud = time > LANDS ? Math.max(0, 1 - (time - LANDS) / 0.2) : 0;
  board.clear();
  drawRoom(board);
  // Shakes what is drawn from here to resetTransform; room and rim stand still.
  board.context.translate(0, -Math.round(Math.sin(time * 60) * 2 * hit) + Math.round(thud));
  for (const [index, digit] of [1, 0, 0].entries())
    drawParcel(board, digit, PLACES[index] ?? 0, SHELF - Math.round(2 * hit * (index / 2)));
  drawColon(board, second % 1 < 0.5);
  drawLast(isNine ? 9 : 8, time);
  // Past 2.5 the time counts back from the next swap, so the clips open before it and close after
  // it: 4.9 gives 1 - 0.1 / 0.15 = 0.33.
  drawClips(board, Math.max(0, 1 - Math.abs(time > 2.5 ? time - ROUND : time) / 0.15));
  drawPlank(board, tilt);
  const hamster = hamsterAt(time, tilt);
  // He is in front of the spare while he leaps over it, and behind it otherwise.
  const isInFront = time > 1.5 && time < 2.4;
  if (!isInFront) drawHamster(board, hamster);
  drawSpare(isNine ? 8 : 9, time, tilt);
  if (isInFront) drawHamster(board, hamster);
  puff(LEFT_END, 168, time - LANDS, 3);
  // The dust of the launch outlives the round: at time 0.2 its age is 0.2 + 5 - 4.9 = 0.3.
  puff(LEFT_END, 168, time > LAUNCHES ? time - LAUNCHES : time + ROUND - LAUNCHES, 5);
  puff(PLACES[3], 108, time, 9);
  board.context.resetTransform();
  drawRim(board);
  cutToCarton(board);
  board.show(context);
}

const clock: StoryClock = { id: 'pixelParcelLoaderClock', size: 800, length: 2 * ROUND, draw };

export default clock;
