import { chance } from '../kit/chance';
import { clear, darker, lighter, mix } from '../kit/colour';
import { fill, lifted, line } from '../kit/materials';
import { polygon, shape } from '../kit/shapes';

export interface Light {
  /** 1 by night. */
  readonly dark: number;
  /** 1 while the sun stands low and colours the sky. */
  readonly low: number;
  readonly sky: string;
}

type Ctx = CanvasRenderingContext2D;
type Point = readonly [x: number, y: number];

/** One pane of glass. What lies over others covers them. */
export type Piece = readonly [path: Path2D, colour: string];

export interface Lead {
  readonly colour: string;
  /** Between the panes; round the whole it's twice as wide. */
  readonly width: number;
  /** What hangs free before the glass has no putty at its edges, which would take its light. */
  readonly isFree?: boolean;
}

/** A part of a ring around the middle, between two radii and two shares of the circle. */
export function sector(inner: number, outer: number, from: number, to: number): Path2D {
  const path = new Path2D();
  const turn = (share: number) => share * Math.PI * 2 - Math.PI / 2;
  path.arc(0, 0, outer, turn(from), turn(to));
  path.arc(0, 0, inner, turn(to), turn(from), true);
  path.closePath();
  return path;
}

/** A place on a circle around the middle. */
export function around(radius: number, share: number): Point {
  return [Math.sin(share * Math.PI * 2) * radius, -Math.cos(share * Math.PI * 2) * radius];
}

/** Panes as a glazier cuts them from odd pieces: each holds all that lies nearest to its seed. */
export function shards(seeds: readonly Point[], reach: number): readonly Path2D[] {
  return seeds.map(([x, y]) => {
    let cell: readonly Point[] = [
      [-reach, -reach],
      [reach, -reach],
      [reach, reach],
      [-reach, reach],
    ];
    for (const [otherX, otherY] of seeds) {
      const [awayX, awayY] = [otherX - x, otherY - y];
      if (!awayX && !awayY) continue;
      const beyond = ([px, py]: Point) => (px - (x + otherX) / 2) * awayX + (py - (y + otherY) / 2) * awayY;
      cell = cell.flatMap((point, index) => {
        const next = cell[(index + 1) % cell.length] ?? point;
        const [here, there] = [beyond(point), beyond(next)];
        const share = here / (here - there);
        const cut: Point = [point[0] + (next[0] - point[0]) * share, point[1] + (next[1] - point[1]) * share];
        return [...(here <= 0 ? [point] : []), ...(here < 0 !== there < 0 ? [cut] : [])];
      });
    }
    return polygon(...cell);
  });
}

/** A pane of sky. While the sun stands low they turn to its colour one after the other: half-way, all would be grey. */
export function skyPane(part: number, blue: string, glow: string, { dark, low, sky }: Light): string {
  const order = ((part * 5) % 12) / 12;
  const turned = Math.min(1, Math.max(0, (low * 1.5 - order) * 5));
  return mix(mix(blue, '#5a68c8', dark * 0.8), mix(sky, glow, 0.6), turned);
}

/** Panes set in lead within an outline, with the streaks of blown glass. `reach` is how far out they lie. */
export function leaded(ctx: Ctx, outline: Path2D, pieces: readonly Piece[], lead: Lead, reach: number): void {
  lifted(ctx, outline, lead.colour, 5, 0.3);
  ctx.save();
  ctx.clip(outline);
  const next = chance(6);
  for (const [path, colour] of pieces) {
    const tone = lead.isFree ? colour : mix(colour, next() < 0.5 ? '#ffffff' : '#201040', next() * 0.12);
    const slant = (next() - 0.5) * reach;
    const shade = ctx.createLinearGradient(-slant, -reach, slant, reach);
    shade.addColorStop(0, lighter(tone, lead.isFree ? 0.1 : 0.17));
    shade.addColorStop(0.5, tone);
    shade.addColorStop(1, darker(tone, lead.isFree ? 0.06 : 0.18));
    ctx.save();
    ctx.clip(path);
    fill(ctx, path, shade);
    for (let streak = 0; streak < 6; streak += 1) {
      const x = (next() * 2 - 1) * reach;
      const bend = reach * 0.17;
      const flow = shape(
        `M${x.toFixed(0)} ${-reach}C${(x + bend).toFixed(0)} ${(-reach / 3).toFixed(0)} ${(x - bend).toFixed(0)} ${(reach / 3).toFixed(0)} ${(x + bend / 2).toFixed(0)} ${reach}`,
      );
      line(ctx, flow, streak % 2 ? 'rgba(20,10,60,.06)' : 'rgba(255,255,255,.09)', reach * (0.02 + next() * 0.08));
    }
    // Putty and the lead's own shadow take the light from the edges.
    if (!lead.isFree) for (const wide of [4, 2.4]) line(ctx, path, clear(darker(tone, 0.7), 0.17), lead.width * wide);
    ctx.restore();
    line(ctx, path, lead.colour, lead.width);
    line(ctx, path, lighter(lead.colour, 0.3), lead.width * 0.26);
  }
  ctx.restore();
  line(ctx, outline, lead.colour, lead.width * 2);
  line(ctx, outline, lighter(lead.colour, 0.35), lead.width * 0.45);
}
