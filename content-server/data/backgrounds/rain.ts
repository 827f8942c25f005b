import { shaderPlugin } from './shader';
import { colorsOf, rgb, type Values } from './values';

const LAMPS = ['#ffb347', '#ff5b4a', '#59c3ff', '#ffe9b8'];
const NIGHT = ['#0b1220', '#22324a'];

/** A fogged pane at night. Where water has run, the street behind it is sharp. */
const code = `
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
  float sway = 0.07 * sin(at.y * 19.0 + draw * 30.0) + 0.03 * sin(at.y * 43.0);
  vec2 off = (f - vec2((hash(cell + 3.1) - 0.5) * 0.55 + sway, y)) / box;
  float radius = (0.26 + 0.2 * draw / amount) / columns;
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
  vec2 off = fract(p) - 0.5 - (vec2(hash(cell + 5.0), hash(cell + 8.0)) - 0.5) * 0.6;
  float life = fract(t * 0.03 + draw * 7.0);
  float radius = 0.25 * draw * smoothstep(0.0, 0.2, life) * smoothstep(1.0, 0.85, life) * step(1.0 - amount * 1.25, hash(cell + 1.0));
  float body = smoothstep(1.0, 0.6, length(off) / max(radius, 1e-3));
  return vec3(off / max(radius, 1e-3) * body, body);
}
vec3 picture(vec2 at) {
  float t = time * speed;
  vec3 drops = running(at, t, 9.0) + running(at + 4.3, t * 1.2, 17.0) + resting(at, t);
  vec2 place = vec2(at.x / 1.78 + 0.5, at.y);
  vec3 fog = texture(far, place).rgb * 0.86 + 0.035;
  vec3 clear = texture(near, place - drops.xy * vec2(0.09, 0.15)).rgb;
  vec3 color = mix(fog, clear, clamp(drops.z, 0.0, 1.0));
  color += 0.16 * smoothstep(0.35, 0.9, dot(drops.xy, vec2(-0.5, 0.7))) * drops.z;
  return color * (1.0 - 0.28 * dot(place - 0.5, place - 0.5) * 2.0);
}`;

/** The street: rows of lamps, windows and cars, all out of focus by `blur` pixels. */
function street(values: Values, blur: number): HTMLCanvasElement {
  const lamps = colorsOf(values, 'lamps', LAMPS);
  const [low = '#0b1220', high = low] = colorsOf(values, 'night', NIGHT);
  const canvas = document.createElement('canvas');
  canvas.width = 640;
  canvas.height = 360;
  const context = canvas.getContext('2d');
  if (!context) return canvas;
  const sky = context.createLinearGradient(0, 0, 0, 360);
  sky.addColorStop(0, high);
  sky.addColorStop(0.75, low);
  context.fillStyle = sky;
  context.fillRect(0, 0, 640, 360);
  context.globalCompositeOperation = 'lighter';
  context.filter = `blur(${blur}px)`;
  let seed = 7;
  const draw = () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  // Far windows are small and high up, street lamps larger, headlights largest and low.
  for (const { count, radius, top, depth, mirrored } of [
    { count: 46, radius: 6, top: 20, depth: 170, mirrored: false },
    { count: 26, radius: 13, top: 120, depth: 110, mirrored: true },
    { count: 15, radius: 23, top: 205, depth: 80, mirrored: true },
  ]) {
    for (let index = 0; index < count; index++) {
      const [red, green, blue] = rgb(lamps[Math.floor(draw() * lamps.length)] ?? '#ffffff').map((part) => part * 255);
      const x = draw() * 640;
      const y = top + draw() * depth;
      const size = radius * (0.7 + draw() * 0.6);
      context.fillStyle = `rgba(${red}, ${green}, ${blue}, ${0.3 + draw() * 0.5})`;
      context.beginPath();
      context.arc(x, y, size, 0, 7);
      context.fill();
      if (!mirrored) continue;
      // Wet asphalt draws each lamp out downwards.
      context.fillStyle = `rgba(${red}, ${green}, ${blue}, .13)`;
      context.beginPath();
      context.ellipse(x, 325, size * 0.8, size * 3, 0, 0, 7);
      context.fill();
    }
  }
  return canvas;
}

export default shaderPlugin('rain', 'Rain', {
  code,
  numbers: { speed: 1, amount: 0.6 },
  colors: { night: NIGHT },
  textures: (values) => ({ near: street(values, 1.4), far: street(values, 9) }),
  maxPixelCount: 1_400_000,
});
