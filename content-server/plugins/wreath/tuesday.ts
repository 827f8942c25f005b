/*
 * Plays a six-second scene in which the creature leans towards a shell and notes rise beside it.
 * `paint` keeps nothing between frames: position, size and opacity all follow from `time`, `luck`
 * and `hand`.
 */
import { during } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Ctx } from './ring';
import type { Surprise } from './surprise';

/** A whelk, its mouth to the left. */
function drawShell(ctx: Ctx): void {
  const shell = shape('M-17 -3C-15 -19 4 -22 13 -14C21 -7 19 7 30 17C17 19 2 22 -8 14C-16 9 -18 3 -17 -3Z');
  line(ctx, shell, '#b0603f', 4.4);
  puffy(ctx, shell, '#ffe0c0', 6, 0);
  line(ctx, shape('M2 -18C-5 -8 -4 6 3 17M12 -13C7 -4 9 8 15 16M19 -2C18 5 21 11 24 15'), '#e0a184', 2.4);
  fill(ctx, disc(-10, 0, 5.5, 9, 0.2), '#f0705c');
}

function drawNote(ctx: Ctx): void {
  const [stem, head] = [shape('M4 6V-13Q11 -11 11 -4'), disc(0, 6, 5.4, 4.2, -0.3)];
  for (const path of [stem, head]) line(ctx, path, '#fffaf0', 7);
  line(ctx, stem, '#1f7f96', 3);
  fill(ctx, head, '#1f7f96');
}

/** It holds a shell to its ear. That must be Tuesday. */
export const tuesday: Surprise = {
  seed: 221,
  seconds: 6,
  paint({ ctx, time, luck, hand, creature, part }) {
    // On the side that the long arm leaves free.
    const side = Math.sin(hand) > 0 ? -1 : 1;
    // The listening window lies within the holding one, so notes and swaying start after the shell
    // appears and end before it goes.
    const holds = during(time, 0.2, 5.8, 0.7);
    const hears = during(time, 1.1, 4.9, 0.4);
    // It sways to what it hears.
    const sway = Math.sin(time * (luck < 0.5 ? 3.4 : 6.8)) * 0.14 * hears;
    creature(holds * side * 4, 0, holds * side * 0.24 + sway);
    // As `holds` goes from 0 to 1, the shell moves from 38 to 52 sideways and from 26 up to -8,
    // growing from nothing. A negative `side` also mirrors it, which keeps its mouth towards the
    // creature.
    const [x, y] = [side * (52 - (1 - holds) * 14), -8 + (1 - holds) * 34];
    at(ctx, x, y, () => part('shell', 36, drawShell), side * -0.2 + sway, side * holds * 1.45, holds * 1.45);
    if (!hears) return;
    for (let note = 0; note < 3; note += 1) {
      // The notes run a third of a cycle apart. Their opacity is zero at both ends of `rise`, so
      // the wrap from 1 to 0 isn't seen.
      const rise = (time * 0.55 + note / 3) % 1;
      ctx.globalAlpha = hears * Math.sin(rise * Math.PI);
      at(
        ctx,
        side * 60 + Math.sin(rise * 8 + note) * 9,
        -34 - rise * 44,
        () => part('note', 18, drawNote),
        sway * 2,
        1.1 + rise * 0.4,
      );
    }
    // Whatever is drawn next on this context would otherwise inherit the last note's opacity.
    ctx.globalAlpha = 1;
  },
};
