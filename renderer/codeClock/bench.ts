/*
 * Fills the page with square containers, plays the plugin in each by the way the address asks for,
 * and offers the results on a global bench object. Frames are summed from messages sent to this
 * window. The title turns to playing only when every container has started, so it marks the moment
 * from which measuring makes sense; one rejected start leaves it unchanged.
 */
import bareScript from 'inline-script:./testing/bareFrame';
import { pacePage } from '../app/sandbox/host/pacePage';
import { mountCodeClockPlayer } from './codeClockPlayer';
import type { ClockPlugin } from './format';
import { traitsOf } from './readPlugin';
import { mountAlone } from './testing/mountAlone';

/**
 * The page that `npm run bench -- clocks` measures. Its address says how to play "plugin.js": in the player, alone
 * (`alone`, at its own pace with `paced` and with `params` in JSON) or in a bare frame (`frames`), how many of them
 * (`clocks=4`) and how large (`edge=600`).
 */
const query = new URLSearchParams(location.search);
const count = Number(query.get('clocks') ?? 1);
const edge = Number(query.get('edge') ?? 300);

interface ClockBench {
  frames: number;
  hideClocks(): void;
}
declare global {
  var bench: ClockBench;
}

// Other messages pass through here too, such as the text 'playing', and count as 0 frames.
window.addEventListener('message', ({ data }) => {
  globalThis.bench.frames += data?.benchFrames ?? 0;
});

async function playAlone(container: HTMLElement, index: number): Promise<void> {
  // Modules are cached by address, so the index in the query gives each container an instance with
  // state of its own.
  const address = new URL(`plugin.js?${index}`, location.href).href;
  const { default: plugin } = (await import(address)) as { default: ClockPlugin };
  if (query.has('paced')) pacePage(reportError).setPluginRate(traitsOf(plugin.animation).frameRate);
  mountAlone(plugin, container, JSON.parse(query.get('params') ?? '{}'));
}

/** What a sandboxed frame costs by itself. */
async function playInFrame(container: HTMLElement): Promise<void> {
  const source = await (await fetch('plugin.js')).text();
  const frame = document.createElement('iframe');
  // Without allow-same-origin the frame has an opaque origin, so it gets the plugin as text in a
  // message.
  frame.setAttribute('sandbox', 'allow-scripts');
  frame.style.cssText = 'display: block; width: 100%; height: 100%; border: 0';
  frame.srcdoc = `<!doctype html><style>html, body { height: 100%; margin: 0 }</style><body><script>${bareScript}</script>`;
  // Set up before the frame is appended, so that its load event cannot be missed.
  const loaded = new Promise((resolve) => frame.addEventListener('load', resolve));
  container.append(frame);
  await loaded;
  const playing = new Promise<void>((resolve) => {
    window.addEventListener('message', (event) => {
      // All frames post to this one window, so each start has to be matched to its own frame.
      if (event.source === frame.contentWindow && event.data === 'playing') resolve();
    });
  });
  // An opaque origin cannot be named as a target, hence the star.
  frame.contentWindow?.postMessage(source, '*');
  await playing;
}

/**
 * Resolves when the player is ready. A failure after that no longer changes the outcome.
 */
const playInPlayer = (container: HTMLElement): Promise<void> =>
  new Promise((resolve, reject) => {
    const onFailure = (message: string) => reject(new Error(message));
    mountCodeClockPlayer(container, { fileUrl: 'plugin.js', onReady: resolve, onFailure });
  });

const containers = Array.from({ length: count }, () => {
  const container = document.createElement('div');
  container.style.cssText = `float: left; width: ${edge}px; height: ${edge}px`;
  document.body.append(container);
  return container;
});
globalThis.bench = {
  frames: 0,
  hideClocks() {
    // Pushes the clocks far down the page while they stay mounted, so the cost of unseen clocks
    // can be measured.
    for (const { style } of containers) style.marginTop = '5000px';
  },
};
/**
 * With both words in the address, alone wins over frames.
 */
const play = query.has('alone') ? playAlone : query.has('frames') ? playInFrame : playInPlayer;
Promise.all(containers.map(play)).then(() => {
  document.title = 'playing';
});
