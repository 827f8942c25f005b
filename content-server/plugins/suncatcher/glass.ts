import { chance } from '../kit/chance';
import { darker, lighter, mix } from '../kit/colour';
import { fill, lifted, line } from '../kit/materials';
import { shape } from '../kit/shapes';

export interface Light {
  /** 1 by night. */
  readonly dark: number;
  /** 1 while the sun stands low and colours the sky. */
  readonly low: number;
  readonly sky: string;
}

type Ctx = CanvasRenderingContext2D;

/** One pane of glass. What lies over others covers them. */
export type Piece = readonly [path: Path2D, colour: string];

export interface Lead {
  readonly colour: string;
  /** Between the panes; round the whole it's twice as wide. */
  readonly width: number;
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
export function around(radius: number, share: number): readonly [x: number, y: number] {
  return [Math.sin(share * Math.PI * 2) * radius, -Math.cos(share * Math.PI * 2) * radius];
}

/** A pane of sky. When the sun stands low they turn one after the other: half-way between, all would be grey. */
export function skyPane(part: number, blue: string, { dark, low, sky }: Light): string {
  const order = ((part * 5) % 12) / 12;
  const turned = Math.min(1, Math.max(0, (low * 1.5 - order) * 5));
  return mix(mix(blue, '#8fa4ff', dark * 0.8), mix(sky, '#ff8f6a', 0.25), turned);
}

/** Panes set in lead within an outline, with the streaks of blown glass. `reach` is how far out they lie. */
export function leaded(ctx: Ctx, outline: Path2D, pieces: readonly Piece[], lead: Lead, reach: number): void {
  lifted(ctx, outline, lead.colour, 7, 0.34);
  ctx.save();
  ctx.clip(outline);
  const next = chance(6);
  for (const [path, colour] of pieces) {
    const tone = mix(colour, '#ffffff', next() * 0.12);
    const shade = ctx.createLinearGradient(-reach * 0.7, -reach, reach * 0.7, reach);
    shade.addColorStop(0, lighter(tone, 0.3));
    shade.addColorStop(0.55, tone);
    shade.addColorStop(1, darker(tone, 0.2));
    fill(ctx, path, shade);
    ctx.save();
    ctx.clip(path);
    for (let streak = 0; streak < 3; streak += 1) {
      const x = (next() * 2 - 1) * reach;
      const bend = reach * 0.17;
      const flow = shape(
        `M${x.toFixed(0)} ${-reach}C${(x + bend).toFixed(0)} ${(-reach / 3).toFixed(0)} ${(x - bend).toFixed(0)} ${(reach / 3).toFixed(0)} ${(x + bend / 2).toFixed(0)} ${reach}`,
      );
      line(ctx, flow, 'rgba(255,255,255,.13)', reach * (0.03 + next() * 0.06));
    }
    ctx.restore();
    line(ctx, path, lead.colour, lead.width);
    line(ctx, path, lighter(lead.colour, 0.3), lead.width * 0.28);
  }
  ctx.restore();
  line(ctx, outline, lead.colour, lead.width * 2);
  line(ctx, outline, lighter(lead.colour, 0.35), lead.width * 0.45);
}
