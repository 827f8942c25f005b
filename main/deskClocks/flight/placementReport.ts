/*
 * Gathers times, frame statistics and media steps while a placement runs, and writes them as JSON
 * in one line when it ends. Marks and steps are measured on the monotonic clock, so a change of
 * the system's time doesn't distort them. What comes from pages is checked or cut to size before
 * it is kept.
 */
import * as v from 'valibot';
import type { CreateImageWindowRequest, DeskSource, FrameStats, PlacementReason } from '../../../shared/channels';
import { errorDetail } from '../../../shared/errorDetail';
import { log } from '../../core/log';
import { platform } from '../../platform/platform';
import { placementSize } from './placementSize';
import { flightLoadTimings, type PlacementMark, placementMessage, placementTimings } from './placementTimings';

/** Collects how a placement went, and says so in one line of the log. */
export interface PlacementReport {
  readonly size: ReturnType<typeof placementSize>;
  readonly mark: (name: PlacementMark) => void;
  readonly frameStats: (side: 'flight' | 'local', stats: unknown) => void;
  readonly media: (step: string, error?: string) => void;
  /** How the flight's page has loaded after all. */
  readonly late: () => void;
  readonly finish: (code: PlacementReason, detail?: string) => void;
}

/**
 * These two bound the line in the log, however much a page reports.
 */
const LONGEST_TRACE = 16;
const LONGEST_STEP = 64;

const amount = v.pipe(v.number(), v.finite(), v.minValue(0));
const count = v.pipe(v.number(), v.safeInteger(), v.minValue(0));
const frameStats = v.pipe(
  v.object({ fps: amount, maxGapMs: amount, slowFrames: count, count }),
  v.check(({ slowFrames, count }) => slowFrames <= count),
);

/**
 * Null for anything that doesn't add up, such as 5 slow frames out of 4, or an fps that is
 * infinite.
 */
export function readFrameStats(value: unknown): FrameStats | null {
  const read = v.safeParse(frameStats, value);
  return read.success ? read.output : null;
}

export function placementReport(
  worldId: number | null,
  access?: CreateImageWindowRequest['deskAccess'],
  interrupted = false,
  source: Partial<DeskSource> = {},
): PlacementReport {
  const { clock } = platform();
  // Everything is measured from here, so the report has to be made when the placement begins.
  const start = clock.monotonic();
  const marks = new Map<PlacementMark, number>();
  const frames: Record<'flight' | 'local', FrameStats | null> = { flight: null, local: null };
  const mediaTrace: { step: string; atMs: number; error?: string }[] = [];
  const size = placementSize(source);

  return {
    size,
    mark(name) {
      // The first time counts; a repeated mark doesn't move it.
      if (!marks.has(name)) marks.set(name, clock.monotonic());
    },
    frameStats(side, stats) {
      // Statistics that can't be read leave null, so a later report from the same side can still
      // fill the place.
      frames[side] ??= readFrameStats(stats);
    },
    media(step, error) {
      // The first sixteen steps are kept, and later ones are dropped.
      if (mediaTrace.length === LONGEST_TRACE) return;
      const atMs = Math.round(clock.monotonic() - start);
      mediaTrace.push({ step: step.slice(0, LONGEST_STEP), atMs, ...(error && { error: errorDetail(error) }) });
    },
    // Uses marks that may be set after `finish`, which is why it writes a line of its own.
    late: () => log.info(`[desk-place] late ${JSON.stringify({ worldId, ...flightLoadTimings(start, marks) })}`),
    finish(code, detail) {
      // Each call writes a line, so a placement must be finished once.
      const timings = placementTimings(start, marks, clock.monotonic(), access);
      const message = placementMessage(code, timings, interrupted);
      const line = { worldId, code, message, detail, ...timings, frames, mediaTrace, size: size.snapshot() };
      log.info(`[desk-place] ${JSON.stringify(line)}`);
    },
  };
}
