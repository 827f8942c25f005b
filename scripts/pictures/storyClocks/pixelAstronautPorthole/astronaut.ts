/*
 * Draws the astronaut from a pose onto a board that it clears first. Hands, feet and face are
 * given in his own units around the middle of his body, and `at` turns and scales them into board
 * pixels. Later parts cover earlier ones, and the outline comes last so that it goes around the
 * finished figure.
 */
import type { Board, Point } from '../pixelBoard/Board';

const SUIT = ['#8a8fc0', '#c3c6e6', '#f6f3ff'];

export interface Pose {
  readonly x: number;
  readonly y: number;
  /** 1 far out, 3 and more when he comes to the window. */
  readonly scale: number;
  readonly angle: number;
  /**
   * The first hand belongs to the side with negative x, and so does the first foot. Swapping a
   * pair would cross the limbs, as shoulders and hips are fixed by index.
   */
  readonly hands: readonly [Point, Point];
  readonly feet: readonly [Point, Point];
  readonly look: Point;
  readonly eyes: 'open' | 'shut' | 'wide' | 'squeezed';
}

/** Draws him on a board of his own, so that the line around him closes. */
export function drawAstronaut(sheet: Board, { x, y, scale, angle, hands, feet, look, eyes }: Pose): void {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const at = ([across, down]: Point): Point => [
    x + (across * cos - down * sin) * scale,
    y + (across * sin + down * cos) * scale,
  ];
  // Thickness grows with the scale but does not fall below one pixel, so thin parts remain visible
  // when he is far out.
  const limb = (points: readonly Point[], thickness: number, colour: string) =>
    sheet.limb(points.map(at), Math.max(1, thickness * scale), colour);
  sheet.clear();
  limb(
    [
      [0, -2],
      [0, 4],
    ],
    15,
    '#5a5f9c',
  );
  for (const [index, foot] of feet.entries()) {
    const side = index ? 1 : -1;
    limb([[side * 3, 6], foot], 5, SUIT[index ? 0 : 1] ?? '');
    limb([foot, [foot[0] + side * 0.8, foot[1] + 0.5]], 5, '#ff5b1f');
  }
  limb(
    [
      [0, 0],
      [0, 5],
    ],
    11,
    SUIT[1] ?? '',
  );
  limb(
    [
      [-1.5, 0],
      [-1.5, 4],
    ],
    7,
    SUIT[2] ?? '',
  );
  limb(
    [
      [-1.5, 3.5],
      [2, 3.5],
    ],
    2.4,
    '#39d5ff',
  );
  limb(
    [
      [2, 3.5],
      [2.2, 3.5],
    ],
    2.4,
    '#ff5b1f',
  );
  for (const [index, hand] of hands.entries()) {
    const side = index ? 1 : -1;
    // The darker arm is 0.8 thicker than the one drawn over it, which leaves a rim of 0.4 on
    // either side that sets the arm off from the suit.
    limb([[side * 5.5, 0], hand], 4.6, '#6a6fac');
    limb([[side * 5.5, 0], hand], 3.8, SUIT[index ? 1 : 2] ?? '');
    limb([hand, hand], 4.8, '#ff7a2e');
  }
  const [headX, headY] = at([0, -9]);
  const radius = 8 * scale;
  sheet.ball(headX, headY, radius, radius * 0.94, SUIT, 0.6);
  const [faceX, faceY] = at([look[0], -8.6 + look[1]]);
  sheet.ball(faceX, faceY, 6.2 * scale, 5 * scale, ['#ff8a2e']);
  sheet.ball(faceX, faceY, 5.5 * scale, 4.3 * scale, ['#0f1440', '#18205c', '#24307c'], 0.5);
  for (const side of [-1, 1]) {
    // The eyes follow the look further than the visor does, 1.5 times across and 1.4 times down,
    // so they seem to move within it. Only their places turn with him; open eyes stay upright on
    // the board.
    const [eyeX, eyeY] = at([look[0] * 1.5 + side * 2.4, -8.4 + look[1] * 1.4]);
    // Rounded to whole pixels: 1 at scale 1 and 5 at scale 3.7, where an open eye is 8.5 tall.
    const size = Math.max(1, Math.round(1.3 * scale));
    const tall = eyes === 'wide' ? size * 2.2 : size * 1.7;
    if (eyes === 'shut' || eyes === 'squeezed') {
      // Squeezed eyes point at each other: > <
      const slants = eyes === 'squeezed' ? [-0.8 * size, 0.8 * size] : [0];
      // Both squeezed lids end at the same inner point and start above and below the outer one.
      // With the single slant 0 the lid is a level line, which is a shut eye.
      for (const slant of slants) {
        const lid: Point[] = [
          [eyeX + side * size, eyeY + slant],
          [eyeX - side * size, eyeY],
        ];
        sheet.limb(lid, Math.max(1, size * 0.4), '#ffffff');
      }
    } else sheet.slab(eyeX - size / 2, eyeY - tall / 2, size, tall, size / 3, '#ffffff');
  }
  const [glintX, glintY] = at([look[0] - 3.6, -11 + look[1]]);
  sheet.limb(
    [
      [glintX, glintY],
      [glintX + 1.6 * scale, glintY - 0.8 * scale],
    ],
    Math.max(1, scale * 0.8),
    '#9fd0ff',
  );
  sheet.outline();
}
