import { mix } from './colour';

/** How the light of an hour falls. */
export interface Daylight {
  /** What the light makes of white. */
  readonly tint: string;
  /** The sky that it comes from. */
  readonly sky: string;
  /** 0 by day, 1 when lamps are needed. */
  readonly dark: number;
}

type Hour = readonly [hour: number, tint: string, sky: string, dark: number];

/** A day whose sun rises at six and sets at eighteen. */
const DAY: readonly Hour[] = [
  [0, '#4b5cab', '#1b2358', 1],
  [4.6, '#5163b3', '#222c69', 1],
  [5.6, '#a58bc4', '#7a6bb5', 0.7],
  [6.5, '#ffc3a0', '#ffb08a', 0.15],
  [8, '#ffe6c2', '#ffe0ae', 0],
  [11, '#fffaf0', '#fff3d0', 0],
  [14, '#fff8e6', '#ffefc4', 0],
  [16.4, '#ffe0ac', '#ffd489', 0],
  [17.7, '#ffb27c', '#ff9c64', 0.15],
  [18.5, '#b57fae', '#b0629a', 0.6],
  [19.6, '#5a63b4', '#3a3c8c', 1],
  [24, '#4b5cab', '#1b2358', 1],
];

/** The hour on the scale of `DAY` when the sun is up from `rise` to `set`. */
function sunHour(hour: number, rise: number, set: number): number {
  if (hour < rise) return (hour / rise) * 6;
  if (hour < set) return 6 + ((hour - rise) / (set - rise)) * 12;
  return 18 + ((hour - set) / (24 - set)) * 6;
}

export function daylightAt(hour: number, rise = 6.5, set = 19): Daylight {
  const sun = sunHour(hour, rise, set);
  const next = Math.max(
    1,
    DAY.findIndex(([from]) => from > sun),
  );
  const [a, b] = [DAY[next - 1], DAY[next]];
  if (!a || !b) return { tint: '#ffffff', sky: '#ffffff', dark: 0 };
  const share = (sun - a[0]) / (b[0] - a[0]);
  return { tint: mix(a[1], b[1], share), sky: mix(a[2], b[2], share), dark: a[3] + (b[3] - a[3]) * share };
}

/**
 * The hour in steps of a quarter, for what is drawn anew only when the light has changed. A step falls into the
 * middle of a minute, so that it never holds up the act of the full one.
 */
export const lightHour = (time: number): number => Math.floor(((time + 86_370) % 86_400) / 900) / 4;

/** How far the light has come since its last step, 0 to 1: `lightHour` takes it at one time, `lightOf` at another. */
export const lightShare = (time: number): number => Math.min(1, (time + 870) % 900, (time + 450) % 900);

/** 1 when the sun rises or sets and paints the sky, 0 two hours from it. */
export const lowSun = (hour: number): number =>
  Math.max(0, 1 - Math.min(Math.abs(hour - 6.75), Math.abs(hour - 18.75)) / 2);

/** Puts all that is drawn so far under a light of this colour. */
export function tinted(ctx: CanvasRenderingContext2D, tint: CanvasRenderingContext2D['fillStyle']): void {
  const { canvas } = ctx;
  const outline = document.createElement('canvas');
  outline.width = canvas.width;
  outline.height = canvas.height;
  outline.getContext('2d')?.drawImage(canvas, 0, 0);
  ctx.save();
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  // Over half-clear pixels the light itself would show, and shadows become halos: laid over themselves they grow solid.
  for (let coat = 0; coat < 6; coat += 1) ctx.drawImage(canvas, 0, 0);
  ctx.globalCompositeOperation = 'multiply';
  ctx.fillStyle = tint;
  ctx.fillRect(0, 0, canvas.width, canvas.height);
  ctx.globalCompositeOperation = 'destination-in';
  ctx.drawImage(outline, 0, 0);
  ctx.restore();
}
