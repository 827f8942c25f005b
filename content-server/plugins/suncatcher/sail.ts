/*
 * Shows a sea in leaded glass where the sun's long ray points to the minute and a boat with its
 * wake to the hour. Ray and wake belong to the slow layer; sun and boat are painted in the live
 * one, so the sun lies over the inner ends of both. One number, the light in the sails, shapes the
 * boat, and it comes from the darkness and from a short scene with cloud, sailor and torch.
 */
import { during, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, moved, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { type Light, leaded, type Piece } from './glass';
import type { Pane } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#1e2c46', width: 5 };
const FREE = { ...LEAD, width: 4, isFree: true };
const frame = box(-190, -186, 380, 378, 60);
const cloud = together(disc(-40, 8, 26), disc(-14, -12, 32), disc(22, -4, 30), disc(46, 12, 20), disc(2, 16, 28));
/** How far from the sun the boat keeps. */
const COURSE = 106;

/** Long waves from the bright sky down to the deep. */
function panes({ dark }: Light): readonly Piece[] {
  const blues = ['#9ad8f2', '#7ccaee', '#5eb8e6', '#46a2d8', '#348cc8', '#2876b4'];
  return blues.map((blue, row) => {
    const y = -186 + row * 64;
    const [crest, side] = [row ? 22 : 0, row % 2 ? 1 : -1];
    // Each wave is closed at 220, below the frame's edge at 192, so the next one, 64 lower, covers
    // all but a band of it. Row 0 has no crest and starts flat at the top edge; the changing side
    // sets crests against troughs from row to row.
    const wave = shape(`M-212 ${y}q53 ${-crest * side} 106 0t106 0t106 0t106 0V220H-212Z`);
    return [wave, mix(blue, '#4a62c0', dark * 0.7)] as const;
  });
}

/** `full` is how much light is in its sails. */
function drawBoat(ctx: Ctx, full: number): void {
  const hull = shape('M-46 18H46C42 36 28 44 0 44C-28 44 -42 36 -46 18Z');
  // Both sails grow from these: without light belly is 8 and hem 22, at 1 they are 34 and 44.
  // Torchlight can push the light to 1.25, and the sails still have to fit the figure's reach of
  // 58.
  const [belly, hem] = [8 + full * 26, 22 + full * 22];
  const main = shape(`M4 -50C${belly + 4} ${-8 - full * 22} ${hem} ${4 - full * 14} ${hem} 13H4Z`);
  const jib = shape(`M-4 -44C${-belly} ${-6 - full * 20} ${4 - hem} ${4 - full * 14} ${6 - hem} 13H-4Z`);
  line(ctx, shape('M0 20V-52'), LEAD.colour, 7);
  leaded(ctx, main, [[main, '#ffffff']], FREE, 50);
  leaded(ctx, jib, [[jib, '#ff8a5c']], FREE, 50);
  leaded(ctx, hull, [[hull, '#e2382c']], FREE, 50);
}

/** It leads from the sun to the boat: together they are the hand of the hour. */
function drawWake(ctx: Ctx): void {
  const foam = shape('M-17 -20L-6 -92H6L17 -20Z');
  leaded(ctx, foam, [[foam, '#ffffff']], FREE, 100);
}

/** The one long ray of the sun: the minute. By night the boat sails by a star. */
function drawRay(ctx: Ctx, dark: number): void {
  const ray = shape('M-9 0C-9 -62 -34 -116 0 -176C34 -116 9 -62 9 0Z');
  const core = shape('M-4 0C-4 -62 -21 -112 0 -154C21 -112 4 -62 4 0Z');
  leaded(ctx, ray, [[ray, mix('#ffab1f', '#ccd4ff', dark)]], FREE, 180);
  fill(ctx, core, mix('#ffe640', '#fffdf0', dark));
}

function drawSun(ctx: Ctx, dark: number): void {
  const rays = Array.from({ length: 10 }, (_, ray) =>
    moved(polygon([-11, -20], [0, -46], [11, -20]), 0, 0, ray * 0.6283),
  );
  for (const ray of rays) line(ctx, ray, LEAD.colour, 7);
  fill(ctx, together(...rays), mix('#ff9f1c', '#ccd4ff', dark));
  const face = disc(0, 0, 27);
  leaded(ctx, face, [[face, mix('#ffe04a', '#fffdf0', dark)]], FREE, 34);
}

function drawCloud(ctx: Ctx): void {
  // The fill covers the inner half of this stroke, and with it the lines where the five discs
  // overlap, so 5 of the 10 remain as one outer edge.
  line(ctx, cloud, LEAD.colour, 10);
  fill(ctx, cloud, '#eef4fc');
}

/** A sailor who knows what this boat runs on. */
function drawSailor(ctx: Ctx): void {
  const [face, cap] = [disc(0, 0, 12), shape('M-14 -4C-16 -20 16 -20 14 -4Z')];
  const torch = shape('M10 7L26 1L34 -8L43 8L30 11L14 17Z');
  for (const path of [face, cap, torch]) line(ctx, path, LEAD.colour, 7);
  fill(ctx, face, '#ffcf9e');
  fill(ctx, cap, '#ffffff');
  fill(ctx, torch, '#ffd21f');
  fill(ctx, disc(6, 1, 2.4), LEAD.colour);
}

const LASTS = 6;

export const sail: Pane = {
  hooks: [
    [-112, -184],
    [112, -184],
  ],
  outline: frame,
  glass(ctx, light) {
    leaded(ctx, frame, panes(light), { colour: '#2f6ca4', width: 4 }, 194);
    line(ctx, frame, LEAD.colour, 10);
  },
  marks: { radius: 168, quarter: '#ffd04f', hour: '#ffffff' },
  hands({ ctx, hour, minute, dark, figure }) {
    at(ctx, 0, 0, () => figure('ray', 100, (part) => drawRay(part, dark), -90), minute);
    at(ctx, 0, 0, () => figure('wake', 60, drawWake, -56), hour);
  },
  live({ ctx, now, hour, dark, figure }) {
    const stir = now.notice || 1 - now.settle;
    at(ctx, 0, 0, () => figure('sun', 54, (part) => drawSun(part, dark)), 0, 0.85 + stir * 0.16);
    // A cloud covers what it sails on, and somebody on board has brought a torch.
    const time = sinceOf(now, 1228, LASTS);
    const shade = during(time, 0, 4.9, 0.5);
    if (shade) at(ctx, 0, 0, () => figure('cloud', 76, drawCloud), 0, shade * 0.74);
    const torch = during(time, 2.6, 5.2, 0.15);
    // By day the cloud leaves 1 - 0.9 = 0.1 of the light; the torch undoes the shade and adds
    // 0.25, which makes 1.25. On a quiet, fully dark night it is 0.6.
    const lit = (1 - dark * 0.4) * (1 - during(time, 0.3, 5.4, 0.5) * 0.9 * (1 - torch)) + torch * 0.25;
    // The value goes into the boat's figure name, so steps of an eighth keep the number of
    // different boats small: 0.6 becomes 0.625.
    const full = Math.round(lit * 8) / 8;
    const there = during(time, 1.7, 5.8, 0.4);
    // Only the place follows the hour; the boat itself stays upright but for its rocking. At three
    // o'clock this gives 106 and 0.
    const [x, y] = [Math.sin(hour) * COURSE, -Math.cos(hour) * COURSE];
    const paint = () => {
      figure(`boat ${full}`, 58, (part) => drawBoat(part, full));
      if (there) at(ctx, -38, 8 + (1 - there) * 12, () => figure('sailor', 50, drawSailor), 0, there * 1.15);
      if (torch) fill(ctx, polygon([4, 6], [22, -54], [52, -34], [46, 10]), `rgba(255,236,120,${torch * 0.7})`);
    };
    at(ctx, x, y, paint, swing(now, 4) * 0.04 + swell(time, 2.6, 3.4) * 0.16, 0.88);
  },
};
