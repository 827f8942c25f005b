/*
 * Builds the desert in a shader from back to front and puts the two sheets of paintFolk between
 * the ridges. The sky and the sun come first, then six ridges from far to near; home goes in just
 * before ridge 1 and rider just before ridge 2, so the sand of that ridge covers their feet.
 * Ridges and figures get their heights from the same topOf and alongOf, which keeps the figures on
 * the ground while the desert shifts. A change to either function therefore moves both.
 */
import { paintFolk } from './desertFolk';
import { shaderPlugin } from './shader';

/** Six ridges of sand, each with a lit and a shaded side, under a low sun or moon, and somebody under way. */
const code = `
float crest(float x, float layer) {
  float wide = noise(vec2(x * 0.9 + layer * 11.7, layer));
  float sharp = 1.0 - abs(2.0 * noise(vec2(x * 1.5 + layer * 5.3, layer * 3.0 + 8.0)) - 1.0);
  return 0.6 * wide + 0.4 * sharp * sharp;
}
float topOf(float x, float i) {
  float near = i / 5.0;
  return 0.60 - near * 0.55 + (crest(x, i) - 0.45) * (0.13 + near * 0.24);
}
// Somebody's sheet, \`wide\` heights wide; the ground lies at 0.
vec4 folkAt(sampler2D folk, vec2 at, float wide) {
  vec2 inside = (at + vec2(0.0, 0.01)) / vec2(wide, wide * 0.5) + vec2(0.5, 0.0);
  return min(inside.x, inside.y) < 0.0 || max(inside.x, inside.y) > 1.0 ? vec4(0) : sheetAt(folk, inside, wide * 0.5);
}
// How far a ridge is shifted, so that the near ones move more.
float alongOf(float x, float i, float t) {
  float near = i / 5.0;
  return x / (0.55 + near * 0.8) + t * (0.3 + near * near * 2.2) + i * 2.7 + place;
}
vec3 ridge(vec3 color, vec2 at, float i, float t) {
  float near = i / 5.0;
  float x = alongOf(at.x, i, t);
  float depth = topOf(x, i) - at.y;
  // The crest runs down the face in an S; sun on one side of it, shade on the other.
  float lean = crest(x + 0.06, i) - crest(x - 0.06, i);
  float edge = lean * 3.2 + 0.5 * sin(depth * (7.0 - near * 3.0) + x * 3.0) + (noise(vec2(x * 2.0, depth * 5.0)) - 0.5) * 0.7 + 0.2 * (1.0 - near);
  float lit = smoothstep(-0.16, 0.16, edge);
  vec3 sand = mix(colors[3], colors[2], 0.18 + 0.82 * lit);
  float combed = sin((depth * 230.0 + 18.0 * noise(vec2(x * 5.0, depth * 9.0))) / (0.7 + near * 1.6));
  sand *= 1.0 + ripple * 0.05 * combed * near * lit;
  sand = mix(sand, colors[1], (1.0 - near) * 0.62);
  sand *= 1.0 - 0.28 * smoothstep(0.0, 0.4, depth) * near;
  sand += colors[4] * 0.16 * exp(-max(depth, 0.0) * 90.0) * lit;
  return mix(color, sand, smoothstep(-0.0018, 0.0018, depth));
}
vec3 picture(vec2 at) {
  float seconds = 40.0 + (time - 40.0) * speed;
  // The wind moves the desert there and back again, in half an hour.
  float t = 0.16 * sin(seconds * 0.0035);
  vec2 sun = vec2(0.34 * cos(place * 1.7), 0.73);
  float far = length(at - sun);
  vec3 color = mix(colors[1], colors[0], smoothstep(0.3, 1.0, at.y));
  color = mix(color, colors[4], 0.5 * exp(-far * 3.4) + 0.35 * exp(-far * 11.0));
  color = mix(color, mix(colors[4], vec3(1), 0.35), smoothstep(0.003, -0.003, far - 0.072));
  // A house is level, whatever the dune below it does.
  float town = -0.36 * cos(place * 1.7) - t * 0.27;
  vec2 door = vec2(town, topOf(alongOf(town, 1.0, t), 1.0) - 0.012);
  // Somebody crosses in four minutes, and lets one wait for two.
  float reach = size.x / size.y * 0.5 + 0.3;
  float aside = at.x - (mod(seconds + 70.0, 360.0) / 120.0 - 1.0) * reach;
  // Legs are shorter than the sharpest ridge is steep.
  float x = alongOf(at.x, 2.0, t);
  float above = at.y - (topOf(x - 0.04, 2.0) + topOf(x, 2.0) + topOf(x + 0.04, 2.0)) / 3.0;
  for (float i = 0.0; i < 6.0; i++) {
    if (i == 1.0) color = lay(color, folkAt(home, at - door, 0.48));
    if (i == 2.0) color = lay(color, folkAt(rider, vec2(aside, above - 0.0012 * sin(seconds * 2.2 + at.x * 40.0)), 0.5));
    color = ridge(color, at, i, t);
    if (i != 2.0) continue;
    // The light comes from behind, low: shadows run down the near side.
    float shadow = folkAt(rider, vec2(aside - above * (sun.x - at.x + 0.4), -above * 1.1), 0.5).a;
    color *= 1.0 - 0.4 * shadow * smoothstep(-0.16, -0.01, above) * smoothstep(0.001, -0.002, above);
  }
  return color + 0.035 * (hash(gl_FragCoord.xy) - 0.5);
}`;

/**
 * The names here are the ones the shader code uses, and the five colours are read by position:
 * sky, haze, lit sand, shaded sand, light. The clock turns around 40: at speed 1 seconds equals
 * time, and at speed 0 it stays 40, where (40 + 70) / 120 - 1 = -0.08 holds the rider close to the
 * middle instead of off the picture. Of each 360 seconds, 240 take that value from -1 to 1, the
 * crossing; in the other 120 it runs on to 2, out of sight.
 */
export default shaderPlugin('dunes', 'Dunes', {
  code,
  numbers: { place: 0, speed: 1, ripple: 1 },
  colors: { colors: ['#6f8fb0', '#f3c9a0', '#f0a868', '#9c4f3a', '#ffe2b0'] },
  textures: paintFolk,
  maxPixelCount: 1_200_000,
});
