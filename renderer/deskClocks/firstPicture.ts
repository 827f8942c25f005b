import type { ToolbarEdge } from '../../shared/channels';
import { DESK_TOOLBAR_BAND } from '../../shared/clockSizes';
import { prefersReducedMotion } from '../app/motion/reducedMotion';
import { wait } from '../app/motion/wait';
import { readWindowPreferences } from './windowPreferences';

const ID = 'first-picture';
/** A picture that takes longer holds no clock back. */
const LONGEST_WAIT_MS = 1000;
/** Enough for the first frames of the picture. */
const HEAD_START_MS = 50;
const FRAME_MS = 16;

const findPicture = () => document.getElementById(ID) as HTMLImageElement | null;

/** Like the stage that takes its place. */
function bringIntoView(picture: HTMLImageElement): void {
  picture.style.opacity = `${readWindowPreferences().opacity}%`;
  picture.dataset.shown = 'true';
  if (prefersReducedMotion()) return;
  const entrance = picture.animate([{ opacity: 0, scale: 0.94 }, {}], {
    duration: 300,
    easing: 'cubic-bezier(0.25, 0.8, 0.25, 1)',
  });
  // An empty frame would only be a late one.
  entrance.currentTime = FRAME_MS;
}

/**
 * Shows the world's picture in a new clock window before the page reads its code, which keeps it busy for a while.
 * Resolves once the picture is in view, or when it makes the page wait for too long.
 */
export async function showFirstPicture(address: string, edge: ToolbarEdge): Promise<void> {
  const ipc = globalThis.desktopBridge?.ipc;
  const picture = new Image();
  picture.id = ID;
  picture.fetchPriority = 'high';
  picture.style.cssText = `position: fixed; ${edge}: ${DESK_TOOLBAR_BAND}px; width: 100%; height: calc(100% - ${DESK_TOOLBAR_BAND}px); object-fit: contain; opacity: 0`;
  const shown = new Promise<void>((resolve) => {
    ipc?.once('emoji-pack-show', () => {
      bringIntoView(picture);
      setTimeout(resolve, HEAD_START_MS);
    });
  });
  const failed = new Promise<void>((resolve) => {
    picture.onerror = () => {
      picture.remove();
      resolve();
    };
  });
  picture.onload = () => ipc?.sendMessage('emoji-pack-presentable');
  picture.src = address;
  // There is no body yet.
  document.documentElement.append(picture);
  await Promise.race([shown, failed, wait(LONGEST_WAIT_MS)]);
}

export const isFirstPictureShown = (): boolean => findPicture()?.dataset.shown === 'true';

/** Whether it shows the picture of this address already. */
export function isFirstPicture(address: string | null): boolean {
  const picture = findPicture();
  return Boolean(picture?.complete) && picture?.getAttribute('src') === address;
}

export const removeFirstPicture = (): void => findPicture()?.remove();
