/*
 * Holds the painters for everything that circles a planet, in a table keyed by name. An entry's
 * steady look comes from `paint`, driven by `beat`; its show at the full minute is split into
 * `turn`, which only returns numbers for the pose, and `deed`, which draws what happens between
 * the flyer and the ground. Nothing is remembered from frame to frame: a position follows from
 * `beat` or `share` alone, so any moment can be drawn by itself. Shared helpers supply the rise
 * and fall of `arch` and the parachute drop that two entries use with different parcels.
 */
import { fill, line, puffy } from '../kit/materials';
import { smooth, wave } from '../kit/poses';
import { at, blob, box, disc, polygon, shape, together } from '../kit/shapes';
import { sheep } from './sheep';

type Ctx = CanvasRenderingContext2D;

/** What circles a planet once an hour. */
export interface Flyer {
  /** Heading right; `beat` goes from 0 to 1 over and over. */
  readonly paint: (ctx: Ctx, beat: number) => void;
  /** How far its middle lies above its own zero. */
  readonly middle: number;
  readonly size: number;
  /** How it takes the full minute, itself and what it does; `share` is 0 to 1 over three seconds. */
  readonly turn?: (share: number) => { readonly lean?: number; readonly sink?: number };
  /**
   * Draws from the flyer's zero downward, with the ground at `DOWN`. Each deed in the table sets
   * `globalAlpha` and leaves it set, so a caller has to save and restore the context around it.
   */
  readonly deed?: (ctx: Ctx, share: number) => void;
}

/** From the flyer down to the ground. */
const DOWN = 68;

/** 0, up to 1 and back. */
const arch = (share: number): number => Math.sin(Math.min(1, Math.max(0, share)) * Math.PI);

/** Something that comes down on a parachute and is taken in. */
function delivered(ctx: Ctx, share: number, silk: string, paint: () => void): void {
  // The fall is even and ends at share 0.86, leaving the rest for lying on the ground. At share
  // 0.43 it is half done, which puts the parcel at 14 + 0.5 * 54 = 41.
  const fall = Math.min(1, share / 0.86);
  // Fades in over the first twelfth and out over the last seventh, so the fading begins just as it
  // lands.
  ctx.globalAlpha = Math.min(1, share * 12, (1 - share) * 7);
  at(
    ctx,
    0,
    14 + fall * (DOWN - 14),
    () => {
      // The silk widens from nothing to full width in the first sixth; at share 1/12 it is half as
      // wide. Its height stays the same.
      const open = Math.min(1, share * 6);
      line(ctx, shape('M-12 -21L0 -5L12 -21M0 -5V-24'), '#fff8ec', 1.3);
      at(
        ctx,
        0,
        -20,
        () => puffy(ctx, shape('M-15 0C-15 -19 15 -19 15 0Q10 -4 5 0Q0 -4 -5 0Q-10 -4 -15 0Z'), silk, 4, 0.25),
        0,
        open,
        1,
      );
      // Comes after the cords, so a parcel with its top at -6 covers the knot where they meet at
      // -5.
      paint();
    },
    Math.sin(share * 14) * 0.2,
  );
}

const parcel = (ctx: Ctx, paper: string, ribbon: string): void => {
  puffy(ctx, box(-7, -6, 14, 12, 2), paper, 3, 0.3);
  line(ctx, shape('M0 -6V6M-7 0H7'), ribbon, 2);
};

export const flyers: Readonly<Record<string, Flyer>> = {
  plane: {
    middle: 3,
    size: 1.14,
    // Two wags that die away: about 0.07 at share 1/8, and 0 at the end, so it flies on level
    // without a jerk.
    turn: (share) => ({ lean: Math.sin(share * Math.PI * 4) * 0.08 * (1 - share) }),
    deed: (ctx, share) => delivered(ctx, share, '#ffffff', () => parcel(ctx, '#d9a566', '#e2574c')),
    paint(ctx, beat) {
      const wing = '#ffd23f';
      // The far wing goes before the body and the near one after it; this order alone shows which
      // side is nearer.
      puffy(ctx, shape('M20 -8L2 -8L-14 -33C-13 -38 -3 -38 1 -34Z'), '#e8a92c', 4, 0.2);
      puffy(ctx, shape('M-26 -6L-44 -30C-41 -35 -32 -34 -29 -30L-13 -7Z'), wing, 4, 0.2);
      puffy(ctx, shape('M-44 -5C-34 -12 8 -17 25 -12C37 -9 37 7 25 10C8 15 -28 11 -44 1Z'), '#e5392f', 7, 0.3);
      fill(ctx, shape('M4 -13C7 -22 20 -21 21 -12C16 -9 8 -9 4 -13Z'), '#c8efff');
      puffy(ctx, shape('M18 1L-2 1L-25 33C-23 39 -11 39 -6 35Z'), wing, 5, 0.4);
      puffy(ctx, shape('M-28 0L-37 0L-48 13C-46 17 -39 17 -36 14Z'), wing, 3, 0.3);
      puffy(ctx, disc(33, -1, 5, 6), '#fff3d8', 3, 0.2);
      // Half the blade's length, from 4 to 22 while `wave` stays within -1 and 1, the longest
      // matching the pale disc behind it. Both ends are measured from -1, the height of the hub.
      const blade = 4 + 18 * Math.abs(wave(beat, 3));
      fill(ctx, disc(37, -1, 3.4, 22), 'rgba(255,255,255,.55)');
      line(ctx, shape(`M37 ${-1 - blade}V${blade - 1}`), '#5a3a3a', 3.4);
    },
  },
  whale: {
    middle: 8,
    size: 1.3,
    // It bows: after you.
    turn: (share) => ({ lean: arch(share) * 0.26, sink: arch(share) * 12 }),
    deed(ctx, share) {
      ctx.globalAlpha = Math.min(1, (1 - share) * 3);
      for (let drop = 0; drop < 14; drop += 1) {
        // Drops start in five groups, 0.1 of a way apart. The first group is done at share 0.59
        // and the last runs from 0.24 to 0.82, so all have gone before the deed ends.
        const way = share * 1.7 - (drop % 5) * 0.1;
        if (way <= 0 || way >= 1) continue;
        // Seven directions against five delays give each of the 14 drops a pairing of its own;
        // with equal counts they would fly in visible rows.
        const side = ((drop % 7) - 3) * 9;
        fill(
          ctx,
          disc(6 + side * way, -16 - arch(way) * 15 + way * way * 64, 3.4 - way),
          drop % 2 ? '#ffffff' : '#c4ecff',
        );
      }
    },
    paint(ctx, beat) {
      // Times 0.03 this is a swing of about 0.12 radians, around the point where the tail meets
      // the body. The body is painted afterwards and hides the joint.
      const tail = wave(beat) * 4;
      const skin = '#3a63cf';
      at(
        ctx,
        -36,
        -4,
        () =>
          puffy(
            ctx,
            shape(
              'M8 8C-2 2 -6 -4 -7 -12C-17 -12 -23 -18 -23 -27C-13 -28 -6 -25 -3 -18C1 -26 8 -29 17 -27C17 -18 11 -12 3 -11C4 -6 10 -2 16 -2Z',
            ),
            skin,
            4,
            0.25,
          ),
        tail * 0.03,
      );
      puffy(
        ctx,
        shape('M-42 -8C-30 -4 -24 -24 6 -25C32 -26 44 -10 40 4C36 20 14 24 -8 20C-28 16 -38 4 -42 -8Z'),
        skin,
        8,
      );
      fill(ctx, shape('M40 3C36 20 14 24 -8 20C-16 18 -23 15 -28 10C-6 14 20 14 40 3Z'), '#f2f6ff');
      line(ctx, shape('M40 3C32 8 24 10 14 11'), '#1b2c66', 2.6);
      puffy(ctx, shape('M2 10C0 20 -6 28 -16 30C-18 22 -14 12 -8 8Z'), '#2f52b4', 3, 0.3);
      fill(ctx, disc(23, -3, 4.6, 5), '#ffffff');
      fill(ctx, disc(24.6, -2.6, 2.6, 3.2), '#14204a');
      line(ctx, shape('M6 -25C5 -36 -5 -37 -6 -30M6 -25C7 -36 17 -37 18 -30'), '#eefaff', 4);
    },
  },
  butterfly: {
    middle: 2,
    size: 1.08,
    // A dance for the mushrooms, which answer with their spores.
    turn: (share) => ({ sink: arch(share) * 12, lean: -Math.sin(share * Math.PI * 2) * 0.14 }),
    deed(ctx, share) {
      // `arch` clamps its input, so nothing shows until share 0.29; the spores are brightest near
      // 0.64 and gone at 1.
      ctx.globalAlpha = arch(share * 1.4 - 0.4) * 0.9;
      for (let spore = 0; spore < 9; spore += 1)
        fill(ctx, disc(Math.sin(spore * 2.4) * 24 * share, DOWN - 34 * share - spore * 3, 2.6), '#ffe9a8');
    },
    paint(ctx, beat) {
      // Stays between 0.64 and 1, so a wing narrows but never folds through zero to the other
      // side. The sign of `side` mirrors the one wing shape.
      const flap = 0.82 + 0.18 * wave(beat, 2);
      for (const side of [-1, 1]) {
        at(
          ctx,
          0,
          0,
          () => {
            const wing = shape('M0 2C-12 -30 -46 -36 -46 -16C-46 -4 -30 4 -22 4C-36 8 -34 26 -20 24C-10 22 -2 12 0 2Z');
            puffy(ctx, wing, '#ffcf3a', 6);
            line(ctx, wing, '#7a2f4e', 4.5);
            fill(ctx, together(disc(-31, -15, 6), disc(-21, 14, 4)), '#f2603c');
          },
          0,
          side * flap,
          1,
        );
      }
      puffy(ctx, disc(0, 2, 6, 19), '#5a2440', 5);
      line(ctx, shape('M-2 -15L-10 -27M2 -15L10 -27'), '#5a2440', 3);
    },
  },
  sheep: {
    middle: 13,
    size: 1.25,
    // The input reaches 1 at share 0.67 and is held there, so the roll is over after two of the
    // three seconds.
    turn: (share) => ({ lean: smooth(Math.min(1, share * 1.5)) * Math.PI * 2 }),
    paint(ctx, beat) {
      at(ctx, 0, 12, () => sheep(ctx, 1.25), wave(beat) * 0.12);
    },
  },
  sleigh: {
    middle: 7,
    size: 1.4,
    // Because `arch` clamps, the nose is highest at share 0.25 and level again from 0.5 on.
    turn: (share) => ({ lean: -arch(share * 2) * 0.25 }),
    deed: (ctx, share) => delivered(ctx, share, '#d8333a', () => parcel(ctx, '#3fb26f', '#ffe28a')),
    paint(ctx) {
      line(ctx, shape('M-34 17H28C36 17 38 10 36 6'), '#c9963f', 4.5);
      puffy(
        ctx,
        shape('M-32 -12C-20 -4 4 -4 12 -8C18 -10 26 -2 22 8C18 14 -24 14 -30 8C-34 4 -36 -8 -32 -12Z'),
        '#d8333a',
        7,
      );
      puffy(
        ctx,
        blob(-14, -14, 10, (index) => (index % 2 ? 12 : 15)),
        '#8a6a4a',
        5,
      );
      puffy(ctx, box(-2, -20, 16, 14, 3), '#3fb26f', 4);
      line(ctx, shape('M6 -20V-6'), '#ffe28a', 3);
    },
  },
  saucer: {
    middle: 5,
    size: 1.5,
    // Somebody is looked at closely, and put back.
    deed(ctx, share) {
      // Full strength lasts from about share 0.15 to 0.85. The sway below doesn't end at zero, but
      // by then this does, so no jolt is seen.
      const power = Math.min(1, arch(share) * 2.2);
      ctx.globalAlpha = power;
      fill(ctx, polygon([-10, 6], [10, 6], [23, DOWN], [-23, DOWN]), 'rgba(205,255,190,.56)');
      at(
        ctx,
        0,
        DOWN - arch(share) * 30,
        () => puffy(ctx, shape('M-4 2V-15C-4 -20 4 -20 4 -15V2ZM-4 -4H-9V-11M4 -6H9V-13'), '#3f9d5c', 3, 0.2),
        Math.sin(share * 20) * 0.3,
      );
    },
    paint(ctx, beat) {
      fill(ctx, polygon([-10, 8], [10, 8], [22, 40], [-22, 40]), `rgba(205,255,225,${0.35 + 0.2 * wave(beat, 2)})`);
      puffy(ctx, disc(0, -8, 17, 15), '#bff0e6', 7);
      puffy(ctx, disc(0, -9, 7, 8), '#5fae5a', 4, 0.1);
      fill(ctx, disc(-2.6, -11, 2), '#14301f');
      fill(ctx, disc(2.6, -11, 2), '#14301f');
      puffy(ctx, disc(0, 3, 36, 10), '#6f5fc4', 7);
      // One lamp in four is white, and the white runs along the row twice in a beat: at beat 0.3,
      // floor(2.4) picks index 2, the lamp at x 8.
      for (const [index, x] of [-23, -8, 8, 23].entries())
        fill(ctx, disc(x, 4, 3), Math.floor(beat * 8) % 4 === index ? '#ffffff' : '#ffd25a');
    },
  },
  cyclist: {
    middle: 15,
    size: 1.05,
    turn: (share) => ({ lean: -arch(share * 2) * 0.3 }),
    deed(ctx, share) {
      ctx.globalAlpha = Math.min(1, share * 12, (1 - share) * 7);
      const fall = Math.min(1, share * 1.5);
      // Starts when the fall is nearly over at share 0.67, and the absolute sine makes two hops of
      // 8. The fall itself is squared below, so this drops faster and faster, unlike a parcel on
      // silk.
      const bounce = share > 0.66 ? Math.abs(Math.sin((share - 0.66) * 18)) * 8 : 0;
      at(
        ctx,
        -20 * fall,
        10 + fall * fall * (DOWN - 14) - bounce,
        () => {
          puffy(ctx, disc(0, 0, 15, 5.4), '#e0a04c', 4, 0.3);
          line(ctx, shape('M-8 -3L-5 2M-2 -4L1 2M4 -4L7 2'), '#a86a28', 1.8);
        },
        fall * 7,
      );
    },
    paint(ctx, beat) {
      for (const x of [-22, 22]) {
        fill(ctx, disc(x, 10, 13), '#fff1d8');
        // Two whole turns in a beat, so the spokes are where they began when `beat` jumps from 1
        // back to 0.
        at(ctx, x, 10, () => line(ctx, shape('M-10 0H10M0 -10V10'), '#c9a47c', 2.4), beat * Math.PI * 4);
        line(ctx, disc(x, 10, 13), '#343a4a', 5.5);
      }
      line(ctx, shape('M-22 10L-7 -6H14L22 10M-7 -6L2 10L14 -6M14 -6L12 -14H20'), '#d9503f', 5.5);
      puffy(ctx, shape('M-15 -4C-17 -24 -6 -29 4 -25L14 -15L10 -9L2 -12L-1 -2Z'), '#2f7f9a', 6);
      puffy(ctx, disc(5, -30, 10), '#f3cda6', 4);
      puffy(ctx, shape('M-6 -32C-10 -47 14 -48 16 -33Z'), '#ffffff', 4, 0.2);
      fill(ctx, disc(11, -28, 1.8), '#22151f');
      line(ctx, shape('M-32 -14L-38 -30M-25 -14V-32'), '#e8a94c', 7);
      puffy(ctx, box(-40, -17, 24, 15, 3), '#c48a4c', 4);
    },
  },
};
