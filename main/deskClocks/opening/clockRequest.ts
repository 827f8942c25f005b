import * as v from 'valibot';
import type { CreateImageWindowRequest, DeskSource } from '../../../shared/channels';
import { CLOCK_SIZES } from '../../../shared/clockSizes';
import { spare } from '../../../shared/records';
import { worldId } from '../worldRecord';

const text = spare(v.string(), null);

const deskSource = v.object({
  session: v.string(),
  worldId: v.number(),
  clip: text,
  poster: text,
  playbackUrl: text,
  currentTime: spare(v.number(), 0),
  sampledAt: v.number(),
  fit: spare(v.string(), 'none'),
  mediaFit: spare(v.object({ scale: v.number(), offsetY: v.number(), aspect: v.number() })),
  filter: spare(v.string(), 'none'),
} satisfies Record<keyof DeskSource, v.GenericSchema>);

const clockRequest = v.object({
  id: worldId,
  slug: spare(v.string()),
  title: text,
  coverImageUrl: text,
  size: spare(v.picklist(CLOCK_SIZES)),
  fullscreen: spare(v.boolean(), false),
  deskPlacement: spare(v.boolean(), false),
  deskAccess: spare(v.object({ clickedAt: v.number(), accessibleAt: v.number() })),
  deskSource: spare(deskSource),
  /** A reason that the flight's own list has to know. */
  deskPlaceSkip: spare(v.unknown()),
} satisfies Record<keyof CreateImageWindowRequest, v.GenericSchema>);

export type ClockRequest = v.InferOutput<typeof clockRequest>;

/** What a page wants on the desktop; null when it names no world. */
export function readClockRequest(value: unknown): ClockRequest | null {
  const read = v.safeParse(clockRequest, value);
  return read.success ? read.output : null;
}
