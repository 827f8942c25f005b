import { canvasOf, chance, disc, faded, glow, measure, mixed, type Pen, shape } from './canvasPicture';
import { fogged, paintView, rainPlugin } from './rainGlass';
import { colorsOf, type Values } from './values';

/** Somebody comes to the stove, stirs, and leaves again; the cat on the sill never leaves. */
const code = `
vec3 view(sampler2D back, sampler2D front, vec2 place, float small, float t) {
  vec2 tail = (place - vec2(0.345, 0.15)) / vec2(0.03, 0.09);
  place.x += 0.012 * sin(t * 0.6) * exp(-dot(tail, tail)) * step(place.y, 0.215);
  vec3 color = textureLod(back, place, small).rgb;
  // One visit takes a minute of every four.
  float visit = mod(t + 215.0, 240.0);
  float here = smoothstep(0.0, 14.0, visit) * smoothstep(66.0, 52.0, visit);
  if (here > 0.0) {
    float stir = 0.003 * sin(t * 1.3) * smoothstep(0.9, 1.0, here);
    vec2 at = (place - vec2(mix(0.52 + size.x / size.y / 3.56, 0.685, here) + stir, 0.3)) / vec2(0.2, 0.48);
    if (at.x > 0.0 && at.x < 1.0 && at.y > 0.0 && at.y < 1.0) color = lay(color, textureLod(cook, at, small));
  }
  return lay(color, textureLod(front, place, small));
}
// Steam: it leans, thins and never repeats.
vec3 alive(vec3 color, vec2 place, float fog, float t) {
  vec2 pot = place - vec2(0.655, 0.44);
  float up = clamp(pot.y / 0.5, 0.0, 1.0);
  float bend = (noise(vec2(place.y * 5.0 - t * 0.22, t * 0.05)) - 0.5) * 0.16 * up;
  float column = exp(-pow((pot.x + bend) / (0.022 + 0.08 * up), 2.0)) * step(0.0, pot.y);
  float wisp = layers(vec2((pot.x + bend) * 16.0, place.y * 7.0 - t * 0.3));
  return mix(color, lamps[2], column * smoothstep(0.3, 0.8, wisp) * smoothstep(0.0, 0.12, up) * (1.0 - up) * (0.25 + 0.25 * fog));
}`;

function paintRoom(values: Values): HTMLCanvasElement {
  const [lamp = '#ffcf8a', ember = '#ff9f5a', pale = '#fff0c9'] = colorsOf(values, 'lamps', []);
  const [night = '#1c120c', wood = '#4a2f20'] = colorsOf(values, 'night', []);
  const wall = mixed(mixed(wood, lamp, 0.6), ember, 0.22);
  return paintView((pen) => {
    measure(pen);
    const light = pen.createRadialGradient(0.12, 0.3, 0.05, 0.12, 0.3, 1.05);
    light.addColorStop(0, mixed(wall, pale, 0.6));
    light.addColorStop(0.4, wall);
    light.addColorStop(1, mixed(wood, ember, 0.12));
    pen.fillStyle = light;
    pen.fillRect(-0.95, 0, 1.9, 1);
    tiles(pen, faded(pale, 0.1));
    shelf(pen, -0.66, 0.27, 0.5, [lamp, ember, pale, '#7f8f6a', '#b5563c'], wood, night);
    shelf(pen, -0.6, 0.44, 0.38, ['#b5563c', pale, '#6d8a86', lamp, ember], wood, night);
    hood(pen, 0.275, mixed(wood, night, 0.3), wood);
    for (const [x, long] of [
      [0.56, 0.1],
      [0.62, 0.13],
      [0.685, 0.09],
    ] as const)
      pan(pen, x, 0.3, long, mixed(night, ember, 0.22));
    pendant(pen, 0.02, lamp, pale, night);
    glow(pen, 0.02, 0.24, 0.7, lamp, 0.6);
  });
}

/** The counter, the pot and the sill stand before whoever cooks. */
function paintFront(values: Values, blur = 0): HTMLCanvasElement {
  const [, ember = '#ff9f5a', pale = '#fff0c9'] = colorsOf(values, 'lamps', []);
  const [night = '#1c120c', wood = '#4a2f20'] = colorsOf(values, 'night', []);
  return paintView((pen) => {
    measure(pen);
    stove(pen, 0.275, wood, night, ember);
    pot(pen, 0.275, '#b5402e', pale);
    sill(pen, wood, night, pale);
    cat(pen, -0.33, mixed(night, '#000000', 0.25), ember);
    herbs(pen, 0.585, mixed('#5f7a48', night, 0.25), '#b5633c');
    herbs(pen, -0.585, mixed('#6f8a4e', night, 0.3), pale);
  }, blur);
}

function tiles(pen: Pen, color: string) {
  pen.strokeStyle = color;
  pen.lineWidth = 0.0022;
  pen.beginPath();
  for (let y = 0.46; y < 0.68; y += 0.055) {
    pen.moveTo(-0.95, y);
    pen.lineTo(0.95, y);
  }
  for (let x = -0.94; x < 0.95; x += 0.055) {
    pen.moveTo(x, 0.46);
    pen.lineTo(x, 0.68);
  }
  pen.stroke();
}

function shelf(pen: Pen, x: number, y: number, wide: number, colors: readonly string[], wood: string, night: string) {
  const next = chance(Math.round(y * 100));
  for (let left = x + 0.02; left < x + wide - 0.05; ) {
    const [size, tall, kind] = [0.034 + next() * 0.024, 0.05 + next() * 0.055, next()];
    const color = colors[Math.floor(next() * colors.length)] ?? wood;
    const glaze = pen.createLinearGradient(left, 0, left + size, 0);
    glaze.addColorStop(0, mixed(color, night, 0.5));
    glaze.addColorStop(1, mixed(color, night, 0.12));
    pen.fillStyle = glaze;
    pen.beginPath();
    if (kind < 0.3) pen.ellipse(left + size / 2, y - 0.034, size * 0.62, 0.034, 0, 0, 7);
    else pen.roundRect(left, y - tall, size, tall, 0.008);
    pen.fill();
    if (kind > 0.55) {
      pen.fillStyle = mixed(night, wood, 0.6);
      pen.fillRect(left - 0.002, y - tall - 0.004, size + 0.004, 0.012);
    }
    left += size + 0.012 + next() * 0.012;
  }
  pen.fillStyle = mixed(wood, night, 0.35);
  pen.fillRect(x, y, wide, 0.014);
  pen.fillStyle = faded(night, 0.25);
  pen.fillRect(x, y + 0.014, wide, 0.016);
}

function hood(pen: Pen, x: number, color: string, light: string) {
  pen.fillStyle = color;
  shape(pen, [
    [x - 0.05, 0],
    [x + 0.05, 0],
    [x + 0.055, 0.14],
    [x + 0.16, 0.235],
    [x - 0.16, 0.235],
    [x - 0.055, 0.14],
  ]);
  pen.fillStyle = mixed(color, light, 0.8);
  pen.fillRect(x - 0.165, 0.232, 0.33, 0.02);
}

function pan(pen: Pen, x: number, y: number, long: number, color: string) {
  pen.fillStyle = color;
  pen.fillRect(x - 0.004, y, 0.008, long);
  disc(pen, x, y + long + 0.022, 0.028);
}

function stove(pen: Pen, x: number, wood: string, night: string, ember: string) {
  pen.fillStyle = mixed(wood, ember, 0.12);
  pen.fillRect(-0.95, 0.655, 1.9, 0.025);
  pen.fillStyle = mixed(wood, night, 0.15);
  pen.fillRect(-0.95, 0.68, 1.9, 0.4);
  pen.fillStyle = mixed(night, wood, 0.2);
  pen.fillRect(x - 0.16, 0.648, 0.32, 0.4);
  // The flame under the soup.
  glow(pen, x, 0.645, 0.13, ember, 0.8);
  pen.fillStyle = '#7fb4ff';
  for (let step = -4; step <= 4; step++) disc(pen, x + step * 0.014, 0.642, 0.0045);
}

function pot(pen: Pen, x: number, color: string, pale: string) {
  const body = pen.createLinearGradient(x - 0.1, 0, x + 0.1, 0);
  body.addColorStop(0, mixed(color, pale, 0.22));
  body.addColorStop(0.35, color);
  body.addColorStop(1, mixed(color, '#1c0a06', 0.45));
  pen.fillStyle = body;
  pen.beginPath();
  pen.roundRect(x - 0.095, 0.545, 0.19, 0.094, [0.008, 0.008, 0.03, 0.03]);
  pen.fill();
  pen.fillRect(x - 0.122, 0.562, 0.244, 0.014);
  // The lid leans on the rim, so that it can steam.
  pen.save();
  pen.translate(x, 0.541);
  pen.rotate(-0.09);
  pen.beginPath();
  pen.ellipse(0, 0, 0.1, 0.026, 0, Math.PI, 0);
  pen.fill();
  disc(pen, 0, -0.031, 0.011);
  pen.restore();
  pen.fillStyle = faded(pale, 0.4);
  pen.fillRect(x - 0.076, 0.585, 0.007, 0.035);
}

function pendant(pen: Pen, x: number, lamp: string, pale: string, night: string) {
  pen.fillStyle = night;
  pen.fillRect(x - 0.002, 0, 0.004, 0.14);
  pen.fillStyle = mixed('#2f5d56', night, 0.15);
  pen.beginPath();
  pen.moveTo(x - 0.1, 0.215);
  pen.quadraticCurveTo(x - 0.085, 0.135, x, 0.132);
  pen.quadraticCurveTo(x + 0.085, 0.135, x + 0.1, 0.215);
  pen.fill();
  pen.fillStyle = mixed(lamp, pale, 0.7);
  pen.beginPath();
  pen.ellipse(x, 0.216, 0.094, 0.011, 0, 0, 7);
  pen.fill();
  disc(pen, x, 0.226, 0.024);
}

function sill(pen: Pen, wood: string, night: string, pale: string) {
  pen.fillStyle = mixed(wood, night, 0.2);
  pen.fillRect(-0.95, 0.865, 1.9, 0.2);
  pen.fillStyle = faded(pale, 0.28);
  pen.fillRect(-0.95, 0.865, 1.9, 0.004);
}

/** It sits with its back to the soup, to see who is out in such weather. */
function cat(pen: Pen, x: number, color: string, eyes: string) {
  pen.fillStyle = pen.strokeStyle = color;
  pen.beginPath();
  pen.moveTo(x - 0.075, 0.868);
  pen.bezierCurveTo(x - 0.095, 0.78, x - 0.045, 0.745, x - 0.034, 0.69);
  pen.lineTo(x + 0.034, 0.69);
  pen.bezierCurveTo(x + 0.045, 0.745, x + 0.095, 0.78, x + 0.075, 0.868);
  pen.fill();
  pen.beginPath();
  pen.ellipse(x, 0.668, 0.052, 0.043, 0, 0, 7);
  pen.fill();
  for (const side of [-1, 1])
    shape(pen, [
      [x + side * 0.049, 0.665],
      [x + side * 0.046, 0.598],
      [x + side * 0.008, 0.632],
    ]);
  pen.fillStyle = mixed(eyes, '#ffe9a0', 0.5);
  for (const side of [-1, 1]) {
    pen.beginPath();
    pen.ellipse(x + side * 0.02, 0.664, 0.0085, 0.0065, side * 0.2, 0, 7);
    pen.fill();
  }
  pen.fillStyle = color;
  for (const side of [-1, 1]) pen.fillRect(x + side * 0.02 - 0.0013, 0.657, 0.0026, 0.014);
  pen.lineWidth = 0.017;
  pen.lineCap = 'round';
  pen.beginPath();
  pen.moveTo(x + 0.055, 0.856);
  pen.bezierCurveTo(x + 0.09, 0.85, x + 0.075, 0.89, x + 0.07, 0.93);
  pen.stroke();
}

function herbs(pen: Pen, x: number, leaf: string, clay: string) {
  const next = chance(Math.round((x + 2) * 50));
  for (let index = 0; index < 46; index++) {
    pen.fillStyle = mixed(leaf, '#d9d28a', next() * 0.3);
    const [angle, reach] = [-Math.PI * next(), 0.03 + next() * 0.065];
    pen.beginPath();
    pen.ellipse(x + Math.cos(angle) * reach, 0.785 + Math.sin(angle) * reach, 0.018, 0.009, angle, 0, 7);
    pen.fill();
  }
  pen.fillStyle = clay;
  shape(pen, [
    [x - 0.05, 0.79],
    [x + 0.05, 0.79],
    [x + 0.038, 0.868],
    [x - 0.038, 0.868],
  ]);
}

/** The window's own bars are as close as the glass: no fog lies before them. */
function withBars(front: HTMLCanvasElement, values: Values): HTMLCanvasElement {
  const [night = '#1c120c', wood = '#4a2f20'] = colorsOf(values, 'night', []);
  const pen = front.getContext('2d');
  if (!pen) return front;
  measure(pen);
  bars(pen, mixed(night, wood, 0.5), faded(colorsOf(values, 'lamps', [])[1] ?? wood, 0.3));
  return front;
}

function bars(pen: Pen, color: string, edge: string) {
  pen.fillStyle = color;
  for (const x of [-0.69, 0.69]) pen.fillRect(x - 0.011, 0, 0.022, 1);
  pen.fillRect(-0.95, 0.095, 1.9, 0.018);
  pen.fillStyle = edge;
  for (const x of [-0.69, 0.69]) pen.fillRect(x + 0.009, 0, 0.002, 1);
}

function paintCook(values: Values): HTMLCanvasElement {
  const [night = '#1c120c', wood = '#4a2f20'] = colorsOf(values, 'night', []);
  const lamps = colorsOf(values, 'lamps', []);
  return canvasOf(
    240,
    324,
    (pen) => {
      pen.lineCap = 'round';
      const skin = mixed(lamps[1] ?? wood, wood, 0.4);
      const dress = mixed('#4d727a', wood, 0.2);
      pen.fillStyle = skin;
      pen.fillRect(108, 92, 24, 40);
      pen.beginPath();
      pen.ellipse(116, 78, 27, 32, 0, 0, 7);
      pen.ellipse(89, 84, 8, 5, -0.3, 0, 7);
      pen.fill();
      // Her hair is up, and she looks into the pot.
      pen.fillStyle = mixed(wood, night, 0.6);
      pen.beginPath();
      pen.moveTo(93, 57);
      pen.bezierCurveTo(98, 32, 154, 30, 157, 74);
      pen.bezierCurveTo(158, 100, 146, 113, 131, 110);
      pen.bezierCurveTo(126, 96, 122, 82, 116, 70);
      pen.quadraticCurveTo(106, 60, 93, 57);
      pen.fill();
      disc(pen, 148, 38, 16);
      pen.fillStyle = dress;
      pen.beginPath();
      pen.moveTo(66, 324);
      pen.bezierCurveTo(74, 220, 60, 134, 120, 122);
      pen.bezierCurveTo(186, 134, 172, 220, 184, 324);
      pen.fill();
      pen.strokeStyle = mixed(dress, '#ffffff', 0.1);
      pen.lineWidth = 24;
      pen.beginPath();
      pen.moveTo(88, 154);
      pen.quadraticCurveTo(70, 204, 40, 200);
      pen.stroke();
      pen.strokeStyle = skin;
      pen.lineWidth = 15;
      pen.beginPath();
      pen.moveTo(38, 199);
      pen.lineTo(17, 188);
      pen.stroke();
    },
    1.6,
  );
}

export default rainPlugin('kitchen-window', 'Kitchen window', {
  code,
  colors: { lamps: ['#ffcf8a', '#ff9f5a', '#fff0c9'], night: ['#1c120c', '#4a2f20'] },
  textures: (values) => {
    const room = paintRoom(values);
    return {
      clearBack: room,
      fogBack: fogged(room, 2.6),
      fogFront: withBars(paintFront(values, 1.7), values),
      clearFront: withBars(paintFront(values), values),
      cook: paintCook(values),
    };
  },
});
