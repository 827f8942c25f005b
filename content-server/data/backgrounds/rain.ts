import { chance, disc, faded, glow, measure, mixed, type Pen, shape } from './canvasPicture';
import { fogged, paintSoftView, paintView, rainPlugin, VIEW } from './rainGlass';
import { colorsOf, type Values } from './values';

const LAMPS = ['#ffb347', '#ff5b4a', '#59c3ff', '#ffe9b8'];
const NIGHT = ['#0b1220', '#22324a'];
const ROAD = 0.67;

/** Every three minutes somebody comes along, stops for a while, and is gone. */
const code = `
vec3 view(vec2 place, float clear, float t) {
  vec3 color = mix(texture(far, place), texture(near, place), clear).rgb;
  float visit = mod(t + 160.0, 180.0);
  float coming = 1.0 - clamp(visit / 15.0, 0.0, 1.0);
  float going = clamp((visit - 38.0) / 15.0, 0.0, 1.0);
  vec2 at = place - vec2(1.7 * (coming * coming - going * going), 0.0);
  if (at.x < 0.0 || at.x > 1.0) return color;
  vec4 guest = mix(texture(farGuest, at), texture(nearGuest, at), clear);
  return mix(color, guest.rgb, guest.a);
}`;

/** A street in the rain: dark houses, lamps that run together in the distance, and all of it again on the road. */
function paintStreet(values: Values): HTMLCanvasElement {
  const lamps = colorsOf(values, 'lamps', LAMPS);
  const [low = '#0b1220', high = low] = colorsOf(values, 'night', NIGHT);
  const lampAt = (index: number) => lamps[index % lamps.length] ?? '#ffb347';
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
    if (values.street === 'arcade') arcade(pen, lampAt, low);
    if (values.street === 'tram') stop(pen, lampAt, low);
  });
  return paintView((pen) => {
    pen.drawImage(street, 0, 0);
    wet(pen, street, low);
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

function arcade(pen: Pen, lampAt: (index: number) => string, dark: string) {
  const [left, top, wide] = [-0.34, 0.3, 0.74];
  pen.fillStyle = mixed(dark, lampAt(3), 0.14);
  pen.fillRect(left - 0.03, top - 0.15, wide + 0.06, ROAD - top + 0.15);
  const inside = pen.createLinearGradient(left, 0, left + wide, 0);
  inside.addColorStop(0, mixed(lampAt(3), lampAt(0), 0.3));
  inside.addColorStop(0.5, mixed(lampAt(0), '#ffffff', 0.2));
  inside.addColorStop(1, mixed(lampAt(1), lampAt(3), 0.4));
  pen.fillStyle = inside;
  pen.fillRect(left, top + 0.05, wide, ROAD - top - 0.05);
  for (let index = 0; index < 6; index++) {
    const x = left + 0.014 + index * 0.12;
    pen.fillStyle = mixed(dark, lampAt(index), 0.12);
    shape(pen, [
      [x, ROAD],
      [x, top + 0.12],
      [x + 0.108, top + 0.12],
      [x + 0.108, ROAD],
    ]);
    pen.fillStyle = mixed(lampAt(index + 1), '#ffffff', 0.3);
    pen.fillRect(x + 0.016, top + 0.15, 0.076, 0.07);
    pen.fillStyle = lampAt(index + 2);
    pen.fillRect(x + 0.004, top + 0.124, 0.1, 0.015);
    pen.fillRect(x + 0.02, top + 0.245, 0.066, 0.006);
  }
  pen.lineJoin = 'round';
  for (const [index, x] of [-0.24, -0.06, 0.12, 0.3].entries()) {
    glow(pen, x, top - 0.055, 0.14, lampAt(index), 0.8);
    pen.strokeStyle = mixed(lampAt(index), '#ffffff', 0.4);
    pen.lineWidth = 0.011;
    pen.beginPath();
    const corners = [3, 4, 40, 5][index] ?? 3;
    for (let corner = 0; corner < corners; corner++) {
      const angle = (corner / corners) * Math.PI * 2 - Math.PI / 2;
      pen.lineTo(x + Math.cos(angle) * 0.05, top - 0.05 + Math.sin(angle) * 0.05);
    }
    pen.closePath();
    pen.stroke();
  }
}

/** A roof too narrow to help, and somebody under it without an umbrella. */
function stop(pen: Pen, lampAt: (index: number) => string, dark: string) {
  glow(pen, -0.41, 0.46, 0.42, lampAt(1), 1);
  pen.fillStyle = mixed(dark, '#000000', 0.2);
  pen.fillRect(-0.6, 0.28, 0.36, 0.018);
  for (const x of [-0.58, -0.27]) pen.fillRect(x, 0.28, 0.01, ROAD - 0.27);
  pen.fillStyle = mixed(lampAt(1), '#ffffff', 0.4);
  pen.fillRect(-0.57, 0.3, 0.3, 0.01);
  walker(pen, -0.38, 0.31, mixed(dark, '#000000', 0.25));
}

function walker(pen: Pen, x: number, tall: number, color: string) {
  const root = ROAD + 0.02;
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

function taxi(pen: Pen, lampAt: (index: number) => string, dark: string) {
  const body = lampAt(0);
  const x = 0.08;
  const floor = ROAD + 0.17;
  glow(pen, x - 0.36, floor - 0.075, 0.28, lampAt(3), 0.75);
  glow(pen, x, floor - 0.3, 0.15, lampAt(3), 0.8);
  pen.fillStyle = faded('#000000', 0.5);
  pen.fillRect(x - 0.3, floor - 0.01, 0.6, 0.025);
  pen.fillStyle = mixed(body, dark, 0.1);
  pen.beginPath();
  pen.moveTo(x - 0.17, floor - 0.13);
  pen.bezierCurveTo(x - 0.1, floor - 0.26, x - 0.07, floor - 0.262, x + 0.04, floor - 0.262);
  pen.bezierCurveTo(x + 0.14, floor - 0.262, x + 0.16, floor - 0.22, x + 0.21, floor - 0.13);
  pen.fill();
  pen.beginPath();
  pen.roundRect(x - 0.31, floor - 0.145, 0.62, 0.12, [0.05, 0.03, 0.02, 0.02]);
  pen.fill();
  pen.fillStyle = mixed(dark, lampAt(3), 0.45);
  shape(pen, [
    [x - 0.135, floor - 0.142],
    [x - 0.075, floor - 0.235],
    [x + 0.015, floor - 0.24],
    [x + 0.015, floor - 0.142],
  ]);
  shape(pen, [
    [x + 0.03, floor - 0.142],
    [x + 0.03, floor - 0.24],
    [x + 0.115, floor - 0.232],
    [x + 0.165, floor - 0.142],
  ]);
  pen.fillStyle = mixed(dark, body, 0.15);
  for (let check = 0; check < 20; check++)
    pen.fillRect(x - 0.2 + check * 0.02, floor - 0.1 + (check % 2) * 0.012, 0.02, 0.012);
  pen.fillStyle = '#ffffff';
  pen.beginPath();
  pen.roundRect(x - 0.045, floor - 0.298, 0.09, 0.034, 0.008);
  pen.fill();
  disc(pen, x - 0.295, floor - 0.095, 0.018);
  pen.fillStyle = lampAt(1);
  pen.fillRect(x + 0.29, floor - 0.115, 0.02, 0.035);
  for (const wheel of [-0.18, 0.19]) {
    pen.fillStyle = '#08090c';
    disc(pen, x + wheel, floor - 0.025, 0.048);
    pen.fillStyle = mixed(dark, '#ffffff', 0.35);
    disc(pen, x + wheel, floor - 0.025, 0.022);
  }
}

function tram(pen: Pen, lampAt: (index: number) => string, dark: string) {
  const [left, top, wide, tall] = [-0.2, 0.24, 1.0, 0.46];
  glow(pen, left, top + tall - 0.07, 0.24, lampAt(1), 0.8);
  pen.fillStyle = mixed(lampAt(0), dark, 0.55);
  pen.beginPath();
  pen.roundRect(left, top, wide, tall, [0.07, 0.01, 0.01, 0.03]);
  pen.fill();
  pen.fillStyle = mixed(lampAt(1), '#ffffff', 0.6);
  pen.fillRect(left, top + 0.28, wide, 0.02);
  for (let index = 0; index < 7; index++) {
    const x = left + 0.03 + index * 0.14;
    pen.fillStyle = mixed(lampAt(1), '#ffffff', 0.35);
    pen.beginPath();
    pen.roundRect(x, top + 0.075, 0.115, 0.175, 0.012);
    pen.fill();
    if (index % 3 === 0) continue;
    pen.fillStyle = mixed(dark, lampAt(1), 0.22);
    disc(pen, x + 0.05, top + 0.168, 0.021);
    pen.beginPath();
    pen.ellipse(x + 0.052, top + 0.25, 0.04, 0.062, 0, Math.PI, 0);
    pen.fill();
  }
  pen.fillStyle = '#ffffff';
  disc(pen, left + 0.02, top + tall - 0.07, 0.017);
  pen.fillStyle = mixed(dark, '#000000', 0.4);
  pen.fillRect(left + 0.05, top + tall, wide, 0.03);
}

/** Somebody with an umbrella, who would have liked to go in. */
function passer(pen: Pen, lampAt: (index: number) => string, dark: string) {
  const color = mixed(dark, '#000000', 0.3);
  const x = 0.16;
  walker(pen, x, 0.34, color);
  pen.fillStyle = mixed(lampAt(1), dark, 0.25);
  pen.beginPath();
  pen.arc(x + 0.02, ROAD - 0.295, 0.13, Math.PI, 0);
  pen.fill();
  pen.fillStyle = color;
  pen.fillRect(x + 0.018, ROAD - 0.3, 0.005, 0.16);
}

const GUESTS = { taxi, tram, arcade: passer };

function paintGuest(values: Values, blur: number): HTMLCanvasElement {
  const lamps = colorsOf(values, 'lamps', LAMPS);
  const [dark = '#0b1220'] = colorsOf(values, 'night', NIGHT);
  const paint = GUESTS[values.street as keyof typeof GUESTS] ?? taxi;
  const start = (pen: Pen) => {
    measure(pen);
    paint(pen, (index) => lamps[index % lamps.length] ?? '#ffb347', dark);
  };
  return blur > 0 ? paintSoftView(start, blur) : paintView(start);
}

export default rainPlugin('rain', 'Rain', {
  code,
  colors: { night: NIGHT },
  textures: (values) => {
    const street = paintStreet(values);
    return {
      near: street,
      far: fogged(street, 5),
      nearGuest: paintGuest(values, 0),
      farGuest: paintGuest(values, 3),
    };
  },
});
