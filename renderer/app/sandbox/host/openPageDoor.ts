import { cutToSize } from '../cutToSize';

/**
 * The way from a host document to the page that holds it, and back; returns what sends a message. It is opened before
 * any plugin runs, which may replace what hangs on the window.
 */
export function openPageDoor<Request>(channel: string, receive: (request: Request) => void): (message: object) => void {
  const page = window.parent;
  window.addEventListener('message', (event) => {
    if (event.source === page && event.data?.channel === channel) receive(event.data);
  });
  // The page takes no more of it, and would have to unpack the rest in vain.
  return (message) => page.postMessage(cutToSize({ channel, ...message }).copy, '*');
}
