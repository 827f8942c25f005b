/*
 * Sets up a night picture once and hands back a function that paints any moment of it. Sky, ridges
 * and town go on one sheet, the hill with its two people on another, and each colour gets a
 * lantern sprite. A frame lays the far sheet, the drifting lanterns, the hill over them, and last
 * the lantern of the two people. Places share one space: x is 0 in the middle, y runs from 0 at
 * the top to 1 at the bottom.
 */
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

const MOON = { x: 0.16, y: 0.27, radius: 0.088 };
/** Where the two on the hill let theirs go. */
const HANDS = { x: -0.215, y: 0.795 };
/** Seconds from one letter of theirs to the next. */
const PAUSE = 110;
/** Seconds from the valley to where the moonlight swallows a lantern. */
const JOURNEY = 150;

/** Lanterns rise from a valley behind the hill, each with a letter, and grow small on their way to the moon. */
export default canvasPlugin('lanterns', 'Lanterns', (paper, values) => {
  const colors = colorsOf(values, 'colors', ['#ff9d4a', '#ff7a3c', '#ffc46b']);
  const sky = colorsOf(values, 'sky', ['#0c1030', '#2b2458', '#8a4a63']);
  const land = colorsOf(values, 'land', ['#43305f', '#2a1f48', '#110d28']);
  const moon = colorsOf(values, 'moon', ['#fff1cf'])[0] ?? '#fff1cf';
  const size = numberOf(values, 'size', 1);
  const near = land.at(-1) ?? '#110d28';

  const far = sheet(paper, (pen) => {
    wash(pen, paper, sky, 0, 0.9);
    stars(pen, paper, moon);
    glow(pen, MOON.x, MOON.y, 0.62, mixed(sky.at(-1) ?? moon, moon, 0.4), 0.5);
    pen.fillStyle = moon;
    disc(pen, MOON.x, MOON.y, MOON.radius);
    pen.fillStyle = faded(sky[1] ?? near, 0.07);
    // Offsets from the moon's centre. The spot reaching farthest ends about 0.067 out, inside the
    // radius of 0.088, so none spills into the sky.
    for (const [x, y, radius] of [
      [-0.03, -0.02, 0.022],
      [0.012, 0.03, 0.03],
      [0.036, -0.035, 0.014],
      [-0.04, 0.04, 0.01],
    ] as const)
      disc(pen, MOON.x + x, MOON.y + y, radius);
    for (const [index, top] of [0.69, 0.76].entries()) {
      pen.fillStyle = mixed(sky.at(-1) ?? near, land[index] ?? near, 0.45 + index * 0.4);
      ridge(pen, paper, top, index);
    }
    // The town in the valley, and its lamps.
    glow(pen, 0.12, 0.86, 0.42, colors[0] ?? moon, 0.4);
    const next = chance(9);
    for (let index = 0; index < 90; index++) {
      pen.fillStyle = faded(colors[index % colors.length] ?? moon, 0.35 + next() * 0.6);
      const place = (next() + next() + next() - 1.5) * 0.62;
      disc(pen, 0.12 + place, 0.84 + next() * 0.04 - place * place * 0.05, 0.0012 + next() * 0.0012);
    }
    grain(pen, paper);
  });
  const hill = sheet(paper, (pen) => {
    const slope = pen.createLinearGradient(0, 0.78, 0, 1);
    slope.addColorStop(0, mixed(near, land[0] ?? near, 0.22));
    slope.addColorStop(0.5, near);
    pen.fillStyle = slope;
    pen.beginPath();
    pen.moveTo(-paper.half, 1);
    for (let x = -paper.half; x < paper.half + 0.02; x += 0.02) pen.lineTo(x, hillTop(x));
    pen.lineTo(paper.half, 1);
    pen.fill();
    grass(pen, paper, near);
    people(pen, near);
  });
  const images = colors.map((color) => sprite(paper, 0.16 * size, (pen) => lantern(pen, color, moon)));
  const halo = sprite(paper, 0.3, (pen) => glow(pen, 0, 0, 1, colors[0] ?? moon));
  const motes = scatter(numberOf(values, 'count', 70), colors.length);

  function hang(pen: Pen, color: number, x: number, y: number, edge: number, lean: number) {
    const image = images[color];
    if (!image) return;
    pen.save();
    pen.translate(x, y);
    pen.rotate(lean);
    pen.drawImage(image, -edge / 2, -edge / 2, edge, edge);
    pen.restore();
  }

  /** `share` of the way, on which the same pace looks slower and slower. */
  function fly(pen: Pen, from: { x: number; y: number }, share: number, color: number, phase: number, time: number) {
    // Apparent size falls as one over distance, stretched to run from 1 at share 0 to 0 at share
    // 1. Half way it is already (1 / 5.5 - 0.1) / 0.9, about 0.09. A share above 1 would make it
    // negative, and the fractional power for `y` would then give NaN.
    const close = (1 / (1 + share * 9) - 0.1) / 0.9;
    const sway = Math.sin(time * 0.11 + phase) * 0.035 * close + Math.sin(time * 0.23 + phase * 3) * 0.008 * close;
    // Zero at both ends of the way, so the bend moves neither the start nor the goal; it is
    // widest, up to 0.12, where `close` is 0.5.
    const bow = Math.sin(Math.PI * close) * 0.12 * Math.cos(phase * 2);
    const x = MOON.x + (from.x - MOON.x) * close + sway + bow;
    const y = MOON.y + (from.y - MOON.y) * close ** 1.15;
    pen.globalAlpha = ease(0.5, 0.3, share);
    hang(pen, color, x, y, size * (0.012 + 0.1 * close), Math.cos(time * 0.11 + phase) * 0.09);
  }

  return (pen, time) => {
    lay(pen, paper, far);
    for (const { x, y, phase, color } of motes) {
      // Each lantern has its own point in a cycle of 150 seconds. Halving keeps the share below
      // 0.5, where `fly` has faded it out, so the jump back to 0 goes unseen; it starts again at
      // 0.98, below the hill's edge.
      const share = wrap(y + time / JOURNEY) * 0.5;
      fly(pen, { x: (x - 0.5) * 1.9, y: 0.98 }, share, color, phase, time);
    }
    // The lantern flies until second 84 of the cycle, a new one lights up from 84 to 96 and is
    // held until 110. The 58 starts the picture in mid-flight, so the first release comes at 52
    // seconds.
    const since = wrap((time + 58) / PAUSE) * PAUSE;
    const lit = ease(PAUSE - 26, PAUSE - 14, since);
    const held = { x: HANDS.x, y: HANDS.y - 0.035 };
    // The hands stay bright for a moment when the lantern leaves them.
    const shine = Math.max(lit, ease(6, 0, since));
    pen.globalAlpha = shine * 0.6;
    if (shine > 0) pen.drawImage(halo, held.x - 0.15, held.y - 0.13, 0.3, 0.3);
    // `fly` and the halo leave their own alpha behind, and the hill must cover them at full
    // strength.
    pen.globalAlpha = 1;
    lay(pen, paper, hill);
    if (since < PAUSE - 26) {
      // Passing `since` with phase 0 makes the sway zero at the release. Place, edge (0.112 times
      // `size`) and lean (0.09) then equal those of the held lantern below, so it leaves the hands
      // without a jump.
      fly(pen, held, (since / (PAUSE - 26)) * 0.5, 0, 0, since);
    } else {
      pen.globalAlpha = lit;
      hang(pen, 0, held.x, held.y, size * 0.112, 0.09);
    }
  };
});

/**
 * A hump of 0.055 centred at x -0.25, on a slow wave. Outline, grass and feet all take their
 * height from it, so they stay together. As a const it is set after the plugin call above, so
 * nothing may paint the hill while the module is still loading.
 */
const hillTop = (x: number) => 0.885 - 0.055 * Math.exp(-(((x + 0.25) / 0.34) ** 2)) + 0.02 * Math.sin(x * 2.4 + 1);

function ridge(pen: Pen, { half }: Paper, top: number, index: number) {
  pen.beginPath();
  pen.moveTo(-half, 1);
  for (let x = -half; x < half + 0.01; x += 0.01) {
    const bend = Math.sin(x * 3.1 + index * 2.4) * 0.05 + Math.sin(x * 7.7 + index) * 0.018 + Math.sin(x * 23) * 0.004;
    pen.lineTo(x, top - bend);
  }
  pen.lineTo(half, 1);
  pen.fill();
}

function stars(pen: Pen, { half }: Paper, color: string) {
  const next = chance(31);
  for (let index = 0; index < 260; index++) {
    const [x, y, bright] = [(next() - 0.5) * 4, next() ** 1.4 * 0.62, next()];
    // Skipped after the three draws, so the stars that follow get the same draws whatever the
    // paper's width.
    if (Math.abs(x) > half || Math.hypot(x - MOON.x, y - MOON.y) < 0.16) continue;
    pen.fillStyle = faded(color, 0.12 + bright ** 3 * 0.6);
    disc(pen, x, y, 0.0008 + bright ** 5 * 0.0013);
  }
}

function grass(pen: Pen, { half }: Paper, color: string) {
  const next = chance(17);
  pen.strokeStyle = color;
  pen.lineWidth = 0.0016;
  pen.beginPath();
  for (let x = -2.4; x < 2.4; x += 0.004) {
    const [tall, lean] = [0.006 + next() * 0.012, (next() - 0.35) * 0.01];
    if (Math.abs(x) > half) continue;
    pen.moveTo(x, hillTop(x) + 0.004);
    pen.lineTo(x + lean, hillTop(x) - tall);
  }
  pen.stroke();
}

/** A tall one and a small one, their arms up. */
function people(pen: Pen, color: string) {
  pen.fillStyle = pen.strokeStyle = color;
  pen.lineCap = 'round';
  for (const { x, tall, reach } of [
    { x: HANDS.x - 0.026, tall: 0.074, reach: 0.021 },
    { x: HANDS.x + 0.024, tall: 0.05, reach: -0.015 },
  ]) {
    const root = hillTop(x) + 0.004;
    const shoulder = root - tall * 0.72;
    disc(pen, x, root - tall * 0.9, tall * 0.115);
    pen.beginPath();
    pen.moveTo(x - tall * 0.1, shoulder);
    pen.quadraticCurveTo(x, shoulder - tall * 0.06, x + tall * 0.1, shoulder);
    pen.lineTo(x + tall * 0.17, root - tall * 0.28);
    pen.lineTo(x - tall * 0.17, root - tall * 0.28);
    pen.fill();
    pen.lineWidth = tall * 0.07;
    pen.beginPath();
    for (const side of [-1, 1]) {
      pen.moveTo(x + side * tall * 0.06, root - tall * 0.3);
      pen.lineTo(x + side * tall * 0.07, root);
      pen.moveTo(x + side * tall * 0.07, shoulder + tall * 0.05);
      // Both arms of a figure lean the same way, the one on the partner's side by the full reach.
      // Those two hands end at x -0.22 and -0.206, on either side of HANDS.x at -0.215.
      pen.lineTo(x + reach * (side === Math.sign(reach) ? 1 : 0.62), HANDS.y - 0.008 + (tall < 0.06 ? 0.006 : 0));
    }
    pen.stroke();
  }
}

/**
 * Drawn around the origin, which `hang` puts on the lantern's place; the letter hangs down to
 * 0.67.
 */
function lantern(pen: Pen, color: string, light: string) {
  glow(pen, 0, 0.05, 1, color, 0.42);
  const body = pen.createLinearGradient(0, -0.46, 0, 0.34);
  body.addColorStop(0, mixed(color, '#7a2a2a', 0.35));
  body.addColorStop(0.55, color);
  body.addColorStop(1, mixed(color, light, 0.85));
  pen.fillStyle = body;
  pen.beginPath();
  pen.moveTo(-0.19, 0.32);
  pen.bezierCurveTo(-0.36, -0.12, -0.3, -0.46, 0, -0.46);
  pen.bezierCurveTo(0.3, -0.46, 0.36, -0.12, 0.19, 0.32);
  pen.quadraticCurveTo(0, 0.38, -0.19, 0.32);
  pen.fill();
  pen.strokeStyle = faded(light, 0.28);
  pen.lineWidth = 0.014;
  pen.beginPath();
  for (const bend of [-0.17, 0, 0.17]) {
    pen.moveTo(bend * 0.3, -0.45);
    pen.quadraticCurveTo(bend * 1.5, -0.1, bend * 0.7, 0.34);
  }
  pen.stroke();
  // The letter, on its thread.
  pen.strokeStyle = faded(light, 0.5);
  pen.beginPath();
  pen.moveTo(0, 0.34);
  pen.lineTo(0.01, 0.5);
  pen.stroke();
  pen.fillStyle = mixed(color, light, 0.72);
  pen.fillRect(-0.055, 0.5, 0.12, 0.17);
}
