import { readSharedText, writeSharedText } from '../../app/sharedText';
import { type ClockProduct, readClockProduct } from './clockProduct';

const keyOf = (worldId: number) => `clock-world:${worldId}`;

/** Notes what a clock needs to start without a network, in the form in which the server tells it. */
export function keepWorld({ world, bundlePath }: ClockProduct): void {
  const { transparent, coverImageUrl, frame, fit, ...rest } = world;
  const media = { posterUrl: coverImageUrl, frame: frame && { version: 1, ...frame }, fit };
  const detail = { ...rest, isTransparent: transparent, media, bundle: { path: bundlePath } };
  writeSharedText(keyOf(world.id), JSON.stringify(detail));
}

export function readKeptWorld(worldId: number): ClockProduct | null {
  try {
    return readClockProduct(JSON.parse(readSharedText(keyOf(worldId)) ?? 'null'));
  } catch {
    return null;
  }
}
