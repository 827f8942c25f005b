/** "#rrggbb" and nothing else: such a text may go into a style or a picture. */
export const isHexColor = (value: unknown): value is string =>
  typeof value === 'string' && /^#[\da-f]{6}$/i.test(value);
