import { canvasOf, type Pen, shape } from './canvasPicture';
import { clothPlugin } from './cloth';

/** A whale and her calf swim between the folds. They need three minutes, and stay away for one. */
const code = `
float swimmer(vec2 at, float span, float t) {
  vec2 inside = at / vec2(span, 0.4 * span) + 0.5;
  // The tail beats, the head stays calm.
  float tail = max(0.0, 0.62 - inside.x);
  inside.y += 0.5 * tail * tail * sin(t * 0.75 - inside.x * 2.0);
  if (min(inside.x, inside.y) < 0.0 || max(inside.x, inside.y) > 1.0) return 0.0;
  return texture(whale, inside).a;
}
float shade(vec2 at, float height, float t) {
  float reach = size.x / size.y * 0.5 + 0.6;
  float trip = mod(t + 52.0, 240.0) / 180.0;
  vec2 lead = vec2((trip * 2.0 - 1.0) * reach, 0.50 + 0.05 * sin(t * 0.05));
  vec2 off = mat2(0.985, 0.174, -0.174, 0.985) * (at - lead);
  float body = swimmer(off, 0.82, t);
  body = max(body, swimmer(off - vec2(-0.2, -0.21 + 0.015 * sin(t * 0.2)), 0.3, t * 1.5 + 2.0));
  // Whatever folds rise higher lie in front of them.
  return body * 0.8 * (1.0 - 0.72 * smoothstep(0.15, 0.95, height));
}
vec3 upon(vec3 color, vec2 at, float t) {
  float ray = noise(vec2((at.x + at.y * 0.45) * 5.0 + t * 0.02, t * 0.05)) * noise(vec2((at.x + at.y * 0.45) * 13.0, t * 0.07 + 5.0));
  color += palette[3] * 0.34 * ray * smoothstep(0.25, 1.1, at.y);
  for (float i = 0.0; i < 2.0; i++) {
    vec2 grid = (at + vec2(0.004 * sin(t * 0.2 + at.y * 9.0), -t * 0.0022 * (1.0 + i))) * (13.0 + i * 9.0);
    vec2 cell = floor(grid);
    vec2 spot = 0.25 + 0.5 * vec2(hash(cell + i), hash(cell + 4.0));
    color += palette[3] * 0.4 * step(0.72, hash(cell + 9.0)) * smoothstep(0.045, 0.0, length(fract(grid) - spot));
  }
  return color;
}`;

function whale(pen: Pen) {
  pen.fillStyle = '#000000';
  pen.beginPath();
  pen.moveTo(0.96, 0.02);
  pen.bezierCurveTo(0.86, -0.19, 0.5, -0.25, 0.16, -0.19);
  pen.bezierCurveTo(-0.2, -0.13, -0.5, -0.05, -0.74, -0.03);
  pen.lineTo(-0.74, 0.03);
  pen.bezierCurveTo(-0.5, 0.04, -0.2, 0.15, 0.2, 0.2);
  pen.bezierCurveTo(0.56, 0.24, 0.88, 0.17, 0.96, 0.02);
  pen.fill();
  pen.beginPath();
  pen.moveTo(-0.68, 0);
  pen.bezierCurveTo(-0.82, -0.02, -0.86, -0.14, -0.97, -0.19);
  pen.bezierCurveTo(-0.97, -0.08, -0.93, -0.02, -0.87, 0);
  pen.bezierCurveTo(-0.94, 0.03, -0.97, 0.07, -0.96, 0.15);
  pen.bezierCurveTo(-0.87, 0.11, -0.8, 0.03, -0.68, 0);
  pen.fill();
  pen.beginPath();
  pen.moveTo(0.42, 0.13);
  pen.bezierCurveTo(0.34, 0.27, 0.2, 0.34, 0.03, 0.37);
  pen.bezierCurveTo(0.08, 0.27, 0.13, 0.2, 0.2, 0.13);
  pen.fill();
  shape(pen, [
    [-0.28, -0.1],
    [-0.42, -0.155],
    [-0.42, -0.07],
  ]);
}

export default clothPlugin('deep-water', 'Deep water', {
  code,
  folds: 1,
  textures: () => ({
    whale: canvasOf(
      1000,
      400,
      (pen) => {
        pen.setTransform(500, 0, 0, 500, 500, 200);
        whale(pen);
      },
      5,
    ),
  }),
  maxPixelCount: 1_000_000,
});
