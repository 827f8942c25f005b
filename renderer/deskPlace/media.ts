import type { DeskSource, PlacementSample } from '../../shared/channels';
import { relayTime } from '../../shared/placementMotion';
import { resolveRendererResourceUrl } from '../app/media/resourceUrl';
import { afterFrame, type Copy } from './copy';

/** Told of every step on the way to a picture, for the log. */
export type Progress = (step: string, error?: unknown) => void;

const FRAME_S = 1 / 30;

const isPlayable = ({ duration }: HTMLVideoElement): boolean => Number.isFinite(duration) && duration > 0;

/** Where a clip has got to by now that stood at `currentTime` when it was looked at. */
const relayedTime = ({ duration }: HTMLVideoElement, currentTime: number, sampledAt: number): number =>
  relayTime(currentTime, sampledAt, Date.now(), duration);

/** Waits until the video has a picture to show and no other on its way. */
function untilDrawable(video: HTMLVideoElement, signal: AbortSignal, failure: () => Error): Promise<void> {
  return new Promise((resolve, reject) => {
    const wait = new AbortController();
    const options = { signal: wait.signal };
    const settle = () => {
      if (video.seeking || video.readyState < HTMLMediaElement.HAVE_CURRENT_DATA) return;
      wait.abort();
      resolve();
    };
    const fail = () => {
      wait.abort();
      reject(failure());
    };
    video.addEventListener('loadeddata', settle, options);
    video.addEventListener('seeked', settle, options);
    video.addEventListener('error', fail, options);
    signal.addEventListener('abort', fail, options);
  });
}

function clipFailure({ error }: HTMLVideoElement): Error {
  return new Error(error ? `MediaError ${error.code}: ${error.message}` : 'Clip unavailable');
}

function load(video: HTMLVideoElement, address: string, source: DeskSource, signal: AbortSignal): Promise<void> {
  const loaded = untilDrawable(video, signal, () => clipFailure(video));
  video.onloadedmetadata = () => {
    if (isPlayable(video)) video.currentTime = relayedTime(video, source.currentTime, source.sampledAt);
  };
  video.src = address;
  return loaded;
}

/** A remote file as a local one, which lives as long as the signal. */
async function resolveAddress(address: string, signal: AbortSignal): Promise<string> {
  const local = await resolveRendererResourceUrl(address);
  if (!local) throw new Error('Missing desk media');
  if (local !== address && local.startsWith('blob:')) {
    const release = () => URL.revokeObjectURL(local);
    if (signal.aborted) release();
    else signal.addEventListener('abort', release);
  }
  signal.throwIfAborted();
  return local;
}

/** The clip at work, where its source has got to by now. */
export async function decodeClip(
  source: DeskSource,
  signal: AbortSignal,
  progress: Progress,
): Promise<HTMLVideoElement> {
  const { clip, playbackUrl } = source;
  if (!clip) throw new Error('Missing desk clip');
  signal.throwIfAborted();
  const video = document.createElement('video');
  Object.assign(video, { muted: true, loop: true, playsInline: true, preload: 'auto' });
  const remove = () => {
    video.pause();
    video.removeAttribute('src');
    video.load();
    video.remove();
  };
  signal.addEventListener('abort', remove);
  try {
    const address = playbackUrl ?? clip;
    progress(address.startsWith('blob:') ? 'clip-source-blob' : 'clip-source-url');
    try {
      await load(video, address, source, signal);
    } catch (error) {
      signal.throwIfAborted();
      progress('clip-resolve', error);
      const local = await resolveAddress(clip, signal);
      progress('clip-retry-decode');
      await load(video, local, source, signal);
    }
    progress('clip-play');
    await video.play();
    signal.throwIfAborted();
    return video;
  } catch (error) {
    signal.removeEventListener('abort', remove);
    remove();
    throw error;
  }
}

export async function decodePoster(
  { clip, poster, playbackUrl }: DeskSource,
  signal: AbortSignal,
  progress: Progress,
): Promise<HTMLImageElement> {
  if (!poster) throw new Error('Missing desk poster');
  const image = new Image();
  progress('poster-decode');
  image.src = (!clip && playbackUrl) || poster;
  try {
    await image.decode();
  } catch (error) {
    signal.throwIfAborted();
    progress('poster-resolve', error);
    image.src = await resolveAddress(poster, signal);
    progress('poster-retry-decode');
    await image.decode();
  }
  signal.throwIfAborted();
  return image;
}

export function mountMedia({ clock }: Copy, { fit, filter }: DeskSource, media: HTMLElement): void {
  media.className = 'desk-placement-media';
  Object.assign(media.style, { transform: fit, filter });
  clock.append(media);
}

/** Resolves once a mounted clip can be seen, or never will: its first picture comes later than the page's next frame. */
export async function untilSeen(video: HTMLVideoElement): Promise<void> {
  await new Promise((resolve) => {
    video.requestVideoFrameCallback(resolve);
    video.addEventListener('error', resolve, { once: true });
  });
  await afterFrame();
}

/** Puts the source's clip into the copy, or its poster. Resolves with the clip. */
export async function prepareMedia(
  copy: Copy,
  source: DeskSource,
  signal: AbortSignal,
  progress: Progress,
): Promise<HTMLVideoElement | null> {
  const video = source.clip ? await decodeClip(source, signal, progress) : null;
  mountMedia(copy, source, video ?? (await decodePoster(source, signal, progress)));
  return video;
}

/** Brings a clip to the picture that another one shows by now. */
export async function alignPlayback(
  video: HTMLVideoElement | null | undefined,
  { currentTime, sampledAt }: Pick<PlacementSample, 'currentTime' | 'sampledAt'>,
  signal: AbortSignal,
): Promise<void> {
  if (!video || currentTime === null || !isPlayable(video)) return;
  const target = relayedTime(video, currentTime, sampledAt);
  if (Math.abs(video.currentTime - target) <= FRAME_S) return;
  const aligned = untilDrawable(video, signal, () => new Error('Flight seek interrupted'));
  video.currentTime = target;
  await aligned;
}
