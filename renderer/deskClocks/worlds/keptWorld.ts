import { membersOf } from '../../../shared/membersOf';
import { readSharedText, writeSharedText } from '../../app/sharedText';
import { type ClockProduct, readClockProduct } from './clockProduct';

/** What another window has just heard of the server, nobody needs to ask again. */
const FRESH_MS = 15_000;

const keyOf = (worldId: number) => `clock-world:${worldId}`;

/** Notes what a clock needs to start without a network, in the form in which the server tells it. */
export function keepWorld({ world, bundlePath }: ClockProduct): void {
  const { transparent, coverImageUrl, frame, fit, ...rest } = world;
  const media = { posterUrl: coverImageUrl, frame: frame && { version: 1, ...frame }, fit };
  const detail = { keptAt: Date.now(), ...rest, isTransparent: transparent, media, bundle: { path: bundlePath } };
  writeSharedText(keyOf(world.id), JSON.stringify(detail));
}

function readDetail(worldId: number): unknown {
  try {
    return JSON.parse(readSharedText(keyOf(worldId)) ?? 'null');
  } catch {
    return null;
  }
}

export const readKeptWorld = (worldId: number): ClockProduct | null => readClockProduct(readDetail(worldId));

/** Of a world that was kept a moment ago. */
export function readFreshWorld(worldId: number): ClockProduct | null {
  const detail = readDetail(worldId);
  const age = Date.now() - Number(membersOf(detail).keptAt);
  return age >= 0 && age < FRESH_MS ? readClockProduct(detail) : null;
}

/** For a world that comes back: it starts from what it was on show with, whatever the server says meanwhile. */
export function freshenKeptWorld(worldId: number): void {
  const product = readKeptWorld(worldId);
  if (product) keepWorld(product);
}
