import { isHexColor } from '../../app/isHexColor';

const NO_HUE = 35;

/** The hue of any text that begins like "#rrggbb"; greys and everything else get the hue of sand. */
export function looseHueOf(color: string | null | undefined): number {
  if (!color || color.length < 7) return NO_HUE;
  const channels = [1, 3, 5].map((start) => {
    const [digits] = /^[\da-f]{1,2}/i.exec(color.slice(start, start + 2)) ?? [];
    return digits ? Number.parseInt(digits, 16) / 255 : Number.NaN;
  });
  const [red = 0, green = 0, blue = 0] = channels;
  const largest = Math.max(red, green, blue);
  const spread = largest - Math.min(red, green, blue);
  // Not above 0: a grey, or no colour at all.
  if (!(spread > 0)) return NO_HUE;
  const sector =
    largest === red
      ? (green - blue) / spread
      : largest === green
        ? (blue - red) / spread + 2
        : (red - green) / spread + 4;
  return (60 * sector + 360) % 360;
}

/** The hue of "#rrggbb" and of nothing else. */
export const hueOf = (color: string | null | undefined): number => looseHueOf(isHexColor(color) ? color : null);
