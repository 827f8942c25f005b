import { unpackBundle } from '../bundle/unpackBundle';
import { mountCodeClockPlayer } from '../codeClockPlayer';
import { CODE_CLOCK_HOST } from '../host/hostDocument';

/** A host document whose messages and whose plugin's own words end up in one log. */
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
    document.body.append(this.frame);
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
