/*
 * Paints the figures of the desert as flat silhouettes on two transparent sheets, which the dunes
 * shader samples as rider and home. The choice of traveller decides both: a kite flyer comes with
 * a village, anyone else is a caravan and leaves the home sheet empty. The painters share one set
 * of coordinates with the ground at 0, so feet and walls meet the sand without further shifting.
 * Within a sheet, later shapes cover earlier ones, and much of the drawing depends on that order.
 */
import { canvasOf, disc, faded, mixed, type Pen, shape } from './canvasPicture';
import { colorsOf, type Values } from './values';

type Point = readonly [number, number];

/** On these sheets the ground lies at 0; up is up, and one unit is a tenth of the picture's height. */
const sheetOf = (wide: number, tall: number, paint: (pen: Pen) => void) =>
  canvasOf(wide * 200, tall * 200, (pen) => {
    // The negative scale turns the sheet so that up is positive. The ground lies 20 pixels, 0.1
    // units, above the lower edge: the rider sheet of 5 by 2.5 reaches from -0.1 to 2.4, and the
    // kite's tip at 2.36 just fits.
    pen.setTransform(200, 0, 0, -200, wide * 100, tall * 200 - 20);
    pen.lineCap = pen.lineJoin = 'round';
    paint(pen);
  });

/**
 * Uses whatever strokeStyle the caller has set. On an empty path the first lineTo only sets the
 * starting point, so it needs no case of its own.
 */
function stroke(pen: Pen, width: number, ...points: readonly Point[]) {
  pen.lineWidth = width;
  pen.beginPath();
  for (const point of points) pen.lineTo(...point);
  pen.stroke();
}

function camel(pen: Pen, x: number, size: number, step: number, dark: string, load: string) {
  pen.save();
  pen.translate(x, 0);
  pen.scale(size, size);
  pen.fillStyle = pen.strokeStyle = dark;
  // The foot lands at hip + swing * step and the knee has made 0.4 of that way. For the hip at
  // -0.2 a step of 1 puts the foot at -0.13, a step of -1 at -0.27.
  for (const [hip, swing] of [
    [-0.2, 0.07],
    [-0.14, -0.07],
    [0.17, -0.06],
    [0.23, 0.07],
  ] as const)
    stroke(pen, 0.045, [hip, 0.42], [hip + swing * step * 0.4, 0.22], [hip + swing * step, 0]);
  pen.beginPath();
  pen.moveTo(-0.3, 0.42);
  pen.bezierCurveTo(-0.3, 0.62, -0.14, 0.58, -0.08, 0.68);
  pen.bezierCurveTo(-0.02, 0.82, 0.06, 0.82, 0.1, 0.66);
  pen.bezierCurveTo(0.16, 0.58, 0.26, 0.6, 0.3, 0.52);
  pen.bezierCurveTo(0.26, 0.34, -0.2, 0.34, -0.3, 0.42);
  pen.fill();
  pen.lineWidth = 0.075;
  pen.beginPath();
  pen.moveTo(0.24, 0.5);
  pen.bezierCurveTo(0.42, 0.4, 0.4, 0.66, 0.46, 0.8);
  pen.stroke();
  stroke(pen, 0.07, [0.46, 0.8], [0.58, 0.77]);
  stroke(pen, 0.02, [-0.3, 0.46], [-0.34, 0.28]);
  // The load comes last and ends at 0.62, so the hump still shows above it.
  pen.fillStyle = load;
  pen.beginPath();
  pen.roundRect(-0.16, 0.42, 0.32, 0.2, 0.05);
  pen.fill();
  pen.restore();
}

/**
 * Position and size go into the numbers, not into the transform, so nothing has to be restored but
 * fillStyle stays dark afterwards.
 */
function walker(pen: Pen, x: number, size: number, cloth: string, dark: string) {
  pen.fillStyle = cloth;
  shape(pen, [
    [x - 0.1 * size, 0],
    [x - 0.04 * size, 0.42 * size],
    [x + 0.05 * size, 0.42 * size],
    [x + 0.11 * size, 0],
  ]);
  pen.fillStyle = dark;
  disc(pen, x + 0.01 * size, 0.49 * size, 0.065 * size);
}

function caravan(pen: Pen, dark: string, cloth: string) {
  const rope: Point[] = [];
  for (const [index, x] of [-2, -1.12, -0.24, 0.64].entries()) {
    camel(
      pen,
      x,
      0.86 + 0.05 * (index % 2),
      index % 2 === 0 ? 1 : -1,
      dark,
      index % 2 === 0 ? cloth : mixed(cloth, dark, 0.5),
    );
    // Back and muzzle of each camel, from left to right, make one unbroken rope that ends in the
    // leader's hand.
    rope.push([x - 0.24, 0.45], [x + 0.46, 0.66]);
  }
  pen.strokeStyle = dark;
  stroke(pen, 0.012, ...rope, [1.4, 0.28]);
  walker(pen, 1.42, 0.95, cloth, dark);
}

function kite(pen: Pen, dark: string, cloth: string) {
  pen.strokeStyle = faded(dark, 0.7);
  pen.lineWidth = 0.012;
  pen.beginPath();
  pen.moveTo(-0.72, 0.4);
  // The string ends inside the kite, which is painted later and hides the loose end.
  pen.quadraticCurveTo(0.3, 0.7, 0.86, 2);
  pen.stroke();
  walker(pen, -0.9, 0.8, dark, dark);
  pen.strokeStyle = dark;
  stroke(pen, 0.04, [-0.88, 0.3], [-0.72, 0.4]);
  pen.fillStyle = cloth;
  shape(pen, [
    [0.74, 1.72],
    [0.68, 2.16],
    [1, 2.36],
    [1.1, 2],
  ]);
  // Darkens the half on one side of the diagonal, so the cloth looks folded along it.
  pen.fillStyle = mixed(cloth, dark, 0.4);
  shape(pen, [
    [0.74, 1.72],
    [1, 2.36],
    [1.1, 2],
  ]);
  pen.strokeStyle = cloth;
  pen.lineWidth = 0.024;
  pen.beginPath();
  pen.moveTo(0.74, 1.72);
  pen.bezierCurveTo(0.5, 1.6, 0.66, 1.4, 0.4, 1.36);
  pen.stroke();
}

function palm(pen: Pen, x: number, tall: number, dark: string) {
  pen.strokeStyle = dark;
  pen.lineWidth = 0.035;
  pen.beginPath();
  pen.moveTo(x, 0);
  pen.quadraticCurveTo(x + 0.08, tall * 0.5, x + 0.03, tall);
  pen.stroke();
  pen.lineWidth = 0.03;
  for (const [leafX, leafY] of [
    [-0.3, -0.1],
    [-0.22, 0.12],
    [0.02, 0.2],
    [0.26, 0.1],
    [0.32, -0.12],
  ] as const) {
    pen.beginPath();
    pen.moveTo(x + 0.03, tall);
    // The bend lies above the tip, so each leaf arches over. For x = 0 and tall = 0.75 the first
    // leaf bends at (-0.12, 0.75) and ends at (-0.27, 0.59).
    pen.quadraticCurveTo(x + 0.03 + leafX * 0.5, tall + leafY + 0.1, x + 0.03 + leafX, tall + leafY - 0.06);
    pen.stroke();
  }
}

/** A quarter of flat roofs and two domes. */
function village(pen: Pen, lit: string, shade: string, dark: string) {
  palm(pen, -1.05, 0.75, dark);
  palm(pen, 1.12, 0.6, dark);
  // The order is from back to front: the low house at -0.05 has to follow the tower it stands
  // before.
  for (const [x, wide, tall, hasDome] of [
    [-0.72, 0.5, 0.34, false],
    [0.72, 0.5, 0.3, true],
    [-0.3, 0.42, 0.52, true],
    [0.36, 0.4, 0.44, false],
    [0.05, 0.24, 0.82, false],
    [-0.05, 0.5, 0.26, false],
    [0.98, 0.34, 0.2, false],
  ] as const) {
    if (hasDome) {
      pen.fillStyle = lit;
      pen.beginPath();
      // With up positive, the half turn from 0 to PI lies above the roof.
      pen.arc(x, tall, wide * 0.34, 0, Math.PI);
      pen.fill();
    }
    pen.fillStyle = lit;
    // Walls go down to -0.1, the edge of the sheet, so no gap opens where the sand falls away
    // beneath them.
    pen.fillRect(x - wide / 2, -0.1, wide, tall + 0.1);
    pen.fillStyle = shade;
    pen.fillRect(x - wide / 2, -0.1, wide * 0.36, tall + 0.1);
    pen.fillStyle = dark;
    // Both windows keep right of the shaded strip. On the narrowest house, 0.24 wide, the second
    // ends at 0.112, just inside the wall at 0.12.
    for (const window of [-0.02, 0.28]) {
      pen.beginPath();
      pen.roundRect(x + window * wide, tall * 0.55, 0.045, 0.09, 0.022);
      pen.fill();
    }
  }
}

/** Who crosses the desert, and who lives there. */
export function paintFolk(values: Values) {
  // The same five colours, in the same order, are the defaults in dunes; changed in one place
  // only, figures and sand would no longer match.
  const [sky = '#6f8fb0', haze = '#f3c9a0', lit = '#f0a868', shade = '#9c4f3a', light = '#ffe2b0'] = colorsOf(
    values,
    'colors',
    [],
  );
  const dark = mixed(shade, '#000000', 0.5);
  const { traveller } = values;
  return {
    rider: sheetOf(5, 2.5, (pen) => {
      if (traveller === 'kite') kite(pen, dark, mixed(sky, '#0b5f86', 0.35));
      else caravan(pen, dark, mixed(light, lit, 0.3));
    }),
    home: sheetOf(3, 1.5, (pen) => {
      // Without the kite the sheet stays transparent but is still handed over, because the shader
      // samples home either way.
      if (traveller === 'kite') village(pen, mixed(lit, light, 0.45), mixed(lit, shade, 0.4), mixed(shade, haze, 0.15));
    }),
  };
}
