import { chance } from '../kit/chance';
import { EDGE } from '../kit/stage';
import { grain, soft } from './grain';
import type { HourLight, Rgb } from './hours';
import { distanceAt, FOOT, VIEW, WATER_LEVEL, WATER_RADIUS } from './shapeOfBowl';

/** What a ray through each pixel meets. */
interface Cast {
  readonly edge: number;
  readonly cover: Float32Array;
  /** Normal and place, three numbers each. */
  readonly normal: Float32Array;
  readonly place: Float32Array;
}

/** What can be seen of the bowl itself, and what the water mirrors of it. */
export interface Casts {
  readonly direct: Cast;
  readonly mirrored: Cast;
}

const TOP = 208;
const ENOUGH = 0.12;
const LONGEST = TOP / VIEW.down;

function createCast(edge: number): Cast {
  const pixels = edge * edge;
  return {
    edge,
    cover: new Float32Array(pixels),
    normal: new Float32Array(pixels * 3),
    place: new Float32Array(pixels * 3),
  };
}

/** Follows a ray that goes down with `fall` 1 and up with -1, and notes in `cast` where it comes closest to the clay. */
function follow(cast: Cast, at: number, x: number, fromY: number, fromZ: number, fall: number, end: number): void {
  let way = 0;
  let closest = 1000;
  let closestWay = 0;
  for (let step = 0; step < 70 && way < end; step += 1) {
    const y = fromY + VIEW.flat * way;
    const near = distanceAt(Math.sqrt(x * x + y * y), fromZ - fall * VIEW.down * way);
    if (near < closest) {
      closest = near;
      closestWay = way;
    }
    if (near < ENOUGH) break;
    way += Math.max(0.3, near * 0.92);
  }
  const cover = closest < ENOUGH ? 1 : 1 - ((closest - ENOUGH) * cast.edge) / EDGE;
  if (cover <= 0) return;
  const y = fromY + VIEW.flat * closestWay;
  const z = fromZ - fall * VIEW.down * closestWay;
  const radius = Math.hypot(x, y) || 1;
  const outward = distanceAt(radius + 2, z) - distanceAt(Math.max(0, radius - 2), z);
  const upward = distanceAt(radius, z + 2) - distanceAt(radius, z - 2);
  const long = Math.hypot(outward, upward) || 1;
  cast.cover[at] = cover;
  cast.normal[at * 3] = (outward / long) * (x / radius);
  cast.normal[at * 3 + 1] = (outward / long) * (y / radius);
  cast.normal[at * 3 + 2] = upward / long;
  cast.place[at * 3] = x;
  cast.place[at * 3 + 1] = y;
  cast.place[at * 3 + 2] = z;
}

/** Sends a ray through every pixel of a square picture of the face. */
export function castBowl(edge: number): Casts {
  const [direct, mirrored] = [createCast(edge), createCast(edge)];
  const water = (TOP - WATER_LEVEL) / VIEW.down;
  for (let py = 0; py < edge; py += 1) {
    const up = FOOT.y - ((py + 0.5) * EDGE) / edge;
    for (let px = 0; px < edge; px += 1) {
      const x = ((px + 0.5) * EDGE) / edge - FOOT.x;
      if (Math.abs(x) > 212) continue;
      const at = py * edge + px;
      const fromY = (up - TOP * VIEW.flat) / VIEW.down;
      const waterY = fromY + VIEW.flat * water;
      const isOverWater = Math.hypot(x, waterY) < WATER_RADIUS;
      follow(direct, at, x, fromY, TOP, 1, isOverWater ? water : LONGEST);
      if (isOverWater) follow(mirrored, at, x, waterY, WATER_LEVEL, -1, 60);
    }
  }
  return { direct, mirrored };
}

interface Run {
  readonly angle: number;
  readonly half: number;
  readonly end: number;
}

/** Where glaze ran down before it set. */
const runs: readonly Run[] = (() => {
  const next = chance(19);
  return Array.from({ length: 19 }, (_, index) => ({
    angle: ((index + 0.25 + next() * 0.5) / 19) * Math.PI * 2,
    half: 7 + next() * 9,
    end: 104 - next() ** 1.3 * 66,
  }));
})();

/** How far inside the glaze a point of the outer wall lies, in units; below 0 there is bare clay. */
function glazeDepth(angle: number, height: number): number {
  const wave = 122 + Math.sin(angle * 5 + 1) * 4 + Math.sin(angle * 3) * 5;
  let depth = height - wave;
  for (const { angle: middle, half, end } of runs) {
    let off = angle - middle;
    if (off > Math.PI) off -= Math.PI * 2;
    if (off < -Math.PI) off += Math.PI * 2;
    const across = Math.abs(off) * 190;
    if (across > half + 26) continue;
    const own = half - Math.hypot(across, Math.min(0, height - end - half));
    const near = Math.max(0, 16 - Math.abs(own - depth)) / 16;
    depth = Math.max(own, depth) + near * near * 4;
  }
  return depth;
}

const CLAY: Rgb = [0.3, 0.115, 0.06];
const MILK: Rgb = [0.86, 0.82, 0.72];
const POOLED: Rgb = [0.62, 0.74, 0.78];
const CARAMEL: Rgb = [0.42, 0.2, 0.07];
const COBALT: Rgb = [0.025, 0.06, 0.34];

/** What a point of the wall is made of; one record serves all points. */
const surface = { red: 0, green: 0, blue: 0, gloss: 0, tiltX: 0, tiltZ: 0 };

function stain([red, green, blue]: Rgb, share: number): void {
  surface.red += (red - surface.red) * share;
  surface.green += (green - surface.green) * share;
  surface.blue += (blue - surface.blue) * share;
}

function readSurface(x: number, y: number, z: number, radius: number, outward: number): void {
  const angle = Math.atan2(x, y);
  const along = (angle + 7) * 190;
  const isInside = radius < 187 && outward < 0.2;
  const depth = isInside || z > 160 ? 40 : glazeDepth(angle, z);
  surface.tiltX = 0;
  surface.tiltZ = 0;
  if (depth < 0) {
    const ring = Math.sin(z * 1.15 + grain(along * 0.04, z * 0.1) * 5);
    stain(CLAY, 1);
    stain([0, 0, 0], 0.18 - grain(along * 0.3, z * 1.3) * 0.3 - ring * 0.05);
    surface.gloss = 0.05;
    surface.tiltZ = ring * 0.09;
    return;
  }
  surface.gloss = 1;
  const edge = Math.max(0, 1 - depth / 7);
  if (edge) {
    // Where it ended the glaze stands up like a drop.
    const lean = edge * 0.56;
    surface.tiltX = (glazeDepth(angle + 0.8 / 190, z) - glazeDepth(angle - 0.8 / 190, z)) * lean;
    surface.tiltZ = (glazeDepth(angle, z + 0.8) - glazeDepth(angle, z - 0.8)) * lean;
  }
  stain(MILK, 1);
  stain(POOLED, soft(9, 1, depth) * 0.55 + grain(along * 0.05, z * 0.05) * 0.14);
  stain(CARAMEL, soft(1.4, 0, depth));
  if (z > 184) {
    // On the lip it is thin, and the clay comes through.
    stain(CARAMEL, soft(186, 193, z + grain(along * 0.12, 3) * 4) * 0.72);
    const hour = ((((angle / (Math.PI * 2)) * 12) % 3) + 3) % 3;
    const dot = hour < 0.5 || hour > 2.5 ? 7.4 : 4.6;
    // On the lip's side that can be seen.
    const middle = 186 - (y / radius) * 3.5;
    const aside = (Math.abs(hour - Math.round(hour)) / 12) * Math.PI * 2 * 187;
    const off = Math.hypot(aside, radius - middle, (z - 195) * 0.7) + grain(along * 0.2, radius * 0.2);
    stain(COBALT, soft(dot + 0.8, dot - 0.8, off) * 0.96);
  }
  if (grain(along * 0.62, z * 0.62) > 0.9) stain(CARAMEL, 0.5);
}

/** The bowl in the light of an hour. `from` points towards sun or moon. */
export function glazeBowl(cast: Cast, light: HourLight, from: Rgb): ImageData {
  const { edge, cover, normal, place } = cast;
  const image = new ImageData(edge, edge);
  const { data } = image;
  const long = Math.hypot(...from);
  const [lx, ly, lz] = [from[0] / long, from[1] / long, from[2] / long];
  const warm: Rgb = [1 * light.lamp, 0.52 * light.lamp, 0.2 * light.lamp];
  for (let at = 0; at < cover.length; at += 1) {
    const alpha = cover[at] as number;
    if (!alpha) continue;
    const x = place[at * 3] as number;
    const y = place[at * 3 + 1] as number;
    const z = place[at * 3 + 2] as number;
    let nx = normal[at * 3] as number;
    let ny = normal[at * 3 + 1] as number;
    let nz = normal[at * 3 + 2] as number;
    const radius = Math.hypot(x, y) || 1;
    const outward = (nx * x + ny * y) / radius;
    readSurface(x, y, z, radius, outward);
    const { red, green, blue, gloss, tiltX, tiltZ } = surface;
    // Tangents of the wall: around the bowl, and up.
    nx -= (y / radius) * tiltX;
    ny += (x / radius) * tiltX;
    nz -= tiltZ;
    const size = 1 / Math.hypot(nx, ny, nz);
    nx *= size;
    ny *= size;
    nz *= size;

    const facing = nx * lx + ny * ly + nz * lz;
    const isInside = outward < 0 && radius < 190;
    const ground = isInside ? 1 : 0.32 + 0.68 * soft(0, 96, z);
    const within = isInside ? 0.62 + 0.38 * soft(150, 178, z) : 1;
    const shadowed = isInside ? soft(-0.1, 0.5, facing) : 1;
    const key = Math.max(0, (facing + 0.16) / 1.16) * shadowed * 1.02;
    const open = (0.5 + 0.5 * nz) * ground * within;
    const under = (0.5 - 0.5 * nz) * ground * 0.34;
    // The lamp stands to the right, a little behind the viewer.
    const glow = Math.max(0, nx * 0.8 - ny * 0.42 + nz * 0.42) ** 1.4 * 0.8 * within;

    // What the glaze mirrors: the view bent at the surface.
    const look = ny * VIEW.flat - nz * VIEW.down;
    const mx = -2 * look * nx;
    const my = VIEW.flat - 2 * look * ny;
    const mz = -VIEW.down - 2 * look * nz;
    const rim = 0.045 + 0.5 * (1 - Math.abs(look)) ** 5;
    const sunny = Math.max(0, mx * lx + my * ly + mz * lz);
    // A window with a cross in it.
    const side = mx * ly - my * lx;
    const high = mz - lz;
    const pane =
      sunny > 0.6
        ? soft(0.3, 0.26, Math.abs(side)) *
          soft(0.27, 0.23, Math.abs(high)) *
          (0.25 + 0.75 * soft(0.012, 0.03, Math.abs(side)) * soft(0.012, 0.03, Math.abs(high)))
        : 0;
    // Another one stands on the belly.
    const wall = isInside || z > 176 ? 0 : soft(0.2, 0.17, Math.abs(nx + 0.44)) * soft(0.17, 0.14, Math.abs(nz - 0.24));
    const bars = 0.2 + 0.8 * soft(0.008, 0.02, Math.abs(nx + 0.44)) * soft(0.01, 0.022, Math.abs(nz - 0.26));
    const bulb = Math.max(0, mx * 0.8 - my * 0.42 + mz * 0.42) ** 60;
    const mirrored = soft(-0.15, 0.5, mz);

    const out = at * 4;
    for (let part = 0; part < 3; part += 1) {
      const sun = light.sun[part] as number;
      const sky = light.sky[part] as number;
      const lamp = warm[part] as number;
      const lit =
        (part === 0 ? red : part === 1 ? green : blue) * (sun * key + sky * (open * 0.86 + under) + lamp * glow);
      const shine =
        gloss *
        (rim * mirrored * (sky * 1.3 + sun * 0.3) +
          (pane + wall * bars * 0.2) * (sun * 0.62 + sky * 0.2) +
          bulb * lamp * 0.7);
      data[out + part] = 255 * Math.sqrt(lit + shine);
    }
    data[out + 3] = 255 * alpha;
  }
  return image;
}
