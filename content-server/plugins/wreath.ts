import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, darker, lighter } from './kit/colour';
import { fill, line, outward, paper, puffy, rod } from './kit/materials';
import { at, blob, box, disc, moved, shape, together } from './kit/shapes';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Ring {
  readonly paint: (ctx: Ctx) => void;
  readonly mark: (ctx: Ctx, hour: number) => void;
  readonly marksAt?: number;
  readonly hands: readonly [colour: string, tip: string];
  readonly live?: (ctx: Ctx, now: Moment) => void;
  /** Less than 1 for rings whose leaves would reach beyond the canvas. */
  readonly size?: number;
}

const CENTRE = 240;
const MIDDLE = 170;
const RIM = '#fffaf0';

/** Goes round the ring; what is drawn stands at 0 with its outside up. */
function round(ctx: Ctx, count: number, radius: number, paint: (index: number) => void, from = 0, to = 1): void {
  for (let index = 0; index < count; index += 1) {
    const angle = (from + (index / count) * (to - from)) * Math.PI * 2;
    at(ctx, CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius, () => paint(index), angle);
  }
}

/** Layers of leaves, each lying its own way along the ring. */
function foliage(
  ctx: Ctx,
  seed: number,
  layers: readonly (readonly [count: number, spread: number, colour: string, size: number])[],
  leaf: Path2D,
  vein = true,
): void {
  const next = chance(seed);
  for (const [count, spread, colour, size] of layers) {
    round(ctx, count, MIDDLE, (index) => {
      const side = index % 2 ? 1 : -1;
      const tone = next() > 0.5 ? lighter(colour, next() * 0.16) : darker(colour, next() * 0.14);
      at(
        ctx,
        0,
        side * spread * next(),
        () => {
          paper(ctx, leaf, tone, 4);
          if (vein) line(ctx, shape('M4 0H40'), clear(lighter(tone, 0.6), 0.5), 1.6);
        },
        side * (0.35 + next() * 0.7),
        size * (0.85 + next() * 0.3),
      );
    });
  }
}

const oval = shape('M0 0C12 -15 34 -15 48 0C34 15 12 15 0 0Z');
const oak = shape(
  'M0 0C4 -6 8 -8 12 -6C12 -14 20 -16 24 -10C28 -18 38 -16 38 -8C46 -10 54 -4 54 0C54 4 46 10 38 8C38 16 28 18 24 10C20 16 12 14 12 6C8 8 4 6 0 0Z',
);
const maple = shape(
  'M0 -30L7 -14L18 -20L16 -6L30 -4L20 6L24 14L6 13L2 28H-2L-6 13L-24 14L-20 6L-30 -4L-16 -6L-18 -20L-7 -14Z',
);

function blossom(ctx: Ctx, size: number, colour: string): void {
  for (let petal = 0; petal < 5; petal += 1) {
    at(
      ctx,
      0,
      0,
      () => paper(ctx, shape('M0 0C-11 -6 -10 -20 -3 -21L0 -18L3 -21C10 -20 11 -6 0 0Z'), colour, 2),
      petal * 1.2566,
      size,
    );
  }
  fill(ctx, disc(0, 0, 4.4 * size), '#e2577f');
  for (let dot = 0; dot < 5; dot += 1)
    fill(
      ctx,
      disc(Math.cos(dot * 1.257 + 0.6) * 7 * size, Math.sin(dot * 1.257 + 0.6) * 7 * size, 1.7 * size),
      '#ffd04a',
    );
}

function bow(ctx: Ctx, y: number, colour: string, size = 1): void {
  at(
    ctx,
    CENTRE,
    y,
    () => {
      puffy(ctx, shape('M-8 6L-40 58L-22 54L-12 68L4 12ZM8 6L40 58L22 54L12 68L-4 12Z'), darker(colour, 0.12), 6);
      puffy(
        ctx,
        shape('M0 0C-22 -34 -72 -34 -74 -4C-74 28 -26 26 0 0ZM0 0C22 -34 72 -34 74 -4C74 28 26 26 0 0Z'),
        colour,
        11,
      );
      puffy(ctx, box(-14, -14, 28, 30, 10), lighter(colour, 0.1), 7);
    },
    0,
    size,
  );
}

function slice(ctx: Ctx, size: number): void {
  puffy(ctx, disc(0, 0, size), '#f7c91f', 5, 0.3);
  fill(ctx, disc(0, 0, size * 0.86), '#fff9dc');
  for (let part = 0; part < 8; part += 1) {
    at(
      ctx,
      0,
      0,
      () => fill(ctx, shape('M0 -0.1C-.3 -.4 -.3 -.74 0 -.78C.3 -.74 .3 -.4 0 -.1Z'), '#ffdb45'),
      (part * Math.PI) / 4,
      size,
    );
  }
}

const rings: Readonly<Record<string, Ring>> = {
  blossom: {
    hands: ['#7a4a3a', '#ff8fb2'],
    paint(ctx) {
      for (const [radius, squash, turn] of [
        [172, 0.97, 0.3],
        [166, 0.94, 1.3],
        [176, 0.95, 2.2],
        [162, 0.98, 2.9],
      ] as const) {
        rod(ctx, disc(CENTRE, CENTRE, radius, radius * squash, turn), '#8a5a48', 7, { shine: 0.3 });
      }
      const next = chance(15);
      round(ctx, 19, 178, () => {
        const turn = (next() - 0.5) * 1.6;
        at(
          ctx,
          0,
          0,
          () => {
            line(ctx, shape('M0 10C4 -8 -2 -20 4 -36'), '#8a5a48', 3.4);
            puffy(ctx, disc(4, -39, 5.5, 7), '#f2789f', 3, 0.2);
          },
          turn,
        );
      });
      foliage(ctx, 21, [[16, 24, '#9bc46a', 0.62]], oval);
      round(
        ctx,
        40,
        MIDDLE,
        () =>
          at(
            ctx,
            0,
            (next() - 0.5) * 52,
            () => blossom(ctx, 0.74 + next() * 0.42, next() > 0.45 ? '#ffd3e0' : '#fff3f6'),
            next() * 3,
          ),
        0.42,
        1.06,
      );
    },
    mark(ctx, hour) {
      if (hour % 3) puffy(ctx, disc(0, 0, 7), '#f2789f', 4, 0.3);
      else blossom(ctx, 1.36, '#ff9dbd');
    },
    live(ctx, now) {
      const next = chance(44);
      for (let petal = 0; petal < 9; petal += 1) {
        const fall = cycle(now, 4, next());
        at(
          ctx,
          130 + next() * 220 + swing(now, 2, next()) * 16,
          110 + fall * 260,
          () => {
            fill(ctx, disc(0, 0, 7, 4), `rgba(255,170,195,${Math.sin(fall * Math.PI)})`);
          },
          fall * 8,
        );
      }
    },
  },
  harvest: {
    hands: ['#5a3a1e', '#c9582c'],
    marksAt: 138,
    live(ctx, now) {
      const next = chance(6);
      for (let flower = 0; flower < 9; flower += 1) {
        const fall = cycle(now, 8, next());
        const x = 130 + next() * 220 + swing(now, 4, next()) * 14;
        fill(ctx, disc(x, 100 + fall * 280, 5), clear('#f0981a', Math.sin(fall * Math.PI)));
      }
    },
    paint(ctx) {
      fill(
        ctx,
        disc(CENTRE, CENTRE, 232),
        outward(ctx, CENTRE, CENTRE, 232, 'rgba(255,220,130,.9)', 'rgba(255,214,120,.65)', 'rgba(255,214,120,0)'),
      );
      puffy(ctx, disc(CENTRE, CENTRE, 168), '#ffe092', 24, 0.25);
      fill(
        ctx,
        together(disc(176, 186, 26, 20), disc(306, 168, 17), disc(322, 268, 28, 22), disc(196, 304, 15)),
        'rgba(226,166,70,.3)',
      );
      at(ctx, CENTRE, CENTRE, () => {
        const next = chance(13);
        for (let leaf = 0; leaf < 26; leaf += 1) {
          const angle = 1.9 + (leaf / 26) * 3.5;
          const x = Math.sin(angle) * 186;
          const y = -Math.cos(angle) * 186;
          at(
            ctx,
            x,
            y,
            () => {
              paper(ctx, oval, next() > 0.5 ? '#3f7a45' : '#5b9650', 4);
              line(ctx, shape('M4 0H40'), 'rgba(220,240,190,.5)', 1.5);
            },
            angle + (leaf % 2 ? 0.6 : -2.5) + next() * 0.5,
            1.16,
          );
          for (let flower = 0; flower < 5; flower += 1)
            puffy(ctx, disc(x + next() * 38 - 19, y + next() * 38 - 19, 5), '#ffb01f', 3, 0.25);
        }
      });
      at(ctx, 372, 372, () => {
        puffy(ctx, shape('M-46 46C-60 8 -28 -12 2 -6C34 0 46 24 40 46Z'), '#ffffff', 12, 0.35);
        puffy(ctx, disc(-48, 34, 13), '#ffffff', 6);
        puffy(
          ctx,
          shape('M18 -40C8 -72 14 -96 22 -96C32 -96 34 -70 30 -42ZM36 -40C40 -70 54 -88 60 -84C68 -78 58 -54 46 -34Z'),
          '#ffffff',
          7,
          0.3,
        );
        puffy(ctx, disc(32, -20, 27, 24), '#ffffff', 10, 0.3);
        fill(ctx, together(disc(40, -24, 4), disc(57, -14, 3)), '#5a2a3a');
        fill(ctx, disc(32, -10, 7, 4.6), 'rgba(255,140,160,.55)');
      });
    },
    mark(ctx, hour) {
      if (hour % 3) return puffy(ctx, disc(0, 0, 6), '#d98a2b', 4, 0.2);
      puffy(
        ctx,
        blob(0, 0, 16, (index) => (index % 2 ? 13 : 21)),
        '#d98a2b',
        6,
        0.3,
      );
      line(ctx, disc(0, 0, 8), '#a85f1a', 2.4);
    },
  },
  lemon: {
    hands: ['#2f7a3c', '#f7c91f'],
    size: 0.92,
    paint(ctx) {
      foliage(
        ctx,
        5,
        [
          [34, 36, '#2f7a45', 1.36],
          [30, 26, '#4a9d55', 1.22],
        ],
        oval,
      );
      const next = chance(33);
      round(
        ctx,
        12,
        MIDDLE,
        (index) => {
          if (index % 3 === 0) return;
          at(
            ctx,
            next() * 18 - 9,
            next() * 26 - 13,
            () => {
              puffy(
                ctx,
                shape('M-34 0C-30 -8 -26 -22 0 -23C26 -22 30 -8 36 0C30 8 26 22 0 23C-26 22 -30 8 -34 0Z'),
                '#fbd02a',
                10,
                0.35,
              );
              fill(ctx, disc(-8, -10, 9, 4, -0.3), 'rgba(255,255,255,.5)');
            },
            next() * 3,
          );
        },
        0.04,
        1.04,
      );
      round(ctx, 9, 190, () => at(ctx, 0, 0, () => blossom(ctx, 0.6, '#ffffff'), next() * 3), 0.06, 1.06);
    },
    mark: (ctx, hour) => (hour % 3 ? puffy(ctx, disc(0, 0, 6), '#ffffff', 4, 0.3) : slice(ctx, 31)),
  },
  autumn: {
    hands: ['#5a2a1a', '#a3301c'],
    size: 0.95,
    paint(ctx) {
      const next = chance(29);
      const colours = ['#c9502c', '#e28a2e', '#f2b53c', '#9c3a2a', '#a8762e'];
      for (const [count, size] of [
        [34, 1.2],
        [34, 1.05],
        [26, 0.9],
      ] as const) {
        round(ctx, count, MIDDLE, (index) => {
          const colour = colours[Math.floor(next() * 5)] ?? '#c9502c';
          at(
            ctx,
            0,
            (next() - 0.5) * 64,
            () => paper(ctx, index % 2 ? maple : oak, colour, 4),
            next() * 6.3,
            size * (0.86 + next() * 0.3),
          );
        });
      }
      for (const [x, y, size] of [
        [92, 366, 1.15],
        [134, 398, 0.85],
        [384, 122, 0.8],
      ] as const) {
        at(
          ctx,
          x,
          y,
          () => {
            puffy(ctx, shape('M-9 26C-7 10 -7 0 -6 -8H6C7 0 7 10 9 26Z'), '#fff0dc', 5);
            puffy(ctx, shape('M-30 -4C-26 -40 26 -40 30 -4C16 2 -16 2 -30 -4Z'), '#d8433b', 8);
            fill(ctx, together(disc(-14, -16, 4.6), disc(4, -24, 5), disc(17, -12, 4)), '#fff6ea');
          },
          -0.14,
          size,
        );
      }
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 0.62 : 1.06;
      at(
        ctx,
        0,
        0,
        () => {
          puffy(ctx, shape('M-13 -2C-13 18 -4 26 0 30C4 26 13 18 13 -2Z'), '#d99a55', 6, 0.3);
          puffy(ctx, shape('M-17 0C-17 -18 17 -18 17 0C8 5 -8 5 -17 0Z'), '#7a4f2c', 5, 0.25);
          line(ctx, shape('M0 -13V-21'), '#7a4f2c', 4);
        },
        0,
        size,
      );
    },
    live(ctx, now) {
      for (const phase of [0.1, 0.6]) {
        const fall = cycle(now, 4, phase);
        at(
          ctx,
          200 + phase * 120 + swing(now, 2, phase) * 26,
          120 + fall * 250,
          () => {
            ctx.globalAlpha = Math.sin(fall * Math.PI);
            fill(ctx, maple, phase > 0.5 ? '#e28a2e' : '#c9502c');
          },
          fall * 5,
          0.6,
        );
      }
      ctx.globalAlpha = 1;
    },
  },
  lavender: {
    hands: ['#4a3d6e', '#7357bd'],
    marksAt: 122,
    paint(ctx) {
      const next = chance(51);
      for (const [count, long] of [
        [46, 1.1],
        [42, 0.92],
      ] as const) {
        round(ctx, count, 132, () => {
          at(
            ctx,
            0,
            0,
            () => {
              line(ctx, shape('M-14 22C-8 0 -2 -20 0 -44'), next() > 0.5 ? '#7f9a5a' : '#95ae6c', 3.4);
              for (let bud = 0; bud < 7; bud += 1) {
                const wide = 8.4 - bud * 0.8;
                const colour = ['#7d64c0', '#9a82d6', '#b39fe6'][(bud + Math.floor(next() * 2)) % 3] ?? '#8e77c9';
                puffy(
                  ctx,
                  together(
                    disc(-wide * 0.6, -30 - bud * 8.6, wide * 0.66, 5.4),
                    disc(wide * 0.6, -30 - bud * 8.6, wide * 0.66, 5.4),
                  ),
                  colour,
                  3,
                  0.16,
                );
              }
            },
            0.42 + (next() - 0.5) * 0.4,
            long * (0.92 + next() * 0.16),
          );
        });
      }
      for (let turn = 0; turn < 3; turn += 1) line(ctx, disc(CENTRE, CENTRE, 132 + turn * 6), '#d9c08a', 4);
      bow(ctx, 372, '#f2e3c3', 0.8);
    },
    mark: (ctx, hour) => puffy(ctx, disc(0, 0, hour % 3 ? 5 : 9), '#8e77c9', 5, 0.25),
    live(ctx, now) {
      for (const [index, phase] of [0, 0.55].entries()) {
        const turn = cycle(now, 4, phase) * Math.PI * 2;
        at(ctx, CENTRE + Math.cos(turn) * (150 + index * 30), 150 + Math.sin(turn * 2) * 34 + index * 170, () => {
          fill(ctx, together(disc(-3, -9, 5, 8, -0.4), disc(5, -9, 5, 8, 0.4)), 'rgba(235,245,255,.9)');
          puffy(ctx, disc(0, 0, 12, 8), '#ffc928', 4, 0.2);
          line(ctx, shape('M-3 -6V6M4 -6V6'), '#3b2412', 3.4);
        });
      }
    },
  },
  shells: {
    hands: ['#2f8fa0', '#f0806a'],
    paint(ctx) {
      for (let strand = 0; strand < 3; strand += 1) {
        const rope = disc(CENTRE, CENTRE, MIDDLE - 12 + strand * 12);
        rod(ctx, rope, '#e3c48c', 14, { shine: 0.3 });
        ctx.save();
        ctx.setLineDash([3, 10]);
        line(ctx, rope, 'rgba(140,95,45,.5)', 12, 'butt');
        ctx.restore();
      }
      const next = chance(61);
      round(ctx, 15, MIDDLE + 14, (index) => {
        if (index % 3 === 0) return;
        const colour = index % 2 ? '#f0705c' : '#f7a58a';
        at(
          ctx,
          0,
          10,
          () => rod(ctx, shape('M0 0V-42M0 -16L-15 -32V-44M0 -24L14 -38V-50'), colour, 8, { shine: 0.4 }),
          (next() - 0.5) * 0.9,
          0.94,
        );
      });
      round(ctx, 24, MIDDLE, (index) => {
        const y = (next() - 0.5) * 44;
        const tone = ['#fff1e2', '#ffd0bd', '#f7e0c0', '#cfe8e6'][index % 4] ?? '#fff1e2';
        at(
          ctx,
          0,
          y,
          () => {
            puffy(
              ctx,
              shape(
                'M0 16C-8 16 -10 10 -9 8C-24 2 -26 -14 -18 -18C-14 -26 -6 -26 0 -24C6 -26 14 -26 18 -18C26 -14 24 2 9 8C10 10 8 16 0 16Z',
              ),
              tone,
              6,
              0.35,
            );
            line(
              ctx,
              shape('M0 10V-20M-3 10L-11 -16M3 10L11 -16M-5 9L-19 -8M5 9L19 -8'),
              clear(darker(tone, 0.5), 0.4),
              1.8,
            );
          },
          next() * 6,
          0.8 + next() * 0.4,
        );
      });
    },
    mark(ctx, hour) {
      if (hour % 3) return puffy(ctx, disc(0, 0, 8), '#ffffff', 6, 0.35);
      const star = new Path2D();
      for (let arm = 0; arm < 5; arm += 1)
        star.addPath(moved(shape('M0 -30C8 -20 9 -8 8 0H-8C-9 -8 -8 -20 0 -30Z'), 0, 0, arm * 1.2566));
      puffy(ctx, star, '#f2893f', 6, 0.35);
      for (let arm = 0; arm < 5; arm += 1)
        at(
          ctx,
          0,
          0,
          () => fill(ctx, together(disc(0, -8, 2), disc(0, -15, 1.8), disc(0, -21, 1.4)), '#ffd9a8'),
          arm * 1.2566,
        );
    },
  },
};

function hand(ctx: Ctx, angle: number, long: number, wide: number, [colour, tip]: Ring['hands']): void {
  const leaf = moved(shape('M0 10C-13 0 -13 -18 0 -32C13 -18 13 0 0 10Z'), 0, -long + 6, 0, wide / 11);
  const stem = shape(`M0 16V${-long}`);
  at(
    ctx,
    CENTRE,
    CENTRE,
    () => {
      // A pale rim keeps them apart from the leaves and from a dark desktop.
      line(ctx, stem, RIM, wide + 6);
      line(ctx, leaf, RIM, 7);
      rod(ctx, stem, colour, wide, { shine: 0.35, shadow: 0.3 });
      puffy(ctx, leaf, tip, 6, 0);
    },
    angle,
  );
}

export default createClock({
  id: 'wreath',
  name: 'Wreath',
  kind: 'analog',
  fps: 16,
  defaultParams: { ring: 'blossom' },
  paint(stage, now, values) {
    const ring = variantOf(rings, values.ring);
    stage.still('ring', '', (ctx) => {
      const { size = 1 } = ring;
      ctx.translate(CENTRE * (1 - size), CENTRE * (1 - size));
      ctx.scale(size, size);
      ring.paint(ctx);
      round(ctx, 12, ring.marksAt ?? MIDDLE, (hour) => ring.mark(ctx, hour));
    });
    ring.live?.(stage.ctx, now);
    stage.still('hands', String(Math.floor(now.time / 5)), (ctx) => {
      hand(ctx, now.minuteHand, 96, 13, ring.hands);
      hand(ctx, now.hourHand, 50, 20, ring.hands);
      puffy(ctx, disc(CENTRE, CENTRE, 12), ring.hands[1], 6, 0.3);
    });
    // The second is a single bead that runs along the inside.
    const x = CENTRE + Math.sin(now.secondHand) * 112;
    const y = CENTRE - Math.cos(now.secondHand) * 112;
    fill(stage.ctx, disc(x, y, 5), ring.hands[1]);
  },
});
