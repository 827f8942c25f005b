/*
 * Writes the hour numbers upright around a dial, either all twelve or only the four quarters, and
 * in the latter case strokes a short bar at the other eight hours.
 */
import type { DialStyle } from './DialStyle';
import { around, type Ctx, line } from './pen';

interface Numeral {
  readonly hour: number;
  readonly text: string;
}

const ROMAN = ['XII', 'III', 'VI', 'IX'];

function numeralsOf({ numbers }: DialStyle): readonly Numeral[] {
  if (numbers === 'roman') return ROMAN.map((text, quarter) => ({ hour: quarter * 3, text }));
  const step = numbers === 'all' ? 1 : 3;
  // Hour 0 would read 0, so it falls through to 12. Steps of 3 give 12, 3, 6 and 9.
  return Array.from({ length: 12 / step }, (_, index) => ({ hour: index * step, text: String(index * step || 12) }));
}

export function drawDialNumerals(ctx: Ctx, style: DialStyle): void {
  const isFull = style.numbers === 'all';
  // The second number is the maximum width for fillText, which squeezes longer texts to fit.
  const [radius, widest] = isFull ? [71, 40] : [66, 63];
  ctx.save();
  ctx.fillStyle = style.ink;
  ctx.textAlign = 'center';
  for (const { hour, text } of numeralsOf(style)) {
    const angle = (hour * Math.PI) / 6;
    const size = hour % 3 ? style.size * 0.92 : style.size;
    ctx.font = `${style.italic ? 'italic ' : ''}${style.weight} ${size}px ${style.font}`;
    // The middle of the figures themselves: that of the line differs from font to font.
    const { actualBoundingBoxAscent, actualBoundingBoxDescent } = ctx.measureText(text);
    // How far the baseline goes below the target point: an ascent of 10 and a descent of 0 give 5.
    const sink = (actualBoundingBoxAscent - actualBoundingBoxDescent) / 2;
    ctx.fillText(text, Math.sin(angle) * radius, sink - Math.cos(angle) * radius, widest);
  }
  if (!isFull) {
    ctx.strokeStyle = style.ink;
    ctx.lineWidth = 2.2;
    around(ctx, 12, (hour) => {
      if (hour % 3 === 0) return;
      line(ctx, [0, -68], [0, -74]);
      ctx.stroke();
    });
  }
  ctx.restore();
}
