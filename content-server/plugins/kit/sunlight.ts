import { clear, lighter, mix } from './colour';
import { daylightAt, tinted } from './daylight';
import { fill } from './materials';
import { disc } from './shapes';

/** What the light of a night makes of white, where it falls first and where it hardly comes. */
export type NightLight = readonly [near: string, far: string];

export const lampLight: NightLight = ['#fff1d6', '#a98aa6'];
/** Violet, so that yellow and brown don't turn to mud. */
export const moonLight: NightLight = ['#c3bbf2', '#8a74c6'];

/** The light on something that lies free on the desktop. */
export interface Sunlight {
  /** 1 when the sun stands in the east, on the left, -1 in the west; at night 0. */
  readonly side: number;
  readonly dark: number;
  /** What it makes of white where it falls first, and where it hardly comes. */
  readonly near: string;
  readonly far: string;
}

export function sunlightAt(hour: number, night: NightLight): Sunlight {
  const { tint, dark } = daylightAt(hour);
  const way = Math.min(1, Math.max(0, (hour - 6.5) / 12.5));
  return {
    side: Math.cos(way * Math.PI) * (1 - dark),
    dark,
    near: mix(lighter(tint, 0.6), night[0], dark),
    far: mix(mix(tint, '#d9c8e8', 0.35), night[1], dark),
  };
}

/** Puts all that is drawn so far into the light: by day it comes from where the sun is, at night from above. */
export function sunlit(ctx: CanvasRenderingContext2D, { side, dark, near, far }: Sunlight): void {
  const size = ctx.canvas.width;
  const [x, y] = [size * (0.5 - side * 0.4), size * (0.2 + dark * 0.22)];
  const light = ctx.createRadialGradient(x, y, size * 0.1, x, y, size * (0.95 - dark * 0.32));
  light.addColorStop(0, near);
  light.addColorStop(1, far);
  tinted(ctx, light);
}

/** The moon catches one edge of what is round and fills the picture, so that it stands out from a dark desktop. */
export function moonEdge(ctx: CanvasRenderingContext2D, { dark }: Sunlight): void {
  if (dark === 0) return;
  const edge = ctx.createRadialGradient(253, 259, 219, 253, 259, 238);
  edge.addColorStop(0, clear('#9db4ff', 0));
  edge.addColorStop(1, clear('#b9caff', 0.85 * dark));
  ctx.save();
  ctx.globalCompositeOperation = 'source-atop';
  fill(ctx, disc(240, 240, 240), edge);
  ctx.restore();
}

/** The shadow of all that is drawn so far; it points away from the sun. */
export function throwShadow(ctx: CanvasRenderingContext2D, { side }: Sunlight): void {
  const { canvas } = ctx;
  const away = canvas.width * 3;
  const k = canvas.width / 480;
  ctx.save();
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.globalCompositeOperation = 'destination-over';
  ctx.shadowColor = 'rgba(28,16,48,.34)';
  ctx.shadowBlur = 13 * k;
  ctx.shadowOffsetX = away + side * 5 * k;
  ctx.shadowOffsetY = 6 * k;
  ctx.drawImage(canvas, -away, 0);
  ctx.restore();
}
