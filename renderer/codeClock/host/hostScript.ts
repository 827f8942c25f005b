/*
 * Connects a clock host to the page it runs in. Requests arrive through the page door or the
 * global functions, and reports leave through the native handler if there is one, otherwise
 * through the door. The setup order matters: door and pump refer to handlers that use `host`
 * before it exists, and `host-ready` goes out last, once the functions and listeners are in place.
 */
import { openPageDoor } from '../../app/sandbox/host/openPageDoor';
import { pacePage } from '../../app/sandbox/host/pacePage';
import { createClockHost } from './clockHost';
import { CHANNEL, type HostReport, type OwnerRequest } from './protocol';

interface NativeHandler {
  postMessage(message: unknown): void;
}
interface NativeHandlers {
  readonly webkit?: { readonly messageHandlers?: { readonly codeClock?: NativeHandler } };
}

// Taken before any plugin runs, which may replace what hangs on the window.
const nativeOwner = (window as NativeHandlers).webkit?.messageHandlers?.codeClock;
const tellPage = openPageDoor(CHANNEL, handle);

function report(message: HostReport): void {
  if (nativeOwner) nativeOwner.postMessage({ channel: CHANNEL, ...message });
  else tellPage(message);
}

/**
 * `host` is a `const` assigned further down, so this callback must not run before that assignment.
 */
const pump = pacePage((error) => host.fail(error));
const root = document.getElementById('root');
if (!root) throw new Error('The host document has no root');
const host = createClockHost({ root, pump, report });

Object.assign(window, {
  codeClockStart: host.start,
  codeClockBegin: host.begin,
  codeClockSetFill: host.setFill,
  codeClockSetFrameRate: host.setFrameRate,
  codeClockPause: host.setPaused,
  codeClockUpdate: host.updateParams,
});

function handle(request: OwnerRequest): void {
  switch (request.type) {
    case 'start':
      // The request itself serves as the options, since it carries `fill`, `intro` and
      // `deferIntro`. The promise can be left alone because `start` reports failures itself.
      host.start(request.source, request.params, request.timeZone, request);
      break;
    case 'begin':
      host.begin(request.intro);
      break;
    case 'set-fill':
      host.setFill(request.fill);
      break;
    case 'set-frame-rate':
      host.setFrameRate(request.fps);
      break;
    case 'pause':
      host.setPaused(request.paused);
      break;
    case 'update-params':
      host.updateParams(request.params);
  }
}

document.addEventListener('visibilitychange', host.refreshPaused);
window.addEventListener('pagehide', host.end);
window.addEventListener('error', (event) => {
  // The engine's notice that sizes settle one frame later; nothing has failed.
  if (!event.error && event.message.startsWith('ResizeObserver loop')) return;
  // An error event may lack an error with a message; the event then stands in, as it has a
  // `message` too.
  host.fail(event.error?.message ? event.error : event);
});
window.addEventListener('unhandledrejection', (event) => host.fail(event.reason));

report({ type: 'host-ready' });
