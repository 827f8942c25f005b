import { heightAt, smoothLine } from './curve';
import type { Fish } from './Fish';
import { createLayer, FINENESS, type Layer, ROOM } from './layer';
import { scaleAt } from './scales';

/**
 * How far the flank stands out at each pixel: a fish is a flat egg that thins out into its fins, with a groove behind
 * its gill cover.
 */
function raiseBody({ back, belly, gill, mouth }: Fish): Float32Array {
  const [width, height] = [ROOM.width * FINENESS, ROOM.height * FINENESS];
  const [upper, lower] = [smoothLine(back), smoothLine(belly)];
  const grooves = createLayer();
  grooves.lineWidth = 3;
  grooves.filter = `blur(${1.2 * FINENESS}px)`;
  for (const line of [gill, mouth]) {
    const path = new Path2D();
    for (const [x, y] of smoothLine(line)) path.lineTo(x, y);
    grooves.stroke(path);
  }
  const carved = grooves.getImageData(0, 0, width, height).data;
  const raised = new Float32Array(width * height);
  for (let column = 0; column < width; column++) {
    const x = (column + 0.5) / FINENESS - ROOM.left;
    const [top, bottom] = [heightAt(upper, x), heightAt(lower, x)];
    const half = Math.max(4, (bottom - top) / 2);
    for (let row = 0; row < height; row++) {
      const off = ((row + 0.5) / FINENESS - ROOM.top - top) / half - 1;
      const at = row * width + column;
      raised[at] = 0.62 * half * Math.exp(-1.25 * off * off) - (1.9 * (carved[at * 4 + 3] ?? 0)) / 255;
    }
  }
  return raised;
}

const LIGHT = [-0.3, -0.72, 0.626] as const;
/** Length of the line halfway between the light and the one who looks. */
const HALFWAY = Math.hypot(LIGHT[0], LIGHT[1], LIGHT[2] + 1);

/** Lets light from above fall on what `lit` covers, and shows the scales. */
export function lightBody(context: Layer, lit: Layer, fish: Fish): void {
  const [width, height] = [ROOM.width * FINENESS, ROOM.height * FINENESS];
  const raised = raiseBody(fish);
  const covered = lit.getImageData(0, 0, width, height).data;
  const picture = context.getImageData(0, 0, width, height);
  const { data } = picture;
  const { size, depth, rim } = fish.scales;
  const rimTone = rim ? [1, 3, 5].map((at) => Number.parseInt(rim.slice(at, at + 2), 16)) : null;
  const gill = fish.gill[1]?.[0] ?? 0;
  for (let at = width + 1; at < width * height - width - 1; at++) {
    const cover = (covered[at * 4 + 3] ?? 0) / 255;
    if (cover === 0) continue;
    const x = (at % width) / FINENESS - ROOM.left;
    const y = Math.floor(at / width) / FINENESS - ROOM.top;
    const scale = scaleAt(x, y, size);
    // None on the face.
    const scaled = ((depth * (covered[at * 4] ?? 0)) / 255) * Math.min(1, Math.max(0, (x - gill + 26) / 40));
    const ridge = Math.max(0, scale.edge - 0.8) * 5 * scaled;
    const slopeX =
      ((raised[at + 1] ?? 0) - (raised[at - 1] ?? 0)) * 0.5 * FINENESS +
      scaled * (0.35 * (scale.edge - 0.5) + (scale.tone - 0.5) * 0.18);
    const slopeY = ((raised[at + width] ?? 0) - (raised[at - width] ?? 0)) * 0.5 * FINENESS;
    const length = Math.hypot(slopeX, slopeY, 1);
    const towards = -slopeX * LIGHT[0] - slopeY * LIGHT[1];
    const facing = Math.max(0, (towards + LIGHT[2]) / length);
    const glance = Math.max(0, (towards + LIGHT[2] + 1) / length / HALFWAY);
    const shine = glance ** 26 * fish.gloss * (0.8 + 0.4 * scale.tone * scaled) * 0.55;
    const shade = 0.54 + 0.54 * facing - ridge * 0.15;
    const dark = Math.max(0, 1 - shade);
    for (let part = 0; part < 3; part++) {
      const own = data[at * 4 + part] ?? 0;
      const worn = rimTone ? own + ((rimTone[part] ?? 0) - own) * Math.min(1, ridge * 1.6) : own;
      // In the shadow colours grow deeper rather than grey, and what is white turns blue.
      const deep = 255 * (worn / 255) ** (1 + 1.3 * dark);
      const seen = deep * (Math.min(shade, 1.06) + dark * (0.28 + 0.12 * part)) + 255 * shine;
      data[at * 4 + part] = own + (seen - own) * cover;
    }
  }
  context.putImageData(picture, 0, 0);
}
