/*
 * Paints a shore as two canvases of equal size and scale, one with the land and one with its
 * lights, so that the second fits exactly over the first. paintShore derives the inks from the
 * colours and passes values.shore to both land and lamps, which must branch on it alike. The
 * lights find their buildings through shared places: TOWN, cabin, tentAt and the list from
 * townHouses, which both passes compute anew and which therefore has to come out the same each
 * time.
 */
import { canvasOf, chance, disc, faded, glow, mixed, type Pen, shape } from './canvasPicture';
import { colorsOf, type Values } from './values';

/** How high a shore reaches above the water, in heights of the picture; it is 2.4 wide. */
export const SHORE_TALL = 0.16;

interface Inks {
  readonly dark: string;
  readonly near: string;
  readonly snow: string;
  readonly lamp: string;
}

/** On these sheets the water lies at 0 and everything stands upwards from it. */
const strip = (paint: (pen: Pen) => void) =>
  canvasOf(2400, 160, (pen) => {
    // One unit is 1000 pixels and y points up: x runs from -1.2 to 1.2, and a height of 0.16, the
    // same as SHORE_TALL, reaches the top row. Anything taller is cut off.
    pen.setTransform(1000, 0, 0, -1000, 1200, 160);
    paint(pen);
  });

interface House {
  readonly x: number;
  readonly wide: number;
  readonly wall: number;
  readonly roof: number;
}

/** Places for houses in the town. Each has its own stretch of the shore, so that its lamps go out together. */
export const TOWN = { houses: 46, wide: 1.5, church: 0.2 };

function townHouses(): readonly House[] {
  const random = chance(11);
  // Each house takes three draws in a fixed order, and the filter comes afterwards, so a dropped
  // house still uses its draws and the others stay put. A stretch is 1.5 / 46, about 0.033 wide,
  // with the house between 42 and 58 percent of it. The filter keeps centres more than 0.065 from
  // the church and leaves gaps at indexes 4, 15, 26 and 37.
  return Array.from({ length: TOWN.houses }, (_, index) => {
    const wide = 0.022 + 0.014 * random();
    const x = ((index + 0.42 + 0.16 * random()) / TOWN.houses - 0.5) * TOWN.wide;
    return { x, wide, wall: 0.012 + 0.016 * random() + (index % 3 === 0 ? 0.012 : 0), roof: wide * 0.42 };
  }).filter(({ x }, index) => Math.abs(x - TOWN.church) > 0.065 && index % 11 !== 4);
}

const cabin: House = { x: 0.33, wide: 0.085, wall: 0.034, roof: 0.034 };

function house(pen: Pen, { x, wide, wall, roof }: House, { near, snow }: Inks) {
  pen.fillStyle = near;
  // The wall goes 0.004 up behind the roof, which is painted over it, so no seam shows at the
  // eaves.
  pen.fillRect(x - wide / 2, 0, wide, wall + 0.004);
  pen.fillStyle = snow;
  shape(pen, [
    [x - wide * 0.58, wall],
    [x, wall + roof],
    [x + wide * 0.58, wall],
  ]);
}

function windows(pen: Pen, { x, wide, wall }: House, lamp: string, count: number) {
  for (let index = 0; index < count; index++) {
    // Windows share the middle 80 percent of the wall: one sits at x, two sit 0.2 of the width to
    // either side.
    const left = x + ((index + 0.5) / count - 0.5) * wide * 0.8;
    pen.fillStyle = lamp;
    pen.fillRect(left - 0.0028, wall * 0.42, 0.0056, 0.0075);
  }
}

/** The church stands like a tent of ice, lit from within. */
function church(pen: Pen, { snow }: Inks) {
  // The sizes must shrink, because each tent is painted over the one before and would otherwise
  // hide it.
  for (const [size, share] of [
    [1, 0],
    [0.8, 0.35],
    [0.58, 0],
  ] as const) {
    pen.fillStyle = mixed(snow, '#ffffff', share);
    shape(pen, [
      [TOWN.church - 0.05 * size, 0],
      [TOWN.church, 0.105 * size],
      [TOWN.church + 0.05 * size, 0],
    ]);
  }
}

function spruces(pen: Pen, from: number, to: number, color: string, seed: number) {
  const random = chance(seed);
  pen.fillStyle = color;
  // The step is drawn after the tree's height, from the same sequence, so another draw in the body
  // would move every later tree.
  for (let x = from; x < to; x += 0.011 + 0.02 * random()) {
    const tall = 0.03 + 0.045 * random();
    for (let tier = 0; tier < 3; tier++)
      shape(pen, [
        [x - tall * (0.2 - tier * 0.045), tall * tier * 0.26],
        [x, tall * (0.52 + tier * 0.24)],
        [x + tall * (0.2 - tier * 0.045), tall * tier * 0.26],
      ]);
  }
}

/** Looks to the right; with a negative size to the left. */
function reindeer(pen: Pen, x: number, size: number, isGrazing: boolean, color: string) {
  pen.save();
  pen.translate(x, 0.005);
  // Only the x scale keeps the sign: a negative size mirrors the animal but leaves it on its feet.
  // Line widths scale along with it, so they are given in body units.
  pen.scale(size, Math.abs(size));
  pen.fillStyle = pen.strokeStyle = color;
  pen.lineCap = pen.lineJoin = 'round';
  const stroke = (width: number, ...points: readonly (readonly [number, number])[]) => {
    pen.lineWidth = width;
    pen.beginPath();
    // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
    for (const [pointX, pointY] of points) pen.lineTo(pointX, pointY);
    pen.stroke();
  };
  pen.beginPath();
  pen.moveTo(-0.44, 0.66);
  pen.bezierCurveTo(-0.36, 0.82, -0.1, 0.74, 0.08, 0.78);
  pen.bezierCurveTo(0.26, 0.84, 0.42, 0.76, 0.42, 0.62);
  pen.bezierCurveTo(0.38, 0.42, 0.12, 0.46, -0.06, 0.44);
  pen.bezierCurveTo(-0.3, 0.4, -0.48, 0.46, -0.44, 0.66);
  pen.fill();
  for (const [hip, knee, foot] of [
    [-0.36, -0.42, -0.37],
    [-0.28, -0.29, -0.24],
    [0.24, 0.27, 0.25],
    [0.33, 0.39, 0.36],
  ] as const)
    stroke(0.06, [hip, 0.56], [knee, 0.28], [foot, 0]);
  const [headX, headY] = isGrazing ? [0.68, 0.16] : [0.64, 1.02];
  stroke(0.2, [0.3, 0.66], [0.46, isGrazing ? 0.46 : 0.78]);
  stroke(0.13, [0.46, isGrazing ? 0.46 : 0.78], [headX - 0.06, headY]);
  stroke(0.1, [headX - 0.06, headY], [headX + 0.14, headY - (isGrazing ? 0.08 : 0.05)]);
  // Antlers lean back and come forward again at their ends.
  const up = isGrazing ? 0.55 : 1;
  const back = isGrazing ? 0.05 : 0;
  for (const side of [0, 0.1]) {
    // Antler points are offsets from the head, so they follow it down when the animal grazes,
    // where up also flattens them to 0.55 of their height. The second side is the same antler
    // moved by 0.1.
    const at = (aside: number, above: number) => [headX + aside + side + back, headY + 0.05 + above * up] as const;
    stroke(0.036, at(-0.1, 0), at(-0.26, 0.2), at(-0.3, 0.42), at(-0.2, 0.62));
    stroke(0.03, at(-0.28, 0.3), at(-0.4, 0.44));
    stroke(0.03, at(-0.14, 0.04), at(0.02, 0.18));
  }
  pen.restore();
}

const tentAt = [0.24, 0.11] as const;

function land(pen: Pen, kind: unknown, inks: Inks) {
  pen.fillStyle = inks.dark;
  pen.beginPath();
  pen.moveTo(-1.2, 0);
  // The limit lies a little past 1.2 so that rounding in the sum cannot drop the last point. The
  // two waves keep the ground between 0.001 and 0.011 high.
  for (let x = -1.2; x < 1.21; x += 0.02) pen.lineTo(x, 0.006 + 0.003 * Math.sin(x * 9) + 0.002 * Math.sin(x * 23));
  pen.lineTo(1.2, 0);
  pen.fill();
  if (kind === 'town') {
    church(pen, inks);
    for (const each of townHouses()) house(pen, each, inks);
    return;
  }
  if (kind === 'cabin') {
    spruces(pen, -0.98, -0.5, inks.near, 3);
    spruces(pen, 0.43, 0.9, inks.near, 8);
    house(pen, cabin, inks);
    pen.fillStyle = inks.dark;
    pen.fillRect(0.35, 0.05, 0.01, 0.026);
    pen.fillRect(0.12, 0.008, 0.18, 0.005);
    for (let post = 0.13; post < 0.3; post += 0.04) pen.fillRect(post, 0, 0.004, 0.012);
    return;
  }
  // Any kind other than town and cabin ends up here, as it does in lamps.
  const [x, tall] = tentAt;
  pen.strokeStyle = inks.dark;
  pen.lineWidth = 0.003;
  pen.beginPath();
  // Each pole leans across the middle and passes x at four fifths of its height, about 0.099. The
  // tent is painted over them afterwards, so only the tips above 0.11 stay visible.
  for (const lean of [-0.012, 0.002, 0.014]) {
    pen.moveTo(x - lean * 4, 0);
    pen.lineTo(x + lean, tall + 0.014);
  }
  pen.stroke();
  pen.fillStyle = inks.dark;
  shape(pen, [
    [x - 0.07, 0],
    [x, tall],
    [x + 0.07, 0],
  ]);
  for (const [deerX, size, isGrazing] of [
    [-0.36, 0.05, true],
    [-0.25, 0.055, false],
    [-0.13, 0.048, true],
    [-0.02, -0.05, true],
    [0.42, -0.055, false],
    [0.53, 0.046, true],
  ] as const)
    reindeer(pen, deerX, size, isGrazing, inks.near);
}

function lamps(pen: Pen, kind: unknown, { lamp }: Inks) {
  if (kind === 'town') {
    // This index counts the houses left after the filter, not their original places. Indexes 2, 7,
    // 12 and so on stay dark; the others get one to three windows.
    for (const [index, each] of townHouses().entries()) if (index % 5 !== 2) windows(pen, each, lamp, 1 + (index % 3));
    pen.fillStyle = faded(lamp, 0.85);
    shape(pen, [
      [TOWN.church - 0.018, 0.006],
      [TOWN.church, 0.046],
      [TOWN.church + 0.018, 0.006],
    ]);
    return;
  }
  if (kind === 'cabin') {
    glow(pen, cabin.x, 0.02, 0.07, lamp, 0.4);
    pen.fillStyle = lamp;
    pen.fillRect(cabin.x - 0.026, 0.013, 0.016, 0.014);
    pen.fillRect(cabin.x + 0.008, 0.013, 0.016, 0.014);
    return;
  }
  const [x, tall] = tentAt;
  glow(pen, x, 0.03, 0.12, lamp, 0.35);
  const fire = pen.createLinearGradient(0, 0, 0, tall);
  fire.addColorStop(0, lamp);
  fire.addColorStop(0.75, faded(lamp, 0.25));
  fire.addColorStop(1, faded(lamp, 0));
  pen.fillStyle = fire;
  // The lit triangle is 0.006 narrower on each side than the tent on the land sheet, which leaves
  // a dark rim around the glow.
  shape(pen, [
    [x - 0.064, 0.002],
    [x, tall - 0.006],
    [x + 0.064, 0.002],
  ]);
  pen.fillStyle = mixed(lamp, '#ffffff', 0.5);
  disc(pen, x, 0.012, 0.006);
}

/** Who lives below the lights: a town, a cabin, or a camp with its reindeer. Lamps come on a sheet of their own. */
export function paintShore(values: Values) {
  // The second colour is skipped on purpose of the empty slot: only the first and third are used
  // here.
  const [green = '#37e7a2', , night = '#0a1430'] = colorsOf(values, 'colors', []);
  const dark = mixed(night, '#000000', 0.62);
  const inks = {
    dark,
    near: mixed(night, '#000000', 0.45),
    snow: mixed(mixed(night, '#c8d4e8', 0.42), green, 0.16),
    lamp: '#ffc470',
  };
  return {
    shore: strip((pen) => land(pen, values.shore, inks)),
    lamps: strip((pen) => lamps(pen, values.shore, inks)),
  };
}
