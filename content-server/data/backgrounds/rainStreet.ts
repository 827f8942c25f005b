import { chance, disc, faded, glow, measure, mixed, type Pen } from './canvasPicture';
import { fogged, paintSoftView, paintView, rainPlugin, VIEW } from './rainGlass';
import { colorsOf, type Values } from './values';

/** Where the houses end and the road begins, in heights from the top. */
export const ROAD = 0.67;

export interface Inks {
  readonly lampAt: (index: number) => string;
  readonly dark: string;
}

/** Something that is painted into the street. */
type Paint = (pen: Pen, inks: Inks, values: Values) => void;

interface Street {
  /** What always stands there; the wet road shows it again. */
  readonly build: Paint;
  /** What stands on the road itself. */
  readonly furnish?: Paint;
  /** Who comes along every three minutes, stops for a while, and is gone. */
  readonly guest: Paint;
  /** GLSL that defines `alive` for the glass, if anything else moves there. */
  readonly code?: string;
}

const LAMPS = ['#ffb347', '#ff5b4a', '#59c3ff', '#ffe9b8'];
const NIGHT = ['#0b1220', '#22324a'];

const STILL = 'vec3 alive(vec3 color, vec2 place, float fog, float t) { return color; }';
const view = `
vec3 view(sampler2D back, sampler2D front, vec2 place, float small, float t) {
  vec3 color = textureLod(back, place, small).rgb;
  float visit = mod(t + 160.0, 180.0);
  float coming = 1.0 - clamp(visit / 15.0, 0.0, 1.0);
  float going = clamp((visit - 38.0) / 15.0, 0.0, 1.0);
  vec2 at = place - vec2(1.7 * (coming * coming - going * going), 0.0);
  if (at.x < 0.0 || at.x > 1.0) return color;
  return lay(color, textureLod(front, at, small));
}`;

function inksOf(values: Values): Inks {
  const lamps = colorsOf(values, 'lamps', LAMPS);
  const [dark = '#0b1220'] = colorsOf(values, 'night', NIGHT);
  return { lampAt: (index) => lamps[index % lamps.length] ?? '#ffb347', dark };
}

/** A street in the rain: dark houses, lamps that run together in the distance, and all of it again on the road. */
function paintStreet(values: Values, { build, furnish }: Street): HTMLCanvasElement {
  const inks = inksOf(values);
  const { lampAt } = inks;
  const [low = '#0b1220', high = low] = colorsOf(values, 'night', NIGHT);
  const next = chance(7);
  const street = paintView((pen) => {
    measure(pen);
    const sky = pen.createLinearGradient(0, 0, 0, ROAD);
    sky.addColorStop(0, mixed(low, high, 0.6));
    sky.addColorStop(1, mixed(high, lampAt(0), 0.22));
    pen.fillStyle = sky;
    pen.fillRect(-0.95, 0, 1.9, 1);
    glow(pen, 0.06, ROAD - 0.08, 0.7, lampAt(0), 0.3);
    for (const [row, size] of [0.62, 1].entries()) {
      for (let x = -1; x < 1; ) {
        const wide = size * (0.13 + next() * 0.12);
        const open = Math.abs(x + wide / 2 - 0.06);
        const top = ROAD - size * (0.12 + next() * 0.1 + open * 0.5);
        // The street runs away through the gap in the middle.
        if (open > (row === 0 ? 0.1 : 0.3)) {
          pen.fillStyle = mixed(high, low, 0.25 + row * 0.55);
          pen.fillRect(x, top, wide, ROAD - top);
          windows(pen, { x, top, wide, size }, next, lampAt);
        }
        x += wide + 0.004;
      }
    }
    for (let step = 9; step > 0; step--) {
      const near = 1 / step;
      for (const side of [-1, 1]) {
        const [x, y] = [0.06 + side * (0.05 + near * 0.74), ROAD - 0.02 - near * 0.42];
        pen.fillStyle = low;
        pen.fillRect(x - near * 0.005, y, near * 0.01, ROAD - y);
        glow(pen, x, y, 0.05 + near * 0.2, lampAt(step), 0.9);
        pen.fillStyle = mixed(lampAt(step), '#ffffff', 0.55);
        disc(pen, x, y, 0.008 + near * 0.03);
      }
    }
    build(pen, inks, values);
  });
  return paintView((pen) => {
    pen.drawImage(street, 0, 0);
    wet(pen, street, low);
    measure(pen);
    furnish?.(pen, inks, values);
  });
}

interface Block {
  readonly x: number;
  readonly top: number;
  readonly wide: number;
  readonly size: number;
}

function windows(pen: Pen, { x, top, wide, size }: Block, next: () => number, lampAt: (index: number) => string) {
  const step = size * 0.034;
  for (let left = x + step * 0.5; left < x + wide - step; left += step)
    for (let y = top + step * 0.6; y < ROAD - step * 2; y += step * 1.35) {
      const [lit, color, light] = [next(), next(), next()];
      if (lit > 0.36) continue;
      pen.fillStyle = faded(lampAt(Math.floor(color ** 2 * 4)), 0.5 + light * 0.5);
      pen.fillRect(left, y, step * 0.55, step * 0.75);
    }
}

/** The road gives back what stands above it, drawn out and broken. */
function wet(pen: Pen, street: HTMLCanvasElement, dark: string) {
  const { width, height } = VIEW;
  const edge = ROAD * height;
  pen.fillStyle = dark;
  pen.fillRect(0, edge, width, height);
  pen.save();
  pen.beginPath();
  pen.rect(0, edge, width, height);
  pen.clip();
  pen.filter = 'blur(2px)';
  pen.globalAlpha = 0.33;
  for (const stretch of [0.6, 0.85, 1.15]) {
    pen.setTransform(1, 0, 0, -stretch, 0, edge * (1 + stretch));
    pen.drawImage(street, 0, 0);
  }
  pen.restore();
}

/** Somebody on foot, in a coat. */
export function walker(pen: Pen, x: number, root: number, tall: number, color: string) {
  pen.fillStyle = color;
  disc(pen, x, root - tall * 0.9, tall * 0.085);
  pen.beginPath();
  pen.moveTo(x - tall * 0.08, root - tall * 0.78);
  pen.quadraticCurveTo(x, root - tall * 0.84, x + tall * 0.08, root - tall * 0.78);
  pen.lineTo(x + tall * 0.15, root - tall * 0.3);
  pen.lineTo(x - tall * 0.15, root - tall * 0.3);
  pen.fill();
  for (const side of [-0.07, 0.03]) pen.fillRect(x + side * tall, root - tall * 0.32, tall * 0.05, tall * 0.32);
}

/** The plugin that shows a street through a fogged window. */
export function streetPlugin(id: string, name: string, street: Street) {
  return rainPlugin(id, name, {
    code: (street.code ?? STILL) + view,
    colors: { lamps: LAMPS, night: NIGHT },
    textures: (values) => {
      const clearBack = paintStreet(values, street);
      const guest = (pen: Pen) => {
        measure(pen);
        street.guest(pen, inksOf(values), values);
      };
      return {
        clearBack,
        fogBack: fogged(clearBack, 5),
        clearFront: paintView(guest),
        fogFront: paintSoftView(guest, 3),
      };
    },
  });
}
