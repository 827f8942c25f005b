import { isHexColor } from '../../app/isHexColor';
import type { DisplayWorld } from '../worlds/displayWorld';

const ACCENT = '#ff5b1f';
/** Darker lines can't be seen on black. */
const DARKEST = 0.18;

/** The world's own colour, or the house's. */
export const accentOf = (world: DisplayWorld | null): string =>
  isHexColor(world?.primaryColor) ? world.primaryColor : ACCENT;

const channelsOf = (color: string): readonly [red: number, green: number, blue: number] => {
  const [red, green, blue] = [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16) / 255);
  return [red ?? 0, green ?? 0, blue ?? 0];
};

function luminanceOf(color: string): number {
  const [red, green, blue] = channelsOf(color).map((channel) =>
    channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * (red ?? 0) + 0.7152 * (green ?? 0) + 0.0722 * (blue ?? 0);
}

/** On the cards' black, 4.5 times as light as that. */
const LEAST_READABLE = 0.183;

/** The world's own colour for whatever somebody has to read, with as much white as that takes. */
export function writingColor(world: DisplayWorld | null): string {
  const own = accentOf(world);
  const channels = channelsOf(own);
  let color = own;
  for (let white = 0.02; luminanceOf(color) < LEAST_READABLE; white += 0.02) {
    const lit = channels.map((channel) => Math.round(255 * (channel + (1 - channel) * white)));
    color = `#${lit.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
  }
  return color;
}

/** A colour that draws lines on black: one that is too dark for that becomes lighter and keeps its hue. */
export function outlineColor(color: string | null): string {
  if (!isHexColor(color)) return ACCENT;
  if (luminanceOf(color) >= DARKEST) return color;
  const [red, green, blue] = channelsOf(color);
  const max = Math.max(red, green, blue);
  const range = max - Math.min(red, green, blue);
  if (range === 0) return 'hsl(0 0% 60%)';
  const hue =
    max === red
      ? ((green - blue) / range + 6) % 6
      : max === green
        ? (blue - red) / range + 2
        : (red - green) / range + 4;
  const saturation = range / (1 - Math.abs(2 * max - range - 1));
  return `hsl(${hue * 60} ${saturation * 100}% 60%)`;
}

/** In English and in the interface's language. */
export const worldName = (world: DisplayWorld | null): string =>
  [...new Set([world?.nameEn, world?.title])].filter(Boolean).join(' · ');
