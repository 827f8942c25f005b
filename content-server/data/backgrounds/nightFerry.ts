/*
 * Builds a paper-sheet background whose traveller is a ferry with lit windows. paintFerry draws
 * the ship on a canvas from the plugin's values, and paperPlugin lays that picture between the
 * second and the third sheet. The shader text adds stars behind the sheets and the ship's light on
 * the sheets in front of it. It is joined after paperPlugin's own helpers, so it can call edgeOf,
 * travellerAt and discAt, and its two functions must keep the signatures that the picture calls.
 */
import { canvasOf, disc, faded, glow, mixed, type Pen, shape } from './canvasPicture';
import { paperPlugin } from './paper';
import { colorsOf, type Values } from './values';

/**
 * upon runs right after sheet i is laid, for i from 3 to 6. The light follows the ship's current x
 * and fades with depth: at 0.1 below the edge, exp(-1.5) leaves about 0.22. Its strength drops
 * from 0.62 on sheet 3 to 0.24 and 0.1, and sheet 6 gets none.
 */
const code = `
vec3 sky(vec3 color, vec2 at) {
  vec2 cell = floor(at * 17.0);
  vec2 off = fract(at * 17.0) - 0.3 - 0.4 * vec2(hash(cell), hash(cell + 4.0));
  float bright = step(0.66, hash(cell + 9.0)) * step(0.15, length(at - discAt()));
  return mix(color, palette[7], bright * smoothstep(0.035, 0.012, length(off)) * (0.25 + 0.5 * hash(cell + 2.0)));
}
vec3 upon(vec3 color, vec2 at, float i, float t) {
  if (i > 5.0) return color;
  // Its windows lie on the water, sheet by sheet fainter.
  float aside = at.x - travellerAt(t).x;
  float depth = edgeOf(at.x, i, t) - at.y;
  float ripple = 0.6 + 0.4 * sin(at.y * 340.0 + 9.0 * noise(vec2(at.x * 30.0, t * 1.4)));
  float streak = 0.55 + 0.45 * sin(aside * 110.0 + 0.7 * sin(at.y * 70.0 + t * 2.0));
  float light = smoothstep(0.21, 0.05, abs(aside)) * step(0.0, depth) * exp(-depth * 15.0) * ripple * streak;
  return mix(color, lamp[0], light * (i == 3.0 ? 0.62 : i == 4.0 ? 0.24 : 0.1));
}`;

function paintFerry(values: Values): HTMLCanvasElement {
  const palette = colorsOf(values, 'palette', []);
  const lamp = colorsOf(values, 'lamp', ['#ffd37a'])[0] ?? '#ffd37a';
  const paper = palette[7] ?? '#f7e9b0';
  const [dark = '#0b2342'] = palette.slice(6);
  return canvasOf(1024, 512, (pen) => {
    // 0 is the middle, 1 the stern's end of the picture, and the water line lies at 0.79.
    pen.setTransform(-512, 0, 0, 512, 512, 0);
    const white = mixed(paper, '#ffffff', 0.35);
    const shadow = mixed(white, dark, 0.34);
    glow(pen, 0, 0.6, 0.6, lamp, 0.2);
    mast(pen, shadow, lamp);
    // Funnel, bridge and two decks, each a sheet of its own.
    pen.fillStyle = '#d9533a';
    shape(pen, [
      [0.2, 0.2],
      [0.32, 0.2],
      [0.35, 0.42],
      [0.2, 0.42],
    ]);
    pen.fillStyle = white;
    pen.fillRect(0.203, 0.25, 0.127, 0.035);
    // Decks are painted from top to bottom, each overlapping the one before by 0.01 (0.36 + 0.1
    // ends at 0.46, the next starts at 0.45), so no gap shows between them.
    deck(pen, -0.34, 0.36, -0.02, 0.1, white, shadow);
    windows(pen, { from: -0.32, to: -0.04, y: 0.385, count: 5, tall: 0.045, lamp });
    deck(pen, -0.46, 0.45, 0.5, 0.12, white, shadow);
    windows(pen, { from: -0.43, to: 0.48, y: 0.485, count: 14, tall: 0.042, lamp });
    deck(pen, -0.62, 0.56, 0.66, 0.12, white, shadow);
    windows(pen, { from: -0.58, to: 0.63, y: 0.595, count: 19, tall: 0.042, lamp });
    pen.fillStyle = mixed(dark, '#000000', 0.1);
    // The hull goes on below the water line to 0.92; the next sheet hides that part.
    pen.beginPath();
    pen.moveTo(-0.86, 0.63);
    pen.quadraticCurveTo(-0.72, 0.68, -0.6, 0.67);
    pen.lineTo(0.78, 0.67);
    pen.lineTo(0.72, 0.92);
    pen.lineTo(-0.66, 0.92);
    pen.quadraticCurveTo(-0.76, 0.78, -0.86, 0.63);
    pen.fill();
    pen.fillStyle = '#d9533a';
    shape(pen, [
      [-0.76, 0.775],
      [0.756, 0.775],
      [0.75, 0.8],
      [-0.745, 0.8],
    ]);
    pen.fillStyle = faded(lamp, 0.85);
    for (let x = -0.55; x < 0.7; x += 0.12) disc(pen, x, 0.725, 0.011);
  });
}

function deck(pen: Pen, left: number, top: number, right: number, tall: number, white: string, shadow: string) {
  pen.fillStyle = shadow;
  pen.fillRect(left, top + 0.012, right - left, tall);
  pen.fillStyle = white;
  pen.beginPath();
  // The x axis is mirrored, so left is the side towards the bow, and the larger radius of 0.03
  // rounds the front corner.
  pen.roundRect(left, top, right - left, tall, [0.03, 0.012, 0, 0]);
  pen.fill();
  pen.fillStyle = shadow;
  pen.fillRect(left - 0.015, top + tall - 0.012, right - left + 0.03, 0.012);
}

interface Row {
  readonly from: number;
  readonly to: number;
  readonly y: number;
  readonly count: number;
  readonly tall: number;
  readonly lamp: string;
}

function windows(pen: Pen, { from, to, y, count, tall, lamp }: Row) {
  const step = (to - from) / count;
  for (let index = 0; index < count; index++) {
    // The pattern is fixed, so a repaint keeps the same windows dark: none in the row of 5, index
    // 7 in the row of 14 (49 + 14 = 63), and 5 and 14 in the row of 19.
    const isAsleep = (index * 7 + count) % 9 === 0;
    pen.fillStyle = isAsleep ? '#54617c' : index % 4 === 1 ? mixed(lamp, '#ff9a4a', 0.35) : lamp;
    pen.beginPath();
    pen.roundRect(from + index * step + step * 0.14, y, step * 0.72, tall, 0.008);
    pen.fill();
  }
}

function mast(pen: Pen, color: string, lamp: string) {
  pen.strokeStyle = color;
  pen.lineWidth = 0.009;
  pen.beginPath();
  pen.moveTo(-0.2, 0.37);
  pen.lineTo(-0.2, 0.12);
  pen.moveTo(-0.26, 0.19);
  pen.lineTo(-0.14, 0.19);
  pen.stroke();
  pen.lineWidth = 0.003;
  pen.beginPath();
  pen.moveTo(-0.2, 0.13);
  pen.lineTo(-0.8, 0.64);
  pen.moveTo(-0.2, 0.13);
  pen.lineTo(0.2, 0.21);
  pen.stroke();
  glow(pen, -0.2, 0.12, 0.09, lamp, 0.9);
  pen.fillStyle = '#ffffff';
  disc(pen, -0.2, 0.12, 0.012);
}

export default paperPlugin('night-ferry', 'Night ferry', {
  code,
  span: 0.54,
  colors: { lamp: ['#ffd37a'] },
  traveller: paintFerry,
});
