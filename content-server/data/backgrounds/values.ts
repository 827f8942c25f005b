/** The parameters that a host hands to a background, as they came out of JSON. */
export type Values = Readonly<Record<string, unknown>>;

export function numberOf(values: Values, key: string, fallback: number): number {
  const value = values[key];
  return typeof value === 'number' && Number.isFinite(value) ? value : fallback;
}

export function colorsOf(values: Values, key: string, fallback: readonly string[]): readonly string[] {
  const value = values[key];
  const colors = Array.isArray(value) ? value : [value];
  return colors.length > 0 && colors.every((color) => typeof color === 'string') ? colors : fallback;
}

/** Red, green and blue from 0 to 1; a text that is no `#rgb` or `#rrggbb` is black. */
export function rgb(color: string): [number, number, number] {
  const digits = /^#[\da-f]{3}$/i.test(color) ? color.slice(1).replace(/./g, '$&$&') : color.slice(1);
  const value = /^[\da-f]{6}$/i.test(digits) ? Number.parseInt(digits, 16) : 0;
  return [(value >> 16) / 255, ((value >> 8) & 255) / 255, (value & 255) / 255];
}
