import { shaderPlugin } from './shader';

/** Sheets of cut paper, one behind the other, each throwing its shadow on the next. */
const code = `
float edgeOf(float x, float i, float t) {
  x += place;
  return 0.86 - i * 0.135
    + swell * (0.050 * sin(x * (2.3 + 0.35 * i) + t * (0.5 + 0.1 * i) + i * 2.1) + 0.022 * sin(x * (5.1 - 0.3 * i) - t * 0.7 + i * 4.7));
}
vec3 picture(vec2 at) {
  float t = time * speed * 0.35;
  float fibre = noise(gl_FragCoord.xy * vec2(0.9, 0.25) * 720.0 / size.y) - 0.5 + 0.7 * (hash(gl_FragCoord.xy) - 0.5);
  vec3 color = palette[0] * (1.0 + 0.06 * (at.y - 0.5));
  float disc = length(at - vec2(0.42 * cos(place * 2.0), 0.74)) - 0.1;
  color = mix(color, color * 0.8, 0.5 * exp(-max(disc + 0.012, 0.0) * 60.0));
  color = mix(color, palette[7], smoothstep(0.0016, -0.0016, disc));
  for (float i = 1.0; i < 7.0; i++) {
    float inside = edgeOf(at.x, i, t) - at.y;
    // Light falls from above: the shadow lies over the sheet behind, just past the edge.
    color *= 1.0 - 0.34 * exp(-max(-inside, 0.0) * 38.0) * step(inside, 0.0);
    vec3 sheet = palette[int(i)] * (1.03 - 0.25 * clamp(inside, 0.0, 0.4));
    sheet = mix(sheet, vec3(1), 0.26 * smoothstep(0.0042, 0.0, inside));
    color = mix(color, sheet, smoothstep(-0.0012, 0.0012, inside));
  }
  return color * (1.0 + 0.07 * grain * fibre);
}`;

export default shaderPlugin('paper-waves', 'Paper waves', {
  code,
  numbers: { place: 0, speed: 1, swell: 1, grain: 1 },
  colors: {
    palette: ['#f6e3c5', '#bfe0dc', '#8ccbd0', '#55aebd', '#2d86a3', '#1b5f85', '#123f63', '#ff7a45'],
  },
  maxPixelCount: 1_600_000,
});
