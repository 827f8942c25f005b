import { CHANNEL, type OwnerRequest } from './host/protocol';

/** Stops every clock inside the element, or lets it go on. A clock that starts later has to be told again. */
export function pauseClocks(element: Element, paused: boolean): void {
  const request: OwnerRequest = { type: 'pause', paused };
  for (const frame of element.querySelectorAll<HTMLIFrameElement>('.bq-clock-preview-face > iframe')) {
    frame.contentWindow?.postMessage({ channel: CHANNEL, ...request }, '*');
  }
}
