/*
 * Types the traffic between the pages and the rest reminder: calls that return an answer, one
 * message, and events. The status, the catalog and the overlay state can each be read by a call
 * and also arrive by an event, in the same shape, so a page can fill its first view and later
 * replace it whole. Numbers such as `visibilityVersion` and `session` travel back in calls to say
 * which state a page means.
 */
import type { Bytes, Rect } from './core';

export interface FlySettings {
  mode: 'fish' | 'miner';
  digSeconds: number;
  restScene: string;
  workMinutes: number;
  restMinutes: number;
  style: string;
  scalePercent: number;
  /** How many of each fish swim, by fish id. */
  fish: Record<string, number>;
}

export interface FlyReminderStatus {
  settings: FlySettings;
  postponeCount: number;
  previewId: number;
  restId: number;
  exitKind: 'complete' | 'skip';
  phase: 'stopped' | 'work' | 'rest';
  paused: boolean;
  away: boolean;
  remainingMs: number;
  phaseDurationMs: number;
  activeMs: number;
  intensity: number;
  preview: boolean;
  previewRemainingMs: number;
  visible: boolean;
  error: string | null;
  preferredSettings: FlySettings;
  /**
   * `fly-reminder-exited` hands this number back, which ties its report to one version of the
   * status.
   */
  visibilityVersion: number;
}

export interface ReminderAnimation {
  key: string;
  type: 'fish' | 'scene';
  name: string;
  labels: Record<string, string>;
  coverUrl: string;
  revision: number;
  fileUrl?: string | null;
  sha256?: string | null;
  /**
   * Only the two named members have a known type; anything else has to be checked before use.
   */
  params: { apiVersion?: 1; restBadge?: boolean; [more: string]: unknown };
}

/**
 * Unlike in `ReminderAnimation`, `fileUrl` and `sha256` are required: `fly-fish-file` asks for a
 * fish by its `sourceId` and `sha256`.
 */
export interface ReminderFish {
  sourceId: string;
  kind: 'fish';
  animationKey: 'fish';
  name: string;
  labels: Record<string, string>;
  coverUrl: string;
  revision: number;
  fileUrl: string;
  sha256: string;
  params: { length: number; speed?: number };
}

export interface ReminderCatalog {
  animations: ReminderAnimation[];
  fish: ReminderFish[];
}

export interface MinerOverlayState {
  status: FlyReminderStatus;
  stage: 'hidden' | 'peek' | 'active' | 'exit';
  /**
   * `fly-miner-source` and `fly-miner-fallback` name the session they belong to with it.
   */
  session: number;
  preview: boolean;
  fast: boolean;
  scene: string;
  /** Seconds in which the cover closes. */
  duration: number;
  maxDelay: number;
  measureFrames: boolean;
  revision: number;
  fallbackScene: string;
  restBadge: boolean;
  driver: 'local' | 'sandbox';
  refreshRate: number;
  started: boolean;
  /**
   * A field apart from `status.paused`; the types don't keep the two equal.
   */
  paused: boolean;
  elapsed: number;
  primary: boolean;
  /** Seconds by which this display's cover starts late. */
  delay: number;
}

/**
 * "rest" is missing here: it belongs to `fly-miner-command`, which shares only "skip" and
 * "postpone" with this list.
 */
export type ReminderCommand = 'start' | 'pause' | 'resume' | 'stop' | 'skip' | 'preview' | 'postpone' | 'end-preview';

/**
 * The catalog and the overlay state can be null here but not in their events. `fly-miner-input`
 * takes words or a bare boolean in one argument, so a handler must tell them apart.
 */
export interface RestReminderCalls {
  'fly-reminder-status': () => FlyReminderStatus;
  'fly-reminder-command': (command: ReminderCommand, settings?: FlySettings) => FlyReminderStatus;
  'fly-reminder-settings': (settings: FlySettings) => FlyReminderStatus;
  'fly-reminder-exited': (visibilityVersion: number) => boolean;
  'fly-catalog-read': (refresh?: boolean) => ReminderCatalog | null;
  'fly-fish-file': (sourceId: string, sha256: string) => Bytes;
  'fly-scene-preview-source': (scene: string, revision: number) => string;
  'fly-miner-state': () => MinerOverlayState | null;
  'fly-miner-input': (input: 'release' | 'pass-through' | 'busy' | 'free' | boolean) => boolean;
  'fly-miner-command': (command: 'skip' | 'rest' | 'postpone') => void;
  'fly-miner-source': (scene: string, session: number) => string;
  'fly-miner-fallback': (session: number, reason: string, detail?: string) => void;
  /** Always refused. */
  'fly-miner-pilot': (...args: unknown[]) => never;
}

export interface RestReminderMessages {
  /** Linux: where in their window the miner who looks in and his bubble are. */
  'fly-miner-areas': (areas: readonly Readonly<Rect>[]) => void;
}

export interface RestReminderEvents {
  'fly-reminder-changed': (status: FlyReminderStatus) => void;
  'fly-catalog-changed': (catalog: ReminderCatalog) => void;
  'fly-miner-changed': (state: MinerOverlayState) => void;
}
