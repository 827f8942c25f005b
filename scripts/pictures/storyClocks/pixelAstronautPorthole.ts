/*
 * Draws a loop in which an astronaut outside a window kicks the 8 so that it flips to a 9,
 * tumbles, comes up to the pane and drifts back, plus an intro in which a shutter opens and he
 * flies in. `poseOf` turns the second into a pose, and `drawScene` paints space, numerals,
 * astronaut, pane and shutter in that order before showing the result. The boards are shared by
 * all frames, so `drawScene` clears `outside` and `drawAstronaut` clears `sheet` before use. The
 * intro runs on the loop's own clock, so that one passes into the other without a jump.
 */
import { backOut, easeIn, easeOut, mix, progress, smoothstep } from '../../../renderer/codeClock/plugins/cat/easing';
import { drawAstronaut, type Pose } from './pixelAstronautPorthole/astronaut';
import { drawPane, drawShutter, drawSpace, frame, LENGTH, SIZE } from './pixelAstronautPorthole/window';
import { Board } from './pixelBoard/Board';
import { isInk } from './pixelBoard/numerals';
import { type Key, track } from './pixelBoard/track';
import type { StoryClock } from './StoryClock';

const [WIDE, HIGH] = [16, 27];
const TOP = 51;
const PLACES = [24, 42, 67, 85] as const;
const KICK = 4;
/** From here on he hides the last numeral, which turns back behind him. */
const HIDDEN = 8.5;
/** How long he takes to come, and the loop's second at which he is there: he comes after the full minute. */
const ARRIVAL = 4.5;
const ARRIVED = 6;

const outside = new Board(SIZE);
const picture = new Board(SIZE);
const sheet = new Board(SIZE);

/** A numeral that floats in space; `turn` counts its half turns over its own middle. */
function drawNumeral(board: Board, digit: number, x: number, y: number, turn = 0): void {
  const squeeze = Math.cos(turn * Math.PI);
  // The absolute value keeps the numeral upright after a half turn. What tells the sides apart is
  // the digit the caller passes.
  const half = (HIGH / 2) * Math.abs(squeeze);
  const middle = y + HIGH / 2;
  // The visible edge is 2 deep when the numeral faces us and 5 when it is edge on.
  const depth = 2 + Math.round(3 * Math.sqrt(1 - squeeze ** 2));
  // Each layer covers the whole numeral before the next begins, otherwise the dark border of one
  // pixel would paint over the bright front of its neighbour.
  for (const layer of [3, 2, 1, 0]) {
    for (let row = 0; row < Math.max(2, Math.round(half * 2)); row += 1) {
      // Picks the row of the full numeral that a squeezed row shows. With a squeeze of 0.5 there
      // are 14 rows for a height of 13.5, so the last one works out at 27 and has to be held at
      // 26.
      const down = Math.min(HIGH - 1, Math.floor(((row + 0.5) / Math.max(2, half * 2)) * HIGH));
      for (let column = 0; column < WIDE; column += 1) {
        if (!isInk(digit, column, down, WIDE, HIGH)) continue;
        const [left, top] = [x + column, middle - half + row];
        if (layer === 3) board.box(left - 1, top - 1, 3, 3 + depth, '#1e1532');
        else if (layer === 2) board.box(left, top, 1, 1 + depth, '#c23a14');
        else if (layer === 1) board.box(left, top, 1, depth, '#ff5b1f');
        else board.box(left, top, 1, 1, down < 3 ? '#ffffff' : '#fff0d2');
      }
    }
  }
}

function drawTime(board: Board, second: number, isArriving: boolean): void {
  // Two slow waves per loop, shifted by 0.3 of a wave from one numeral to the next. Rounding
  // leaves offsets of -1, 0 or 1.
  const drift = (index: number) => Math.round(Math.sin(((second / LENGTH) * 2 + index * 0.3) * Math.PI * 2) * 0.9);
  const isNine = (second >= KICK && second < HIDDEN) || isArriving;
  const turn = isArriving ? 1 : isNine ? backOut(progress(second, KICK, KICK + 0.6), 2.2) : 0;
  // The kicked numeral sinks by 5 rows until 0.6 seconds after the kick and is back after 1.2.
  const knock = isNine && !isArriving ? Math.round(5 * Math.sin(progress(second, KICK, KICK + 1.2) * Math.PI)) : 0;
  for (const [index, digit] of [1, 0, 0].entries()) drawNumeral(board, digit, PLACES[index] ?? 0, TOP + drift(index));
  // The digit changes when `turn` passes 0.5, where the numeral is edge on and the swap does not
  // show.
  drawNumeral(board, turn > 0.5 ? 9 : 8, PLACES[3], TOP + drift(3) + knock, turn);
  for (const y of [8, 17]) {
    board.slab(60, TOP + y - 1, 6, 8, 1, '#1e1532');
    board.box(61, TOP + y, 4, 6, '#ff5b1f');
    board.box(61, TOP + y, 4, 4, '#fff0d2');
  }
}

/** x, y, scale and angle. */
const FLIGHT: readonly Key<readonly [number, number, number, number]>[] = [
  [0, [62, 38, 1, 0.12]],
  [2, [62, 38, 1, -0.1]],
  [2.3, [62, 36, 1, 0]],
  [3.2, [76, 40, 1, 0.12]],
  [3.75, [74, 38, 1, 0.4]],
  [KICK, [77, 39, 1, -0.2], easeIn],
  [4.7, [58, 36, 1, -3.4], easeOut],
  [5.7, [46, 42, 1.05, -6.5], easeOut],
  [6.6, [46, 44, 1.25, -6.2]],
  [7.7, [70, 72, 2.4, -6.35], easeIn],
  [8.05, [76, 98, 3.9, -6.28], easeIn],
  [8.2, [76, 97, 3.7, -6.28]],
  [9, [76, 100, 3.7, -6.2]],
  [LENGTH, [62, 38, 1, -Math.PI * 2 + 0.12]],
];

function poseOf(second: number): Pose {
  // The last key's angle is one whole turn below the first, so the pose at LENGTH looks like the
  // one at 0. A key added in between has to continue from the angles around it, or he would spin.
  const [x, y, scale, angle] = track(FLIGHT, second);
  const idle = Math.sin((second / LENGTH) * Math.PI * 8);
  const isTumbling = second >= KICK && second < 5.8;
  const isAtWindow = second >= 8 && second < 9.05;
  const flail = Math.sin(second * 22) * 4;
  const wave = second > 6.2 && second < 8 ? Math.sin(second * 14) * 3 : 0;
  // The leg swings back until 3.75 and shoots forward from 3.82: the foot's x goes from 4 to -1
  // and reaches 10 at KICK.
  const swing = smoothstep(progress(second, 3.4, 3.75)) * (1 - easeIn(progress(second, 3.82, KICK)));
  const kick = second < KICK ? easeIn(progress(second, 3.82, KICK)) : 1 - progress(second, KICK, KICK + 0.5);
  const base: Pose = {
    x,
    y: y + (isAtWindow ? 0 : idle * 0.8),
    scale,
    angle,
    hands: [
      [-10, 3 + idle],
      [10, 3 - idle],
    ],
    feet: [
      [-4, 12],
      [4 + 6 * kick - 5 * swing, 12 - 3 * swing + 1 * kick],
    ],
    look: second > 2 && second < KICK ? [1.4, 0.9] : [0.4, 0.2],
    eyes: 'open',
  };
  // The special poses below take over from `base` one by one. Their time spans do not overlap, so
  // a changed limit should be checked against the others.
  if (isTumbling)
    return {
      ...base,
      hands: [
        [-10, -4 + flail],
        [10, -4 - flail],
      ],
      feet: [
        [-6, 11 - flail / 2],
        [6, 11 + flail / 2],
      ],
      eyes: 'wide',
    };
  if (isAtWindow)
    return {
      ...base,
      hands: [
        [-5.6, -16.6],
        [5.6, -16.6],
      ],
      look: [0, 0.6],
      eyes: second < 8.55 ? 'squeezed' : 'open',
    };
  if (wave)
    return {
      ...base,
      hands: [
        [-9, 4],
        [10, -6 + wave],
      ],
    };
  if (second > 2 && second < 2.6)
    return {
      ...base,
      hands: [
        [-9, -5],
        [9, -5],
      ],
      eyes: 'wide',
    };
  // A blink of 0.12 seconds comes round every 3.3 seconds, but shows only if no pose above has
  // returned already.
  return (second + 1) % 3.3 < 0.12 ? { ...base, eyes: 'shut' } : base;
}

/** Little clouds from his pack while he steers. */
function drawPuffs(board: Board, second: number, pose: Pose): void {
  if (second < 2.3 || second > 3.3) return;
  for (let puff = 0; puff < 4; puff += 1) {
    // Each puff lives a third of a second, a quarter of a life apart from the next. At second 2.5
    // the first is at age 0.5: 15 to the left of him, with a radius of 1.8.
    const age = (second * 3 + puff / 4) % 1;
    board.ball(
      pose.x - 9 - age * 12,
      pose.y + 5 + age * 5 + (puff % 2) * 2,
      2.6 * (1 - age) + 0.5,
      2.6 * (1 - age) + 0.5,
      ['#9fb8ff', '#ffffff'],
    );
  }
}

/** Where his boot meets the 8. */
function drawKnock(board: Board, second: number): void {
  const age = progress(second, KICK, KICK + 0.25);
  // Progress stands at 0 before the kick and at 1 once the flash is over, so both ends mean there
  // is nothing to draw.
  if (age === 0 || age === 1) return;
  for (let ray = 0; ray < 7; ray += 1) {
    const angle = Math.PI * (0.95 + ray / 6);
    const [across, down] = [Math.cos(angle), Math.sin(angle)];
    const [from, to] = [3 + 8 * age, 6 + 9 * age];
    board.limb(
      [
        [88 + across * from, 51 + down * from],
        [88 + across * to, 51 + down * to],
      ],
      2,
      '#ffcf3a',
    );
  }
}

/**
 * `open` is given only by the intro. It then stands for more than the shutter: the last numeral is
 * held at 9, and knock and puffs are left out, although the loop's second may fall in their time.
 */
function drawScene(context: CanvasRenderingContext2D, second: number, pose: Pose, open?: number): void {
  outside.clear();
  drawSpace(outside, second);
  drawTime(outside, second, open !== undefined);
  if (open === undefined) {
    drawKnock(outside, second);
    drawPuffs(outside, second, pose);
  }
  drawAstronaut(sheet, pose);
  outside.stamp(sheet.canvas, 0, 0);
  drawPane(outside);
  drawShutter(outside, open ?? 1);
  frame(outside, picture);
  picture.show(context);
}

const draw = (context: CanvasRenderingContext2D, second: number): void => drawScene(context, second, poseOf(second));

const clock: StoryClock = {
  id: 'pixelAstronautPortholeClock',
  size: 500,
  length: LENGTH,
  draw,
  intro: {
    length: ARRIVAL + LENGTH - ARRIVED,
    // The calls to `draw` in here reach the constant above, not this method, since a method's name
    // is not in scope in its own body.
    draw(context, second) {
      if (second >= ARRIVAL) {
        draw(context, second - ARRIVAL + ARRIVED);
        return;
      }
      // He flies towards the pose of second 6 and has reached it by 3.2. At 4.5 the loop takes
      // over at that same second, so nothing jumps.
      const pose = poseOf(ARRIVED);
      const way = easeOut(progress(second, 1, 3.2));
      const loop = smoothstep(progress(second, 1.2, 3));
      drawScene(
        context,
        // Stars, Earth and numerals arrive where the loop takes them up.
        second - ARRIVAL + ARRIVED,
        {
          ...pose,
          x: mix(8, pose.x, way),
          y: pose.y + Math.sin(way * Math.PI) * 40 + (1 - way) * 20,
          angle: pose.angle - Math.PI * 2 * (1 - loop),
          hands:
            second > 3.1 && second < 4.2
              ? [
                  [-10, 3],
                  [9, -8 + Math.sin(second * 14) * 2],
                ]
              : pose.hands,
        },
        smoothstep(progress(second, 0.1, 1.4)),
      );
    },
  },
};

export default clock;
