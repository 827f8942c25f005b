/*
 * Describes a flower on a cloth as GLSL text and hands it to clothPlugin. upon paints from the
 * bottom up: scattered confetti, a pearl, two fallen petals, then the flower in 17 rings from the
 * outermost to the heart, and last the petal that is falling. That order matters, because each
 * layer mixes over the colour it receives, and dim darkens what already lies below a petal. silk
 * turns a tone into a colour from the first four palette entries, for the flower and for loose
 * petals alike. All movement is computed from t, so no state is kept between frames.
 */
import { clothPlugin } from './cloth';

/** The flower of the evening on the table cloth, among what is left of the confetti. It loses a petal now and then. */
const code = `
float shade(vec2 at, float height, float t) {
  // The cloth lies calm and dark, so that the flower can shine.
  return 0.5 + 0.24 * smoothstep(0.75, 0.2, length(at - vec2(0.2, 0.44)));
}
// What a petal throws on the next is never grey: light has come through petals.
vec3 dim(vec3 color, float share) { return color * mix(vec3(1), mix(palette[1], palette[2], 0.35) * 0.95, share); }
vec3 silk(float tone) {
  vec3 color = mix(palette[0], palette[1], smoothstep(0.0, 0.35, tone));
  color = mix(color, palette[2], smoothstep(0.3, 0.72, tone));
  return mix(color, palette[3], smoothstep(0.7, 1.05, tone));
}
// A petal that lies by itself; its shadow falls to the lower right.
vec3 loose(vec3 color, vec2 at, vec2 spot, float turn, float wide, float lift) {
  mat2 around = mat2(cos(turn), -sin(turn), sin(turn), cos(turn));
  for (int pass = 0; pass < 2; pass++) {
    vec2 p = around * (at - spot - (pass == 0 ? vec2(0.008, -0.012) * (1.0 + lift * 5.0) : vec2(0.0))) / wide;
    float edge = length(p * vec2(1.0, 1.35 + 0.5 * p.x)) - 0.9 - 0.05 * sin(p.y * 9.0) * p.x;
    if (pass == 0) color = dim(color, 0.62 * smoothstep(0.16 + lift, -0.1, edge));
    else color = mix(color, silk(0.72 + 0.26 * p.x + 0.1 * sin(p.y * 16.0 + p.x * 3.0) * (1.0 - p.x) - 0.2 * p.y * p.y), smoothstep(0.015, -0.015, edge));
  }
  return color;
}
vec3 upon(vec3 color, vec2 at, float t) {
  vec2 grid = at * 7.0, cell = floor(grid);
  float turn = hash(cell) * 6.3;
  vec2 piece = mat2(cos(turn), -sin(turn), sin(turn), cos(turn)) * (fract(grid) - 0.3 - 0.4 * vec2(hash(cell + 3.0), hash(cell + 8.0)));
  float square = max(abs(piece.x), abs(piece.y) * 1.7);
  color = mix(color, mix(palette[2], palette[3], hash(cell + 5.0)) * 0.82, step(0.7, hash(cell + 1.0)) * smoothstep(0.07, 0.05, square));

  // Somebody has lost a pearl, and will ask for it.
  vec2 pearl = (at - vec2(-0.49, 0.64)) / 0.017;
  color *= 1.0 - 0.5 * smoothstep(1.5, 0.6, length(pearl - vec2(0.35, -0.45)));
  float ring = abs(length(pearl - vec2(-0.5, 1.75)) - 0.85) - 0.12;
  color = mix(color, mix(palette[3], vec3(0.85, 0.6, 0.25), 0.7), smoothstep(0.1, -0.1, ring));
  float gleam = exp(-dot(pearl - vec2(-0.32, 0.36), pearl - vec2(-0.32, 0.36)) * 7.0);
  color = mix(color, mix(palette[3], vec3(1), 0.35) * (0.93 - 0.3 * dot(pearl, vec2(0.4, -0.5))) + 0.5 * gleam, smoothstep(1.06, 0.94, length(pearl)));

  color = loose(color, at, vec2(-0.30, 0.22), 0.5, 0.085, 0.0);
  color = loose(color, at, vec2(-0.19, 0.13), 2.4, 0.07, 0.0);
  // The next one lets go every three minutes, glides aside, and fades away.
  float fall = mod(t + 95.0, 180.0);
  float glide = 1.0 - pow(1.0 - min(1.0, fall / 9.0), 2.0);
  vec2 landing = mix(vec2(-0.06, 0.52), vec2(-0.38, 0.40), glide) + vec2(0.0, 0.03 * sin(glide * 9.0));

  vec2 middle = vec2(0.2, 0.5);
  vec2 p = at - middle;
  p = mat2(0.97, -0.24, 0.24, 0.97) * p * vec2(1.0, 1.08);
  float r = length(p), around = atan(p.y, p.x);
  float breath = 1.0 + 0.012 * sin(t * 0.25);
  // From the outermost leaves of silk to the closed heart.
  for (float i = 0.0; i < 17.0; i++) {
    float share = i / 16.0;
    float size = 0.40 * breath * pow(1.0 - share * 0.93, 0.86);
    float count = i < 8.0 ? 5.0 : i < 13.0 ? 4.0 : 3.0;
    float angle = (around + i * 2.4 + 0.02 * sin(t * 0.2 + i)) * count / 6.28318;
    float leaf = mod(floor(angle), count);
    float u = fract(angle) * 2.0 - 1.0;
    float own = hash(vec2(leaf, i));
    float ruffle = fold * (0.030 * sin(u * 7.0 + own * 20.0) + 0.012 * sin(u * 13.0 + own * 50.0 + t * 0.15)) * (1.0 - 0.4 * share);
    float edge = size * (0.90 + 0.14 * own + ruffle) * pow(max(0.0, 1.0 - pow(abs(u), 3.4)), 0.42);
    float inside = edge - r;
    if (inside < -0.05) continue;
    color = dim(color, 0.72 * exp(-max(-inside, 0.0) * 62.0) * step(inside, 0.0));
    float up = r / max(edge, 0.001);
    float vein = noise(vec2(u * 13.0 + own * 30.0, up * 2.0)) - 0.5;
    float facing = 0.5 + 0.5 * dot(normalize(p + 0.0001), normalize(vec2(-0.6, 0.8)));
    float tone = 0.20 + 0.52 * up * up + 0.20 * facing - 0.16 * share + 0.15 * vein * up + 0.08 * own - 0.16 * u * u;
    vec3 petal = silk(tone);
    petal = mix(petal, palette[3], (0.25 + 0.5 * sheen) * smoothstep(0.011, 0.0, inside));
    color = mix(color, petal, smoothstep(-0.0018, 0.0018, inside));
  }
  if (fall < 70.0) color = mix(color, loose(color, at, landing, 0.8 + glide * 2.6, 0.08, 1.0 - glide), smoothstep(0.0, 1.0, fall) * smoothstep(70.0, 60.0, fall));
  return color;
}`;

/**
 * In the shader, fall is (t + 95) modulo 180: at t = 0 it is 95, past the limit of 70, so no petal
 * is falling. One appears at t = 85, has landed at 94, fades between 145 and 155, and the next
 * follows at 265. Rings shrink from a size of about 0.40 to 0.04 and hold five, then four, then
 * three petals. Pixels more than 0.05 outside a petal's edge skip the ring, since its shadow there
 * is down to about 3 percent. The lower bound on edge avoids a division by zero between petals,
 * where edge falls to 0.
 */
export default clothPlugin('peony', 'Peony', { code, folds: 0.9, maxPixelCount: 1_000_000, subject: [-0.4, 0.62] });
