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
// What stands on a ridge follows its line.
vec3 stand(vec3 color, sampler2D folk, float aside, float above, float wide) {
  vec2 inside = vec2(aside, above + 0.01) / vec2(wide, wide * 0.5) + vec2(0.5, 0.0);
  if (min(inside.x, inside.y) < 0.0 || max(inside.x, inside.y) > 1.0) return color;
  vec4 sheet = texture(folk, inside);
  return mix(color, sheet.rgb, sheet.a);
}
vec3 picture(vec2 at) {
  float seconds = 40.0 + (time - 40.0) * speed;
  // The wind moves the desert there and back again, in half an hour.
  float t = 0.16 * sin(seconds * 0.0035);
  vec2 sun = vec2(0.34 * cos(place * 1.7), 0.73);
  float far = length(at - sun);
  vec3 color = mix(colors[1], colors[0], smoothstep(0.3, 1.0, at.y));
  color += colors[4] * (0.34 * exp(-far * 3.6) + 0.1 * exp(-far * 11.0));
  color = mix(color, mix(colors[4], vec3(1), 0.35), smoothstep(0.003, -0.003, far - 0.072));
  for (float i = 0.0; i < 6.0; i++) {
    float near = i / 5.0;
    float x = at.x / (0.55 + near * 0.8) + t * (0.3 + near * near * 2.2) + i * 2.7 + place;
    float depth = topOf(x, i) - at.y;
    if (i == 1.0) color = stand(color, home, at.x + 0.33 * cos(place * 1.7) + t * 0.27, -depth, 0.3);
    if (i == 2.0) {
      // Crosses in four minutes, and lets one wait for two.
      float reach = size.x / size.y * 0.5 + 0.3;
      float trip = mod(seconds + 70.0, 360.0) / 240.0;
      float aside = at.x - (trip * 2.0 - 1.0) * reach;
      if (abs(aside) < 0.25) {
        // Legs are shorter than the sharpest ridge is steep.
        float ground = (topOf(x - 0.04, i) + topOf(x, i) + topOf(x + 0.04, i)) / 3.0;
        color = stand(color, rider, aside, at.y - ground - 0.0012 * sin(seconds * 2.2 + at.x * 40.0), 0.5);
      }
    }
    if (depth < -0.004) continue;
    // The crest runs down the face in an S; sun on one side of it, shade on the other.
    float lean = crest(x + 0.06, i) - crest(x - 0.06, i);
    float edge = lean * 3.2 + 0.5 * sin(depth * (7.0 - near * 3.0) + x * 3.0) + (noise(vec2(x * 2.0, depth * 5.0)) - 0.5) * 0.7;
    float lit = smoothstep(-0.16, 0.16, edge);
    vec3 sand = mix(colors[3], colors[2], 0.18 + 0.82 * lit);
    float combed = sin((depth * 230.0 + 18.0 * noise(vec2(x * 5.0, depth * 9.0))) / (0.7 + near * 1.6));
    sand *= 1.0 + ripple * 0.05 * combed * near * lit;
    sand = mix(sand, colors[1], (1.0 - near) * 0.62);
    sand *= 1.0 - 0.28 * smoothstep(0.0, 0.4, depth) * near;
    sand += colors[4] * 0.16 * exp(-depth * 90.0) * lit;
    color = mix(color, sand, smoothstep(-0.0018, 0.0018, depth));
  }
  return color + 0.05 * (hash(gl_FragCoord.xy) - 0.5);
}`;

export default shaderPlugin('dunes', 'Dunes', {
  code,
  numbers: { place: 0, speed: 1, ripple: 1 },
  colors: { colors: ['#6f8fb0', '#f3c9a0', '#f0a868', '#9c4f3a', '#ffe2b0'] },
  textures: paintFolk,
  maxPixelCount: 1_200_000,
});
