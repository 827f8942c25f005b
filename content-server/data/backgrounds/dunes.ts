import { shaderPlugin } from './shader';

/** Six ridges of sand, each with a lit and a shaded side, under a low sun or moon. */
const code = `
float crest(float x, float layer) {
  float wide = noise(vec2(x * 0.9 + layer * 11.7, layer));
  float sharp = 1.0 - abs(2.0 * noise(vec2(x * 1.5 + layer * 5.3, layer * 3.0 + 8.0)) - 1.0);
  return 0.6 * wide + 0.4 * sharp * sharp;
}
vec3 picture(vec2 at) {
  float t = time * speed * 0.012;
  vec2 sun = vec2(0.34 * cos(place * 1.7), 0.73);
  float far = length(at - sun);
  vec3 color = mix(colors[1], colors[0], smoothstep(0.3, 1.0, at.y));
  color += colors[4] * (0.34 * exp(-far * 3.6) + 0.1 * exp(-far * 11.0));
  color = mix(color, mix(colors[4], vec3(1), 0.35), smoothstep(0.003, -0.003, far - 0.072));
  for (float i = 0.0; i < 6.0; i++) {
    float near = i / 5.0;
    float x = at.x / (0.55 + near * 0.8) + t * (0.3 + near * near * 2.2) + i * 2.7 + place;
    float top = 0.60 - near * 0.55 + (crest(x, i) - 0.45) * (0.13 + near * 0.24);
    float depth = top - at.y;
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
  maxPixelCount: 1_200_000,
});
