import type { Rect } from './core';
import type { MediaFit } from './worlds';

/** The playing picture that a flight carries from the main window to the desktop. */
export interface DeskSource {
  session: string;
  worldId: number;
  clip: string | null;
  poster: string | null;
  playbackUrl: string | null;
  currentTime: number;
  sampledAt: number;
  fit: string;
  mediaFit?: MediaFit;
  filter: string;
}

/** How a placement ended. "played" is never taken from a page. */
export type PlacementReason =
  | 'played'
  | 'unsupported_platform'
  | 'fullscreen'
  | 'reduced_motion'
  | 'source_unregistered'
  | 'route_inactive'
  | 'source_covered'
  | 'source_missing'
  | 'source_invisible'
  | 'source_offscreen'
  | 'frame_unavailable'
  | 'media_missing'
  | 'source_error'
  | 'source_not_sent'
  | 'world_mismatch'
  | 'owner_missing'
  | 'owner_destroyed'
  | 'sender_mismatch'
  | 'placement_busy'
  | 'owner_hidden'
  | 'owner_minimized'
  | 'flight_create_failed'
  | 'flight_create_timeout'
  | 'flight_load_failed'
  | 'flight_load_timeout'
  | 'relay_timeout'
  | 'relay_position_changed'
  | 'source_watchdog'
  | 'source_left'
  | 'local_media_failed'
  | 'flight_media_failed'
  | 'flight_failed'
  | 'window_closed'
  | 'renderer_gone'
  | 'navigation'
  | 'clock_shown'
  | 'ipc_failed'
  | 'session_error'
  | 'duplicate_request'
  | 'window_error';

export interface PlacementSkip {
  code: PlacementReason;
  /** One line, at most 500 characters. */
  detail?: string;
}

/** Where the lifted picture stands (in screen points) and how far its clip has played. */
export interface PlacementSample {
  bounds: Rect;
  zoom: number;
  currentTime: number | null;
  sampledAt: number;
}

export interface FrameStats {
  fps: number;
  maxGapMs: number;
  slowFrames: number;
  count: number;
}

export interface FlightSize {
  media: 'clip' | 'poster';
  intrinsic: { width: number; height: number };
  rect: Rect;
}

/** The half of a landing in which a clock window measures its canvas. */
export type CanvasPhase = 'slide' | 'land';

/**
 * Arguments of `desk-place-scene`. The last kind goes to the clock window, the others to the flight. A listener that takes
 * them as `(...scene)` narrows them by `scene[1]`.
 */
export type DeskPlaceScene =
  | [session: string, kind: 'prepare', scene: { work: Rect; source: DeskSource; target: Rect }]
  | [session: string, kind: 'align', sample: PlacementSample]
  | [session: string, kind: 'play', canvas?: Rect]
  | [session: string, kind: 'land']
  | [session: string, kind: 'measure-canvas', phase: CanvasPhase, content: Rect];

export type DeskSourceCommand = 'sample' | 'handoff' | 'return' | 'button' | 'finish' | 'fallback';

/** Arguments of `desk-place-event`, from the flight, the main window and the clock window. */
export type DeskPlaceReport =
  | [session: string, kind: 'media' | 'frame' | 'local' | 'released']
  | [session: string, kind: 'flight-size', size: FlightSize | null]
  | [session: string, kind: 'media-progress', progress: { step: string; error?: string }]
  | [session: string, kind: 'frame-stats', stats: FrameStats]
  | [session: string, kind: 'failed', skip: PlacementSkip]
  | [session: string, kind: 'sample', sample: PlacementSample]
  | [session: string, kind: 'canvas-size', canvas: { phase: CanvasPhase; rect: Rect }];

export interface PlacementMessages {
  /** The flight's page has mounted. */
  'desk-place-ready': () => void;
  'desk-place-event': (...report: DeskPlaceReport) => void;
}

export interface PlacementEvents {
  'desk-place-scene': (...scene: DeskPlaceScene) => void;
  'desk-place-source': (session: string, command: DeskSourceCommand) => void;
}
