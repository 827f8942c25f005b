import { palette } from './design';

const RADIUS = 160;
/** Digits have no descenders: the middle of their line lies above their own. */
const DROP = 1.44;

/** The twelve hours around the context's origin; outlined, they can be read on any ground. */
export function drawNumerals(context: CanvasRenderingContext2D, isOutlined: boolean): void {
  context.font = '600 36px "Avenir Next", Futura, "Trebuchet MS", "Helvetica Neue", Arial, sans-serif';
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillStyle = palette.ink;
  context.strokeStyle = palette.cream;
  context.lineWidth = 3;
  context.lineJoin = 'round';
  for (let hour = 1; hour <= 12; hour += 1) {
    const angle = (hour * Math.PI) / 6;
    const place = [RADIUS * Math.sin(angle), DROP - RADIUS * Math.cos(angle)] as const;
    if (isOutlined) context.strokeText(String(hour), ...place);
    context.fillText(String(hour), ...place);
  }
}
