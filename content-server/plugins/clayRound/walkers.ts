/*
 * Paints small animals seen from above, heading right around the origin, straight onto a canvas
 * context. A caller takes an entry of walkers by name and hands its paint a Pose, whose 0 to 1
 * numbers become offsets, angles and sizes. Nothing is remembered here between frames, so all
 * movement has to come from the pose. Depth is paint order alone: legs and feet go down before the
 * body that hides their roots, and moving a call changes what covers what. The duckling and the
 * scarf are exported on their own, and the penguin wears the same scarf.
 */
import { fill, line, puffy } from '../kit/materials';
import { wave } from '../kit/poses';
import { at, blob, disc, polygon, shape, together } from '../kit/shapes';

type Ctx = CanvasRenderingContext2D;

/** How a critter holds itself. */
export interface Pose {
  /** 0 to 1, over and over: what moves while it stands. */
  readonly beat: number;
  /** 0 to 1 in the same time, when it walks. */
  readonly step: number;
  /** 1 while it has eyes for nothing but its work, at rest 0. */
  readonly stir: number;
  /** How far it does what only it can do, 0 to 1. */
  readonly act: number;
}

/**
 * The painters don't read facesOut or size: they draw heading right at their plain scale, so
 * whoever calls paint has to apply both.
 */
interface Walker {
  /** From above, heading right, about 70 long. */
  readonly paint: (ctx: Ctx, pose: Pose) => void;
  /** It looks at the rim instead of along it. */
  readonly facesOut?: boolean;
  /** Beside the others. */
  readonly size?: number;
}

/**
 * `apart` is measured from the middle line, so the eyes end up twice that far from each other.
 */
const eyes = (ctx: Ctx, x: number, apart: number, size = 3): void =>
  fill(ctx, together(disc(x, -apart, size), disc(x, apart, size)), '#22151f');

/** Eyes that are shut until there is something to do. */
function sleepyEyes(ctx: Ctx, x: number, apart: number, stir: number, size = 3): void {
  // The eyes open with a jump and then grow: just above 0.15 they have about 0.55 of their size,
  // and from stir 0.6 on the full size, where Math.min stops them. Up to 0.15 two small arcs stand
  // for closed lids.
  if (stir > 0.15) eyes(ctx, x, apart, size * Math.min(1, 0.4 + stir));
  else
    line(
      ctx,
      shape(
        `M${x} ${-apart - 3}Q${x - 4} ${-apart} ${x} ${-apart + 3}M${x} ${apart - 3}Q${x - 4} ${apart} ${x} ${apart + 3}`,
      ),
      '#22151f',
      2.2,
    );
}

/** From above, on the water: `flap` opens the wings that lie folded along her sides. */
function drawDuck(ctx: Ctx, paddle: number, flap: number): void {
  // One foot serves both sides. `side` turns the sign of the paddle offset, so with paddle at 1
  // one foot sits at x -13 and the other at -27.
  const foot = shape('M6 0L-9 -8L-6 -2L-12 0L-6 2L-9 8Z');
  for (const side of [-1, 1])
    at(ctx, -20 + paddle * side * 7, side * 29, () => puffy(ctx, foot, '#ff8a1f', 3, 0.2), side * -0.3, 1.2);
  const tail = shape('M-30 -13L-53 -10L-48 -4L-58 0L-48 4L-53 10L-30 13Z');
  const body = disc(-10, 0, 32, 27);
  const bill = shape('M42 -7C50 -7 54 -12 61 -9C67 -6 67 6 61 9C54 12 50 7 42 7Z');
  const head = disc(30, 0, 19);
  // One outline around all four parts, laid down before them. The fills that follow cover it
  // wherever parts overlap, so no dark seam runs between head and body; stroked last, it would.
  line(ctx, together(tail, body, bill, head), '#2f6b94', 4);
  puffy(ctx, tail, '#dfe9f2', 5, 0);
  puffy(ctx, body, '#ffffff', 9, 0);
  const wing = shape('M2 -5C-10 -20 -42 -17 -55 9C-42 1 -16 4 -4 4C4 3 5 -1 2 -5Z');
  for (const side of [-1, 1])
    at(ctx, 10, side * 17, () => puffy(ctx, wing, '#c9dbea', 6, 0.3), side * flap * 0.9, 1, -side);
  puffy(ctx, bill, '#ff8a1f', 4, 0.2);
  puffy(ctx, head, '#ffffff', 7, 0.35);
  eyes(ctx, 38, 10, 4);
}

/** One of the little ones, all down. */
export function drawDuckling(ctx: Ctx): void {
  const body = shape('M-42 0C-34 -4 -32 -24 -8 -24C10 -24 16 -12 16 0C16 12 10 24 -8 24C-32 24 -34 4 -42 0Z');
  const bill = shape('M34 -8C44 -9 49 -6 49 0C49 6 44 9 34 8Z');
  const head = disc(20, 0, 20);
  // As with the duck, the outline goes under the fills, which hide it where head, bill and body
  // meet.
  line(ctx, together(body, bill, head), '#a85f14', 5);
  puffy(ctx, body, '#ffd02e', 9, 0);
  puffy(ctx, bill, '#f2702c', 4, 0);
  puffy(ctx, head, '#ffe566', 8, 0.3);
  eyes(ctx, 29, 10, 4.6);
}

/** A melon seed like all others, but for the eyes that he can't keep shut. */
function asSeed(ctx: Ctx): void {
  puffy(ctx, shape('M38 0C18 -20 -28 -25 -32 0C-28 25 18 20 38 0Z'), '#2b1a20', 9, 0.25);
  fill(ctx, together(disc(2, -7.5, 5.4), disc(2, 7.5, 5.4)), '#fff6ea');
  eyes(ctx, 3, 6, 2.6);
}

/** Around a neck that heads right, one end over the shoulder. */
export function drawScarf(ctx: Ctx): void {
  const scarf = shape('M1 -17C-5 -6 -5 6 1 17M-3 8L-20 13');
  // The same path twice: 11 wide in the dark colour, then 8 wide in the bright one, which leaves
  // an edge of 1.5 on either side.
  line(ctx, scarf, '#a82c24', 11);
  line(ctx, scarf, '#f2523d', 8);
}

/** From the middle of the coat, row by row. */
const SPIKES = [
  [18, -9],
  [18, 9],
  [13, -20],
  [13, 20],
  [12, 0],
  [3, -11],
  [3, 11],
  [-2, -23],
  [-2, 23],
  [-6, 0],
  [-12, -12],
  [-12, 12],
] as const;

export const walkers: Readonly<Record<string, Walker>> = {
  mouse: {
    facesOut: true,
    paint(ctx, { beat, step, stir }) {
      // The tail starts at x -28, inside a body that reaches back to -32, so its root stays hidden
      // however it swings. Its end takes `tail` with the opposite sign and curls against the rest.
      const tail = wave(beat) * 6;
      line(
        ctx,
        shape(`M-28 0C-44 ${tail} -52 ${20 + tail} -40 ${34 + tail}S-20 ${44 - tail} -16 ${34 - tail}`),
        '#e79aa6',
        5,
      );
      const steps = wave(step, 2) * 5;
      puffy(ctx, together(disc(22 + steps, -20, 6, 5), disc(22 - steps, 20, 6, 5)), '#f0b3bd', 3);
      // The ears grow from 11 to 13.5 with stir, and the pink inside is a share of the same
      // radius, so it keeps its proportion.
      const ear = 11 + stir * 2.5;
      puffy(ctx, together(disc(10, -18, ear), disc(10, 18, ear)), '#8f93a8', 5);
      fill(ctx, together(disc(11, -19, ear * 0.55), disc(11, 19, ear * 0.55)), '#f0b3bd');
      puffy(
        ctx,
        shape('M-32 0C-32 -24 4 -24 24 -12C36 -6 42 -2 42 0C42 2 36 6 24 12C4 24 -32 24 -32 0Z'),
        '#a5a9bd',
        10,
      );
      // Cheeks full of the last bite.
      const chewing = (1 - stir) * wave(beat, 4) * 1.6;
      puffy(ctx, together(disc(25, -10, 7 + chewing), disc(25, 10, 7 + chewing)), '#b4b8ca', 4, 0);
      eyes(ctx, 25, 7, 3 + stir);
      line(ctx, shape('M36 -4L44 -14M36 4L44 14'), '#e6e8f0', 1.6);
      fill(ctx, disc(42, 0, 4.5), '#e2748a');
    },
  },
  duck: {
    // stir multiplies the whole flap, so at rest it is 0 whatever the beat does. The duck has no
    // use for step: feet and sway run on beat.
    paint: (ctx, { beat, stir }) =>
      at(ctx, 0, 0, () => drawDuck(ctx, wave(beat, 2), stir * (0.6 + 0.4 * wave(beat, 4))), wave(beat) * 0.07),
  },
  ladybird: {
    facesOut: true,
    paint(ctx, { beat, step, stir }) {
      for (const side of [-1, 1]) {
        // The last argument of wave differs from leg to leg: a third between neighbours and a half
        // between the two sides, from -1/4 to 1/4, so the legs don't all swing together.
        for (const [index, x] of [-14, 2, 17].entries())
          line(
            ctx,
            shape(`M${x} ${side * 16}L${x + wave(step, 4, index / 3 + side / 4) * 6} ${side * 33}`),
            '#2b1a20',
            5,
          );
      }
      // feel is added with the same sign on both sides, so the feelers swing together instead of
      // mirroring each other. They grow still as stir nears 1.
      const feel = wave(beat, 2) * 3 * (1 - stir);
      line(
        ctx,
        shape(`M34 -6Q44 -10 ${47 + stir * 3} ${-17 + feel}M34 6Q44 10 ${47 + stir * 3} ${17 + feel}`),
        '#2b1a20',
        3,
      );
      puffy(ctx, disc(26, 0, 14, 15), '#2b1a20', 6);
      // The wings lift when she is excited.
      const lift = stir * 0.22;
      // Both wings turn around x 24, close to the head. At full stir the 0.22 radians carry the
      // rear tips, 56 behind the hinge, about 12 outwards; at 0 the straight inner edges meet on
      // the middle line.
      for (const side of [-1, 1]) {
        at(
          ctx,
          24,
          0,
          () => {
            const wing = shape(side < 0 ? 'M2 0C0 -34 -54 -36 -56 0Z' : 'M2 0C0 34 -54 36 -56 0Z');
            puffy(ctx, wing, '#e5322f', 10, 0.2);
            fill(ctx, together(disc(-39, side * 12, 6), disc(-17, side * 14, 6), disc(-27, side * 4, 4)), '#2b1a20');
          },
          -side * lift,
        );
      }
      fill(ctx, together(disc(33, -7, 4), disc(33, 7, 4)), '#ffffff');
      eyes(ctx, 34.5, 7, 1.8);
    },
  },
  hedgehog: {
    size: 1.34,
    paint(ctx, { beat, step, stir, act }) {
      // Rolled up, he breathes 2.2 times as deep as when he walks, and stir holds the breath
      // altogether.
      const breath = wave(beat) * (1 + act * 1.2) * (1 - stir);
      const away = 1 - act;
      for (const side of [-1, 1]) {
        puffy(ctx, disc(-22 + wave(step, 2, side / 4) * 5, side * (33 - act * 14), 9, 6), '#f6c9a0', 3, 0.2);
        puffy(ctx, disc(17 + wave(step, 2, 0.5 + side / 4) * 6, side * (30 - act * 16), 10, 7), '#f6c9a0', 4, 0.2);
      }
      // Rolled up, only the tip of his nose looks out.
      const face = 19 + stir * 3 - act * 17;
      puffy(ctx, together(disc(face - 5, -20 * away, 8), disc(face - 5, 20 * away, 8)), '#c98a62', 4, 0.2);
      puffy(
        ctx,
        shape(
          `M${face - 22} 0C${face - 20} -32 ${face + 12} -29 ${face + 21} -10Q${face + 35} -6 ${face + 35} 0T${face + 21} 10C${face + 12} 29 ${face - 20} 32 ${face - 22} 0Z`,
        ),
        '#ffe6c2',
        8,
      );
      fill(ctx, together(disc(face + 5, -18, 5.5, 4.5), disc(face + 5, 18, 5.5, 4.5)), '#ffb49a');
      sleepyEyes(ctx, face + 13, 10, stir, 4.4);
      fill(ctx, disc(face + 33, 0, 6.5), '#2b1a20');
      const coat = act * 10 - 18;
      puffy(
        ctx,
        blob(coat, 0, 36, (index) => (index % 2 ? 25 : 35) + act * 4 + breath),
        '#6b4534',
        8,
      );
      // They all point away from his nose.
      const spikes = new Path2D();
      for (const [x, y] of SPIKES) {
        // Makes each spike 11 long, pointing away from a spot 30 ahead of the coat's middle. For
        // [18, -9] the way from there is (-12, -9), 15 long, so the tip lies a further (-8.8,
        // -6.6) out. No root may sit at [30, 0], or this divides by zero.
        const long = 11 / Math.hypot(x - 30, y);
        spikes.moveTo(coat + x, y);
        spikes.lineTo(coat + x + (x - 30) * long, y + y * long);
      }
      line(ctx, spikes, '#e8c596', 2.6);
    },
  },
  bee: {
    paint(ctx, { beat, stir }) {
      // flap is the scale across the body, so the wings seem to beat by getting narrower and wider
      // around their roots.
      const flap = 0.85 + wave(beat, 4) * 0.25;
      puffy(ctx, disc(0, 0, 31, 20), '#ffca2b', 10);
      ctx.save();
      // The stripes run to 24 on either side but the body only to 20, so the clip trims them to
      // its curve. It has to be restored before head and wings, which reach beyond the body.
      ctx.clip(disc(0, 0, 31, 20));
      line(ctx, shape('M-18 -24V24M-2 -24V24M13 -24V24'), '#3a2214', 8, 'butt');
      ctx.restore();
      puffy(ctx, disc(31, 0, 13), '#3a2214', 6);
      line(ctx, shape(`M40 -5L${52 + stir * 4} -13M40 5L${52 + stir * 4} 13`), '#3a2214', 3);
      fill(ctx, together(disc(36, -6, 3.4), disc(36, 6, 3.4)), '#ffffff');
      for (const side of [-1, 1])
        at(
          ctx,
          3,
          side * 12,
          () => fill(ctx, disc(-7, side * 15, 12, 20, side * 0.4), 'rgba(236,246,255,.88)'),
          0,
          1,
          flap,
        );
    },
  },
  ant: {
    facesOut: true,
    paint(ctx, { beat, step, stir, act }) {
      // Only exactly 1 gives the seed. Just below that he is still an ant with his limbs drawn in,
      // so act has to arrive at 1 itself and not merely come close.
      if (act === 1) return asSeed(ctx);
      // He draws everything in that a seed doesn't have.
      const out = 1 - act * 0.8;
      // `out` shrinks the reach sideways but not the positions along the body. Close to the change
      // it is 0.2 and the feet stand 6.4 from the middle line, within the body's width.
      for (const side of [-1, 1]) {
        for (const [index, x] of [-8, 2, 12].entries()) {
          const pace = wave(step, 4, index / 3 + side / 4) * 7;
          line(
            ctx,
            shape(
              `M${x} 0L${x - 4 + index * 4 + pace * 0.4} ${side * 17 * out}L${x - 12 + index * 12 + pace} ${side * 32 * out}`,
            ),
            '#3a1d1a',
            4,
          );
        }
      }
      const feel = wave(beat, 2) * 3 * (1 - stir);
      line(
        ctx,
        shape(
          `M34 -6L44 ${-20 * out}L${44 + (10 + stir * 4) * out} ${-18 * out + feel}M34 6L44 ${20 * out}L${44 + (10 + stir * 4) * out} ${18 * out + feel}`,
        ),
        '#3a1d1a',
        3,
      );
      // At rest the jaws work with the beat; as stir rises that part fades and they settle open at
      // 6.5.
      const jaw = 2.5 + stir * 4 + (1 - stir) * (1 + wave(beat, 4)) * 1.2;
      line(ctx, shape(`M38 -5Q48 ${-5 - jaw} 50 ${-jaw * 0.6}M38 5Q48 ${5 + jaw} 50 ${jaw * 0.6}`), '#3a1d1a', 3.4);
      puffy(ctx, disc(-25, 0, 21, 16), '#5a2a22', 8);
      puffy(ctx, disc(3, 0, 12, 10), '#5a2a22', 6);
      puffy(ctx, disc(28, 0, 15, 14), '#6b342a', 7);
      fill(ctx, together(disc(34, -7, 4), disc(34, 7, 4)), '#fff6ea');
      eyes(ctx, 35.5, 7, 1.8);
    },
  },
  turtle: {
    paint(ctx, { beat, step, stir }) {
      // Both clocks add up, so the flippers keep stirring a little while the turtle stands. The
      // back pair gets the opposite sign and moves against the front pair.
      const stroke = wave(beat) * 0.3 + wave(step) * 0.5;
      for (const side of [-1, 1]) {
        at(ctx, 17, side * 19, () => puffy(ctx, disc(-5, side * 14, 9, 21, side * 0.5), '#7cc47f', 6), stroke * side);
        at(ctx, -23, side * 15, () => puffy(ctx, disc(-5, side * 8, 7, 13, side * 0.7), '#7cc47f', 5), -stroke * side);
      }
      // The head comes out by 6 at most. Its back edge is then at 47 - 15 = 32, still under the
      // shell that ends at 35, so no gap opens.
      const head = 41 + stir * 6;
      puffy(ctx, disc(head, 0, 15, 12), '#8fd48f', 7);
      sleepyEyes(ctx, head + 5, 7, stir);
      line(ctx, disc(0, 0, 35, 29), '#2a6a4c', 5);
      puffy(ctx, disc(0, 0, 35, 29), '#ffd982', 11, 0.2);
      puffy(ctx, polygon([10, 0], [4, 11], [-10, 11], [-16, 0], [-10, -11], [4, -11]), '#e59a4a', 5, 0.1);
      line(ctx, shape('M10 0H32M4 11L14 25M4 -11L14 -25M-10 11L-18 23M-10 -11L-18 -23M-16 0H-33'), '#b8702f', 3);
    },
  },
  penguin: {
    facesOut: true,
    paint(ctx, { beat, step, stir, act }) {
      // On thin ice it helps to be wide.
      const paddle = (wave(beat) * 0.12 + stir * (0.5 + wave(beat, 4) * 0.25)) * (1 - act) - act * 2.1;
      for (const side of [-1, 1])
        at(ctx, 7, side * 18, () => puffy(ctx, disc(-10, side * 9, 20, 7, side * 0.6), '#22304a', 5), paddle * side);
      const pace = wave(step, 2) * 5;
      puffy(ctx, together(disc(-37 + pace, -9, 11, 6), disc(-37 - pace, 9, 11, 6)), '#f2a03c', 4);
      puffy(ctx, disc(-4, 0, 35, 23), '#2b3c5c', 11);
      puffy(ctx, disc(-7, 0, 23, 13.5), '#fff8ee', 5, 0.2);
      // Any act above 0 switches to the faster looking about at once, while stir brings the head
      // back to the middle. All parts of the face take the same `look` and so move as one.
      const look = wave(beat, act ? 4 : 1) * 3 * (1 - stir);
      puffy(ctx, disc(31, look, 19, 17), '#2b3c5c', 8);
      fill(ctx, together(disc(33, look - 6, 11, 7.5), disc(33, look + 6, 11, 7.5)), '#fff8ee');
      puffy(ctx, shape(`M30 ${-6 + look}L20 ${look}L30 ${6 + look}Z`), '#f2a03c', 3);
      fill(ctx, together(disc(37, look - 7, 3.4), disc(37, look + 7, 3.4)), '#22151f');
      // Lying flat he can't look after his scarf.
      if (act < 1) at(ctx, 14, 0, () => drawScarf(ctx));
    },
  },
};
