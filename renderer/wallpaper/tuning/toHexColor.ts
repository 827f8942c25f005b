import { isHexColor } from '../../app/isHexColor';

const SHORT = /^#([0-9a-f])([0-9a-f])([0-9a-f])$/i;

/** As a colour well needs it; black for anything that it can't show. */
export function toHexColor(value: unknown): string {
  if (typeof value !== 'string') return '#000000';
  const long = value.replace(SHORT, '#$1$1$2$2$3$3');
  return isHexColor(long) ? long.toLowerCase() : '#000000';
}
