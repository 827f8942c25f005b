/*
 * Builds the penguin from clay forms in two views, standing and sliding. Parts that move against
 * the body are cast separately and then shifted or turned on the canvas, while the rest shares one
 * cast. Parts are laid from back to front, so the order of the calls decides what covers what.
 */
import { ball, egg } from '../../../../content-server/plugins/clayBaker/forms';
import type { Clay } from '../../../../content-server/plugins/clayBaker/mould';
import { at } from '../../../../content-server/plugins/kit/shapes';
import { cast, knead, roll } from '../clay/cast';

type Ctx = CanvasRenderingContext2D;

const SMOOTH = { prints: 0, rough: 0.08, lift: 0 } as const;
const COAT: Clay = { ...SMOOTH, colour: '#26356b', join: 260, gloss: 0.35 };
const BELLY: Clay = { ...SMOOTH, colour: '#fffaf0', join: 90, gloss: 0.1 };
const BEAK: Clay = { ...SMOOTH, colour: '#ff9a1f', gloss: 0.4 };
const SCARF: Clay = { ...SMOOTH, colour: '#f2402f', rough: 0.35, gloss: 0.08, lift: 1.5 };
const EYE: Clay = { ...SMOOTH, colour: '#10142c', gloss: 0.9 };

export interface Mood {
  /** How high the flippers are, from 0 to 1. */
  readonly flap: number;
  /**
   * From -1 for left to 1 for right. The face shifts by 5 units but beak and eyes by 8, which
   * makes the head seem to turn.
   */
  readonly look: number;
  readonly eyes: 'open' | 'shut' | 'glad';
}

function formEye(pen: Ctx, x: number, y: number): void {
  knead(pen, EYE, egg(x, y, 4.4, 5.2, 0, 4));
  knead(pen, { ...SMOOTH, colour: '#ffffff' }, ball(x - 1.4, y - 1.9, 1.6));
}

/** Stands on the point (0, 0), seen from the front. */
export function drawStanding(ctx: Ctx, { flap, look, eyes }: Mood): void {
  for (const side of [-1, 1])
    at(ctx, side * 25, -58, () => {
      // Mirroring before the rotation lets one flipper serve both sides and makes both rise
      // outwards. A flap of 0 gives an angle of 0.25, and a flap of 1 gives -1.95.
      ctx.scale(side, 1);
      ctx.rotate(0.25 - flap * 2.2);
      cast(ctx, 'penguin flipper', [-24, -20, 50, 78], (pen) =>
        knead(pen, COAT, egg(2, 17, 8, 24, -0.1), ball(0, 2, 8)),
      );
    });
  // Drawn over the flippers, so that the body hides their inner ends.
  cast(ctx, 'penguin body', [-44, -110, 88, 120], (pen) => {
    for (const x of [-14, 14]) knead(pen, BEAK, egg(x, -4, 14, 6.5, 0, 6));
    knead(pen, COAT, egg(0, -38, 33, 36), egg(0, -76, 27, 25));
    knead(pen, BELLY, egg(0, -31, 24, 27, 0, 20));
  });
  at(ctx, look * 5, 0, () =>
    cast(ctx, 'penguin face', [-30, -100, 60, 50], (pen) =>
      knead(pen, BELLY, egg(-8.5, -76, 11.5, 13, 0, 8), egg(8.5, -76, 11.5, 13, 0, 8), egg(0, -67, 14, 8, 0, 8)),
    ),
  );
  cast(ctx, 'penguin scarf', [-36, -70, 74, 50], (pen) => {
    knead(pen, SCARF, egg(16, -41, 6.5, 15, -0.15, 5));
    knead(pen, SCARF, roll(6.5, 6.5, [-25, -60], [-10, -54], [10, -54], [25, -60]));
  });
  const x = look * 8;
  // Unlike the face, the beak is moved inside its cast, so the look has to be part of the key.
  // Callers should pass looks in steps of 0.1.
  cast(ctx, `penguin beak ${look.toFixed(1)}`, [-24, -84, 48, 30], (pen) =>
    knead(pen, BEAK, egg(x, -69, 7.5, 5, 0, 5)),
  );
  for (const side of [-1, 1])
    at(ctx, x + side * 9.5, -79, () => {
      if (eyes === 'open')
        cast(ctx, 'penguin eye', [-7, -8, 14, 16], (pen) => {
          // The eyes are placed without mirroring, so the glint sits at the upper left in both.
          formEye(pen, 0, 0);
        });
      else
        cast(ctx, `penguin ${eyes}`, [-9, -8, 18, 16], (pen) =>
          knead(pen, EYE, roll(1.7, 1.7, [-5, 1], [0, eyes === 'glad' ? -4 : 3], [5, 1])),
        );
    });
}

/** On its belly, on its way to the right; (0, 0) is the middle of the body. */
export function drawSliding(ctx: Ctx, flap: number): void {
  // Here `flap` may run from -1 to 1, as the sliding penguin gets a plain sine. It moves only the
  // scarf end and the wing, so this cast needs no value in its key.
  cast(ctx, 'penguin sliding', [-74, -38, 160, 72], (pen) => {
    for (const y of [-3, 7]) knead(pen, BEAK, egg(-50, y, 13, 5.5, 0.25, 5));
    knead(pen, COAT, egg(-6, 0, 44, 22), egg(36, -9, 23, 21));
    knead(pen, BELLY, egg(0, 11, 38, 11, 0, 10));
    knead(pen, BELLY, egg(45, -7, 12, 12, 0, 8));
    knead(pen, BEAK, egg(60, -4, 10, 5, 0.1, 5));
    formEye(pen, 46, -12);
    knead(pen, SCARF, roll(6.5, 6.5, [20, -22], [24, -2], [20, 16]));
  });
  at(ctx, 18, -18, () => {
    ctx.rotate(flap * 0.25);
    cast(ctx, 'penguin scarf end', [-44, -12, 52, 24], (pen) => knead(pen, SCARF, egg(-18, -3, 19, 5.5, 0.1, 5)));
  });
  at(ctx, 6, -2, () => {
    // The wing swings between -0.2 and 0.8 radians around its shoulder at (6, -2).
    ctx.rotate(0.3 + flap * 0.5);
    cast(ctx, 'penguin wing', [-42, -12, 50, 26], (pen) =>
      knead(pen, { ...COAT, colour: '#34478c', lift: 1.5 }, egg(-16, 0, 22, 7.5, 0, 6)),
    );
  });
}
