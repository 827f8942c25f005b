/*
 * Paints the disc of a dial, its rim and one faint motif chosen by name. drawDialFace sets up the
 * clip, the opacity and the accent colour, then looks the motif up in a table. A motif may change
 * any of these freely, because the restore at the end undoes it. Coordinates are hundredths of the
 * radius around the centre, with y growing downwards.
 */
import type { DialStyle } from './DialStyle';
import { around, type Ctx, circle, FULL_TURN, line, polygon, star } from './pen';

type Motif = (ctx: Ctx, style: DialStyle) => void;

/**
 * Each entry is x, y and size.
 */
const STARS = [
  [-23, -28, 4],
  [30, -16, 3],
  [-33, 24, 3],
  [23, 37, 4],
  [5, -43, 2],
] as const;

/**
 * Wraps around when there are more pieces than colours: with four colours, piece 5 takes the one
 * at index 1. Without colours, or with an empty list, the accent is used.
 */
const colorOf = ({ colors, accent }: DialStyle, index: number): string => colors?.[index % colors.length] ?? accent;

function strokeCircles(ctx: Ctx, radii: readonly number[], width: number): void {
  ctx.lineWidth = width;
  for (const radius of radii) {
    circle(ctx, radius);
    ctx.stroke();
  }
}

/**
 * Includes the end when the step meets it: steps(19, 55, 3) gives 36 / 3 + 1 = 13 numbers, the
 * last being 55.
 */
const steps = (from: number, to: number, step: number): readonly number[] =>
  Array.from({ length: Math.floor((to - from) / step) + 1 }, (_, index) => from + index * step);

/** Strokes and fills start out in the accent colour. */
const motifs: Readonly<Record<string, Motif>> = {
  rings(ctx, { ink }) {
    ctx.strokeStyle = ink;
    strokeCircles(ctx, [38, 44, 93], 0.7);
  },
  court(ctx) {
    ctx.lineWidth = 1.5;
    ctx.strokeRect(-31, -46, 62, 92);
    for (const [from, to] of [
      [
        [-20, -46],
        [-20, 46],
      ],
      [
        [20, -46],
        [20, 46],
      ],
      [
        [0, -27],
        [0, 27],
      ],
      [
        [-31, 0],
        [31, 0],
      ],
      [
        [-20, -27],
        [20, -27],
      ],
      [
        [-20, 27],
        [20, 27],
      ],
    ] as const) {
      line(ctx, from, to);
      ctx.stroke();
    }
  },
  fan(ctx) {
    // Even rays are twice as wide as odd ones, so thick and thin alternate.
    around(ctx, 24, (ray) => {
      ctx.lineWidth = ray % 2 ? 1 : 2;
      line(ctx, [0, -33], [0, -52]);
      ctx.stroke();
    });
    strokeCircles(ctx, [32], 1);
  },
  waves(ctx, { ink }) {
    ctx.strokeStyle = ink;
    ctx.lineWidth = 0.8;
    for (const row of steps(0, 6, 1)) {
      // Every row is a line through 31 points, with x from -45 to 45. Adding row inside the sine
      // shifts each wave by one radian against the one above, so the rows don't run in parallel.
      // Row 0 starts at (-45, -22).
      line(ctx, ...steps(0, 30, 1).map((n) => [-45 + 3 * n, -22 + 8 * row + 5 * Math.sin(0.25 * n + row)] as const));
      ctx.stroke();
    }
  },
  stars(ctx) {
    for (const [x, y, size] of STARS) {
      star(ctx, size, x, y);
      ctx.fill();
    }
    const [first, second, third, fourth] = STARS;
    ctx.lineWidth = 0.6;
    // The fourth star comes before the third, so the line goes down the right side and back to the
    // left instead of crossing over. The map drops the size, as line takes bare points.
    line(ctx, ...[first, second, fourth, third].map(([x, y]) => [x, y] as const));
    ctx.stroke();
  },
  record(ctx) {
    strokeCircles(ctx, steps(19, 55, 3), 0.65);
    circle(ctx, 19);
    ctx.fill();
  },
  stitch(ctx) {
    ctx.globalAlpha = 0.6;
    ctx.setLineDash([2.5, 2]);
    strokeCircles(ctx, [91], 1.1);
    strokeCircles(ctx, [94], 0.65);
  },
  grid(ctx) {
    ctx.lineWidth = 0.6;
    // Five lines each way, 20 apart. They reach to 43, a little past the outermost crossings at
    // 40.
    for (const place of steps(-40, 40, 20)) {
      line(ctx, [place, -43], [place, 43]);
      ctx.stroke();
      line(ctx, [-43, place], [43, place]);
      ctx.stroke();
    }
    strokeCircles(ctx, [40], 0.7);
  },
  aperture(ctx) {
    ctx.lineWidth = 1.2;
    around(ctx, 8, () => {
      line(ctx, [0, -22], [27, -32], [43, -8]);
      ctx.stroke();
    });
  },
  glass(ctx, style) {
    // Replaces the opacity of 0.14 that drawDialFace has set; assigning globalAlpha doesn't
    // multiply it.
    ctx.globalAlpha = 0.22;
    ctx.strokeStyle = style.edge;
    ctx.lineWidth = 0.8;
    around(ctx, 12, (piece) => {
      ctx.fillStyle = colorOf(style, piece);
      polygon(ctx, [0, -92], [22, -79], [0, -54], [-22, -79]);
      ctx.fill();
      ctx.stroke();
    });
  },
  checker(ctx, { ink }) {
    ctx.globalAlpha = 0.7;
    ctx.fillStyle = ink;
    // Takes the 24 even sectors out of 48, so pieces and gaps are both 7.5 degrees wide.
    for (const sector of steps(0, 46, 2)) {
      const [from, to] = [(sector * FULL_TURN) / 48, ((sector + 1) * FULL_TURN) / 48];
      ctx.beginPath();
      ctx.arc(0, 0, 94, from, to);
      // Runs backwards along the inner radius, so that the two arcs enclose a piece of the ring.
      ctx.arc(0, 0, 86, to, from, true);
      ctx.fill();
    }
  },
  paper(ctx) {
    ctx.lineWidth = 0.65;
    for (const y of steps(-42, 42, 7)) {
      line(ctx, [-43, y], [43, y]);
      ctx.stroke();
    }
    ctx.lineWidth = 1.5;
    line(ctx, [0, -44], [0, 44]);
    ctx.stroke();
  },
  facets(ctx, style) {
    ctx.globalAlpha = 0.2;
    around(ctx, 4, (facet) => {
      ctx.fillStyle = colorOf(style, facet);
      // A right triangle that fills one quarter; the four together form a square standing on its
      // corner.
      polygon(ctx, [0, 0], [93, 0], [0, 93]);
      ctx.fill();
    });
  },
  growth(ctx) {
    ctx.lineWidth = 0.7;
    for (const radius of steps(13, 61, 6)) {
      ctx.beginPath();
      // Nine ellipses share a centre slightly off the dial's own and are flattened to 0.87 of
      // their width: the largest is 61 across from the centre and about 53 up.
      ctx.ellipse(-3, 2, radius, radius * 0.87, 0, 0, FULL_TURN);
      ctx.stroke();
    }
  },
  porcelain(ctx) {
    ctx.globalAlpha = 0.36;
    ctx.lineWidth = 0.8;
    around(ctx, 16, () => {
      circle(ctx, 4, 0, -92);
      ctx.stroke();
    });
  },
  compass(ctx) {
    around(ctx, 8, () => {
      polygon(ctx, [0, -48], [7, -10], [0, 0], [-7, -10]);
      ctx.fill();
    });
  },
};

/** The disc of a dial with its rim and the quiet drawing on it. */
export function drawDialFace(ctx: Ctx, style: DialStyle): void {
  ctx.save();
  const gradient = ctx.createLinearGradient(-65, -85, 60, 95);
  gradient.addColorStop(0, style.face[0]);
  gradient.addColorStop(1, style.face[1]);
  ctx.fillStyle = gradient;
  circle(ctx, 96);
  ctx.fill();
  ctx.strokeStyle = style.edge;
  ctx.lineWidth = 1.4;
  ctx.stroke();
  // Clipping at 93 keeps the motif off the rim, whose stroke covers 95.3 to 96.7. It has to follow
  // the rim, which would otherwise be cut away.
  circle(ctx, 93);
  ctx.clip();
  ctx.globalAlpha = 0.14;
  ctx.strokeStyle = style.accent;
  ctx.fillStyle = style.accent;
  // A name that isn't in the table leaves the face without a motif.
  motifs[style.motif]?.(ctx, style);
  // A clip can only be widened again by restoring, and markers and numerals may follow on the same
  // context.
  ctx.restore();
}
