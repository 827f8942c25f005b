/*
 * Turns a fin's base and edge into an outline with rays, then paints it. `layOut` has to come
 * first, as the painting functions take its `DrawnFin`. `paintFin` lays the skin and `paintRays`
 * the rays on top of it; `paintPectoral` does both on a layer of its own, to fade the fin before
 * laying it on the body.
 */
import { evenPoints, type Point, pathThrough, smoothLine } from './curve';
import type { Fin } from './Fish';
import { createLayer, FINENESS, type Layer, lay, ROOM } from './layer';

export interface DrawnFin {
  readonly fin: Fin;
  readonly outline: Path2D;
  readonly rays: readonly (readonly [from: Point, to: Point])[];
}

const between = (a: Point, b: Point, share: number): Point => [
  a[0] + (b[0] - a[0]) * share,
  a[1] + (b[1] - a[1]) * share,
];

/** Points of a fin's edge from one ray to the next. */
const SPAN = 5;

export function layOut(fin: Fin): DrawnFin {
  const { rays: count, notch = 0 } = fin;
  // Puts a ray on every fifth point, both ends included: 22 rays need 21 * 5 + 1 = 106 points.
  const points = (count - 1) * SPAN + 1;
  const roots = evenPoints(smoothLine(fin.base), points);
  const tips = evenPoints(smoothLine(fin.edge), points).map((tip, index) => {
    const root = roots[index] ?? tip;
    const length = Math.hypot(tip[0] - root[0], tip[1] - root[1]) || 1;
    // Between two spines the skin hangs back; the soft rays behind them carry it to the edge.
    const depth = notch * (1 - index / points) * Math.sin((Math.PI * (index % SPAN)) / SPAN);
    // At a ray `depth` is 0, so its tip stays on the edge. With notch 6 the third of 106 points is
    // pulled in by about 5.6, and never by more than 40% of the fin's length there.
    return between(tip, root, Math.min(0.4, depth / length));
  });
  const rays = roots.flatMap((root, index) => {
    const tip = tips[index];
    return tip && index % SPAN === 0 ? [[root, tip] as const] : [];
  });
  // The tips run backwards so that the outline goes around the fin instead of crossing itself.
  return { fin, outline: pathThrough([...roots, ...tips.toReversed()]), rays };
}

export function paintFin(context: Layer, { fin, outline, rays }: DrawnFin): void {
  const middle = rays[Math.floor(rays.length / 2)];
  if (!middle) return;
  const [[fromX, fromY], [toX, toY]] = middle;
  const tone = context.createLinearGradient(fromX, fromY, toX, toY);
  tone.addColorStop(0.1, fin.tones[0]);
  tone.addColorStop(0.95, fin.tones[1]);
  context.fillStyle = tone;
  context.fill(outline);
}

/** Each ray has a lit and a dark side, the skin between them lets light through towards the edge. */
export function paintRays(context: Layer, { outline, rays }: DrawnFin, strength = 1): void {
  context.save();
  context.clip(outline);
  for (const [[x, y], [tipX, tipY]] of rays) {
    // Moves the control point sideways by 3% of the ray's length, for a slight curve.
    const bend: Point = [(x + tipX) / 2 - (tipY - y) * 0.03, (y + tipY) / 2 + (tipX - x) * 0.03];
    for (const [shift, color, width] of [
      [0.7, `rgb(8 12 34 / ${0.3 * strength})`, 1.5],
      [-0.7, `rgb(255 255 255 / ${0.34 * strength})`, 1.1],
    ] as const) {
      context.strokeStyle = color;
      context.lineWidth = width;
      context.beginPath();
      context.moveTo(x + shift, y + shift * 0.4);
      context.quadraticCurveTo(bend[0] + shift, bend[1] + shift * 0.4, tipX + shift, tipY + shift * 0.4);
      context.stroke();
    }
  }
  // The clip is still in force, so only the inner half of this 3 wide line shows.
  context.strokeStyle = `rgb(255 255 255 / ${0.22 * strength})`;
  context.lineWidth = 3;
  context.stroke(outline);
  context.restore();
}

/** The fin that fans the flank: clear at its edge, so that the body shows through. */
export function paintPectoral(context: Layer, fin: DrawnFin): void {
  context.save();
  // Keeps the shadow on what is already painted, so none falls beside the fish.
  context.globalCompositeOperation = 'source-atop';
  // Canvas filters ignore the transform, hence the factor `FINENESS`.
  context.filter = `blur(${3 * FINENESS}px)`;
  context.translate(2, 8);
  context.fillStyle = 'rgb(6 8 30 / .24)';
  context.fill(fin.outline);
  context.restore();
  const layer = createLayer();
  paintFin(layer, fin);
  paintRays(layer, fin, 0.8);
  const [root, tip] = fin.rays[Math.floor(fin.rays.length / 2)] ?? [
    [0, 0],
    [0, 0],
  ];
  const fade = layer.createLinearGradient(...root, ...tip);
  fade.addColorStop(0.2, 'transparent');
  fade.addColorStop(1, 'rgb(0 0 0 / .6)');
  // Only the alpha of the gradient counts now: it erases up to 60% at the tip. Laid on at 0.62,
  // the skin keeps about 0.25 there.
  layer.globalCompositeOperation = 'destination-out';
  layer.fillStyle = fade;
  layer.fillRect(-ROOM.left, -ROOM.top, ROOM.width, ROOM.height);
  lay(context, layer, 0.62);
}
