import type { PlacementReason, PlacementSample, ToolbarEdge } from './channels';
import type { Rect } from './channels/core';
import { clockFace } from './faceGeometry';
import type { Area } from './rectangles';

/** Milliseconds of a placement's flight, counted from the lift; `fade`, `rippleDuration` and `wait` are lengths. */
export const motionTime = {
  /** The main window's shell has drawn back. */
  retreat: 480,
  /** The main window may let go of the picture. */
  slide: 560,
  /** The shell begins to come back. */
  return: 700,
  /** The flight ends, and a ring spreads from the landing. */
  ripple: 1180,
  landing: 1200,
  home: 1260,
  fade: 160,
  rippleDuration: 760,
  /** Grace for a clock window that is late. */
  wait: 1500,
} as const;

const RELAY_BUDGET = motionTime.slide + motionTime.wait;

export const supportsPlacement = (platform: string): boolean => platform === 'darwin';

interface PlacementSituation {
  readonly platform: string;
  readonly reduced: boolean;
  readonly hasSource: boolean;
  readonly fullscreen: boolean;
  readonly minimized: boolean;
  readonly visible: boolean;
  readonly busy: boolean;
}

/** Why no flight plays; nothing when one can. */
export function placementBlocker(situation: PlacementSituation): PlacementReason | undefined {
  if (!supportsPlacement(situation.platform)) return 'unsupported_platform';
  if (situation.reduced) return 'reduced_motion';
  if (!situation.hasSource) return 'media_missing';
  if (situation.fullscreen) return 'fullscreen';
  if (situation.minimized) return 'owner_minimized';
  if (!situation.visible) return 'owner_hidden';
  return situation.busy ? 'placement_busy' : undefined;
}

/** Where a looping clip stands by now, in seconds. */
export const relayTime = (currentTime: number, sampledAt: number, now: number, duration: number): number =>
  (currentTime + Math.max(0, now - sampledAt) / 1000) % duration;

/** What is left of the time in which the picture must have changed hands. */
export const relayRemaining = (sampledAt: PlacementSample['sampledAt'], now: number): number =>
  Math.max(0, Math.min(RELAY_BUDGET, sampledAt + RELAY_BUDGET - now));

export interface RelayFlags {
  readonly raised: boolean;
  readonly requested: boolean;
  readonly sampled: boolean;
  readonly frame: boolean;
  readonly slideDue: boolean;
  readonly released: boolean;
}

/** What the main window has to do next with the picture that it holds. */
export function nextRelayAction(flags: RelayFlags): 'sample' | 'release' | undefined {
  if (flags.raised && flags.requested && !flags.sampled) return 'sample';
  return flags.sampled && flags.frame && flags.slideDue && !flags.released ? 'release' : undefined;
}

export type LandingState = 'flying' | 'waiting' | 'readyInFlight' | 'landed';
type LandingEvent = 'ready' | 'arrived' | 'expired';

const LANDINGS: Readonly<Record<LandingState, Readonly<Record<LandingEvent, LandingState>>>> = {
  flying: { ready: 'readyInFlight', arrived: 'waiting', expired: 'landed' },
  waiting: { ready: 'landed', arrived: 'waiting', expired: 'landed' },
  readyInFlight: { ready: 'readyInFlight', arrived: 'landed', expired: 'landed' },
  landed: { ready: 'landed', arrived: 'landed', expired: 'landed' },
};

export const advanceLanding = (state: LandingState, event: LandingEvent): LandingState => LANDINGS[state][event];

export const relativeRect = (rect: Area, origin: Pick<Area, 'x' | 'y'>): Rect => ({
  ...rect,
  x: rect.x - origin.x,
  y: rect.y - origin.y,
});

/** The face of a clock window, as the flight over the work area sees it. */
export const landingRect = (content: Area, work: Area, edge?: ToolbarEdge): Rect =>
  relativeRect(clockFace(content, edge), work);
