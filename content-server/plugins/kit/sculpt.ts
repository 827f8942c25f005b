/*
 * Turns a list of rounded lumps into a shaded picture by sending one straight ray per pixel from
 * the viewer into a distance field. Each lump first becomes a piece with its sines, radii and
 * squared colour worked out once. The field merges the pieces, and the ray steps down along z
 * until it meets the surface or passes close by. There the same field yields the normal, the
 * openness and the shadow, while a second walk over the pieces blends colour, fur and gloss.
 * Pixels are handled in small tiles, so that each looks only at the pieces around it.
 */
import { chance } from './chance';

export type Vector = readonly [x: number, y: number, z: number];

/** A rounded piece of a figure; x points right, y down and z at the viewer. */
export interface Lump {
  readonly at: Vector;
  readonly size: Vector;
  /** Turned in the picture, and to the side, in radians. */
  readonly turn?: number;
  readonly yaw?: number;
  /**
   * Must be a sign and six hex digits, as in '#ff8000'; a short form with three digits would be
   * read as another colour.
   */
  readonly colour: string;
  /** How far it flows into what it touches, in units; 0 sets it hard against it. */
  readonly join?: number;
  /** Length of its hair. */
  readonly fur?: number;
  readonly gloss?: number;
  /** Nothing of it lies lower than this share of its height, from -1 to 1. */
  readonly cut?: number;
}

export interface Lighting {
  /** Towards the lamp. */
  readonly from: Vector;
  readonly lamp: Vector;
  readonly sky: Vector;
  readonly ground: Vector;
}

export interface Frame {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

interface Piece {
  readonly x: number;
  readonly y: number;
  readonly z: number;
  readonly cos: number;
  readonly sin: number;
  readonly yawCos: number;
  readonly yawSin: number;
  readonly rx: number;
  readonly ry: number;
  readonly rz: number;
  /**
   * Radius of a ball around the middle that holds the piece with its hair and part of its join; it
   * decides which tiles look at the piece and where rays start and end.
   */
  readonly reach: number;
  readonly join: number;
  /**
   * In units along the piece's own turned y axis. Null leaves the piece whole, since 0 is a real
   * cut that takes away the lower half.
   */
  readonly cut: number | null;
  readonly fur: number;
  readonly gloss: number;
  readonly colour: Vector;
}

const TILE = 8;
const HIT = 0.08;
const FAR = 1e4;

/** Squares are near enough to light. */
const linear = (colour: string): Vector => {
  const value = Number.parseInt(colour.slice(1), 16);
  return [((value >> 16) / 255) ** 2, (((value >> 8) & 255) / 255) ** 2, ((value & 255) / 255) ** 2];
};

function pieceOf(lump: Lump): Piece {
  const { turn = 0, yaw = 0, join = 0, fur = 0, gloss = 0.1 } = lump;
  const [x, y, z] = lump.at;
  const [rx, ry, rz] = lump.size;
  return {
    ...{ x, y, z, rx, ry, rz, join, fur, gloss },
    ...{ cos: Math.cos(turn), sin: Math.sin(turn), yawCos: Math.cos(yaw), yawSin: Math.sin(yaw) },
    reach: Math.max(rx, ry, rz) + join / 2 + fur + 1,
    cut: lump.cut === undefined ? null : lump.cut * ry,
    colour: linear(lump.colour),
  };
}

/**
 * Brings the point into the piece's own axes, undoing first the turn, then the yaw, and estimates
 * its distance to the ellipsoid: negative inside, 0 on the surface. For a ball of radius 10 and a
 * point 15 from its middle, inner is 1.5 and outer 0.15, which gives 1.5 * 0.5 / 0.15 = 5. With
 * unequal radii it is only near the truth. At the very middle outer is 0, so the smallest radius
 * stands in for a division by zero.
 */
function distanceTo(piece: Piece, px: number, py: number, pz: number): number {
  const dx = px - piece.x;
  const dy = py - piece.y;
  const dz = pz - piece.z;
  const flat = dx * piece.cos + dy * piece.sin;
  const y = dy * piece.cos - dx * piece.sin;
  const x = flat * piece.yawCos - dz * piece.yawSin;
  const z = flat * piece.yawSin + dz * piece.yawCos;
  const a = x / piece.rx;
  const b = y / piece.ry;
  const c = z / piece.rz;
  const inner = Math.sqrt(a * a + b * b + c * c);
  const [steepA, steepB, steepC] = [a / piece.rx, b / piece.ry, c / piece.rz];
  const outer = Math.sqrt(steepA * steepA + steepB * steepB + steepC * steepC);
  const away = outer > 1e-6 ? (inner * (inner - 1)) / outer : -Math.min(piece.rx, piece.ry, piece.rz);
  return piece.cut === null ? away : Math.max(away, y - piece.cut);
}

/** All pieces as one surface. */
function field(pieces: readonly Piece[], x: number, y: number, z: number): number {
  let nearest = FAR;
  for (const piece of pieces) {
    const own = distanceTo(piece, x, y, z);
    // Two surfaces melt together where their distances differ by less than the join. With a join
    // of 4 and both 1 away, near is 1 and the result 1 - 4 * 0.25 = 0, so the seam fills up. The
    // join of the later piece counts, so the order of lumps matters.
    const near = piece.join ? Math.max(0, piece.join - Math.abs(own - nearest)) / piece.join : 0;
    nearest = Math.min(own, nearest) - near * near * piece.join * 0.25;
  }
  return nearest;
}

/** What a point of the surface is made of; one record serves all points. */
const surface = { red: 0, green: 0, blue: 0, fur: 0, gloss: 0 };

/** Colours run into each other where the pieces do. */
function readSurface(pieces: readonly Piece[], x: number, y: number, z: number): void {
  let nearest = FAR;
  for (const piece of pieces) {
    const own = distanceTo(piece, x, y, z);
    const near = piece.join ? Math.max(0, piece.join - Math.abs(own - nearest)) / piece.join : 0;
    // Must follow the same blend as `field`, or colours would part from the shape. The first piece
    // gets a share of 1, which overwrites what the last point left in the record; equal distances
    // within a join give half each.
    const share = own < nearest ? 1 - near * near * 0.5 : near * near * 0.5;
    nearest = Math.min(own, nearest) - near * near * piece.join * 0.25;
    surface.red += (piece.colour[0] - surface.red) * share;
    surface.green += (piece.colour[1] - surface.green) * share;
    surface.blue += (piece.colour[2] - surface.blue) * share;
    surface.fur += (piece.fur - surface.fur) * share;
    surface.gloss += (piece.gloss - surface.gloss) * share;
  }
}

const hairs = (() => {
  const next = chance(31);
  return Float32Array.from({ length: 4096 }, next);
})();

/** A tuft of hair at a place, 0 to 1; hairs are longer than they are wide. */
function hairAt(x: number, y: number): number {
  // The table is a square of 64 by 64 that repeats; the masks also bring negative places back into
  // it.
  const at = (column: number, row: number) => hairs[((column & 63) << 6) | (row & 63)] as number;
  const [px, py] = [x * 0.9 + y * 0.35, y * 0.42 - x * 0.16];
  const [left, top] = [Math.floor(px), Math.floor(py)];
  const [right, down] = [px - left, py - top];
  const above = at(left, top) * (1 - right) + at(left + 1, top) * right;
  const below = at(left, top + 1) * (1 - right) + at(left + 1, top + 1) * right;
  return above + (below - above) * down;
}

/** Models a figure and lights it. The picture stands for `frame`, with `detail` pixels a unit. */
export function sculpt(frame: Frame, detail: number, light: Lighting, lumps: readonly Lump[]): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  const width = Math.max(1, Math.ceil(frame.width * detail));
  const height = Math.max(1, Math.ceil(frame.height * detail));
  canvas.width = width;
  canvas.height = height;
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  const image = ctx.createImageData(width, height);
  const pieces = lumps.map(pieceOf);
  // Without lumps these bounds are infinite, but then no tile has a piece near it and the picture
  // stays clear.
  const top = Math.max(...pieces.map(({ z, reach }) => z + reach));
  const bottom = Math.min(...pieces.map(({ z, reach }) => z - reach));
  const long = Math.hypot(...light.from);
  const [lx, ly, lz] = [light.from[0] / long, light.from[1] / long, light.from[2] / long];
  for (let tileY = 0; tileY < height; tileY += TILE) {
    for (let tileX = 0; tileX < width; tileX += TILE) {
      const middleX = frame.left + (tileX + TILE / 2) / detail;
      const middleY = frame.top + (tileY + TILE / 2) / detail;
      // Three quarters of a tile cover its half diagonal; the 9 units more let in pieces that the
      // widest openness probe can meet.
      const around = (TILE * 0.75) / detail + 9;
      const near = pieces.filter(({ x, y, reach }) => Math.hypot(x - middleX, y - middleY) < reach + around);
      if (near.length === 0) continue;
      for (let py = tileY; py < Math.min(height, tileY + TILE); py += 1) {
        for (let px = tileX; px < Math.min(width, tileX + TILE); px += 1) {
          const x = frame.left + (px + 0.5) / detail;
          const y = frame.top + (py + 0.5) / detail;
          let z = top;
          let closest = FAR;
          let closestZ = z;
          for (let step = 0; step < 40 && z > bottom; step += 1) {
            const away = field(near, x, y, z);
            if (away < closest) {
              closest = away;
              closestZ = z;
            }
            if (away < HIT) break;
            // Distances are estimates, so a ray goes only nine tenths of the way; the least step
            // keeps it from creeping along a grazing surface.
            z -= Math.max(0.25, away * 0.9);
          }
          // A near miss is kept, as hair or a soft edge may still cover it. A bare edge fades over
          // one pixel: with `detail` 2, a miss by 0.33 gives a cover of 1 - 0.25 / 0.5 = 0.5.
          if (closest > 4) continue;
          z = closestZ;
          readSurface(near, x, y, z);
          const { red, green, blue, fur, gloss } = surface;
          const hair = fur ? hairAt(x, y) : 0;
          // Hairs stand out beyond the skin.
          const cover = closest < HIT ? 1 : 1 - (closest - HIT) / Math.max(1 / detail, fur * (0.4 + hair));
          if (cover <= 0) continue;
          const e = 0.35;
          const here = field(near, x, y, z);
          // The slope of the field is the normal; hair tilts it a little, so that tufts catch the
          // light differently.
          let nx = field(near, x + e, y, z) - here + (hair - 0.5) * 0.2 * Math.min(1, fur);
          let ny = field(near, x, y + e, z) - here + (hair - 0.5) * 0.12 * Math.min(1, fur);
          let nz = field(near, x, y, z + e) - here;
          const size = 1 / (Math.hypot(nx, ny, nz) || 1);
          nx *= size;
          ny *= size;
          nz *= size;
          const open =
            0.5 * Math.min(1, Math.max(0, field(near, x + nx * 3, y + ny * 3, z + nz * 3) / 3)) +
            0.5 * Math.min(1, Math.max(0, field(near, x + nx * 9, y + ny * 9, z + nz * 9) / 9));
          let lit = 1;
          // Probes towards the lamp, starting one unit off the skin so that it doesn't shade
          // itself. The nearer something lies to that line, the darker; further probes need more
          // room, which softens the shadow.
          for (const way of [4, 9, 17])
            lit = Math.min(
              lit,
              0.3 + field(near, x + nx + lx * way, y + ny + ly * way, z + nz + lz * way) / (way * 0.34),
            );
          const facing = nx * lx + ny * ly + nz * lz;
          const wrap = fur ? 0.35 : 0.12;
          const key = Math.max(0, (facing + wrap) / (1 + wrap)) * Math.min(1, Math.max(0.12, lit));
          const above = (0.5 - 0.5 * ny) * (0.35 + 0.65 * open);
          const under = (0.5 + 0.5 * ny) * (0.35 + 0.65 * open);
          const half = Math.max(0, (nx * lx + ny * ly + nz * (lz + 1)) / Math.hypot(lx, ly, lz + 1));
          const shine = gloss * (half ** 48 * 1.1 + (1 - Math.max(0, nz)) ** 4 * 0.35 * (0.5 - 0.5 * ny));
          // Light from behind gets caught in the hair.
          const halo = fur ? (1 - Math.max(0, nz)) ** 3 * 0.5 * (0.6 - 0.4 * ny) : 0;
          const tone = fur ? 0.84 + hair * 0.32 : 1;
          const out = (py * width + px) * 4;
          for (let part = 0; part < 3; part += 1) {
            const lamp = light.lamp[part] as number;
            const own = (part === 0 ? red : part === 1 ? green : blue) * tone;
            const all =
              lamp * key + (light.sky[part] as number) * (above + halo) + (light.ground[part] as number) * under;
            // The root undoes the squaring in `linear`: 0.5 is stored as 0.25 and comes back as
            // 0.5 under a light of 1. Values beyond 255 are clamped by the image data.
            image.data[out + part] = 255 * Math.sqrt(own * all + shine * lamp);
          }
          image.data[out + 3] = 255 * Math.min(1, cover);
        }
      }
    }
  }
  ctx.putImageData(image, 0, 0);
  return canvas;
}
