import type { DeskSource, PlacementSample } from '../../shared/channels';
import { errorDetail } from '../../shared/errorDetail';
import type { Copy } from './copy';
import { alignPlayback, decodeClip, decodePoster, mountMedia, type Progress, prepareMedia, untilSeen } from './media';

/** A clip that isn't there by then lets its poster go first. */
const CLIP_PATIENCE_MS = 600;

/** Brings the flying picture to where its source has got to. */
export type Align = (sample: PlacementSample) => Promise<void>;

/** Resolves when the poster has to be fetched as well: after a while, or as soon as the clip has failed. */
const untilPosterIsDue = (clip: Promise<unknown>): Promise<void> =>
  new Promise((resolve) => {
    const timer = setTimeout(resolve, CLIP_PATIENCE_MS);
    clip.then(() => clearTimeout(timer), resolve);
  });

/** Puts into the copy what can be seen first, clip or poster. A clip that is late takes the poster's place in flight. */
export async function prepareFlightMedia(
  copy: Copy,
  source: DeskSource,
  signal: AbortSignal,
  progress: Progress,
  onLateClip: (clip: HTMLVideoElement) => void,
): Promise<Align> {
  if (!source.clip || !source.poster) {
    const video = await prepareMedia(copy, source, signal, progress);
    return (sample) => alignPlayback(video, sample, signal);
  }
  const clip = decodeClip(source, signal, progress);
  const poster = untilPosterIsDue(clip).then(() => decodePoster(source, signal, progress));
  const first = await Promise.any([clip, poster]).catch(({ errors }: AggregateError) => {
    throw new Error(`Flight media unavailable: ${errors.map(errorDetail).join(', ')}`);
  });
  mountMedia(copy, source, first);
  if (first instanceof HTMLVideoElement) return (sample) => alignPlayback(first, sample, signal);

  progress('clip-slow-poster');
  async function swap({ currentTime, sampledAt }: PlacementSample): Promise<void> {
    const video = await clip;
    await alignPlayback(video, currentTime === null ? source : { currentTime, sampledAt }, signal);
    mountMedia(copy, source, video);
    onLateClip(video);
    await untilSeen(video);
    if (video.error) {
      video.remove();
      throw new Error('Clip failed during handoff');
    }
    first.remove();
    progress('clip-late-swap');
  }
  return async (sample) => {
    // Nobody waits for it: the poster flies meanwhile.
    swap(sample).catch((error) => progress('clip-late-failed', error));
  };
}
