/*
 * Paints the meadow twice, as it was overnight and as the goat leaves it, and supplies the outline
 * of the grazed band that separates the two. Everything is centred on the tree at 0,0, and angles
 * along the band start at twelve o'clock and grow clockwise. The random numbers come from seeded
 * generators, so adding or moving a call to `next` rearranges whatever is drawn after it. `edge`
 * serves both the rim of the ground and the ragged sides of the band.
 */
import { chance } from '../kit/chance';
import { clear, darker, lighter, mix } from '../kit/colour';
import { fill, inside, lifted, line, outward } from '../kit/materials';
import { at, blob, disc, polygon, shape } from '../kit/shapes';
import { heightAt, snowCover } from './relief';
import type { Season } from './season';

type Ctx = CanvasRenderingContext2D;

export const RIM = 224;
/** The band that the goat grazes. */
const INNER = 143;
const OUTER = 194;
/** Where its collar is: the rest of the rope's reach is neck. */
export const TRACK = 159;

const LEAVES = ['#e8862e', '#d1502a', '#f3b53a', '#a8542c', '#e06a2c'] as const;
/** Flowers grow in drifts of one colour each. Red is left to the rope and the posts. */
const FLOWERS = ['#ffffff', '#ffdf3e', '#a9a4ff'] as const;

const ragged = chance(71);
const edge = Array.from({ length: 96 }, () => ragged());

/**
 * With values from 0 to 1 the rim wavers between radius 222 and 226.
 */
export const ground = blob(0, 0, 96, (index) => RIM - 2 + (edge[index] ?? 0) * 4);

/** Adds an oval to a path. Thousands of paths of their own would take too long. */
function dot(path: Path2D, x: number, y: number, radiusX: number, radiusY = radiusX, turn = 0): void {
  // `ellipse` would otherwise join its start to the end of the previous oval with a straight line.
  // The start lies at `radiusX`, turned by `turn`.
  path.moveTo(x + Math.cos(turn) * radiusX, y + Math.sin(turn) * radiusX);
  path.ellipse(x, y, radiusX, radiusY, turn, 0, Math.PI * 2);
}

/** A place somewhere on the meadow, as likely here as there. */
function anywhere(next: () => number, reach = RIM - 6): readonly [x: number, y: number] {
  const angle = next() * Math.PI * 2;
  // Without the root, places would crowd around the middle. A draw of 0.25 gives half the reach,
  // and the circle within half the reach holds a quarter of the area.
  const away = Math.sqrt(next()) * reach;
  return [Math.cos(angle) * away, Math.sin(angle) * away];
}

/**
 * Turns meadow coordinates into shares of its width, then shifts them by `field`, so that the wind
 * and each flower colour read a different stretch of the same noise.
 */
const hollow = (x: number, y: number, field: number): number =>
  heightAt((x / RIM + 1) / 2 + field * 0.37, (y / RIM + 1) / 2 + field * 0.21);

/** Grass that the wind has combed: neighbours lean the same way. */
function blades(ctx: Ctx, colour: string, amount: number, long: number, seed: number): void {
  const next = chance(seed);
  for (const [tone, share] of [
    [darker(colour, 0.4), 0.34],
    [darker(colour, 0.18), 0.26],
    [lighter(colour, 0.32), 0.4],
  ] as const) {
    // One path for each tone means three strokes instead of thousands. The light tone comes last
    // and lies on top.
    const path = new Path2D();
    for (let blade = 0; blade < amount * share; blade += 1) {
      const [x, y] = anywhere(next, RIM);
      // The noise changes slowly from place to place, so neighbours get nearly the same angle. The
      // random part adds at most 0.55 radians either way.
      const lean = hollow(x, y, 7) * 9 + (next() - 0.5) * 1.1;
      const size = long * (0.5 + next() * 0.7);
      const [dx, dy] = [Math.cos(lean) * size, Math.sin(lean) * size];
      path.moveTo(x, y);
      path.quadraticCurveTo(x + dx * 0.5 - dy * 0.14, y + dy * 0.5 + dx * 0.14, x + dx, y + dy);
    }
    line(ctx, path, clear(tone, 0.62), 1.1);
  }
}

function flowers(ctx: Ctx, amount: number): void {
  const next = chance(12);
  for (const [field, colour] of FLOWERS.entries()) {
    const petals = new Path2D();
    const hearts = new Path2D();
    const shadows = new Path2D();
    for (let bloom = 0; bloom < amount * 340; bloom += 1) {
      const [x, y] = anywhere(next);
      const size = 1.1 + next() * 0.9;
      // The size is drawn before this test, so a try uses up three random numbers whether it
      // blooms or not. The limit leaves flowers only where the noise is high, which makes the
      // drifts.
      if (hollow(x, y, field + 1) < 0.63) continue;
      for (let petal = 0; petal < 5; petal += 1) {
        const angle = petal * 1.2566 + x;
        dot(petals, x + Math.cos(angle) * size, y + Math.sin(angle) * size, size * 0.8);
      }
      dot(hearts, x, y, size * 0.62);
      dot(shadows, x + 1, y + 1.8, size * 1.7);
    }
    // Filled after the loop and in this order, so no shadow falls on petals of the same colour and
    // the hearts stay on top.
    fill(ctx, shadows, 'rgba(20,40,40,.28)');
    fill(ctx, petals, colour);
    fill(ctx, hearts, colour === '#ffffff' ? '#f5b52e' : darker(colour, 0.35));
  }
}

const leafShape = shape('M-6 0C-3 -4 3 -4 7 0C3 4 -3 4 -6 0Z');

function carpet(ctx: Ctx, season: Season): void {
  const next = chance(5);
  for (let leaf = 0; leaf < season.fallen * 1500; leaf += 1) {
    const [x, y] = anywhere(next, next() < 0.4 ? 130 : RIM - 4);
    const colour = LEAVES[Math.floor(next() * LEAVES.length)] ?? LEAVES[0];
    const turn = next() * 7;
    const size = 0.6 + next() * 0.6;
    // Snow hides its own share of the leaves: at 0.9 about one in ten is still painted.
    if (next() < season.snow) continue;
    at(ctx, x + 0.8, y + 1.6, () => fill(ctx, leafShape, 'rgba(50,20,20,.35)'), turn, size);
    const tone = mix(colour, '#8a5a3a', next() * 0.35);
    at(ctx, x, y, () => fill(ctx, leafShape, tone), turn, size);
  }
  const petals = new Path2D();
  for (let petal = 0; petal < season.blossom * 1100; petal += 1) {
    const [x, y] = anywhere(next, next() < 0.55 ? 105 : RIM - 8);
    dot(petals, x, y, 2.1, 1.4, next() * 3);
  }
  fill(ctx, petals, '#ffe4ec');
}

function snow(ctx: Ctx, amount: number): void {
  if (amount < 0.04) return;
  // Nearly full snow is rounded up to 1. `snowCover` then looks past the end of its sorted heights
  // and falls back to a level of 2, above any height, so no bare patch is left.
  const cover = snowCover(amount > 0.95 ? 1 : amount);
  ctx.save();
  ctx.clip(ground);
  ctx.imageSmoothingQuality = 'high';
  if (amount < 0.95) {
    // A blackened copy, slightly shifted, gives the edges of the patches a shadow. It has to be
    // drawn before the snow itself, and filter and alpha must be reset in between. Nearly full
    // snow has no such edges.
    ctx.globalAlpha = 0.35;
    ctx.filter = 'brightness(0)';
    ctx.drawImage(cover, -RIM + 1, -RIM + 3, RIM * 2, RIM * 2);
    ctx.filter = 'none';
    ctx.globalAlpha = 1;
  }
  ctx.drawImage(cover, -RIM, -RIM, RIM * 2, RIM * 2);
  const next = chance(31);
  const sparks = new Path2D();
  for (let spark = 0; spark < amount * 150; spark += 1) dot(sparks, ...anywhere(next), 0.8);
  fill(ctx, sparks, '#ffffff');
  ctx.restore();
}

/** The meadow as the night left it, around its tree at 0,0. */
export function paintMeadow(ctx: Ctx, season: Season): void {
  lifted(ctx, ground, season.grass, 9, 0.34);
  fill(ctx, ground, outward(ctx, 0, 0, RIM, lighter(season.grass, 0.14), season.grass, darker(season.grass, 0.12)));
  blades(ctx, season.grass, 4700, 9, 3);
  line(ctx, disc(0, 0, RIM - 9), clear(darker(season.grass, 0.5), 0.35), 20);
  carpet(ctx, season);
  flowers(ctx, season.flowers);
  // Snow comes last because it has to cover grass, leaves and flowers alike.
  snow(ctx, season.snow);
}

/** The same meadow after the goat. */
export function paintEaten(ctx: Ctx, season: Season): void {
  fill(ctx, ground, season.eaten);
  blades(ctx, season.eaten, 2400, 3.2, 8);
  const next = chance(44);
  const prints = new Path2D();
  for (let step = 0; step < 110; step += 1) {
    const angle = (step / 110) * Math.PI * 2;
    for (const side of [-1, 1]) {
      const away = TRACK + side * (6 + next() * 4);
      const place = angle + side * 0.018;
      // Two narrow ovals 3 apart make one cloven print, its long side along the track.
      for (const half of [-1.5, 1.5]) {
        dot(prints, Math.sin(place) * (away + half), -Math.cos(place) * (away + half), 3, 1.2, place);
      }
    }
  }
  fill(ctx, prints, clear(darker(season.eaten, 0.5), 0.32));
  const scraps = new Path2D();
  for (let scrap = 0; scrap < season.snow * 160; scrap += 1) {
    dot(scraps, ...anywhere(next), 2 + next() * 4, 1.5 + next() * 2, next() * 3);
  }
  fill(ctx, scraps, 'rgba(255,255,255,.75)');
}

/** The band from twelve o'clock to an angle, with edges as a goat leaves them. */
export function grazedBand(to: number): Path2D {
  // A quarter turn gives 38 steps; a very short band still gets 3.
  const steps = Math.max(3, Math.ceil(to * 24));
  const wobble = (row: number): number => ((edge[Math.round(row) % edge.length] ?? 0.5) - 0.5) * 7;
  const along = (share: number, away: number, row: number): readonly [number, number] => {
    const angle = share * to;
    // The wobble depends on the angle itself and not on the share, so a bite keeps its place while
    // the band grows. The factor 15.2 takes a full turn once through the 96 values of `edge`.
    const far = away + wobble(angle * 15.2 + row);
    return [Math.sin(angle) * far, -Math.cos(angle) * far];
  };
  const across = (angle: number, share: number, row: number): readonly [number, number] => {
    const place = angle + wobble(share * 7 + row) * 0.012;
    const away = INNER + (OUTER - INNER) * share;
    return [Math.sin(place) * away, -Math.cos(place) * away];
  };
  // Leaves out 0 and 1, since the corners come from `across`. The four runs below must stay in
  // this order, out, along, in and back, or the outline would cross itself.
  const shares = Array.from({ length: steps - 1 }, (_, step) => (step + 1) / steps);
  const widths = [0, 0.2, 0.4, 0.6, 0.8, 1];
  return polygon(
    ...widths.map((share) => across(0, share, 3)),
    ...shares.map((share) => along(share, OUTER, 0)),
    ...widths.toReversed().map((share) => across(to, share, 20)),
    ...shares.toReversed().map((share) => along(share, INNER, 40)),
  );
}

/** What still stands around the band throws its shadow into it. */
export function bandDepth(ctx: Ctx, band: Path2D, cast: readonly [number, number], season: Season): void {
  // Standing snow deepens the shadow: its alpha rises from 0.42 to 0.62 at full snow.
  const colour = clear(darker(season.grass, 0.8), 0.42 + season.snow * 0.2);
  inside(ctx, band, colour, 3 + season.snow * 2, cast[0] * 5, cast[1] * 5);
}
