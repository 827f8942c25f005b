import { shaderPlugin } from './shader';

/** Drops of ink sink into milk; each rolls itself up as it goes, and the next one comes after a minute. */
const code = `
const float LEVEL = 0.86;
// How much ink of one drop is at a place; age runs from 0 to 1.
float drop(vec2 at, float x, float age, float seed) {
  float sunk = 0.7 * (1.0 - exp(-age * 3.2));
  float wide = (0.04 + 0.14 * sqrt(age)) * (0.7 + 0.35 * fract(seed));
  vec2 head = vec2(x + 0.05 * sin(sunk * 5.0 + seed), LEVEL - 0.02 - sunk);
  vec2 p = at - head;
  // Two whirls, one on each side, pull the cloud up around itself.
  for (int side = -1; side < 2; side += 2) {
    vec2 eye = vec2(float(side) * wide * 0.62, 0.01);
    vec2 off = p - eye;
    float turn = float(side) * fold * (1.4 + 6.5 * sqrt(age)) * exp(-dot(off, off) / (wide * wide * 0.34));
    p = eye + mat2(cos(turn), -sin(turn), sin(turn), cos(turn)) * off;
  }
  vec2 curl = vec2(layers(p * 7.0 + seed), layers(p * 7.0 + seed + 17.0)) - 0.5;
  p += fold * curl * (0.03 + 0.2 * age) ;
  float cap = smoothstep(1.0, 0.25, length(p / vec2(wide, wide * 0.5)));
  float thread = smoothstep(0.006 + 0.016 * age, 0.0, abs(p.x + 0.010 * sin(at.y * 17.0 + seed))) * step(0.0, p.y);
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
    lift += 0.007 * exp(-since * 0.5) * cos(away * 90.0 - since * 9.0) * exp(-away * 7.0) * step(away, since * 0.25);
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
  color += sheen * 0.5 * exp(-abs(at.y - surface + 0.012) * 160.0) * under;
  vec3 wall = mix(palette[2], palette[3], 0.35 + 0.4 * at.y) * 0.93;
  wall = mix(wall, palette[0], above.x);
  color = mix(wall, color, under);
  color *= 1.0 - 0.2 * exp(-abs(at.y - surface) * 420.0);
  return color + grain * 0.08 * (hash(gl_FragCoord.xy) - 0.5);
}`;

export default shaderPlugin('ink-milk', 'Ink into milk', {
  code,
  numbers: { place: 0, speed: 1, fold: 1, sheen: 0.2, grain: 0.3 },
  colors: { palette: ['#17171b', '#55545c', '#cfc8bd', '#f7f2e8'] },
  maxPixelCount: 900_000,
});
