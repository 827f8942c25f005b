/*
 * Shows the fish from the front when it comes up to the glass. lookAt decides whether a visit is
 * on, how near the fish is and whether it bumps into the glass; drawFace turns that into size,
 * squash and expression. The fishbowl uses near as well, to move the fish and to choose between
 * side view and face.
 */
import { between, swell } from '../kit/act';
import { dot, fill, line, puffy } from '../kit/materials';
import { APART, occasionOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { type Moment, swing } from '../kit/time';
import { type Light, litPart } from './life';

const LASTS = 4.8;

/** It comes to the glass to see who lives behind it. */
interface Look {
  readonly second: number;
  /** 0 where it swims, 1 at the glass. */
  readonly near: number;
  /** It has forgotten that there is glass. */
  readonly isBump: boolean;
}

export function lookAt(now: Moment): Look | null {
  const look = occasionOf(now, 1160, LASTS, APART);
  if (!look) return null;
  const second = look.since;
  const isBump = look.luck < 0.3;
  // A bump comes late and fast, in 0.4 seconds instead of 1.2. Both kinds leave from 3.8 on, so
  // near is back at 0 just as the visit ends.
  const comes = isBump ? between(second, 0.9, 1.3) : between(second, 0.3, 1.5);
  return { second, near: comes - between(second, 3.8, LASTS), isBump };
}

/** Seen from the front it is mostly cheeks. */
export function drawFace(stage: Stage, now: Moment, light: Light, { second, near, isBump }: Look): void {
  const { ctx } = stage;
  const bump = isBump ? swell(second, 1.25, 1.6) : 0;
  const flap = swing(now, 0.8) * 0.35;
  const paint = () => {
    for (const side of [-1, 1])
      at(
        ctx,
        side * 40,
        12,
        () => litPart(stage, 'side fin', light, 40, (pen) => puffy(pen, disc(15, 0, 20, 11), '#ffb25c', 5, 0.2)),
        side * (0.3 + flap),
        side,
        1,
      );
    litPart(stage, 'face', light, 66, (pen) => {
      puffy(pen, shape('M-9 -36C-10 -62 10 -62 9 -36Z'), '#ffb25c', 5, 0.15);
      puffy(
        pen,
        shape('M0 -44C34 -44 50 -20 49 6C47 34 26 44 0 44C-26 44 -47 34 -49 6C-50 -20 -34 -44 0 -44Z'),
        '#ff8a3a',
        16,
        0.25,
      );
      fill(pen, disc(0, 30, 27, 12), 'rgba(255,214,150,.6)');
      fill(pen, together(disc(-31, 14, 8, 5), disc(31, 14, 8, 5)), 'rgba(255,80,60,.35)');
    });
    // The eyes squeeze shut on impact and blink twice later on.
    const isShut = bump > 0.1 || (second > 2.3 && second < 2.42) || (second > 2.6 && second < 2.7);
    for (const side of [-1, 1]) {
      const x = side * 25;
      if (isShut) line(ctx, new Path2D(`M${x - 9} -9L${x + 9} -9`), '#8a3f12', 4);
      else {
        dot(ctx, x, -9, '#ffffff', 13.5);
        // Each eye has an idea of its own.
        dot(
          ctx,
          x + side * 3 + Math.sin(second * 1.7 + side) * 3,
          -8 + Math.cos(second * 1.3 - side) * 2,
          '#22151f',
          7.4,
        );
        dot(ctx, x + side * 1.5 - 1, -12, '#ffffff', 2.4);
      }
    }
    // The mouth never closes: open moves between 0.55 and 1.
    const open = 0.55 + 0.45 * Math.abs(Math.sin(second * 2.6));
    dot(ctx, 0, 19, '#ffc09a', 12, 4 + 7 * open);
    dot(ctx, 0, 19, '#8a2f1a', 7.5, 1.5 + 5 * open);
  };
  const size = 0.75 + near * 0.95;
  // A bump makes the face 14% wider and 12% flatter. The scale is not undone here, so the caller
  // must save and restore the context around the call.
  ctx.scale(size * (1 + bump * 0.14), size * (1 - bump * 0.12));
  paint();
  if (bump > 0) line(ctx, shape('M-58 -38L-72 -48M58 -38L72 -48M-64 0H-80M64 0H80'), `rgba(255,255,255,${bump})`, 5);
}
