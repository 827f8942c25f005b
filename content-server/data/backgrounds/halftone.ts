import { canvasOf, measure, type Pen } from './canvasPicture';
import { linesFor, type Subject, shaderPlugin } from './shader';
import type { Values } from './values';

/** Two inks printed as dots on paper; the second pass never meets the first quite, and wanders. */
const print = `
float dots(vec2 at, float turn, float amount) {
  mat2 screen = mat2(cos(turn), -sin(turn), sin(turn), cos(turn));
  float pitch = 0.0105 * dotSize;
  float radius = 0.74 * sqrt(amount);
  float soft = 0.9 / (pitch * size.y);
  return smoothstep(radius + soft, radius - soft, length(fract(screen * at / pitch) - 0.5)) * smoothstep(0.01, 0.04, amount);
}
vec3 picture(vec2 at) {
  float t = 40.0 + (time - 40.0) * speed;
  vec2 wander = 0.0028 * vec2(cos(t * 0.05), sin(t * 0.035));
  vec3 color = colors[0];
  color *= mix(vec3(1), colors[1], 0.94 * dots(at, 0.26, inks(vec2(at.x, 1.0 - at.y), t).x));
  color *= mix(vec3(1), colors[2], 0.93 * dots(at + wander, 1.05, inks(vec2(at.x, 1.0 - at.y) + wander, t).y));
  return color * (1.0 + 0.05 * (noise(gl_FragCoord.xy * 0.7) - 0.5));
}`;

/** From a place of the paper, which is measured from the top, to one of a picture made by `plate`; past its top goes on what is there. */
const tools = `
vec2 onPlate(vec2 at) { return vec2(at.x / 2.4 + 0.5, 1.0 - max(at.y, 0.0)); }
vec2 over(vec2 below, vec4 sheet) { return below * (1.0 - sheet.a) + sheet.rg; }
vec4 cut(sampler2D sheet, vec2 inside, float tall) {
  return min(inside.x, inside.y) < 0.0 || max(inside.x, inside.y) > 1.0 ? vec4(0) : sheetAt(sheet, vec2(inside.x, 1.0 - inside.y), tall);
}
`;

/** How much of the first and of the second ink there is, each from 0 to 1, as a colour for the canvas. */
export const inks = (first: number, second: number): string =>
  `rgb(${Math.round(first * 255)}, ${Math.round(second * 255)}, 0)`;

/** A picture in `inks` that is wide enough for the widest displays. */
export function plate(values: Values, paint: (pen: Pen) => void): HTMLCanvasElement {
  const lines = linesFor(values, 900);
  return canvasOf(Math.round(lines * 2.4), lines, (pen) => {
    measure(pen);
    paint(pen);
  });
}

/** A small picture in `inks`, its edge from -1 to 1. */
export const stamp = (paint: (pen: Pen) => void): HTMLCanvasElement =>
  canvasOf(256, 256, (pen) => {
    pen.setTransform(128, 0, 0, 128, 128, 128);
    paint(pen);
  });

interface Scene {
  /** GLSL that defines `vec2 inks(vec2 at, float t)`: the inks at a place of the paper, `t` in seconds. */
  readonly code: string;
  readonly textures: (values: Values) => Readonly<Record<string, TexImageSource>>;
  readonly subject: Subject;
}

/** The plugin that prints a scene. */
export function halftonePlugin(id: string, name: string, { code, textures, subject }: Scene) {
  return shaderPlugin(id, name, {
    code: tools + code + print,
    numbers: { speed: 1, dotSize: 1 },
    colors: { colors: ['#f4ecdc', '#ff5b1f', '#2a3fb8'] },
    textures,
    subject,
    maxPixelCount: 2_500_000,
  });
}
