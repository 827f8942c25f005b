/*
 * Turns a fish description into a finished picture on an offscreen canvas. The body is cut once as
 * a mask, and a second mask adds the patterned fins; later steps use them to trim the pattern,
 * hide the roots of the fin rays and guide the light. Fins go down first, then their roots, the
 * skin, the pattern, the rays, light and contour, and last the face, pectoral and eye. The order
 * matters, because several steps paint only onto what is already there.
 */
import { pathThrough, smoothLine } from './curve';
import type { Fish } from './Fish';
import { FishPen } from './FishPen';
import { createLayer, FINENESS, type Layer, lay, ROOM } from './layer';
import { lightBody } from './lightBody';
import { type DrawnFin, layOut, paintFin, paintPectoral, paintRays } from './paintFin';

function paintEye(context: Layer, { eye }: Fish): void {
  const [x, y] = eye.at;
  const disc = (radius: number, color: string | CanvasGradient, dx = 0, dy = 0) => {
    context.fillStyle = color;
    context.beginPath();
    context.arc(x + dx, y + dy, radius, 0, 2 * Math.PI);
    context.fill();
  };
  const { radius } = eye;
  disc(radius * 1.16, 'rgb(6 8 20 / .55)', 0, 0.4);
  // The bright spot sits 0.4 of the radius below the middle, so the iris is palest there; without
  // a `ring` colour the outer stop repeats the iris colour.
  const iris = context.createRadialGradient(x, y + radius * 0.4, radius * 0.3, x, y, radius);
  iris.addColorStop(0, '#fff');
  iris.addColorStop(0.45, eye.iris);
  iris.addColorStop(1, eye.ring ?? eye.iris);
  disc(radius, iris);
  disc(radius * 0.62, '#07080f', -radius * 0.05);
  disc(radius * 0.36, 'rgb(70 110 170 / .5)', radius * 0.08, radius * 0.22);
  disc(radius * 0.24, '#fff', -radius * 0.24, -radius * 0.27);
}

/** A thin line around everything, lighter than a dark fish and darker than a light one: it shows on any ground. */
function paintContour(context: Layer): void {
  const rim = createLayer();
  rim.setTransform(1, 0, 0, 1, 0, 0);
  rim.fillStyle = '#46546f';
  rim.fillRect(0, 0, rim.canvas.width, rim.canvas.height);
  // Cutting out the blurred fish leaves colour along its edge that fades inwards; `source-atop`
  // then drops everything outside the fish.
  rim.globalCompositeOperation = 'destination-out';
  rim.filter = `blur(${1.2 * FINENESS}px)`;
  rim.drawImage(context.canvas, 0, 0);
  lay(context, rim, 0.8, 'source-atop');
}

/**
 * The belly runs backwards, so the path goes out along the back and returns below instead of
 * jumping from tail to mouth.
 */
const outlineOf = ({ back, belly }: Fish) => pathThrough([...smoothLine(back), ...smoothLine(belly).toReversed()]);

/** The body without its fins; its scales end gradually on the tail. */
function cutBody(fish: Fish): Layer {
  const { back } = fish;
  const layer = createLayer();
  layer.fillStyle = '#fff';
  layer.fill(outlineOf(fish));
  const end = back.at(-1)?.[0] ?? 0;
  // For a back that ends at x 346, erasing starts at 324 and is complete at 346; the last stop
  // holds beyond it, so no body remains there.
  const fade = layer.createLinearGradient(end - 22, 0, end, 0);
  fade.addColorStop(0, 'transparent');
  fade.addColorStop(1, '#000');
  layer.globalCompositeOperation = 'destination-out';
  layer.fillStyle = fade;
  layer.fillRect(end - 22, -ROOM.top, ROOM.width, ROOM.height);
  return layer;
}

/** What the light falls on: opaque where it does, white where there are scales. */
function coverBody(body: Layer, fins: readonly DrawnFin[]): Layer {
  const layer = createLayer();
  for (const { fin, outline } of fins) if (fin.isPatterned) layer.fill(outline);
  lay(layer, body);
  // The default black recolours what is covered without widening it; the blurred white body on top
  // then makes a soft change from scales to bare fin.
  layer.globalCompositeOperation = 'source-atop';
  layer.fillRect(-ROOM.left, -ROOM.top, ROOM.width, ROOM.height);
  layer.filter = `blur(${7 * FINENESS}px)`;
  lay(layer, body, 1, 'source-atop');
  return layer;
}

/** Where the scales thin out, the fin's own skin goes on. */
function paintRoots(context: Layer, fins: readonly DrawnFin[], fish: Fish): void {
  context.save();
  context.clip(outlineOf(fish));
  context.lineWidth = 60;
  for (const { fin, rays } of fins) {
    context.strokeStyle = fin.tones[0];
    context.beginPath();
    for (const [[x, y]] of rays) context.lineTo(x, y);
    context.stroke();
  }
  context.restore();
}

function paintBody(context: Layer, body: Layer, fish: Fish): void {
  const [top, bottom] = [Math.min(...fish.back.map(([, y]) => y)), Math.max(...fish.belly.map(([, y]) => y))];
  const flank = createLayer();
  lay(flank, body);
  const tone = flank.createLinearGradient(0, top, 0, bottom);
  // Three tones land at 0.05, 0.5 and 0.95 of the height; a fourth would ask for 1.4, which
  // `addColorStop` rejects with an error.
  for (const [index, color] of fish.tones.entries()) tone.addColorStop(0.05 + index * 0.45, color);
  flank.globalCompositeOperation = 'source-in';
  flank.fillStyle = tone;
  flank.fillRect(-ROOM.left, -ROOM.top, ROOM.width, ROOM.height);
  lay(context, flank);
}

/** A fish on a transparent ground, twice as large as its own pixels. */
export function paintFish(fish: Fish): OffscreenCanvas {
  const fins = fish.fins.map(layOut);
  const body = cutBody(fish);
  const patterned = coverBody(body, fins);

  const context = createLayer();
  fish.behind?.(new FishPen(context));
  for (const fin of fins) paintFin(context, fin);
  paintRoots(context, fins, fish);
  paintBody(context, body, fish);
  const pattern = createLayer();
  fish.pattern(new FishPen(pattern));
  lay(pattern, patterned, 1, 'destination-in');
  lay(context, pattern);

  const rays = createLayer();
  for (const fin of fins) paintRays(rays, fin);
  // Their roots lie under the skin.
  rays.filter = `blur(${4 * FINENESS}px)`;
  lay(rays, body, 1, 'destination-out');
  lay(context, rays);

  lightBody(context, patterned, fish);
  paintContour(context);
  // The face may only tint pixels the fish already has. The mode must go back afterwards, or the
  // pectoral would lose whatever reaches past the fish.
  context.globalCompositeOperation = 'source-atop';
  fish.face?.(new FishPen(context));
  context.globalCompositeOperation = 'source-over';
  paintPectoral(context, layOut(fish.pectoral));
  paintEye(context, fish);
  return context.canvas;
}
