import { unpackBundle } from '../bundle/unpackBundle';
import { mountCodeClockPlayer } from '../codeClockPlayer';
import { CODE_CLOCK_HOST } from '../host/clockDocument';

/**
 * A host document whose messages and whose plugin's own words end up in one log, with "left" once something else has
 * taken its place in the frame.
 */
class HostSession {
  readonly log: string[] = [];
  private readonly frame = document.createElement('iframe');

  constructor() {
    this.frame.setAttribute('sandbox', 'allow-scripts');
    this.frame.srcdoc = CODE_CLOCK_HOST;
    window.addEventListener('message', ({ source, data }) => {
      if (source !== this.frame.contentWindow) return;
      const { channel: _, type, ...fields } = data;
      const detail = type === 'manifest' ? data.manifest.id : (data.message ?? '');
      this.log.push(data.said ?? `${type} ${type === 'introEnd' ? Object.keys(fields) : detail}`.trim());
    });
    let documents = 0;
    this.frame.addEventListener('load', () => {
      documents += 1;
      if (documents > 1) this.log.push('left');
    });
    document.body.append(this.frame);
  }

  /** Starts the plugin in a host of its own. */
  static async play(source: string): Promise<HostSession> {
    const session = new HostSession();
    await session.until('host-ready');
    session.send('start', { source });
    return session;
  }

  send(type: string, fields: object): void {
    this.frame.contentWindow?.postMessage({ channel: 'code-clock', type, ...fields }, '*');
  }

  resize(width: number, height: number): void {
    Object.assign(this.frame.style, { width: `${width}px`, height: `${height}px` });
  }

  show(isShown: boolean): void {
    this.frame.style.display = isShown ? '' : 'none';
  }

  close(): void {
    this.frame.remove();
  }

  /** Resolves once the log holds the entry `count` times. */
  async until(entry: string, count = 1): Promise<void> {
    const deadline = performance.now() + 60_000;
    while (this.log.filter((line) => line === entry).length < count) {
      if (performance.now() > deadline) throw new Error(`No "${entry}" in ${JSON.stringify(this.log)}`);
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
  }
}

const pluginUrl = (source: string) => URL.createObjectURL(new Blob([source], { type: 'text/javascript' }));

const offered = { HostSession, mountCodeClockPlayer, pluginUrl, unpackBundle };
Object.assign(window, { lab: offered });

declare global {
  var lab: typeof offered;
}
