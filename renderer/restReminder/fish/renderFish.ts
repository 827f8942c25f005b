import { fishSheets } from '../../../shared/restReminder/fishSheets';
import { fishFactor } from './fishSurface';
import { smallerBody } from './smallerBody';

export interface SwimPose {
  /** 0 to 1: where the tail is in its beat. */
  readonly beat: number;
  /** 0 to 1: how hard the fish swims. */
  readonly effort: number;
  /** Seconds. */
  readonly time: number;
}

const SLICES = 32;
/** Units that a fish reaches at most; the rest of the surface is room to move. */
const REACH = 96;
/** Each slice goes on a little under the next one, so that no gaps show. */
const OVERLAP = 0.4;

const largestSide = Math.max(
  ...fishSheets.flatMap(({ bodies }) => bodies.flatMap(({ width, height }) => [width, height])),
);

function scaleOf(bitmap: ImageBitmap): number {
  const factor = fishFactor(bitmap);
  // The application's own fish keep their sizes beside each other.
  if (factor === undefined) return REACH / largestSide;
  return (REACH * Math.min(1, factor)) / Math.max(bitmap.width, bitmap.height);
}

const slices = Array.from({ length: SLICES }, (_, index) => {
  const place = (index + 0.5) / SLICES;
  const weights = { tail: Math.max(0, (place - 0.72) / 0.28), wave: Math.max(0, (place - 0.3) / 0.7) ** 2 };
  return { index, count: 1, place, ...weights };
});
const meanTail = slices.reduce((sum, { tail }) => sum + tail, 0) / SLICES;
/** The head moves in one piece. */
const headLength = slices.findIndex(({ wave }) => wave > 0);
const pieces = slices
  .slice(headLength - 1)
  .map((slice, place) => (place ? slice : { ...slice, index: 0, count: headLength }));

const amplitudeOf = ({ effort }: SwimPose): number => 0.5 + 1.6 * effort;

/** About how many units the tail, which moves most, can have moved between two poses. */
export function swimDistance(from: SwimPose, to: SwimPose): number {
  const beats = Math.abs(to.beat - from.beat);
  const turn = 2 * Math.PI * Math.min(beats, 1 - beats);
  return turn * amplitudeOf(to) + 1.6 * Math.abs(to.effort - from.effort) + 1.4 * Math.abs(to.time - from.time);
}

/** Draws a fish on a surface of 100 × 100 units: its head stays straight, a wave runs down its body to the tail. */
export function renderFish(
  context: Pick<CanvasRenderingContext2D, 'clearRect' | 'drawImage' | 'getTransform'>,
  bitmap: ImageBitmap,
  pose: SwimPose,
): void {
  const { beat, effort, time } = pose;
  context.clearRect(0, 0, 100, 100);
  const scale = scaleOf(bitmap);
  const [width, height] = [bitmap.width * scale, bitmap.height * scale];
  const phase = beat * 2 * Math.PI;
  const amplitude = amplitudeOf(pose);
  const squeeze = (0.06 + 0.16 * effort) * (0.5 + 0.5 * Math.sin(phase));
  const top = 50 - height / 2 + 0.8 * Math.sin(1.7 * time);
  const body = smallerBody(bitmap, scale * context.getTransform().a);
  const source = body.width / SLICES;
  let x = 50 - (width * (1 - squeeze * meanTail)) / 2;
  for (const { index, count, place, tail, wave } of pieces) {
    const shown = ((width * count) / SLICES) * (1 - squeeze * tail);
    const y = top + amplitude * wave * Math.sin(phase - 2.6 * place);
    const more = 1 + OVERLAP / shown;
    context.drawImage(body, index * source, 0, count * source * more, body.height, x, y, shown * more, height);
    x += shown;
  }
}
