import { canvasOf, type Pen } from './canvasPicture';
import { shaderPlugin } from './shader';
import type { Values } from './values';

/** What stands behind the glass. */
interface View {
  /**
   * GLSL that defines `vec3 view(sampler2D back, sampler2D front, vec2 place, float small, float t)`: `place` runs from 0
   * to 1 over a wide screen, and `small` says how often its pictures are halved for a drop. And
   * `vec3 alive(vec3 color, vec2 place, float fog, float t)`: what is too small to be seen in drops, where `fog` is 0.
   */
  readonly code: string;
  readonly colors: Readonly<Record<string, readonly string[]>>;
  /** What is always there and what stands before it, each behind fog and clear; and whatever else `code` asks for. */
  readonly textures: (
    values: Values,
  ) => Readonly<Record<'fogBack' | 'fogFront' | 'clearBack' | 'clearFront', TexImageSource>> &
    Readonly<Record<string, TexImageSource>>;
}

export const VIEW = { width: 960, height: 540 };

/** What is behind the glass, painted over the whole pane or with gaps. */
export const paintView = (paint: (pen: Pen) => void, blur = 0) => canvasOf(VIEW.width, VIEW.height, paint, blur);

/** What is only seen through fog looks the same at half the size. `blur` is in pixels of the whole. */
export const paintSoftView = (paint: (pen: Pen) => void, blur = 0) =>
  canvasOf(VIEW.width / 2, VIEW.height / 2, paint, blur / 2);

/** The whole view behind fog. Beneath the blur lies the view itself, or the edges would be dark. */
export const fogged = (view: HTMLCanvasElement, pixels: number) =>
  paintSoftView((pen) => {
    const { width, height } = pen.canvas;
    pen.drawImage(view, 0, 0, width, height);
    pen.filter = `blur(${pixels / 2}px)`;
    pen.drawImage(view, 0, 0, width, height);
  });

const drops = `
vec3 running(vec2 at, float t, float columns) {
  vec2 box = vec2(columns, columns * 0.36);
  vec2 p = at * box;
  float own = hash(vec2(floor(p.x), columns));
  p.y += t * (0.1 + 0.16 * own) + own * 17.0;
  vec2 cell = floor(p), f = fract(p) - 0.5;
  float draw = hash(cell + 0.7);
  if (draw > amount) return vec3(0);
  // Drops stick, then slip.
  float beat = t * 0.7 + draw * 40.0;
  float y = 0.3 * sin(beat + 0.7 * sin(beat));
  float sway = 0.08 * sin(at.y * 21.0 + draw * 30.0);
  vec2 off = (f - vec2((hash(cell + 3.1) - 0.5) * 0.22 + sway, y)) / box;
  // No drop may reach over the edge of its cell, which would cut it off.
  float radius = (0.15 + 0.14 * draw / amount) / columns;
  vec2 round = off * vec2(1.0, off.y > 0.0 ? 0.62 : 0.95) / radius;
  float body = smoothstep(1.0, 0.72, length(round));
  float fade = smoothstep(0.5, 0.1, f.y) * smoothstep(0.0, 0.02, off.y);
  float trail = smoothstep(radius * 0.66, radius * 0.4, abs(off.x)) * fade;
  vec2 bead = vec2(off.x, (fract(at.y * 30.0 + own) - 0.5) / 30.0) / (radius * 0.34);
  float left = smoothstep(1.0, 0.6, length(bead)) * fade;
  return vec3(round * body + bead * left * 0.6, max(body, max(trail * 0.75, left)));
}
vec3 resting(vec2 at, float t) {
  vec2 p = at * 34.0 * mat2(0.94, -0.34, 0.34, 0.94), cell = floor(p);
  float draw = hash(cell);
  vec2 off = fract(p) - 0.5 - (vec2(hash(cell + 5.0), hash(cell + 8.0)) - 0.5) * 0.5;
  float life = fract(t * 0.03 + draw * 7.0);
  float radius = 0.25 * draw * smoothstep(0.0, 0.2, life) * smoothstep(1.0, 0.85, life) * step(1.0 - amount * 1.25, hash(cell + 1.0));
  float body = smoothstep(1.0, 0.6, length(off) / max(radius, 1e-3));
  return vec3(off / max(radius, 1e-3) * body, body);
}
`;

const picture = `
vec3 picture(vec2 at) {
  // At rest it stays at its best moment.
  float t = 40.0 + (time - 40.0) * speed;
  vec3 drops = running(at, t, 6.3) + running(at + 4.3, t * 1.2, 11.7) + running(at + 8.7, t * 0.9, 17.3) + resting(at, t);
  vec2 place = vec2(at.x / 1.78 + 0.5, at.y);
  vec3 fog = view(fogBack, fogFront, place, 0.0, t) * 0.86 + 0.035;
  // A drop shows the whole street, so each of its pixels holds many of the view's.
  vec2 bent = place - drops.xy * vec2(0.09, 0.15);
  vec3 clear = view(clearBack, clearFront, bent, log2(max(1.0, ${VIEW.height}.0 * fwidth(bent.y))), t);
  float wiped = clamp(drops.z, 0.0, 1.0);
  vec3 color = alive(mix(fog, clear, wiped), place, 1.0 - wiped, t);
  color += 0.16 * smoothstep(0.35, 0.9, dot(drops.xy, vec2(-0.5, 0.7))) * drops.z;
  return color * (1.0 - 0.28 * dot(place - 0.5, place - 0.5) * 2.0);
}`;

/** A fogged pane in the rain. Where water has run, what is behind it is sharp. */
export function rainPlugin(id: string, name: string, { code, colors, textures }: View) {
  return shaderPlugin(id, name, {
    code: drops + code + picture,
    numbers: { speed: 1, amount: 0.6 },
    colors,
    textures,
    maxPixelCount: 1_400_000,
  });
}
