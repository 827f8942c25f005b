import { canvasOf, disc, mixed, type Pen, shape } from './canvasPicture';
import { paperPlugin } from './paper';
import { colorsOf, type Values } from './values';

const code = `
vec3 guest(vec3 color, vec2 at, float i, float t) {
  // Fields have their rows, which follow the edge of the terrace.
  float depth = edgeOf(at.x, i, t) - at.y;
  float line = abs(fract(depth * 30.0 + 0.25) - 0.5);
  float sown = step(0.5, i) * step(0.01, depth) * smoothstep(0.16, 0.08, depth);
  color *= 1.0 - rows * 0.17 * sown * smoothstep(0.13, 0.05, line);
  return i == 2.0 ? carry(color, at, t) : color;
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

/** A water buffalo up to its knees in rice, and the child that should have gone to school. */
function buffalo(pen: Pen, white: string, shade: string, dark: string) {
  pen.fillStyle = pen.strokeStyle = dark;
  pen.beginPath();
  pen.moveTo(-0.46, 0.96);
  pen.bezierCurveTo(-0.52, 0.5, -0.3, 0.44, 0, 0.5);
  pen.bezierCurveTo(0.22, 0.42, 0.34, 0.5, 0.4, 0.56);
  pen.bezierCurveTo(0.54, 0.5, 0.66, 0.62, 0.7, 0.74);
  pen.bezierCurveTo(0.66, 0.82, 0.54, 0.76, 0.46, 0.74);
  pen.quadraticCurveTo(0.38, 0.82, 0.36, 0.96);
  pen.fill();
  pen.lineCap = 'round';
  pen.lineWidth = 0.034;
  pen.beginPath();
  pen.moveTo(0.46, 0.56);
  pen.quadraticCurveTo(0.34, 0.46, 0.22, 0.42);
  pen.moveTo(-0.46, 0.58);
  pen.quadraticCurveTo(-0.58, 0.66, -0.56, 0.82);
  pen.stroke();
  pen.fillStyle = shade;
  pen.beginPath();
  pen.roundRect(-0.14, 0.27, 0.16, 0.24, 0.07);
  pen.fill();
  pen.fillStyle = mixed(dark, white, 0.4);
  disc(pen, -0.055, 0.22, 0.066);
  pen.fillStyle = white;
  shape(pen, [
    [-0.22, 0.22],
    [-0.055, 0.09],
    [0.11, 0.22],
  ]);
}

function paintTraveller(values: Values): HTMLCanvasElement {
  const palette = colorsOf(values, 'palette', []);
  const white = mixed(palette[0] ?? '#f6e3c5', '#ffffff', 0.7);
  const shade = palette[7] ?? '#ff7a45';
  const dark = palette[6] ?? '#123f63';
  return canvasOf(512, 256, (pen) => {
    pen.setTransform(256, 0, 0, 256, 256, 0);
    if (values.traveller === 'buffalo') pen.translate(0, -0.13);
    else if (values.traveller !== 'sails') pen.translate(0, -0.05);
    if (values.traveller === 'buffalo') buffalo(pen, white, shade, dark);
    else if (values.traveller === 'sails') sails(pen, white, shade, dark);
    else boat(pen, white, mixed(white, dark, 0.28));
  });
}

export default paperPlugin('paper-waves', 'Paper waves', { code, span: 0.29, traveller: paintTraveller });
