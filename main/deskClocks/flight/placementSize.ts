/*
 * Gathers two measurements that arrive separately, where the flown picture ended and where the
 * clock draws, and sets them side by side. Flight reports come in as unknown data and are checked
 * before they replace what is held. A snapshot may be taken at any moment: what hasn't arrived is
 * null in it, and so is the difference until both are there.
 */
import type { DeskSource, FlightSize } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { type Area, justRect, rectDifference, validBounds } from '../../../shared/rectangles';

function readFlightSize(value: unknown): FlightSize | null {
  const { media, intrinsic, rect } = membersOf(value);
  if ((media !== 'clip' && media !== 'poster') || !validBounds(rect)) return null;
  const { width, height } = membersOf(intrinsic);
  // The check takes a whole rectangle, so the bare size gets an origin of 0, 0 to pass through it.
  const size = { x: 0, y: 0, width, height };
  return validBounds(size)
    ? { media, intrinsic: { width: size.width, height: size.height }, rect: justRect(rect) }
    : null;
}

/** Holds what has flown against what it has landed on. */
export function placementSize({ mediaFit, fit }: Partial<Pick<DeskSource, 'mediaFit' | 'fit'>>) {
  let flight: FlightSize | null = null;
  let canvas: Area | null = null;
  return {
    flightSize(report: unknown): void {
      // A malformed report reads as null and leaves the last good one standing; a later good one
      // replaces it.
      flight = readFlightSize(report) ?? flight;
    },
    canvasSize(rect: Area): void {
      // Here the first rectangle stays, and later ones are ignored.
      canvas ??= justRect(rect);
    },
    snapshot: () => ({
      fit: mediaFit ?? null,
      transform: fit?.slice(0, 128) ?? null,
      media: flight?.media ?? null,
      intrinsic: flight?.intrinsic ?? null,
      flight: flight?.rect ?? null,
      canvas,
      delta: flight && canvas ? rectDifference(flight.rect, canvas) : null,
    }),
  };
}
