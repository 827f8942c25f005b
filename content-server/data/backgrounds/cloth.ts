import { type Subject, shaderPlugin } from './shader';
import type { Values } from './values';

/** What belongs to a cloth besides its folds. */
interface Cloth {
  /**
   * GLSL that defines `float shade(vec2 at, float height, float t)`, which darkens the cloth from within, and
   * `vec3 upon(vec3 color, vec2 at, float t)`, for what lies on it. `t` is in seconds.
   */
  readonly code: string;
  /** How many times finer the folds are than on a cloth that fills the picture with three. */
  readonly folds: number;
  readonly textures?: (values: Values) => Readonly<Record<string, TexImageSource>>;
  readonly maxPixelCount: number;
  readonly subject?: Subject;
}

/** Heavy cloth, lit from one side, that never quite settles. */
const cloth = `
float heightOf(vec2 p, float t) {
  float bend = 0.42 * sin(p.x * 1.15 + t) + 0.17 * sin(p.x * 2.6 - t * 0.8 + p.y * 1.3);
  float across = p.y + fold * bend;
  float broad = sin(across * 4.4 + 0.9 * sin(across * 1.7 + p.x * 0.8 - t * 0.5));
  return broad + 0.26 * sin(across * 10.3 + p.x * 1.6 + t * 1.2) * (0.6 + 0.4 * sin(p.x * 1.9 + place));
}
vec3 picture(vec2 at) {
  float seconds = 40.0 + (time - 40.0) * speed;
  float t = seconds * 0.12;
  vec2 p = mat2(0.83, -0.56, 0.56, 0.83) * at * 1.05 * folds + place;
  float height = heightOf(p, t);
  vec2 slope = vec2(heightOf(p + vec2(0.012, 0.0), t), heightOf(p + vec2(0.0, 0.012), t)) - height;
  vec3 normal = normalize(vec3(-slope * 17.0, 1.0));
  float light = dot(normal, normalize(vec3(-0.5, 0.65, 0.75)));
  float tone = 0.30 + 0.22 * height + 0.62 * light * light + 0.16 * sin(at.x * 1.3 + at.y + t);
  float lit = 1.0 - shade(at, height, seconds);
  tone = 3.0 * clamp(tone, 0.0, 1.0) * lit;
  vec3 color = mix(palette[0], palette[1], smoothstep(0.0, 1.0, tone));
  color = mix(color, palette[2], smoothstep(1.0, 2.0, tone));
  color = mix(color, palette[3], smoothstep(2.0, 3.0, tone));
  color += sheen * 0.5 * pow(max(0.0, light), 26.0) * (0.35 + palette[3] * 0.65) * min(1.0, tone) * lit;
  return upon(color, at, seconds) + grain * 0.13 * (hash(gl_FragCoord.xy) - 0.5);
}`;

export function clothPlugin(id: string, name: string, { code, folds, textures, ...picture }: Cloth) {
  return shaderPlugin(id, name, {
    code: `const float folds = ${folds.toFixed(2)};${code}${cloth}`,
    numbers: { place: 0, speed: 1, fold: 1, sheen: 0.5, grain: 0.3 },
    colors: { palette: ['#2b1055', '#7597de', '#ff9a76', '#ffe3c0'] },
    ...(textures && { textures }),
    ...picture,
  });
}
