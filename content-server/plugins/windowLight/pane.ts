import { darker, lighter, mix } from '../kit/colour';
import { fill, outward } from '../kit/materials';
import { shape } from '../kit/shapes';
import { type Today, words } from '../kit/today';

type Ctx = CanvasRenderingContext2D;

/** The window's middle is 0,0. */
const LEFT = -146;
const TOP = -196;
const BAR = -88;
const SILL = 199;
const RIGHT = -LEFT;
const HUB = 34;

/** One coloured pane of the fanlight for each day of the week. */
const GLASS = ['#ff4f6a', '#ff8c2e', '#ffc91f', '#46c95a', '#1fbfc9', '#4a80ff', '#ac66f5'] as const;

/** A point of the fanlight; `turn` goes from 0 at its left foot to 1 at its right. */
function fan(turn: number, share: number): readonly [x: number, y: number] {
  const angle = Math.PI * (1 - turn);
  const across = HUB + (RIGHT - HUB) * share;
  const up = HUB * 0.86 + (BAR - TOP - HUB * 0.86) * share;
  return [Math.cos(angle) * across, BAR - Math.sin(angle) * up];
}

function pane(day: number): Path2D {
  const gap = 0.011;
  const path = new Path2D();
  const [from, to] = [day / 7 + gap, (day + 1) / 7 - gap];
  for (let step = 0; step <= 8; step += 1) path.lineTo(...fan(from + ((to - from) * step) / 8, 1));
  for (let step = 8; step >= 0; step -= 1) path.lineTo(...fan(from + ((to - from) * step) / 8, 0.07));
  path.closePath();
  return path;
}

const panes = GLASS.map((_, day) => pane(day));
const hub = shape(`M${-HUB + 4} ${BAR - 4}A${HUB - 4} ${HUB * 0.86 - 4} 0 0 1 ${HUB - 4} ${BAR - 4}Z`);
const large = shape(`M${LEFT} ${BAR + 7}H${RIGHT}V${SILL}H${LEFT}Z`);

/** The light that comes through the window. What is written on the glass keeps it out. */
export function paintSun(ctx: Ctx, colour: string, today: Today): void {
  // Brightest where the sun looks straight through.
  fill(ctx, large, outward(ctx, -50, 10, 270, lighter(colour, 0.55), colour, darker(colour, 0.12)));
  fill(ctx, hub, lighter(colour, 0.4));
  for (const [day, path] of panes.entries()) {
    fill(ctx, path, mix(colour, GLASS[day] ?? GLASS[0], today.week[day]?.isToday ? 1 : 0.5));
  }
  ctx.globalCompositeOperation = 'destination-out';
  for (const [day, { letter, isToday }] of today.week.entries()) {
    const [x, y] = fan((day + 0.5) / 7, 0.62);
    words(ctx, letter, x, y + 9, isToday ? 34 : 20, isToday ? '#000000' : 'rgba(0,0,0,.7)', 40);
  }
  words(ctx, today.weekday, 0, -36, 38, '#000000', 264, 5);
  words(ctx, today.day, 0, 132, 186, '#000000', 214, 0);
  words(ctx, today.month, 0, 174, 33, '#000000', 164, 5);
  ctx.globalCompositeOperation = 'source-over';
}
