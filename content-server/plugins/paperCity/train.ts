import { TRACK } from './book';

type Ctx = CanvasRenderingContext2D;
type Point = readonly [x: number, y: number];

const STOPS = 5;
const BETWEEN = 60 / STOPS;
const REST = 4.6;
const CARS = 4;
const CAR = 0.185;

/** Where the engine is, as a share of the way round: five stops a minute, the first at the full minute. */
export function trainAt(second: number): number {
  const stop = Math.floor(second / BETWEEN);
  const run = Math.max(0, (second % BETWEEN) - REST) / (BETWEEN - REST);
  return (stop + run * run * (3 - 2 * run)) / STOPS;
}

export const isAtStop = (second: number): boolean => second % BETWEEN < REST;

/** A point beside the rails and above the ground. */
function place(angle: number, out: number, up: number): Point {
  const near = 0.82 - 0.18 * Math.cos(angle);
  return [
    TRACK.x + Math.sin(angle) * (TRACK.across + out * 5.5),
    TRACK.y - Math.cos(angle) * (TRACK.deep + out * 1.9) - up * near,
  ];
}

function trace(ctx: Ctx, points: readonly Point[]): void {
  for (const [index, [x, y]] of points.entries()) {
    if (index) ctx.lineTo(x, y);
    else ctx.moveTo(x, y);
  }
  ctx.closePath();
}

function face(ctx: Ctx, colour: string, ...points: readonly Point[]): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  trace(ctx, points);
  ctx.fill();
}

/** The cars on one half of the way: behind the towers or in front of them. */
export function train(ctx: Ctx, share: number, half: 'behind' | 'front'): void {
  const cars = Array.from({ length: CARS }, (_, index) => {
    const head = (share * Math.PI * 2 + CAR * 1.2 - index * (CAR + 0.028) + Math.PI * 2) % (Math.PI * 2);
    return { head, tail: head - CAR, index };
  }).filter(({ head, tail }) => Math.cos((head + tail) / 2) > 0 === (half === 'behind'));
  // Further ones first.
  for (const { head, tail, index } of cars.sort((a, b) => Math.cos(b.head) - Math.cos(a.head)))
    car(ctx, head, tail, index === 0);
}

function car(ctx: Ctx, head: number, tail: number, isEngine: boolean): void {
  const middle = (head + tail) / 2;
  // In front one sees the outer wall, behind the city the inner one.
  const wall = Math.cos(middle) > 0 ? -1 : 1;
  const tall = isEngine ? 17 : 15;
  const quad = (from: number, to: number, out: number, low: number, high: number): readonly Point[] => [
    place(from, out, low),
    place(to, out, low),
    place(to, out, high),
    place(from, out, high),
  ];
  face(ctx, 'rgba(20,8,50,.4)', place(head, 1.5, -1), place(tail, 1.5, -1), place(tail, -1.3, 0), place(head, -1.3, 0));
  // The end that shows.
  const end = Math.sin(middle) * wall > 0 ? tail : head;
  face(ctx, '#a32a2c', place(end, -1, 1), place(end, 1, 1), place(end, 1, tall), place(end, -1, tall));
  face(
    ctx,
    isEngine ? '#ffd9a0' : '#fff1d6',
    place(head, -1.15, tall),
    place(tail, -1.15, tall),
    place(tail, 1.15, tall),
    place(head, 1.15, tall),
  );
  face(ctx, isEngine ? '#f25a3c' : '#e2483a', ...quad(head, tail, wall, 1, tall));
  face(ctx, '#ffe7bd', ...quad(head, tail, wall, 3, 4.4));
  const panes = isEngine ? 2 : 3;
  ctx.fillStyle = '#ffd768';
  ctx.beginPath();
  for (let pane = 0; pane < panes; pane += 1) {
    const from = head - CAR * (0.1 + (pane * 0.86) / panes);
    trace(ctx, quad(from, from - (CAR * 0.6) / panes, wall, 6.6, tall - 3));
  }
  ctx.fill();
}
