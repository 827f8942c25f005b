import { CHANNEL, type HoldRequest } from './host/protocol';

/** Keeps the picture of every background inside the element as it is, or lets it go on. One that starts later plays. */
export function holdBackgrounds(element: Element, held: boolean): void {
  const request: HoldRequest = { type: 'hold', held };
  for (const frame of element.querySelectorAll('iframe')) {
    frame.contentWindow?.postMessage({ channel: CHANNEL, ...request }, '*');
  }
  for (const video of element.querySelectorAll('video')) {
    if (held) video.pause();
    // One that can't play has told of that already.
    else video.play().catch(() => {});
  }
}
