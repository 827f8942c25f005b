import { chance } from '../kit/chance';
import { EDGE } from '../kit/stage';
import type { Moment } from '../kit/time';
import { type Pose, paintFish } from './fish';
import { LONG } from './fishSkin';
import { type Plane, spot } from './raster';
import { DIAL, VIEW } from './shapeOfBowl';
import type { Ring } from './water';

const LASTS = 1.5;
/** Where its middle is at the top of the leap: as high as the tail leaves room for. */
const TOP = { x: DIAL.x, y: 172 } as const;
const HALF = LONG / 2;
const FINEST = 1.25;

/** How much of its leap over the water is done; once an hour, and null else. */
export function leapAt({ minute, time }: Moment): number | null {
  const second = time % 60;
  return minute === 0 && second < LASTS ? second / LASTS : null;
}

/** Drops that are thrown up where the fish leaves the water and where it comes back. */
function splash(air: Plane, x: number, y: number, age: number): void {
  if (age < 0 || age > 0.9) return;
  const next = chance(6);
  for (let drop = 0; drop < 26; drop += 1) {
    const aside = (next() - 0.5) * 230;
    const up = 120 + next() * 190;
    spot(air, x + aside * age, y - up * age + 330 * age * age, 2 + next() * 3.4, 0xfff4e6, 0.95 - age);
  }
}

/** The rings of both splashes. */
export function leapRings(now: Moment, place: { readonly x: number; readonly y: number }): readonly Ring[] {
  const second = now.time % 60;
  if (now.minute !== 0 || second > LASTS + 3.5) return [];
  return [0, LASTS]
    .map((from) => second - from)
    .filter((age) => age >= 0 && age < 3.5)
    .map((age) => ({ ...place, age, strength: 8 * (1 - age / 3.5) }));
}

const canvas = document.createElement('canvas');

/** Draws the fish in the air: one somersault, away from the water and back into it. */
export function drawLeap(
  ctx: CanvasRenderingContext2D,
  share: number,
  pose: Pose,
  { x, y }: { readonly x: number; readonly y: number },
): void {
  const scale = Math.min(FINEST, ctx.getTransform().a);
  const edge = Math.ceil(EDGE * scale);
  canvas.width = edge;
  canvas.height = edge;
  const pen = canvas.getContext('2d');
  if (!pen) return;
  const image = pen.createImageData(edge, edge);
  const pixels = new Uint32Array(image.data.buffer);
  const face: Plane = { raster: { pixels, width: edge, height: edge }, left: 0, top: 0, across: scale, down: scale };
  const up = 4 * share * (1 - share);
  const near = 1 + up * 0.08;
  const flat = VIEW.down + up * (1 - VIEW.down);
  // It turns about its middle: about its nose the tail would leave the picture.
  const heading = pose.heading + share * Math.PI * 2;
  const middle = { x: x - Math.cos(pose.heading) * HALF, y: y - Math.sin(pose.heading) * HALF * VIEW.down };
  const left = middle.x + (TOP.x - middle.x) * up + Math.cos(heading) * HALF * near;
  const top = middle.y + (TOP.y - middle.y) * up + Math.sin(heading) * HALF * near * flat;
  paintFish(
    { ...face, left: left * scale, top: top * scale, across: scale * near, down: scale * near * flat },
    { ...pose, x: 0, y: 0, heading, bend: 0.6 * up, effort: 0.5 },
  );
  splash(face, x, y, share * LASTS);
  for (let at = 0; at < image.data.length; at += 4) {
    const cover = image.data[at + 3] as number;
    if (cover && cover < 255)
      for (let part = 0; part < 3; part += 1) image.data[at + part] = ((image.data[at + part] as number) * 255) / cover;
  }
  pen.putImageData(image, 0, 0);
  ctx.drawImage(canvas, 0, 0, edge / scale, edge / scale);
}
