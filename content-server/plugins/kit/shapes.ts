const drawn = new Map<string, Path2D>();

/** A path from its SVG description; the same text gives the same object. */
export function shape(description: string): Path2D {
  let path = drawn.get(description);
  if (!path) {
    path = new Path2D(description);
    drawn.set(description, path);
  }
  return path;
}

/** Corners that are almost square: shadows inside a clip with true right angles cost Chromium seconds. */
const SQUARE = 0.01;

export function box(x: number, y: number, width: number, height: number, radius: number | number[] = SQUARE): Path2D {
  const path = new Path2D();
  path.roundRect(x, y, width, height, radius);
  return path;
}

export function disc(x: number, y: number, radiusX: number, radiusY = radiusX, turn = 0): Path2D {
  const path = new Path2D();
  path.ellipse(x, y, radiusX, radiusY, turn, 0, Math.PI * 2);
  return path;
}

export function polygon(...points: readonly (readonly [number, number])[]): Path2D {
  const path = new Path2D();
  for (const [x, y] of points) path.lineTo(x, y);
  path.closePath();
  return path;
}

/** A closed soft outline through points around a centre, `radiusAt` telling how far out each lies. */
export function blob(x: number, y: number, points: number, radiusAt: (index: number) => number): Path2D {
  const at = (index: number): readonly [number, number] => {
    const angle = (index / points) * Math.PI * 2 - Math.PI / 2;
    const radius = radiusAt(((index % points) + points) % points);
    return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius];
  };
  const path = new Path2D();
  for (let index = 0; index < points; index += 1) {
    const [ax, ay] = at(index);
    const [bx, by] = at(index + 1);
    if (index === 0) {
      const [zx, zy] = at(-1);
      path.moveTo((zx + ax) / 2, (zy + ay) / 2);
    }
    path.quadraticCurveTo(ax, ay, (ax + bx) / 2, (ay + by) / 2);
  }
  path.closePath();
  return path;
}

/** Several outlines as one. */
export function together(...paths: readonly Path2D[]): Path2D {
  const all = new Path2D();
  for (const path of paths) all.addPath(path);
  return all;
}

export function moved(path: Path2D, x: number, y: number, turn = 0, scaleX = 1, scaleY = scaleX): Path2D {
  const result = new Path2D();
  result.addPath(
    path,
    new DOMMatrix()
      .translate(x, y)
      .rotate((turn * 180) / Math.PI)
      .scale(scaleX, scaleY),
  );
  return result;
}

/** Runs `paint` in coordinates of its own and restores the context. */
export function at(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  paint: () => void,
  turn = 0,
  scaleX = 1,
  scaleY = scaleX,
): void {
  ctx.save();
  ctx.translate(x, y);
  if (turn) ctx.rotate(turn);
  if (scaleX !== 1 || scaleY !== 1) ctx.scale(scaleX, scaleY);
  paint();
  ctx.restore();
}
