import { canvasOf, faded, type Pen } from './canvasPicture';
import { shaderPlugin } from './shader';
import { colorsOf, type Values } from './values';

/**
 * Drops of ink sink into milk; each rolls itself up as it goes, and the next one comes after a minute. Every fourth has
 * an idea: what is left of it swims away.
 */
const code = `
const float LEVEL = 0.86;
// How much ink of one drop is at a place; age runs from 0 to 1.
float drop(vec2 at, float x, float age, float seed) {
  float sunk = 0.7 * (1.0 - exp(-age * 3.2));
  float wide = (0.035 + 0.12 * sqrt(age)) * (0.65 + 0.6 * fract(seed));
  vec2 head = vec2(x + 0.05 * sin(sunk * 5.0 + seed), LEVEL - 0.02 - sunk);
  vec2 p = at - head;
  // One side curls up first, now this one, now that.
  p.x *= fract(seed * 1.7) < 0.5 ? -1.0 : 1.0;
  // Two whirls, one on each side, pull the cloud up around itself.
  for (int side = -1; side < 2; side += 2) {
    vec2 eye = vec2(float(side) * wide * 0.62, 0.01);
    vec2 off = p - eye;
    float turn = float(side) * fold * (0.75 + 0.6 * fract(seed * 3.7 + float(side) * 0.31)) * (1.4 + 6.5 * sqrt(age)) * exp(-dot(off, off) / (wide * wide * 0.34));
    p = eye + mat2(cos(turn), -sin(turn), sin(turn), cos(turn)) * off;
  }
  vec2 curl = vec2(layers(p * 7.0 + seed), layers(p * 7.0 + seed + 17.0)) - 0.5;
  p += fold * curl * (0.03 + 0.2 * age) ;
  // What is rolled up more finely than a drawn pixel turns paler instead of breaking into dots.
  float fine = length(vec2(length(dFdx(p)), length(dFdy(p))));
  float blur = fine / wide;
  float cap = smoothstep(1.0 + blur, 0.25 - blur, length(p / vec2(wide, wide * 0.5)));
  float thick = 0.006 + 0.016 * age;
  float thread = smoothstep(thick + fine, 0.0, abs(p.x + 0.010 * sin(at.y * 17.0 + seed))) * thick / (thick + fine);
  thread *= smoothstep(-fine, fine, p.y);
  float veil = exp(-pow(p.x / (wide * 0.55), 2.0)) * smoothstep(0.0, 0.06, p.y) * smoothstep(0.65, 0.0, p.y) * layers(vec2(p.x * 26.0, p.y * 5.0) + seed);
  return (cap * 1.25 + thread * 0.55 * (1.0 - 0.7 * age) + veil * 0.5) * smoothstep(0.0, 0.02, age) * smoothstep(1.0, 0.62, age);
}
vec3 picture(vec2 at) {
  float t = 40.0 + (time - 40.0) * speed;
  float ink = 0.0;
  float lift = 0.0;
  vec3 above = vec3(0.0);
  for (float i = 0.0; i < 4.0; i++) {
    float turn = t / 240.0 + i / 4.0 + 0.13;
    float seed = hash(vec2(floor(turn), i + place)) * 40.0;
    float x = (mod(i * 3.0, 4.0) - 1.5) * 0.31 + 0.02 + 0.03 * sin(seed);
    float age = fract(turn);
    if (at.y < LEVEL + 0.02) ink += drop(at, x, age, seed);
    // Rings where it went in, and before that the drop itself, on its way down.
    float since = age * 240.0;
    float away = abs(at.x - x);
    lift += 0.007 * exp(-since * 0.5) * cos(away * 90.0 - since * 9.0) * exp(-away * 7.0) * smoothstep(0.0, 0.07, since * 0.25 - away);
    float fall = (1.0 - age) * 240.0;
    if (fall < 1.2) {
      vec2 bead = at - vec2(x, LEVEL + fall * fall * 0.5 + 0.01);
      above = max(above, vec3(smoothstep(0.014, 0.011, length(bead * vec2(1.0, 0.8)))));
    }
  }
  float surface = LEVEL + lift + 0.0015 * sin(at.x * 9.0 + t * 0.3);
  float under = smoothstep(0.0016, -0.0016, at.y - surface);
  vec3 milk = mix(palette[3], palette[2], 0.10 + 0.5 * smoothstep(0.95, 0.0, at.y) * (0.7 + 0.3 * abs(at.x)));
  float dark = 1.0 - exp(-ink * 1.9);
  vec3 color = mix(milk, mix(palette[2], palette[1], smoothstep(0.1, 0.5, dark)), smoothstep(0.0, 0.35, dark));
  color = mix(color, palette[0], smoothstep(0.42, 0.95, dark));
  float swum = mod(t + 94.0, 240.0);
  if (swum < 76.0) {
    float away = smoothstep(0.0, 70.0, swum) * smoothstep(-30.0, 70.0, swum);
    vec2 off = at - vec2(-0.28 - (size.x / size.y * 0.5 + 0.1) * away, 0.215 + 0.2 * away + 0.012 * sin(t * 0.5));
    vec2 inside = mat2(0.978, 0.208, -0.208, 0.978) * off / vec2(-0.3, 0.15) + 0.5;
    // The tail swings, the head hardly.
    float tail = 1.0 - inside.x;
    inside.y += 0.16 * tail * tail * sin(t * 2.1 + inside.x * 5.0);
    if (min(inside.x, inside.y) > 0.0 && max(inside.x, inside.y) < 1.0)
      color = lay(color, sheetAt(carp, inside, 0.15) * smoothstep(0.0, 16.0, swum));
  }
  color += sheen * 0.5 * exp(-abs(at.y - surface + 0.012) * 160.0) * under;
  vec3 wall = mix(palette[2], palette[3], 0.35 + 0.4 * at.y) * 0.93;
  wall = mix(wall, palette[0], above.x);
  color = mix(wall, color, under);
  color *= 1.0 - 0.2 * exp(-abs(at.y - surface) * 420.0);
  return color + grain * 0.08 * (hash(gl_FragCoord.xy) - 0.5);
}`;

/** As if with three strokes of a wet brush; it looks to the right. */
function paintCarp(pen: Pen, ink: string, pale: string) {
  const wash = (from: readonly [number, number], to: readonly [number, number], first: number, last: number) => {
    const fill = pen.createLinearGradient(...from, ...to);
    fill.addColorStop(0, faded(ink, first));
    fill.addColorStop(1, faded(ink, last));
    pen.fillStyle = fill;
    pen.beginPath();
  };
  wash([-0.4, 0], [-0.95, 0], 0.85, 0.12);
  pen.moveTo(-0.42, -0.03);
  pen.bezierCurveTo(-0.6, -0.06, -0.72, -0.3, -0.96, -0.36);
  pen.bezierCurveTo(-0.84, -0.2, -0.82, -0.08, -0.72, 0);
  pen.bezierCurveTo(-0.82, 0.1, -0.86, 0.24, -0.97, 0.34);
  pen.bezierCurveTo(-0.74, 0.3, -0.6, 0.08, -0.42, 0.04);
  pen.fill();
  wash([0, -0.16], [-0.16, -0.42], 0.8, 0.1);
  pen.moveTo(0.2, -0.17);
  pen.bezierCurveTo(0.08, -0.38, -0.1, -0.44, -0.26, -0.4);
  pen.quadraticCurveTo(-0.16, -0.26, -0.2, -0.12);
  pen.fill();
  for (const [x, y, long] of [
    [0.3, 0.15, 0.24],
    [-0.12, 0.13, 0.17],
  ] as const) {
    wash([x, y], [x - long, y + long], 0.75, 0.08);
    pen.moveTo(x, y - 0.02);
    pen.bezierCurveTo(x - long * 0.1, y + long * 0.7, x - long * 0.6, y + long, x - long, y + long * 0.9);
    pen.quadraticCurveTo(x - long * 0.7, y + long * 0.3, x - long * 0.7, y - 0.02);
    pen.fill();
  }
  wash([0, -0.2], [0, 0.2], 0.98, 0.3);
  pen.moveTo(0.78, 0.01);
  pen.bezierCurveTo(0.66, -0.15, 0.36, -0.23, 0.06, -0.19);
  pen.bezierCurveTo(-0.18, -0.16, -0.36, -0.08, -0.5, -0.035);
  pen.lineTo(-0.5, 0.04);
  pen.bezierCurveTo(-0.3, 0.08, -0.1, 0.17, 0.14, 0.19);
  pen.bezierCurveTo(0.44, 0.21, 0.68, 0.13, 0.78, 0.01);
  pen.fill();
  pen.strokeStyle = faded(pale, 0.4);
  pen.lineWidth = 0.011;
  pen.beginPath();
  for (let row = 0; row < 4; row++)
    for (let scale = 0; scale < 11 - row; scale++) {
      const [x, y] = [0.36 - scale * 0.075 - (row % 2) * 0.037, -0.1 + row * 0.06];
      pen.moveTo(x, y - 0.03);
      pen.quadraticCurveTo(x - 0.05, y, x, y + 0.03);
    }
  pen.moveTo(0.46, -0.13);
  pen.quadraticCurveTo(0.39, 0.01, 0.47, 0.13);
  pen.stroke();
  pen.fillStyle = pale;
  pen.beginPath();
  pen.arc(0.6, -0.04, 0.027, 0, 7);
  pen.fill();
  pen.strokeStyle = faded(ink, 0.7);
  pen.beginPath();
  pen.moveTo(0.76, 0.03);
  pen.quadraticCurveTo(0.84, 0.06, 0.85, 0.14);
  pen.stroke();
}

export default shaderPlugin('ink-milk', 'Ink into milk', {
  code,
  numbers: { place: 0, speed: 1, fold: 1, sheen: 0.2, grain: 0.3 },
  colors: { palette: ['#17171b', '#55545c', '#cfc8bd', '#f7f2e8'] },
  textures: (values: Values) => {
    const [ink = '#17171b', , , pale = '#f7f2e8'] = colorsOf(values, 'palette', []);
    return {
      carp: canvasOf(
        512,
        256,
        (pen) => {
          pen.setTransform(256, 0, 0, 256, 256, 128);
          paintCarp(pen, ink, pale);
        },
        1.5,
      ),
    };
  },
  maxPixelCount: 900_000,
});
