type Rgb = readonly [number, number, number];

const parsed = new Map<string, Rgb>();

/** Reads `#rrggbb`; faces write their colours in no other form. */
function rgbOf(colour: string): Rgb {
  let rgb = parsed.get(colour);
  if (!rgb) {
    const value = Number.parseInt(colour.slice(1), 16);
    rgb = [value >> 16, (value >> 8) & 255, value & 255];
    parsed.set(colour, rgb);
  }
  return rgb;
}

export function mix(from: string, to: string, share: number): string {
  const a = rgbOf(from);
  const b = rgbOf(to);
  const part = (i: 0 | 1 | 2) =>
    Math.round(a[i] + (b[i] - a[i]) * share)
      .toString(16)
      .padStart(2, '0');
  return `#${part(0)}${part(1)}${part(2)}`;
}

/** What a coloured light makes of a colour. */
export function under(light: string, colour: string): string {
  const a = rgbOf(colour);
  const b = rgbOf(light);
  const part = (i: 0 | 1 | 2) =>
    Math.round((a[i] * b[i]) / 255)
      .toString(16)
      .padStart(2, '0');
  return `#${part(0)}${part(1)}${part(2)}`;
}

export const lighter = (colour: string, share: number): string => mix(colour, '#ffffff', share);

/** Towards a deep violet instead of black: shadows stay alive. */
export const darker = (colour: string, share: number): string => mix(colour, '#1a1030', share);

export function clear(colour: string, opacity: number): string {
  const [r, g, b] = rgbOf(colour);
  return `rgba(${r},${g},${b},${opacity})`;
}
