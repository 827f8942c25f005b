/*
 * Builds a paper-sheet background on which a folded boat or a sailing boat travels. paintTraveller
 * picks and paints the vessel from the values, while the shader text can turn the disc in the sky
 * into a slice of fruit. The sheets in front stay plain, but upon must still exist because
 * paperPlugin's picture calls it.
 */
import { canvasOf, mixed, type Pen, shape } from './canvasPicture';
import { paperPlugin } from './paper';
import { colorsOf, type Values } from './values';

/**
 * Dividing the angle by 0.62832, a tenth of a turn, gives ten pieces. gap is the distance to the
 * nearest seam: at r = 0.5 it is about 0.155 in the middle of a piece, well inside the pulp, and 0
 * on the seam, where the background colour stays.
 */
const code = `
vec3 upon(vec3 color, vec2 at, float i, float t) { return color; }
vec3 sky(vec3 color, vec2 at) {
  if (fruit < 0.5) return color;
  // Some evenings the sun is a slice of tangerine: peel, white, and ten pieces.
  vec2 off = (at - discAt()) / 0.1;
  float r = length(off);
  if (r > 1.1) return color;
  float around = atan(off.y, off.x) / 0.62832 + 0.25;
  float gap = r * sin(0.31416 - abs(fract(around) - 0.5) * 0.62832);
  float piece = smoothstep(0.035, 0.06, gap) * smoothstep(0.84, 0.8, r + 0.06 * smoothstep(0.12, 0.0, gap)) * smoothstep(0.1, 0.14, r);
  float pulp = 0.9 + 0.16 * noise(vec2(around * 9.0, r * 4.0));
  color = mix(color, mix(palette[2], palette[1], 0.25) * pulp, piece);
  return mix(color, palette[2], smoothstep(0.9, 0.93, r) * smoothstep(1.01, 0.99, r));
}`;

/** Folded from a letter; whoever wrote it stands on the shore. */
function boat(pen: Pen, white: string, shade: string) {
  pen.fillStyle = shade;
  shape(pen, [
    [0, 0.18],
    [0.3, 0.74],
    [0, 0.74],
  ]);
  pen.fillStyle = white;
  // Both halves share the fold at x = 0; the hull comes later and covers their lower part.
  shape(pen, [
    [0, 0.18],
    [0, 0.74],
    [-0.3, 0.74],
  ]);
  shape(pen, [
    [-0.66, 0.5],
    [0, 0.7],
    [0.66, 0.5],
    [0.4, 0.94],
    [-0.4, 0.94],
  ]);
  pen.fillStyle = mixed(white, shade, 0.5);
  shape(pen, [
    [0, 0.7],
    [0.66, 0.5],
    [0.4, 0.94],
    [0.06, 0.94],
  ]);
}

function sails(pen: Pen, white: string, shade: string, dark: string) {
  pen.fillStyle = dark;
  pen.fillRect(-0.012, 0.06, 0.02, 0.7);
  pen.fillStyle = white;
  pen.beginPath();
  pen.moveTo(0.03, 0.08);
  pen.quadraticCurveTo(0.32, 0.34, 0.42, 0.65);
  pen.lineTo(0.03, 0.68);
  pen.fill();
  pen.fillStyle = mixed(white, shade, 0.7);
  pen.beginPath();
  pen.moveTo(-0.03, 0.14);
  pen.quadraticCurveTo(-0.2, 0.46, -0.34, 0.66);
  pen.lineTo(-0.03, 0.68);
  pen.fill();
  pen.fillStyle = dark;
  shape(pen, [
    [-0.5, 0.71],
    [0.58, 0.69],
    [0.4, 0.96],
    [-0.36, 0.96],
  ]);
}

function paintTraveller(values: Values): HTMLCanvasElement {
  const palette = colorsOf(values, 'palette', []);
  const white = mixed(palette[0] ?? '#f6e3c5', '#ffffff', 0.7);
  const shade = palette[7] ?? '#ff7a45';
  const dark = palette[6] ?? '#123f63';
  return canvasOf(512, 256, (pen) => {
    pen.setTransform(256, 0, 0, 256, 256, 0);
    // The sails return before the shift below, so only the folded boat is raised by 0.05, which
    // puts its bottom at 0.89 instead of 0.94.
    if (values.traveller === 'sails') return sails(pen, white, shade, dark);
    pen.translate(0, -0.05);
    boat(pen, white, mixed(white, dark, 0.28));
  });
}

export default paperPlugin('paper-waves', 'Paper waves', { code, span: 0.29, traveller: paintTraveller });
