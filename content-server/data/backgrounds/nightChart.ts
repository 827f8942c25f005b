/*
 * Shows a sea chart on which a ship, a turning light and now and then a serpent move. The setup
 * works out the height of the land, paints depths, relief, course and compass rose onto one sheet,
 * and prepares sprites for ship, glow and beam. The returned function lays that sheet down and
 * paints the moving things over it from the time alone. The places of lighthouse, rose and serpent
 * shape the land as well as the drawing, so moving one moves its rise or its open water too.
 */
import {
  canvasPlugin,
  disc,
  ease,
  faded,
  glow,
  grain,
  lay,
  mixed,
  type Pen,
  shape,
  sheet,
  sprite,
} from './canvasPicture';
import { hills, linesAt, measureLand, pathOf, rise } from './contourLines';
import { inksOf, lineWidth, paintCrosses, paintRelief, place } from './relief';
import { numberOf } from './values';

const LIGHTHOUSE = [0.13, 0.37] as const;
const ROSE = [-0.5, 0.76] as const;
const SERPENT = [0.56, 0.77] as const;

/** The course leads around the great island and back to where it began. */
const courseAt = (turn: number) =>
  [
    0.04 + (0.5 + 0.03 * Math.sin(turn * 3)) * Math.cos(turn),
    0.49 + (0.36 + 0.02 * Math.sin(turn * 2)) * Math.sin(turn),
  ] as const;

function compassRose(pen: Pen, light: string, dark: string) {
  pen.strokeStyle = faded(light, 0.7);
  for (const [radius, width] of [
    [0.62, 0.012],
    [0.66, 0.006],
    [0.4, 0.006],
  ] as const) {
    pen.lineWidth = width;
    pen.beginPath();
    // 7 is more than a full turn in radians, so the circle closes.
    pen.arc(0, 0, radius, 0, 7);
    pen.stroke();
  }
  for (let tick = 0; tick < 72; tick++) {
    pen.save();
    pen.rotate((tick * Math.PI) / 36);
    pen.fillStyle = faded(light, 0.7);
    // The 72 ticks stand 5 degrees apart, so the longer ones, one in nine, fall on multiples of
    // 45.
    pen.fillRect(-0.004, tick % 9 === 0 ? 0.56 : 0.6, 0.008, tick % 9 === 0 ? 0.1 : 0.05);
    pen.restore();
  }
  for (const [count, turn, length, width] of [
    [4, Math.PI / 4, 0.56, 0.1],
    [4, 0, 0.94, 0.13],
  ] as const) {
    for (let point = 0; point < count; point++) {
      pen.save();
      pen.rotate(turn + (point * Math.PI) / 2);
      for (const side of [-1, 1]) {
        pen.fillStyle = side > 0 ? light : mixed(light, dark, 0.72);
        shape(pen, [
          [0, -length],
          [side * width, -width],
          [0, 0],
        ]);
      }
      pen.restore();
    }
  }
}

/**
 * The bow points along positive x, so the heading serves as the sprite's turn without an offset.
 */
function ship(pen: Pen, color: string, lamp: string) {
  pen.fillStyle = color;
  pen.beginPath();
  pen.moveTo(0.8, 0);
  pen.quadraticCurveTo(0.4, 0.3, -0.2, 0.27);
  pen.lineTo(-0.72, 0.2);
  pen.lineTo(-0.72, -0.2);
  pen.lineTo(-0.2, -0.27);
  pen.quadraticCurveTo(0.4, -0.3, 0.8, 0);
  pen.fill();
  pen.fillStyle = lamp;
  pen.fillRect(-0.46, -0.13, 0.4, 0.26);
  pen.fillStyle = mixed(lamp, '#ffffff', 0.6);
  disc(pen, 0.2, 0, 0.07);
}

/** Old charts have one where nobody has been. `up` lifts it out of the water, from 0 to 1. */
function serpent(pen: Pen, time: number, up: number, color: string, dark: string) {
  const [x, y] = SERPENT;
  const sway = time * 0.9;
  pen.save();
  pen.beginPath();
  // The clip ends at the waterline `y`, so lowering the body looks like sinking. The rings are
  // drawn after the restore because they curve below that line.
  pen.rect(x - 0.2, y - 0.2, 0.4, 0.2);
  pen.clip();
  pen.lineCap = pen.lineJoin = 'round';
  for (const [ink, width] of [
    [dark, 0.03],
    [color, 0.022],
  ] as const) {
    pen.strokeStyle = ink;
    pen.lineWidth = width;
    pen.beginPath();
    for (const [hump, tall] of [
      [-0.1, 0.026],
      [-0.03, 0.042],
      [0.045, 0.05],
    ] as const)
      pen.ellipse(x + hump, y + 0.07 * (1 - up) + 0.006 * Math.sin(sway + hump * 30), 0.024, tall, 0, Math.PI, 0);
    // The neck stands nearly twice as high as the tallest hump, so it has to sink by 0.15 where
    // the humps sink by 0.07. With `up` at 0.5 it sits 0.075 lower.
    const low = y + 0.15 * (1 - up);
    pen.moveTo(x + 0.105, low + 0.02);
    pen.bezierCurveTo(x + 0.13, low - 0.05, x + 0.075, low - 0.08, x + 0.118, low - 0.096 + 0.004 * Math.sin(sway));
    pen.lineTo(x + 0.14, low - 0.088 + 0.004 * Math.sin(sway));
    pen.stroke();
  }
  pen.fillStyle = dark;
  disc(pen, x + 0.12, y + 0.15 * (1 - up) - 0.099 + 0.004 * Math.sin(sway), 0.0035);
  pen.restore();
  pen.strokeStyle = faded(color, 0.6 * up);
  pen.lineWidth = 0.0022;
  pen.beginPath();
  for (const [ring, wide] of [
    [-0.1, 0.036],
    [-0.03, 0.038],
    [0.045, 0.04],
    [0.107, 0.028],
  ] as const) {
    // Goes to the ellipse's first point; without this a line would join one ring to the next.
    pen.moveTo(x + ring + wide, y);
    pen.ellipse(x + ring, y, wide, 0.006 + 0.001 * Math.sin(sway + ring * 40), 0, 0, Math.PI);
  }
  pen.stroke();
}

/** A sea chart after dark: the ship on it goes round all night, and so does the light. */
export default canvasPlugin('night-chart', 'Night chart', (paper, values) => {
  const { half } = paper;
  const inks = inksOf(values);
  const width = lineWidth(values);
  const scale = numberOf(values, 'scale', 2.2);
  const rolling = hills(numberOf(values, 'place', 8.4));
  const heights = measureLand(paper, (x, y) => {
    // The same centre and radii as in `courseAt`, so this is about 1 along the course. There
    // `open` takes about 0.34 off the height, to favour water under the ship; change both
    // together.
    const away = Math.hypot((x - 0.04) / 0.5, (y - 0.49) / 0.36);
    const island =
      0.5 * rise(x - 0.04, (y - 0.47) * 1.2, 0.45) + 0.16 * rise(x - LIGHTHOUSE[0], y - LIGHTHOUSE[1], 0.12);
    const open = Math.exp(-(((away - 1) / 0.2) ** 2)) * 0.34 + 0.55 * rise(x - ROSE[0], y - ROSE[1], 0.3);
    return (
      island -
      open -
      0.5 * rise(x - SERPENT[0], y - SERPENT[1], 0.3) +
      1.15 * rolling(x * scale * 1.3, y * scale * 1.3) -
      0.06
    );
  });

  const chart = sheet(paper, (pen) => {
    pen.fillStyle = inks.low;
    pen.fillRect(-half, 0, half * 2, 1);
    // Depths: the shallower, the lighter.
    for (let level = -0.5; level < 0.01; level += 0.08) {
      const path = pathOf(linesAt(heights, level));
      pen.fillStyle = faded(inks.high, 0.11);
      pen.fill(path);
      pen.strokeStyle = faded(inks.ink, 0.2);
      pen.lineWidth = width;
      pen.stroke(path);
    }
    // `colors` stands after the spread so that it replaces the one in `values`.
    const ground = {
      ...values,
      colors: [mixed(inks.high, inks.ink, 0.08), mixed(inks.high, inks.ink, 0.62), inks.ink],
    };
    paintRelief(pen, paper, ground, heights, { from: 0.06, to: 0.62, count: 9, shadow: 0.6 });
    paintCrosses(pen, paper, values, faded(inks.ink, 0.35));
    pen.strokeStyle = faded(inks.mark, 0.75);
    pen.lineWidth = width * 1.6;
    pen.setLineDash([0.012, 0.01]);
    pen.beginPath();
    // The course is built from whole multiples of `turn`, so step 200 lands on step 0 and the
    // dashed line closes.
    for (let step = 0; step <= 200; step++) pen.lineTo(...courseAt((step / 200) * Math.PI * 2));
    pen.stroke();
    pen.setLineDash([]);
    place(
      pen,
      sprite(paper, 0.3, (rose) => compassRose(rose, inks.ink, inks.low)),
      ...ROSE,
      0.3,
      0.12,
    );
    grain(pen, paper, 0.05);
  });

  const vessel = sprite(paper, 0.07, (pen) => ship(pen, mixed(inks.ink, '#ffffff', 0.75), inks.mark));
  const light = sprite(paper, 0.3, (pen) => glow(pen, 0, 0, 1, inks.mark));
  const beam = sprite(
    paper,
    0.9,
    (pen) => {
      // Fades to nothing at 0.94, before the triangles end at 1, so the beam shows no cut edge.
      const fading = pen.createRadialGradient(0, 0, 0, 0, 0, 0.94);
      for (const [stop, alpha] of [
        [0, 0.75],
        [0.3, 0.3],
        [1, 0],
      ] as const)
        fading.addColorStop(stop, faded(mixed(inks.mark, '#ffffff', 0.4), alpha));
      pen.fillStyle = fading;
      for (const side of [-1, 1])
        shape(pen, [
          [0, 0],
          [side, -0.17],
          [side, 0.17],
        ]);
    },
    0.006,
  );

  return (pen, time) => {
    lay(pen, paper, chart);
    // One lap takes 2 * pi * 75, about 471 seconds.
    const turn = time / 75 + 0.35;
    const [x, y] = courseAt(turn);
    // The direction is taken from a point slightly further along the course, so it follows any
    // change to `courseAt`.
    const [aheadX, aheadY] = courseAt(turn + 0.01);
    const heading = Math.atan2(aheadY - y, aheadX - x);
    pen.strokeStyle = faded(inks.ink, 0.45);
    pen.lineWidth = 0.002;
    pen.beginPath();
    for (const side of [-1, 1]) {
      pen.moveTo(x + Math.cos(heading) * 0.012, y + Math.sin(heading) * 0.012);
      pen.lineTo(x - Math.cos(heading + side * 0.3) * 0.07, y - Math.sin(heading + side * 0.3) * 0.07);
    }
    pen.stroke();
    pen.globalCompositeOperation = 'lighter';
    pen.globalAlpha = 0.4;
    place(pen, light, x, y, 0.2);
    pen.globalAlpha = 0.55;
    place(pen, beam, ...LIGHTHOUSE, 0.9, time * 0.16);
    pen.globalAlpha = 0.8;
    place(pen, light, ...LIGHTHOUSE, 0.12);
    // Glow and beam add their light to the chart, but the ship must cover what is under it.
    pen.globalCompositeOperation = 'source-over';
    pen.globalAlpha = 1;
    place(pen, vessel, x, y, 0.07, heading);
    pen.fillStyle = mixed(inks.mark, '#ffffff', 0.7);
    disc(pen, ...LIGHTHOUSE, 0.007);

    // It shows itself for half a minute in every five.
    const seen = (time + 225) % 300;
    const up = ease(0, 5, seen) * ease(32, 26, seen);
    if (up > 0) serpent(pen, time, up, inks.ink, inks.low);
  };
});
