/*
 * Prints a still life in two inks, whose amounts travel in the red and green channels of the
 * textures. `still` paints the room and `bouquet` the flowers with their vase, on separate plates,
 * so that the shader can sway the flowers while the room stays put. The fish is a small stamp that
 * the shader sets on the vase three times, and the falling petal exists only in the GLSL. Places
 * in the shader repeat those of the painted vase, so the two have to be changed together.
 */
import { disc, type Pen, shape } from './canvasPicture';
import { halftonePlugin, inks, plate, stamp } from './halftone';

/**
 * The sway grows with the square of the height above 0.5: at most 0.0175 at the top edge, nothing
 * from 0.5 down. `asin(side)` turns a place across the vase into an angle around it, which makes
 * the fish narrower towards the sides and hides them behind it. The petal lets go at t = 85, when
 * t + 95 reaches 180, lands after 7 seconds and fades from the 56th to the 60th.
 */
const code = `
vec2 inks(vec2 at, float t) {
  vec2 amount = texture(room, onPlate(at)).rg;
  // The flowers nod; the vase below them does not.
  float above = max(0.0, 0.5 - at.y);
  amount = over(amount, texture(bouquet, onPlate(at + vec2(0.07 * above * above * sin(t * 0.3 + at.x * 2.0), 0.0))));
  float side = (at.x - 0.09) / 0.158;
  if (abs(side) < 1.0 && abs(at.y - 0.7) < 0.1) {
    // The fish are only painted on, and still they go round, once in two minutes.
    for (float i = 0.0; i < 3.0; i++) {
      float around = mod(asin(side) - t * 0.05 - i * 2.1 + 5.14, 6.28318) - 3.14159;
      float length = 0.135 - 0.02 * mod(i, 2.0);
      float depth = 0.69 + 0.022 * (i - 1.0) + 0.01 * sin(t * 0.15 + i * 2.0);
      vec4 painted = cut(fish, vec2(around * 0.158, at.y - depth) / length + 0.5, length);
      amount = max(amount, painted.rg);
    }
  }
  // One petal lets go every three minutes, and lies on the table for a while.
  float fall = mod(t + 95.0, 180.0);
  if (fall > 60.0) return amount;
  float down = min(1.0, fall / 7.0);
  vec2 off = at - vec2(-0.14 - 0.33 * down + 0.035 * sin(down * 9.0), 0.34 + 0.54 * down);
  float turn = down * 6.0;
  off = mat2(cos(turn), -sin(turn), sin(turn), cos(turn)) * off;
  float edge = length(off * vec2(1.0, 1.7)) - 0.03;
  float here = smoothstep(60.0, 56.0, fall) * smoothstep(0.0, 0.6, fall);
  return mix(amount, mix(vec2(0), vec2(0.9, 0.0), smoothstep(-0.003, -0.005, edge)), here * smoothstep(0.001, -0.001, edge));
}`;

/**
 * Here the wall ends and the table begins. The vase's foot, at 0.09 + 0.9 * 0.865 = 0.8685 once
 * `bouquet` has scaled it, lies lower, so the vase stands on the table and not at its far edge.
 */
const TABLE = 0.83;
/** Half the vase's width from its lip down to its foot. */
const PROFILE = [
  [0.42, 0.066],
  [0.435, 0.052],
  [0.47, 0.047],
  [0.53, 0.09],
  [0.6, 0.158],
  [0.68, 0.182],
  [0.76, 0.155],
  [0.83, 0.096],
  [0.865, 0.084],
] as const;

function vasePath(pen: Pen) {
  pen.beginPath();
  // `PROFILE` lists height before half width, so the pairs are swapped here. The outline goes down
  // the right side and back up the left one.
  const outline = [...PROFILE.map(([y, x]) => [x, y]), ...PROFILE.toReversed().map(([y, x]) => [-x, y])];
  for (const [index, [x = 0, y = 0]] of outline.entries()) {
    const [nextX = x, nextY = y] = outline[(index + 1) % outline.length] ?? [];
    // Each point only pulls the curve, which ends halfway to the next one, so the sides come out
    // smooth. The first point of either side, index 0 or 9, is reached by a straight line instead.
    if (index % PROFILE.length === 0) pen.lineTo(x, y);
    pen.quadraticCurveTo(x, y, (x + nextX) / 2, (y + nextY) / 2);
  }
  pen.closePath();
}

function branch(pen: Pen, points: readonly [number, number, number, number, number, number], width: number) {
  pen.strokeStyle = inks(0.4, 1);
  pen.lineCap = 'round';
  pen.lineWidth = width;
  pen.beginPath();
  // The stems start below the lip at 0.42, and the vase, painted later, covers their lower ends.
  pen.moveTo(0, 0.46);
  pen.bezierCurveTo(...points);
  pen.stroke();
}

/**
 * The leaf grows to the right from its stalk before it is turned. As y points down, a negative
 * angle lifts it: -2.9 points left and slightly up.
 */
function leaf(pen: Pen, x: number, y: number, length: number, angle: number) {
  pen.save();
  pen.translate(x, y);
  pen.rotate(angle);
  pen.fillStyle = inks(0, 0.92);
  pen.beginPath();
  pen.moveTo(0, 0);
  pen.quadraticCurveTo(length * 0.5, -length * 0.34, length, 0);
  pen.quadraticCurveTo(length * 0.5, length * 0.34, 0, 0);
  pen.fill();
  pen.strokeStyle = inks(0, 0.1);
  pen.lineWidth = 0.004;
  pen.beginPath();
  pen.moveTo(length * 0.1, 0);
  pen.lineTo(length * 0.85, 0);
  pen.stroke();
  pen.restore();
}

/** Three rounds of petals, the inner ones darker. */
function blossom(pen: Pen, x: number, y: number, radius: number, turn: number) {
  for (const [ring, count, ink] of [
    [1, 9, inks(0.66, 0)],
    [0.72, 7, inks(0.85, 0)],
    [0.44, 5, inks(1, 0.06)],
  ] as const) {
    for (let petal = 0; petal < count; petal++) {
      // `ring * 3` turns each round by a different angle, so that the petals of one do not lie
      // exactly on those of the next.
      const angle = (petal / count) * Math.PI * 2 + ring * 3 + turn;
      const [petalX, petalY] = [x + Math.cos(angle) * radius * ring * 0.6, y + Math.sin(angle) * radius * ring * 0.6];
      // A pale disc lies under each petal and shows as a rim of 0.0035, which parts it from its
      // neighbours. A blossom's radius has to stay above about 0.018, or the innermost disc gets a
      // negative radius and `arc` throws.
      pen.fillStyle = inks(0.06, 0);
      disc(pen, petalX, petalY, radius * ring * 0.44);
      pen.fillStyle = ink;
      disc(pen, petalX, petalY, radius * ring * 0.44 - 0.0035);
    }
  }
  pen.fillStyle = inks(0, 0.9);
  for (let dot = 0; dot < 5; dot++)
    disc(
      pen,
      x + Math.cos(dot * 1.257 + turn) * radius * 0.13,
      y + Math.sin(dot * 1.257 + turn) * radius * 0.13,
      0.005,
    );
}

function still(pen: Pen) {
  const wall = pen.createLinearGradient(0, 0, 0, TABLE);
  wall.addColorStop(0, inks(0, 0.3));
  wall.addColorStop(1, inks(0, 0.07));
  pen.fillStyle = wall;
  pen.fillRect(-1.2, 0, 2.4, 1);
  const round = pen.createLinearGradient(0, 0.06, 0, TABLE);
  round.addColorStop(0, inks(0.3, 0));
  round.addColorStop(1, inks(0.09, 0));
  pen.fillStyle = round;
  disc(pen, 0.09, 0.42, 0.36);
  pen.fillStyle = inks(0, 0.86);
  pen.fillRect(-1.2, TABLE, 2.4, 0.2);
  pen.fillStyle = inks(0, 0.3);
  pen.fillRect(-1.2, TABLE, 2.4, 0.008);
  // The vase's shadow lies on the room's plate, under the bouquet. Its middle is 0.02 to the right
  // of the vase's, as the light comes from the left.
  pen.fillStyle = inks(0.25, 1);
  pen.beginPath();
  pen.ellipse(0.11, 0.868, 0.25, 0.024, 0, 0, 7);
  pen.fill();
  pear(pen, -0.31, 0.79);
}

/**
 * `y` is near the middle of the pear, whose foot is almost 0.08 lower: 0.79 puts it at about
 * 0.868, level with the foot of the vase.
 */
function pear(pen: Pen, x: number, y: number) {
  pen.fillStyle = inks(0.25, 1);
  pen.beginPath();
  pen.ellipse(x + 0.04, y + 0.075, 0.1, 0.014, 0, 0, 7);
  pen.fill();
  const skin = pen.createLinearGradient(x - 0.07, 0, x + 0.08, 0);
  skin.addColorStop(0, inks(0.55, 0));
  skin.addColorStop(1, inks(1, 0.25));
  pen.fillStyle = skin;
  pen.beginPath();
  pen.moveTo(x - 0.016, y - 0.1);
  pen.bezierCurveTo(x - 0.04, y - 0.02, x - 0.08, y - 0.02, x - 0.07, y + 0.04);
  pen.bezierCurveTo(x - 0.06, y + 0.09, x + 0.06, y + 0.09, x + 0.07, y + 0.04);
  pen.bezierCurveTo(x + 0.08, y - 0.02, x + 0.04, y - 0.02, x + 0.022, y - 0.1);
  pen.closePath();
  pen.fill();
  pen.strokeStyle = inks(0.3, 1);
  pen.lineWidth = 0.008;
  pen.beginPath();
  pen.moveTo(x, y - 0.095);
  pen.quadraticCurveTo(x + 0.005, y - 0.12, x + 0.024, y - 0.135);
  pen.stroke();
}

function fish(pen: Pen) {
  pen.fillStyle = inks(0, 1);
  pen.beginPath();
  // The nose points to the right, which is the way the shader carries the fish across the front of
  // the vase.
  pen.moveTo(0.95, 0);
  pen.quadraticCurveTo(0.2, -0.8, -0.55, 0);
  pen.quadraticCurveTo(0.2, 0.8, 0.95, 0);
  pen.fill();
  shape(pen, [
    [-0.4, 0],
    [-0.95, -0.46],
    [-0.8, 0],
    [-0.95, 0.46],
  ]);
  // From here on the pen takes paint away: the eye and the stripe behind the head are holes that
  // let the vase show through. Anything drawn later would cut as well until the mode is set back.
  pen.globalCompositeOperation = 'destination-out';
  disc(pen, 0.52, -0.08, 0.09);
  pen.fillRect(0.16, -0.5, 0.08, 1);
}

function vase(pen: Pen) {
  pen.save();
  vasePath(pen);
  // With the clip in place the glaze, the bands and the shade can be plain strokes and rectangles
  // wider than the vase.
  pen.clip();
  pen.fillStyle = inks(0, 0);
  pen.fillRect(-0.2, 0.4, 0.4, 0.5);
  pen.fillStyle = inks(0, 1);
  pen.fillRect(-0.2, 0.4, 0.4, 0.024);
  pen.fillRect(-0.2, 0.468, 0.4, 0.012);
  for (const [y, offset] of [
    [0.545, 0],
    [0.8, 1],
  ] as const) {
    pen.strokeStyle = inks(0, 0.95);
    pen.lineWidth = 0.008;
    pen.beginPath();
    for (let x = -0.2; x < 0.2; x += 0.01) pen.lineTo(x, y + 0.35 * x * x + 0.01 * Math.sin(x * 90 + offset));
    pen.stroke();
  }
  // Light from the left: the far side lies in the shade of the second ink.
  pen.globalCompositeOperation = 'lighten';
  // `lighten` keeps the larger value of each channel, so the shade adds ink to the bare glaze
  // without wiping out the bands.
  const shade = pen.createLinearGradient(-0.18, 0, 0.19, 0);
  shade.addColorStop(0, inks(0, 0.12));
  shade.addColorStop(0.25, inks(0, 0));
  shade.addColorStop(0.6, inks(0, 0.08));
  shade.addColorStop(1, inks(0.1, 0.62));
  pen.fillStyle = shade;
  pen.fillRect(-0.2, 0.4, 0.4, 0.5);
  pen.restore();
}

function bouquet(pen: Pen) {
  // The shader counts on this shift and scale: the vase's middle is at x = 0.09, and its widest
  // place, 0.68, lands at 0.09 + 0.9 * 0.68 = 0.702, around which the fish swim.
  pen.translate(0.09, 0.09);
  pen.scale(0.9, 0.9);
  branch(pen, [-0.02, 0.36, -0.1, 0.3, -0.17, 0.25], 0.012);
  branch(pen, [0.02, 0.34, 0.02, 0.24, 0.055, 0.15], 0.012);
  branch(pen, [0.04, 0.38, 0.14, 0.36, 0.21, 0.33], 0.01);
  leaf(pen, -0.05, 0.36, 0.16, -2.9);
  leaf(pen, 0.02, 0.3, 0.15, -0.5);
  leaf(pen, 0.06, 0.38, 0.15, 0.35);
  leaf(pen, 0, 0.27, 0.13, -2.4);
  blossom(pen, -0.17, 0.24, 0.115, 0);
  blossom(pen, 0.055, 0.145, 0.13, 1);
  blossom(pen, 0.21, 0.33, 0.095, 2);
  // The vase comes last because it has to cover the stems.
  vase(pen);
}

/** Porcelain and peonies, on the second day. */
export default halftonePlugin('cobalt-vase', 'Cobalt vase', {
  code,
  subject: [-0.42, 0.48],
  textures: (values) => ({ room: plate(values, still), bouquet: plate(values, bouquet), fish: stamp(fish) }),
});
