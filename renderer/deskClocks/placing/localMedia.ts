import type { DeskSource } from '../../../shared/channels';
import { afterFrame, type Copy, createCopy } from '../../deskPlace/copy';
import { alignPlayback, mountMedia, prepareMedia } from '../../deskPlace/media';
import { mediumIn } from './readSource';

type Medium = HTMLVideoElement | HTMLImageElement;

const nothing = () => {};

/** The size of what the card shows right now; null when it shows nothing that can be drawn. */
function drawnSize(medium: Medium): { readonly width: number; readonly height: number } | null {
  if (medium instanceof HTMLImageElement) {
    return medium.naturalWidth > 0 ? { width: medium.naturalWidth, height: medium.naturalHeight } : null;
  }
  const isDrawn = medium.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA && medium.videoWidth > 0;
  return isDrawn ? { width: medium.videoWidth, height: medium.videoHeight } : null;
}

/** Keeps the canvas at the card's clip, which runs slowly once it is hidden, until one of its own takes over. */
async function followClip(
  video: HTMLVideoElement,
  canvas: HTMLCanvasElement,
  draw: () => void,
  source: DeskSource,
  signal: AbortSignal,
): Promise<void> {
  const redraw = () => {
    if (signal.aborted || !canvas.isConnected) return;
    draw();
    video.requestVideoFrameCallback(redraw);
  };
  video.requestVideoFrameCallback(redraw);
  const own = await prepareMedia(createCopy(), source, signal, nothing);
  await alignPlayback(own, { currentTime: video.currentTime, sampledAt: Date.now() }, signal);
  if (!own || signal.aborted) return;
  canvas.before(own);
  await afterFrame();
  canvas.remove();
}

/**
 * Puts into the copy what the card shows, at once where it can be drawn. Resolves with the clip that tells how far the
 * copy has played.
 */
export async function localMedia(
  copy: Copy,
  node: HTMLElement,
  source: DeskSource,
  signal: AbortSignal,
): Promise<HTMLVideoElement | null> {
  const medium = node.querySelector('[data-desk-live]') ? null : mediumIn(node);
  const size = medium && drawnSize(medium);
  if (!size) return prepareMedia(copy, source, signal, nothing);

  const canvas = Object.assign(document.createElement('canvas'), size);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No clock canvas');
  const draw = () => {
    context.clearRect(0, 0, size.width, size.height);
    context.drawImage(medium, 0, 0);
  };
  draw();
  mountMedia(copy, source, canvas);
  if (!(medium instanceof HTMLVideoElement)) return null;
  // The canvas goes on without it.
  followClip(medium, canvas, draw, source, signal).catch(nothing);
  return medium;
}
