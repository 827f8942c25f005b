import { shaderPlugin } from './shader';

/** Two inks printed as dots on paper, a little off register; the sun and its waves are only dot sizes. */
const code = `
float plate(vec2 at, float turn, vec2 shift, int ink) {
  mat2 screen = mat2(cos(turn), -sin(turn), sin(turn), cos(turn));
  vec2 grid = screen * (at + shift) / (0.0125 * dotSize);
  vec2 middle = transpose(screen) * ((floor(grid) + 0.5) * 0.0125 * dotSize) - shift;
  float t = time * speed * 0.3;
  float sea = 0.40 + 0.03 * sin(middle.x * 5.0 + t);
  float swell = 0.5 + 0.5 * sin(middle.y * 46.0 / (0.5 + middle.y * 2.4) + 2.2 * sin(middle.x * 3.1 + t) + t * 1.6);
  float disc = length(middle - vec2(0.0, 0.60 + 0.015 * sin(t * 0.7)));
  float amount;
  if (ink == 0) {
    float sun = smoothstep(0.31, 0.27, disc) * (0.55 + 0.6 * smoothstep(0.95, 0.3, middle.y));
    float glitter = (1.0 - smoothstep(0.1, 0.36, abs(middle.x) + 0.1 * swell)) * swell;
    amount = middle.y > sea ? max(sun, 0.12 * smoothstep(0.9, 0.3, disc)) : glitter * 0.85;
  } else {
    float haze = 0.05 + 0.36 * smoothstep(0.55, 1.15, middle.y + 0.1 * sin(middle.x * 2.0 + t * 0.5));
    amount = middle.y > sea ? haze * smoothstep(0.27, 0.33, disc) : 0.30 + 0.55 * (1.0 - swell) * (1.1 - middle.y);
  }
  float radius = 0.72 * sqrt(clamp(amount, 0.0, 1.0));
  float soft = 1.1 / (0.0125 * dotSize * size.y);
  return smoothstep(radius + soft, radius - soft, length(fract(grid) - 0.5)) * step(0.02, amount);
}
vec3 picture(vec2 at) {
  vec3 color = colors[0];
  color *= mix(vec3(1), colors[1], 0.94 * plate(at, 0.26, vec2(0.0), 0));
  color *= mix(vec3(1), colors[2], 0.92 * plate(at, 1.05, vec2(0.0022, -0.0014), 1));
  return color * (1.0 + 0.05 * (noise(gl_FragCoord.xy * 0.7) - 0.5));
}`;

export default shaderPlugin('halftone', 'Halftone', {
  code,
  numbers: { speed: 1, dotSize: 1 },
  colors: { colors: ['#f4ecdc', '#ff5b1f', '#2a3fb8'] },
  maxPixelCount: 2_500_000,
});
