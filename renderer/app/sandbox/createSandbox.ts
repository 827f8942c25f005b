import { openPluginDoor, type PluginMessage } from './pluginDoor';

export interface SandboxOptions {
  /** Text of a `hostDocument`. */
  readonly host: string;
  /** Marks the messages of both sides. */
  readonly channel: string;
  readonly receive: (message: PluginMessage) => void;
  /** The plugin said more than a page can stand; its frame is gone. */
  readonly onFlood: () => void;
}

export interface Sandbox<Request extends object> {
  /** Runs from the moment on at which the caller puts it into the page. */
  readonly frame: HTMLIFrameElement;
  send(request: Request): void;
  close(): void;
}

function createFrame(host: string): HTMLIFrameElement {
  const frame = document.createElement('iframe');
  frame.setAttribute('sandbox', 'allow-scripts');
  // Keys that it gets are lost to the page, Escape among them.
  frame.allow = "focus-without-user-activation 'none'";
  frame.tabIndex = -1;
  Object.assign(frame.style, {
    display: 'block',
    width: '100%',
    height: '100%',
    border: '0',
    pointerEvents: 'none',
    background: 'transparent',
    // The engine paints an opaque ground under a frame whose colour scheme differs from its document's.
    colorScheme: 'light',
  });
  frame.srcdoc = host;
  return frame;
}

/** A frame without network, storage or access to the page, for one script that comes from outside. */
export function createSandbox<Request extends object>({
  host,
  channel,
  receive,
  onFlood,
}: SandboxOptions): Sandbox<Request> {
  const frame = createFrame(host);
  const closeDoor = openPluginDoor({
    frame,
    channel,
    receive,
    onFlood() {
      frame.remove();
      onFlood();
    },
  });
  return {
    frame,
    // The frame's origin is opaque, so that no other target would reach it.
    send: (request) => frame.contentWindow?.postMessage({ channel, ...request }, '*'),
    close() {
      closeDoor();
      frame.remove();
    },
  };
}
