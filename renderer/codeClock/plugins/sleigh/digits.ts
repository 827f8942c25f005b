/*
 * Knows which segments make up a digit and how each one looks while a digit turns into another.
 * Segments that both digits share stand still, those that leave do so together, and those that
 * arrive start one after another in the order of SEGMENTS. The look follows from the elapsed time
 * alone.
 */
import { clamp01, smoothstep } from './easing';

export const SEGMENTS = ['a', 'b', 'c', 'd', 'e', 'f', 'g'] as const;
export type Segment = (typeof SEGMENTS)[number];

/** The lit segments of each digit. */
export const SEGMENT_MAP = [
  'abcdef',
  'bc',
  'abged',
  'abgcd',
  'fgbc',
  'afgcd',
  'afgedc',
  'abc',
  'abcdefg',
  'abcdfg',
] as const;

/**
 * A number without an entry, such as 10, has no lit segment.
 */
export const isLit = (digit: number, segment: Segment): boolean => SEGMENT_MAP[digit]?.includes(segment) ?? false;

export interface SegmentState {
  readonly scale: number;
  readonly alpha: number;
}

export const SHOWN: SegmentState = { scale: 1, alpha: 1 };
export const HIDDEN: SegmentState = { scale: 0, alpha: 0 };

const LEAVING = 200;
const ARRIVING = 420;
const STAGGER = 40;

/** Pops in: past its size, short of it, at rest. */
const POP = [
  { at: 0, scale: 0 },
  { at: 0.45, scale: 1.15 },
  { at: 0.75, scale: 0.95 },
  { at: 1, scale: 1 },
] as const;

/**
 * Eases between the two steps around `share`. At 1 no step lies ahead, so the index is -1 and the
 * scale rests at 1.
 */
function popScale(share: number): number {
  const next = POP.findIndex(({ at }) => share < at);
  const to = POP[next];
  const from = POP[next - 1];
  if (!from || !to) return 1;
  return from.scale + (to.scale - from.scale) * smoothstep((share - from.at) / (to.at - from.at));
}

/** A segment `elapsed` milliseconds after its digit began to turn into another. */
export function morphSegment(segment: Segment, from: number, to: number, elapsed: number): SegmentState {
  if (isLit(to, segment)) {
    if (isLit(from, segment)) return SHOWN;
    // Negative until the segment's turn: b at 30 ms has 30 - 40 = -10, which is clamped to 0 and
    // keeps it invisible.
    const own = elapsed - STAGGER * SEGMENTS.indexOf(segment);
    return { scale: popScale(clamp01(own / ARRIVING)), alpha: clamp01(own / 120) };
  }
  if (!isLit(from, segment)) return HIDDEN;
  const gone = smoothstep(elapsed / LEAVING);
  return { scale: 1 - 0.8 * gone, alpha: 1 - gone };
}
