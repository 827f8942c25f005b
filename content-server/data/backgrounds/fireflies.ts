import {
  canvasPlugin,
  chance,
  disc,
  ease,
  faded,
  glow,
  grain,
  lay,
  mixed,
  type Paper,
  type Pen,
  sheet,
  sprite,
  wash,
} from './canvasPicture';
import { scatter, wrap } from './motes';
import { colorsOf, numberOf } from './values';

const MOON = { x: 0.4, y: 0.25, radius: 0.07 };
const JAR = { x: -0.2, y: 0.905 };
/** Seconds from one wave of light through the whole meadow to the next. */
const CHORUS = 90;

/** A summer meadow, and the jar that somebody opened and went to bed. */
export default canvasPlugin('fireflies', 'Fireflies', (paper, values) => {
  const colors = colorsOf(values, 'colors', ['#ffe27a', '#d8ff8a', '#ffc857']);
  const sky = colorsOf(values, 'sky', ['#0a1a2b', '#16394a', '#3d6b62']);
  const [far = '#1d4a50', middle = far, near = middle] = colorsOf(values, 'land', []);
  const moon = colorsOf(values, 'moon', ['#f4f0d8'])[0] ?? '#f4f0d8';
  const light = colors[0] ?? '#ffe27a';
  const size = numberOf(values, 'size', 1);

  const back = sheet(paper, (pen) => {
    wash(pen, paper, sky, 0, 0.8);
    const next = chance(3);
    for (let index = 0; index < 150; index++) {
      pen.fillStyle = faded(moon, 0.1 + next() ** 3 * 0.6);
      disc(pen, (next() - 0.5) * 4, next() ** 1.5 * 0.5, 0.0008 + next() ** 4 * 0.0012);
    }
    glow(pen, MOON.x, MOON.y, 0.6, mixed(sky.at(-1) ?? moon, moon, 0.3), 0.6);
    pen.fillStyle = moon;
    disc(pen, MOON.x, MOON.y, MOON.radius);
    pen.fillStyle = faded(sky[1] ?? far, 0.08);
    disc(pen, MOON.x - 0.022, MOON.y + 0.012, 0.019);
    disc(pen, MOON.x + 0.026, MOON.y - 0.02, 0.013);
    trees(pen, paper, mixed(sky.at(-1) ?? far, far, 0.6), 0.7, 0.08, 5);
    trees(pen, paper, mixed(far, middle, 0.35), 0.74, 0.13, 11);
    house(pen, -0.52, 0.765, mixed(middle, near, 0.3));
    // Mist lies over the meadow.
    wash(pen, paper, [faded(moon, 0), faded(mixed(far, moon, 0.35), 0.34), faded(far, 0)], 0.66, 0.9);
    meadow(pen, paper, mixed(far, middle, 0.55), 0.785, 0.03, 17);
    grain(pen, paper, 0.04);
  });
  const front = sheet(paper, (pen) => {
    meadow(pen, paper, middle, 0.865, 0.06, 23);
    jar(pen, moon, light);
  });
  const grass = sheet(paper, (pen) => meadow(pen, paper, near, 0.955, 0.13, 31));
  const sparks = colors.map((color) =>
    sprite(paper, 0.12, (pen) => {
      glow(pen, 0, 0, 1, color, 0.5);
      glow(pen, 0, 0, 0.4, color, 0.9);
      pen.fillStyle = mixed(color, '#ffffff', 0.6);
      disc(pen, 0, 0, 0.07);
    }),
  );
  const motes = scatter(numberOf(values, 'count', 90), colors.length);
  const split = motes.findIndex(({ near: close }) => close > 0.35);

  function shine(pen: Pen, time: number, part: typeof motes) {
    const chorus = wrap((time + 20) / CHORUS) * CHORUS;
    for (const { x, y, near: close, phase, color } of part) {
      const image = sparks[color];
      if (!image) continue;
      // Each keeps to its own place in the meadow, so that none ever jumps.
      const roam = 0.03 + close * 0.05;
      const left = (x - 0.5) * (paper.half * 2 + 0.1) + roam * Math.sin(time * 0.13 + phase * 3);
      const height = y ** 1.7 * (0.34 + close * 0.3);
      const top = 0.83 + close * 0.1 - height + roam * 0.6 * Math.sin(time * 0.19 + phase * 5);
      const pulse = Math.max(0, Math.sin(time * (0.5 + close * 0.2) + phase * 7)) ** 1.5;
      const together = ease(0, 1.5, chorus - x * 6) * ease(4.5, 1.5, chorus - x * 6);
      const bright = values.twinkle === true ? Math.max(pulse, together) : 0.85;
      if (bright < 0.02) continue;
      const edge = size * (0.03 + close * 0.085);
      pen.globalAlpha = bright * (0.6 + close * 0.4);
      pen.drawImage(image, left - edge / 2, top - edge / 2, edge, edge);
    }
    pen.globalAlpha = 1;
  }

  return (pen, time) => {
    lay(pen, paper, back);
    shine(pen, time, motes.slice(0, split));
    lay(pen, paper, front);
    // Three have stayed in the jar.
    for (let index = 0; index < 3; index++) {
      const image = sparks[index % sparks.length];
      pen.globalAlpha = 0.45 + 0.4 * Math.sin(time * 0.6 + index * 2.1);
      const x = JAR.x + 0.013 * Math.sin(time * 0.3 + index * 2);
      const y = JAR.y - 0.035 + 0.015 * Math.sin(time * 0.23 + index * 3);
      if (image) pen.drawImage(image, x - 0.045, y - 0.045, 0.09, 0.09);
    }
    pen.globalAlpha = 1;
    shine(pen, time, motes.slice(split));
    pen.save();
    const lean = 0.012 * Math.sin(time * 0.37) + 0.005 * Math.sin(time * 0.9);
    pen.transform(1, 0, lean, 1, -lean, 0);
    lay(pen, paper, grass);
    pen.restore();
  };
});

function trees(pen: Pen, { half }: Paper, color: string, ground: number, tall: number, seed: number) {
  const next = chance(seed);
  pen.fillStyle = color;
  pen.fillRect(-half, ground, half * 2, 1);
  for (let x = -2.4; x < 2.4; x += tall * (0.16 + next() * 0.2)) {
    // The trees stand back where the moon is.
    const crown = tall * (0.34 + next() ** 4 * 0.66) * (0.45 + 0.55 * Math.min(1, Math.abs(x - 0.25) * 1.5));
    const parts = Array.from({ length: 7 }, () => [next() - 0.5, next(), 0.22 + next() * 0.2] as const);
    if (Math.abs(x) > half + 0.1) continue;
    for (const [aside, up, radius] of parts)
      disc(pen, x + aside * crown * (1.1 - up * 0.7), ground - crown * (0.1 + up), crown * radius);
  }
}

/** All its windows are dark: they went to bed long ago. */
function house(pen: Pen, x: number, ground: number, color: string) {
  pen.fillStyle = color;
  pen.beginPath();
  for (const [left, top] of [
    [-0.06, 0.02],
    [-0.06, -0.045],
    [-0.072, -0.045],
    [-0.03, -0.095],
    [0.045, -0.095],
    [0.087, -0.045],
    [0.075, -0.045],
    [0.075, 0.02],
  ] as const)
    pen.lineTo(x + left, ground + top);
  pen.fill();
  pen.fillRect(x + 0.03, ground - 0.115, 0.014, 0.04);
}

function meadow(pen: Pen, { half }: Paper, color: string, top: number, tall: number, seed: number) {
  const next = chance(seed);
  const ground = (x: number) => top + 0.014 * Math.sin(x * 2.3 + seed);
  const fill = pen.createLinearGradient(0, top - tall, 0, top + 0.1);
  fill.addColorStop(0, mixed(color, '#7fb5a0', 0.16));
  fill.addColorStop(1, color);
  pen.fillStyle = fill;
  pen.beginPath();
  pen.moveTo(-half - 0.1, 1.1);
  for (let x = -half - 0.1; x < half + 0.12; x += 0.02) pen.lineTo(x, ground(x));
  pen.lineTo(half + 0.1, 1.1);
  pen.fill();
  pen.beginPath();
  for (let x = -2.4; x < 2.4; x += 0.002 + tall * 0.035) {
    const [long, lean] = [tall * (0.35 + next() * 0.65), (next() - 0.45) * tall * 0.7];
    if (Math.abs(x) > half + 0.1) continue;
    const wide = 0.0012 + tall * 0.016;
    const root = ground(x) + 0.006;
    pen.moveTo(x - wide, root);
    pen.quadraticCurveTo(x, root - long * 0.6, x + lean, root - long);
    pen.quadraticCurveTo(x + wide * 1.5, root - long * 0.5, x + wide, root);
  }
  pen.fill();
}

function jar(pen: Pen, glass: string, light: string) {
  const { x, y } = JAR;
  glow(pen, x, y - 0.03, 0.2, light, 0.3);
  pen.fillStyle = faded(glass, 0.14);
  pen.strokeStyle = faded(glass, 0.5);
  pen.lineWidth = 0.0022;
  pen.beginPath();
  pen.roundRect(x - 0.034, y - 0.08, 0.068, 0.086, [0.016, 0.016, 0.01, 0.01]);
  pen.fill();
  pen.stroke();
  pen.strokeRect(x - 0.025, y - 0.092, 0.05, 0.011);
  pen.fillStyle = faded(glass, 0.45);
  pen.fillRect(x - 0.024, y - 0.066, 0.004, 0.045);
  // The lid lies beside it.
  pen.fillStyle = mixed(glass, '#3d6b62', 0.45);
  pen.beginPath();
  pen.ellipse(x + 0.075, y + 0.002, 0.03, 0.008, -0.12, 0, 7);
  pen.fill();
}
