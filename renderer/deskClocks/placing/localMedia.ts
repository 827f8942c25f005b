import type { DeskSource } from '../../../shared/channels';
import type { Copy } from '../../deskPlace/copy';
import { mountMedia, prepareMedia, untilSeen } from '../../deskPlace/media';
import { mediumIn } from './readSource';

type Medium = HTMLVideoElement | HTMLImageElement;

/** The size of what the card shows right now; null when it shows nothing that can be drawn. */
function drawnSize(medium: Medium): { readonly width: number; readonly height: number } | null {
  if (medium instanceof HTMLImageElement) {
    return medium.naturalWidth > 0 ? { width: medium.naturalWidth, height: medium.naturalHeight } : null;
  }
  const isDrawn = medium.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA && medium.videoWidth > 0;
  return isDrawn ? { width: medium.videoWidth, height: medium.videoHeight } : null;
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
  if (!size) {
    const own = await prepareMedia(copy, source, signal, () => {});
    if (own) await untilSeen(own);
    return own;
  }

  const canvas = Object.assign(document.createElement('canvas'), size);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('No clock canvas');
  // Keeps the last picture where the clip has none, as when it starts anew.
  context.globalCompositeOperation = 'copy';
  const clip = medium instanceof HTMLVideoElement ? medium : null;
  const draw = () => {
    if (signal.aborted) return;
    context.drawImage(medium, 0, 0);
    // A clip tells of few of its frames once it is hidden, but it has them.
    if (clip) requestAnimationFrame(draw);
  };
  draw();
  mountMedia(copy, source, canvas);
  return clip;
}
