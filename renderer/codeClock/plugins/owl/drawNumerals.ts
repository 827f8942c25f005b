import { DIAL_REACH, dialPixels, palette } from './design';
import type { Grain } from './grain';

const RADIUS = 160;
/** Digits have no descenders: the middle of their line lies above their own. */
const DROP = 1.44;

function paintNumerals(context: CanvasRenderingContext2D, isOutlined: boolean): void {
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

/** The twelve hours around the context's origin; outlined, they can be read on any ground. */
export function drawNumerals(context: CanvasRenderingContext2D, isOutlined: boolean, grain: Grain): void {
  const { a: scale, e: x, f: y } = context.getTransform();
  // Whole pixels, so that the copy stays as sharp as the text.
  const [left, top] = [Math.floor(x - DIAL_REACH * scale), Math.floor(y - DIAL_REACH * scale)];
  const sheet = document.createElement('canvas');
  sheet.width = dialPixels(scale);
  sheet.height = sheet.width;
  const numerals = sheet.getContext('2d');
  if (!numerals) return;
  numerals.setTransform(scale, 0, 0, scale, x - left, y - top);
  paintNumerals(numerals, isOutlined);
  grain.apply(numerals);
  context.save();
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.drawImage(sheet, left, top);
  context.restore();
}
