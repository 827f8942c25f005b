/*
 * Paints one whale on a transparent sheet and lets a shader carry it twice across the folds of a
 * cloth background, large as the mother and small as the calf. The palette feeds both sides:
 * textures mixes the whale from its first three colours, and upon uses it for the water, the rays
 * and the floating specks. The calf is placed relative to the mother, so both follow one path and
 * leave together. The key whale in textures is the name that swimmer samples, so the two must
 * change together.
 */
import { canvasOf, mixed, type Pen } from './canvasPicture';
import { clothPlugin } from './cloth';
import { colorsOf, type Values } from './values';

/** A whale and her calf swim between the folds. They need three minutes, and stay away for one. */
const code = `
// Light comes from far above: only what lies high catches some of it.
float shade(vec2 at, float height, float t) { return 0.66 - 0.2 * smoothstep(0.1, 1.0, at.y + 0.1 * height); }
vec4 swimmer(vec2 at, float span, float t) {
  vec2 inside = at / vec2(span, 0.4 * span) + 0.5;
  // The tail beats, the head stays calm.
  float tail = max(0.0, 0.62 - inside.x);
  inside.y += 0.5 * tail * tail * sin(t * 0.75 - inside.x * 2.0);
  if (min(inside.x, inside.y) < 0.0 || max(inside.x, inside.y) > 1.0) return vec4(0);
  return sheetAt(whale, inside, 0.4 * span);
}
vec3 upon(vec3 color, vec2 at, float t) {
  float reach = size.x / size.y * 0.5 + 0.6;
  float trip = mod(t + 52.0, 240.0) / 180.0;
  vec2 lead = vec2((trip * 2.0 - 1.0) * reach, 0.50 + 0.05 * sin(t * 0.05));
  vec2 off = mat2(0.985, 0.174, -0.174, 0.985) * (at - lead);
  // Wherever they are, the water behind them is a little lighter than they.
  float round = length(off * vec2(1.0, 1.7));
  color = mix(color, max(color, palette[1] * 1.15), smoothstep(0.75, 0.1, round));
  // The calf falls behind, catches up, and has to breathe more often.
  vec2 aside = vec2(-0.2 + 0.16 * sin(t * 0.041), -0.2 + 0.03 * sin(t * 0.11));
  color = lay(color, swimmer(off - aside, 0.3, t * 1.5 + 2.0) * 0.94);
  color = lay(color, swimmer(off, 0.86, t) * 0.97);
  float ray = noise(vec2((at.x + at.y * 0.45) * 5.0 + t * 0.02, t * 0.05)) * noise(vec2((at.x + at.y * 0.45) * 13.0, t * 0.07 + 5.0));
  color += palette[2] * 0.4 * ray * smoothstep(0.25, 1.1, at.y);
  for (float i = 0.0; i < 2.0; i++) {
    vec2 grid = (at + vec2(0.004 * sin(t * 0.2 + at.y * 9.0), -t * 0.0022 * (1.0 + i))) * (13.0 + i * 9.0);
    vec2 cell = floor(grid);
    vec2 spot = 0.25 + 0.5 * vec2(hash(cell + i), hash(cell + 4.0));
    color += palette[3] * 0.3 * step(0.72, hash(cell + 9.0)) * smoothstep(0.045, 0.0, length(fract(grid) - spot));
  }
  return color;
}`;

/**
 * Only builds the path, from the snout along the back to the tail and home along the belly; the
 * caller fills it and clips with it. Height counts downwards here, so -0.21 is the back and 0.25
 * lies below the belly.
 */
function outline(pen: Pen) {
  pen.beginPath();
  pen.moveTo(0.97, 0.03);
  pen.bezierCurveTo(0.9, -0.13, 0.66, -0.21, 0.34, -0.21);
  pen.bezierCurveTo(0.06, -0.21, -0.14, -0.17, -0.3, -0.13);
  // These two curves raise the small fin on the back, from -0.13 up to -0.165 and down again to
  // -0.09.
  pen.quadraticCurveTo(-0.35, -0.16, -0.42, -0.165);
  pen.quadraticCurveTo(-0.4, -0.12, -0.44, -0.09);
  pen.bezierCurveTo(-0.56, -0.06, -0.66, -0.045, -0.74, -0.04);
  pen.lineTo(-0.74, 0.02);
  pen.bezierCurveTo(-0.5, 0.05, -0.24, 0.15, 0.14, 0.2);
  pen.bezierCurveTo(0.5, 0.25, 0.86, 0.2, 0.97, 0.03);
}

/** Dark as the deep, with a little light along her back and the pleats under her chin. */
function paintWhale(pen: Pen, deep: string, light: string) {
  pen.lineCap = 'round';
  const body = pen.createLinearGradient(0, -0.2, 0, 0.22);
  // The light is used up within the first 0.09 units below the back, 0.22 of the 0.42 the gradient
  // spans; below that the body only darkens.
  body.addColorStop(0, mixed(deep, light, 0.3));
  body.addColorStop(0.22, mixed(deep, light, 0.08));
  body.addColorStop(1, mixed(deep, '#000000', 0.3));
  pen.fillStyle = body;
  // The flukes lie flat, so one sees them from the edge and a little from above.
  pen.beginPath();
  // The flukes start at -0.7, inside the body that ends at -0.74, so no gap shows at the joint.
  pen.moveTo(-0.7, -0.04);
  pen.bezierCurveTo(-0.78, -0.06, -0.82, -0.15, -0.95, -0.17);
  pen.bezierCurveTo(-0.93, -0.09, -0.89, -0.04, -0.84, -0.015);
  pen.bezierCurveTo(-0.9, 0.0, -0.95, 0.03, -0.97, 0.08);
  pen.bezierCurveTo(-0.86, 0.075, -0.78, 0.04, -0.7, 0.02);
  pen.fill();
  outline(pen);
  pen.fill();
  // Filling keeps the current path, so clip takes the body's outline. Without the restore further
  // down, the fin, which hangs below the belly, would be cut off.
  pen.save();
  pen.clip();
  pen.strokeStyle = mixed(deep, light, 0.26);
  pen.lineWidth = 0.009;
  pen.beginPath();
  for (let pleat = 0; pleat < 6; pleat++) {
    // Each pleat starts a little further back and lower; the last one runs from (0.75, 0.19) to
    // (0.44, 0.22).
    pen.moveTo(0.9 - pleat * 0.03, 0.09 + pleat * 0.02);
    pen.quadraticCurveTo(0.68, 0.12 + pleat * 0.026, 0.44, 0.1 + pleat * 0.024);
  }
  pen.stroke();
  pen.restore();
  pen.strokeStyle = mixed(deep, '#000000', 0.5);
  pen.lineWidth = 0.012;
  pen.beginPath();
  pen.moveTo(0.95, 0.02);
  pen.quadraticCurveTo(0.78, 0.075, 0.62, 0.03);
  pen.stroke();
  pen.fillStyle = mixed(deep, light, 0.75);
  pen.beginPath();
  // An end angle of 7 is more than a full turn, which draws the whole ellipse.
  pen.ellipse(0.585, 0.01, 0.011, 0.009, 0, 0, 7);
  pen.fill();
  const fin = pen.createLinearGradient(0.4, 0.1, 0.05, 0.38);
  fin.addColorStop(0, mixed(deep, light, 0.06));
  fin.addColorStop(1, mixed(deep, light, 0.3));
  pen.fillStyle = fin;
  pen.beginPath();
  pen.moveTo(0.44, 0.09);
  pen.bezierCurveTo(0.36, 0.27, 0.18, 0.35, -0.02, 0.385);
  pen.bezierCurveTo(0.03, 0.28, 0.14, 0.16, 0.26, 0.09);
  pen.fill();
}

export default clothPlugin('deep-water', 'Deep water', {
  code,
  folds: 1,
  textures: (values: Values) => {
    const [deep = '#04141f', middle = '#0b4a5e', light = '#2a9d9a'] = colorsOf(values, 'palette', []);
    return {
      whale: canvasOf(1000, 400, (pen) => {
        // One unit is 500 pixels with 0 in the middle, so the sheet spans -1 to 1 and -0.4 to 0.4.
        // The fluke at -0.97 and the fin at 0.385 only just fit. Its shape of 5 to 2 must match
        // the 0.4 * span in swimmer, or the whale is stretched.
        pen.setTransform(500, 0, 0, 500, 500, 200);
        paintWhale(pen, deep, mixed(middle, light, 0.5));
      }),
    };
  },
  maxPixelCount: 1_000_000,
});
