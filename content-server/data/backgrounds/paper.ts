import { shaderPlugin } from './shader';
import type { Values } from './values';

/** Who lives between the sheets. */
interface Guest {
  /**
   * GLSL that defines `vec3 sky(vec3 color, vec2 at)`, for what is behind all sheets, and
   * `vec3 upon(vec3 color, vec2 at, float i, float t)`, for what lies on one of those before the traveller.
   */
  readonly code: string;
  /** More colour parameters than the sheets' own. */
  readonly colors?: Readonly<Record<string, readonly string[]>>;
  /** How many heights of the picture the traveller's own picture is wide. */
  readonly span: number;
  /** Twice as wide as tall, its bow to the right; the next sheet covers it from 0.79 of its height on. */
  readonly traveller: (values: Values) => TexImageSource;
}

const sheets = `
float edgeOf(float x, float i, float t) {
  x += place;
  return 0.86 - i * 0.135
    + swell * (0.050 * sin(x * (2.3 + 0.35 * i) + t * (0.5 + 0.1 * i) + i * 2.1) + 0.022 * sin(x * (5.1 - 0.3 * i) - t * 0.7 + i * 4.7));
}
// Somebody rides on the third sheet, stays out of sight for a while, and comes back the other way.
vec3 travellerAt(float t) {
  float reach = size.x / size.y * 0.5 + 0.4;
  float trip = t / 84.0 + 0.3;
  float way = mod(floor(trip), 2.0) * 2.0 - 1.0;
  float x = way * (1.0 - 2.0 * fract(trip)) * reach * 1.35;
  return vec3(x, edgeOf(x, 3.0, t), way);
}
vec3 carry(vec3 color, vec2 at, float t) {
  vec3 here = travellerAt(t);
  vec2 off = at - here.xy - vec2(0.0, 0.122 * span);
  if (abs(off.x) > 0.55 * span || abs(off.y) > 0.26 * span) return color;
  float tilt = (edgeOf(here.x + 0.22 * span, 3.0, t) - edgeOf(here.x - 0.22 * span, 3.0, t)) / span * 1.5;
  off = mat2(1.0, -tilt, tilt, 1.0) * off;
  vec2 inside = off / vec2(-here.z * span, 0.5 * span) + 0.5;
  if (inside.y < 0.0 || inside.y > 0.97) return color;
  color *= 1.0 - 0.3 * sheetAt(traveller, inside + vec2(0.0, 0.02), 0.5 * span).a;
  return lay(color, sheetAt(traveller, inside, 0.5 * span));
}
vec2 discAt() { return vec2(0.42 * cos(place * 2.0), 0.74); }
`;

const picture = `
vec3 sheetOver(vec3 color, vec2 at, float i, float t) {
  float inside = edgeOf(at.x, i, t) - at.y;
  // Light falls from above: the shadow lies over the sheet behind, just past the edge.
  color *= 1.0 - 0.34 * exp(-max(-inside, 0.0) * 38.0) * step(inside, 0.0);
  vec3 sheet = palette[int(i)] * (1.03 - 0.25 * clamp(inside, 0.0, 0.4));
  sheet = mix(sheet, vec3(1), 0.26 * smoothstep(max(0.0042, 3.0 / size.y), 0.0, inside));
  return mix(color, sheet, smoothstep(-1.2, 1.2, inside * size.y));
}
vec3 picture(vec2 at) {
  // At rest it stays at its best moment.
  float t = (40.0 + (time - 40.0) * speed) * 0.35;
  float fibre = noise(gl_FragCoord.xy * vec2(0.9, 0.25) * 720.0 / size.y) - 0.5 + 0.7 * (hash(gl_FragCoord.xy) - 0.5);
  vec3 color = palette[0] * (1.0 + 0.06 * (at.y - 0.5));
  float disc = length(at - discAt()) - 0.1;
  color = mix(color, color * 0.8, 0.5 * exp(-max(disc + 0.012, 0.0) * 60.0));
  color = mix(color, palette[7], smoothstep(0.0016, -0.0016, disc));
  color = sky(color, at);
  for (float i = 1.0; i < 3.0; i++) color = sheetOver(color, at, i, t);
  color = carry(color, at, t);
  for (float i = 3.0; i < 7.0; i++) color = upon(sheetOver(color, at, i, t), at, i, t);
  return color * (1.0 + 0.07 * grain * fibre);
}`;

/** Sheets of cut paper, one behind the other, each throwing its shadow on the next. */
export function paperPlugin(id: string, name: string, { code, colors, span, traveller }: Guest) {
  return shaderPlugin(id, name, {
    code: `const float span = ${span.toFixed(3)};${sheets}${code}${picture}`,
    numbers: { place: 0, speed: 1, swell: 1, grain: 1, fruit: 0 },
    colors: {
      palette: ['#f6e3c5', '#bfe0dc', '#8ccbd0', '#55aebd', '#2d86a3', '#1b5f85', '#123f63', '#ff7a45'],
      ...colors,
    },
    textures: (values) => ({ traveller: traveller(values) }),
    maxPixelCount: 1_600_000,
  });
}
