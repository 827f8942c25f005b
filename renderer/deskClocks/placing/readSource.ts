/*
 * Finds the element on the page that shows a world and describes its picture for a flight, or
 * gives the reason why none can start. The cheap obstacles come first: reduced motion, the
 * registry, a hidden document. Then find() picks a visible frame, and the frame has to hold
 * something that can be drawn now as well as a clip or poster. Nothing on the page is changed, but
 * each successful reading gets a new session id.
 */
import type { DeskSource, MediaFit, PlacementReason } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { registryBlocker } from './sourceRegistry';

type Reading =
  | { readonly node: HTMLElement; readonly source: DeskSource; readonly skip?: undefined }
  | { readonly skip: PlacementReason };

/** The playing picture inside a frame that a world's media are in. */
export const mediumIn = (node: HTMLElement): HTMLVideoElement | HTMLImageElement | null =>
  node.querySelector<HTMLVideoElement | HTMLImageElement>('video[data-desk-clip], img');

const isVideo = (medium: Element | null): medium is HTMLVideoElement => medium instanceof HTMLVideoElement;

/**
 * A single pixel inside the window is enough; merely touching its edge is not.
 */
const isOnScreen = ({ right, left, bottom, top }: DOMRect): boolean =>
  right > 0 && left < window.innerWidth && bottom > 0 && top < window.innerHeight;

const isShown = (element: HTMLElement): boolean =>
  !element.closest('[inert], [aria-hidden="true"]') &&
  element.checkVisibility({ opacityProperty: true, visibilityProperty: true });

function hasFrame(medium: HTMLVideoElement | HTMLImageElement | null): boolean {
  if (!medium) return false;
  if (!isVideo(medium)) return medium.complete && medium.naturalWidth > 0;
  // A video without a current frame still passes if it has a poster and hasn't failed, since the
  // poster is then what it shows.
  return medium.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA || (medium.poster !== '' && !medium.error);
}

function mediaFitOf(text: string | undefined): MediaFit | undefined {
  // Number.isFinite() doesn't convert, so a member given as text such as "1" drops the whole fit.
  // Malformed JSON throws, which liftPicture() turns into 'source_error'.
  const { scale, offsetY, aspect } = membersOf(text && JSON.parse(text));
  return [scale, offsetY, aspect].every(Number.isFinite) ? ({ scale, offsetY, aspect } as MediaFit) : undefined;
}

/**
 * A world may have several frames, and the first one on screen that is shown is taken. Otherwise
 * one sizeable frame outside the window is enough for 'source_offscreen': with one below the
 * window and one transparent, 1 < 2. If all have no size, 0 < 0 is false and the answer is
 * 'source_invisible'.
 */
function find(worldId: number): HTMLElement | PlacementReason {
  const frames = [...document.querySelectorAll<HTMLElement>(`[data-desk-source="${worldId}"]`)];
  if (frames.length === 0) return 'source_missing';
  const solid = frames.filter((frame) => {
    const { width, height } = frame.getBoundingClientRect();
    return width > 0 && height > 0;
  });
  const onScreen = solid.filter((frame) => isOnScreen(frame.getBoundingClientRect()));
  return onScreen.find(isShown) ?? (onScreen.length < solid.length ? 'source_offscreen' : 'source_invisible');
}

/** The picture from which the world can fly to the desktop, or why there is none. */
export function readSource(worldId: number): Reading {
  if (prefersReducedMotion()) return { skip: 'reduced_motion' };
  const blocker = registryBlocker(worldId);
  if (blocker) return { skip: blocker };
  if (document.hidden) return { skip: 'source_invisible' };
  const node = find(worldId);
  if (typeof node === 'string') return { skip: node };

  // A live element takes the place of a medium: no loaded frame is asked for, `playbackUrl` is
  // null, the time is 0 and the fit comes from the frame's own data.
  const live = node.querySelector<HTMLElement>('[data-desk-live]');
  const medium = live ? null : mediumIn(node);
  const poster = node.dataset.deskPoster || null;
  if (!live && !hasFrame(medium)) return { skip: medium || poster ? 'frame_unavailable' : 'media_missing' };
  const clip = (live ? live.dataset.deskLive : medium?.dataset.deskClip) || null;
  // The medium can be drawn, but without a clip or a poster the source would name no media.
  if (!clip && !poster) return { skip: 'media_missing' };

  const source: DeskSource = {
    session: crypto.randomUUID(),
    worldId,
    clip,
    poster,
    playbackUrl: (!live && medium?.currentSrc) || null,
    currentTime: isVideo(medium) ? medium.currentTime : 0,
    sampledAt: Date.now(),
    fit: medium?.style.transform || node.dataset.deskFit || 'none',
    mediaFit: mediaFitOf(node.dataset.deskMediaFit),
    filter: medium ? getComputedStyle(medium).filter : 'none',
  };
  return { node, source };
}
