/*
 * Draws the whole map in the shader: `land` bends noise with more noise to get a height, and
 * `picture` turns that into tints, slope shading and lines. `line` divides by `fwidth`, which
 * gives the distance in pixels, so lines keep their width on steep and flat ground.
 */
import { shaderPlugin } from './shader';

/** A map whose mountains rise and sink; every fifth line is the bold one. */
const code = `
float land(vec2 p) {
  float t = time * speed * 0.02;
  vec2 bend = vec2(noise(p * 0.8 + t), noise(p * 0.8 - t + 4.0));
  return 0.62 * noise(p + bend * 1.1 + vec2(t, -t * 0.6)) + 0.28 * noise(p * 2.1 + bend + 3.0) + 0.10 * noise(p * 4.3 - t);
}
float line(float value, float width) {
  float off = abs(fract(value - 0.5) - 0.5) / max(fwidth(value), 1e-4);
  return 1.0 - smoothstep(width - 0.6, width + 0.6, off);
}
vec3 picture(vec2 at) {
  vec2 p = at * scale + place;
  float height = land(p);
  float level = height * 26.0;
  float step5 = floor(level / 5.0) / 5.0;
  float slope = (land(p + vec2(0.02, -0.02)) - height) * 12.0;
  vec3 color = mix(colors[0], colors[1], smoothstep(0.2, 0.9, step5));
  color *= 1.0 + clamp(slope, -0.09, 0.07);
  float unit = max(1.0, size.y / 720.0);
  color = mix(color, colors[2], 0.42 * line(level, 0.55 * unit * weight));
  color = mix(color, colors[2], 0.95 * line(level / 5.0, 0.95 * unit * weight));
  vec2 grid = abs(fract(at * 5.0) - 0.5) * size.y / 5.0;
  float cross = step(min(grid.x, grid.y), 0.6 * unit) * step(max(grid.x, grid.y), 6.0 * unit);
  color = mix(color, colors[3], cross);
  return color + 0.025 * (hash(gl_FragCoord.xy) - 0.5);
}`;

/**
 * A height of 0.5 is level 13 of 26: it takes the tint of step 0.4 and lies between the bold lines
 * at 10 and 15, where the tints change.
 */
export default shaderPlugin('contour', 'Contour map', {
  code,
  numbers: { place: 3, speed: 1, scale: 2.6, weight: 1 },
  colors: { colors: ['#f3ecdd', '#e2d3b4', '#7a5b3c', '#ff5b1f'] },
  maxPixelCount: 2_500_000,
});
