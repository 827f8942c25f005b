import type { Sprites } from './Sprites';

const HOP = 3;

/** Each second both bells of the colon hop, the lower one a moment later. */
export function drawColon(context: CanvasRenderingContext2D, sprites: Sprites, phase: number | null): void {
  const lift = (elapsed: number) =>
    phase === null || elapsed < 0 || elapsed >= 300 ? 0 : HOP * Math.sin((Math.PI * elapsed) / 300);
  sprites.draw(context, 'segments n', { x: 500, y: 465 - lift(phase ?? 0), size: 30, isCentred: true });
  sprites.draw(context, 'segments m', { x: 500, y: 545 - lift((phase ?? 0) - 120), size: 30, isCentred: true });
}

const LABEL = { x: 452, y: 669, width: 96, height: 38 };

/** AM or PM on a small tag under the board; without the board the bare letters. */
export function drawMeridiem(context: CanvasRenderingContext2D, hour: number, timeOnly: boolean): void {
  const { x, y, width, height } = LABEL;
  if (!timeOnly) {
    for (const [colour, drop] of [
      ['rgba(120,20,30,0.22)', 2],
      ['#fffaf0', 0],
    ] as const) {
      context.fillStyle = colour;
      context.beginPath();
      context.roundRect(x, y + drop, width, height, height / 2);
      context.fill();
    }
  }
  context.fillStyle = '#c8202a';
  context.font = 'bold 26px "Arial Rounded MT Bold", Nunito, system-ui, sans-serif';
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillText(hour < 12 ? 'AM' : 'PM', x + width / 2, y + height / 2);
}
