/*
 * Paints the fox from a `FoxPose`, which holds all that changes about him; nothing is kept between
 * calls. Body, arms, paws and head are separate so that the caller can put the table between them.
 * The body hangs from the middle of the head, while the arms run from the shoulders to wherever
 * the paws are. Within a part, a larger dark shape mostly goes first and leaves an outline round
 * the coloured one.
 */
import { mix } from '../../../../renderer/codeClock/plugins/cat/easing';
import { type Board, type Point, shade } from '../pixelBoard/Board';

const FUR = ['#b8360f', '#e0501a', '#ff7a2e', '#ff9a4a'];
const COAT = ['#1a2470', '#2a3bb0', '#3f57de', '#6f86ff'];

export interface FoxPose {
  /** Middle of his head. */
  readonly x: number;
  readonly y: number;
  /** His head leans to one side, in pixels at the ears. */
  readonly tilt: number;
  /**
   * Where the paw is on the board, not relative to the head.
   */
  readonly left: Point;
  readonly right: Point;
  /**
   * From 0, not there, to 1, on his eyes; in between they come down from above.
   */
  readonly glasses: number;
  /**
   * How many pixels the pupils are moved across and down.
   */
  readonly look: Point;
  readonly eyes: 'open' | 'shut' | 'happy';
  readonly mouth: 'smile' | 'open' | 'small';
}

/**
 * Length of a whole arm; each half has 16.5.
 */
const ARM = 33;

/** An arm of two halves, whose elbow points outwards. */
function arm(board: Board, from: Point, to: Point, side: number): void {
  const [across, down] = [to[0] - from[0], to[1] - from[1]];
  const distance = Math.max(1, Math.hypot(across, down));
  // How far the elbow stands off the line from shoulder to paw, by Pythagoras: 13.1 pixels at a
  // distance of 20. From 33 on it is 0, and the arm is drawn straight, stretched to its paw.
  const reach = Math.sqrt(Math.max(0, (ARM / 2) ** 2 - (distance / 2) ** 2));
  // Picks the side of the line on which the elbow lies further out, whether the paw is above or
  // below the shoulder. The 1 stands in at equal height, where the sign would be 0 and the bend
  // lost.
  const turn = Math.sign(down * side) || 1;
  const elbow: Point = [
    (from[0] + to[0]) / 2 + (turn * down * reach) / distance,
    (from[1] + to[1]) / 2 - (turn * across * reach) / distance,
  ];
  board.limb([from, elbow, to], 9, '#1a1440');
  board.limb([from, elbow, to], 7, COAT[1] ?? '');
  board.limb(
    [
      [from[0] - 1, from[1] - 1],
      [elbow[0] - 1, elbow[1] - 1],
    ],
    3,
    COAT[2] ?? '',
  );
}

export function drawBody(board: Board, { x, y }: FoxPose): void {
  board.slab(x - 19, y + 11, 39, 50, 12, '#1a1440');
  for (let row = 0; row < 48; row += 1) {
    // The shoulders slope: 9 pixels to either side at the top, 18 from the tenth row on.
    const half = Math.min(18, 9 + row);
    for (let column = -half; column <= half; column += 1) {
      const light = 0.72 - column / 46 - row / 110;
      board.box(x + column, y + 12 + row, 1, 1, shade(COAT, light, x + column, y + 12 + row, 0.9));
    }
  }
  // The hood lies round his neck.
  board.slab(x - 15, y + 10, 31, 7, 3, '#1a1440');
  board.slab(x - 14, y + 10, 29, 5, 2, '#6f86ff');
  // The colon of the time, on his chest.
  for (const top of [20, 32]) {
    board.slab(x - 4, y + top, 9, 9, 3, '#141036');
    board.slab(x - 3, y + top + 1, 7, 7, 2, '#ffcf3a');
    board.box(x - 2, y + top + 2, 4, 2, '#fff3b8');
  }
}

export function drawArms(board: Board, { x, y, left, right }: FoxPose): void {
  arm(board, [x - 14, y + 19], left, -1);
  arm(board, [x + 14, y + 19], right, 1);
}

export function drawPaws(board: Board, { left, right }: FoxPose): void {
  for (const [x, y] of [left, right]) {
    board.ball(x, y, 5.5, 5, ['#1a1440']);
    board.ball(x, y, 4.5, 4, ['#3a1c2c', '#5a2c34', '#7a4038']);
  }
}

export function drawHead(board: Board, pose: FoxPose): void {
  const { x, y, tilt, glasses, look, eyes, mouth } = pose;
  // Leans a point of the head without real turning: 22 above the middle it moves sideways by the
  // whole `tilt`, 26 to the side it moves down by as much. Parts placed through this stay together
  // when he leans.
  const at = (across: number, down: number): Point => [
    x + across - (down * tilt) / 22,
    y + down + (across * tilt) / 26,
  ];
  const shape = (points: readonly Point[], colour: string) =>
    board.polygon(
      points.map(([across, down]) => at(across, down)),
      colour,
    );
  // The headphones' band lies behind the crown of the head.
  const band: Point[] = [];
  // Thirteen points over the head from the left ear cup to the right one; the sine is negative
  // there, which is up.
  for (let step = 0; step <= 12; step += 1) {
    const angle = Math.PI + (step / 12) * Math.PI;
    band.push(at(Math.cos(angle) * 20, -1 + Math.sin(angle) * 17));
  }
  const [headX, headY] = at(0, 0);
  board.limb(band, 5, '#1a1440');
  board.limb(band, 3, '#f3efe8');
  for (const side of [-1, 1]) {
    // Mirrors the points for the left ear, so that both need just one set of numbers.
    const ear = (points: readonly Point[], colour: string) =>
      shape(
        points.map(([across, down]) => [side * across, down]),
        colour,
      );
    ear(
      [
        [1, -9],
        [4, -17],
        [16, -33],
        [20, -30],
        [21, -4],
      ],
      '#1a1440',
    );
    ear(
      [
        [3, -9],
        [6, -17],
        [16, -31],
        [18, -29],
        [19, -4],
      ],
      FUR[side < 0 ? 3 : 2] ?? '',
    );
    ear(
      [
        [11, -24],
        [16, -31],
        [18, -29],
        [18.5, -22],
      ],
      '#4a1a2c',
    );
    ear(
      [
        [9, -10],
        [15, -21],
        [17, -8],
      ],
      '#ffd9b8',
    );
  }
  board.ball(headX, headY, 19.5, 14.5, ['#1a1440']);
  board.ball(headX, headY, 18.5, 13.5, FUR, 0.7);
  // White cheeks run out into tufts.
  for (const side of [-1, 1]) {
    shape(
      [
        [side * 1, 5],
        [side * 8, 2],
        [side * 21, 7],
        [side * 15, 9],
        [side * 17, 12],
        [side * 9, 13],
        [side * 1, 13],
      ],
      '#fff6e6',
    );
    shape(
      [
        [side * 9, 11],
        [side * 17, 12],
        [side * 9, 13.5],
      ],
      '#e6cfc8',
    );
  }
  const [noseX, noseY] = at(0, 5);
  board.ball(noseX, noseY + 3, 7, 5, ['#e6cfc8', '#fff6e6', '#fff6e6'], 0);
  board.slab(noseX - 3, noseY - 2, 7, 5, 2, '#221433');
  board.box(noseX - 2, noseY - 1, 2, 1, '#8a6f9c');
  if (mouth === 'open') {
    board.slab(noseX - 3, noseY + 4, 7, 5, 2, '#4a1028');
    board.box(noseX - 1, noseY + 7, 3, 2, '#ff7a8a');
  } else {
    board.box(noseX, noseY + 3, 1, 2, '#221433');
    board.box(noseX - 3, noseY + 5, 7, 1, '#221433');
    if (mouth === 'smile') {
      board.box(noseX - 4, noseY + 4, 1, 1, '#221433');
      board.box(noseX + 4, noseY + 4, 1, 1, '#221433');
    }
  }
  for (const side of [-1, 1]) {
    const [eyeX, eyeY] = at(side * 9, -1);
    if (eyes === 'shut') board.box(eyeX - 2, eyeY + 1, 5, 1, '#221433');
    else if (eyes === 'happy') {
      board.box(eyeX - 2, eyeY, 1, 2, '#221433');
      board.box(eyeX - 1, eyeY - 1, 3, 1, '#221433');
      board.box(eyeX + 2, eyeY, 1, 2, '#221433');
    } else {
      // The white stays in place while pupil and glint shift with `look`; a large shift would push
      // them out of the eye.
      board.slab(eyeX - 3, eyeY - 3, 6, 7, 2, '#fff6e6');
      board.slab(eyeX - 2 + look[0], eyeY - 2 + look[1], 4, 5, 1, '#221433');
      board.box(eyeX - 1 + look[0], eyeY - 2 + look[1], 1, 2, '#ffffff');
    }
    const [cupX, cupY] = at(side * 20, 0);
    board.slab(cupX - 4, cupY - 8, 9, 16, 3, '#1a1440');
    board.slab(cupX - 3, cupY - 7, 7, 14, 2, '#ffcf3a');
    board.box(cupX - 3 + (side > 0 ? 4 : 0), cupY - 5, 3, 10, side > 0 ? '#d98f1f' : '#fff0a8');
  }
  if (glasses > 0) {
    // At 0.5 the glasses are 31.5 pixels above the middle of the head. They go through `at`, so
    // they lean with it.
    const [x0, y0] = at(0, mix(-62, -1, glasses));
    for (const side of [-1, 1]) {
      board.slab(x0 + side * 9 - 7, y0 - 4, 15, 9, 2, '#120d26');
      for (let step = 0; step < 4; step += 1) {
        board.box(x0 + side * 9 - 4 + step, y0 + 2 - step, 2, 1, '#8fd8ff');
        // The second, thinner streak of the glint leaves out its lowest step.
        if (step) board.box(x0 + side * 9 + step, y0 + 2 - step, 1, 1, '#8fd8ff');
      }
    }
    // A bar across the top joins both lenses, from the left edge of one to the right edge of the
    // other.
    board.box(x0 - 16, y0 - 4, 33, 3, '#120d26');
  }
}
