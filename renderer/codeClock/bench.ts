import { mountCodeClockPlayer } from './codeClockPlayer';
import type { ClockPlugin } from './format';
import { createFramePump } from './host/framePump';
import { traitsOf } from './readPlugin';

/**
 * The page that `npm run bench -- clocks` measures. Its address says how to play "/plugin.js": in the player, or alone
 * (`alone`, at its own pace with `paced`), and how many of them (`clocks=4`).
 */
const query = new URLSearchParams(location.search);
const count = Number(query.get('clocks') ?? 1);

interface ClockBench {
  frames: number;
  hideClocks(): void;
}
declare global {
  var bench: ClockBench;
}

window.addEventListener('message', ({ data }) => {
  globalThis.bench.frames += data?.benchFrames ?? 0;
});

/** Holds the page's frames to a plugin's own rate, as the player does. */
function holdFrames(fps: number): void {
  const engine = {
    requestFrame: window.requestAnimationFrame.bind(window),
    cancelFrame: window.cancelAnimationFrame.bind(window),
    setTimer: window.setTimeout.bind(window),
    clearTimer: window.clearTimeout.bind(window),
    now: performance.now.bind(performance),
  };
  const pump = createFramePump(engine, reportError);
  pump.setPluginRate(fps);
  Object.assign(window, { requestAnimationFrame: pump.request, cancelAnimationFrame: pump.cancel });
}

async function playAlone(container: HTMLElement, index: number): Promise<void> {
  const address = new URL(`/plugin.js?${index}`, location.href).href;
  const { default: plugin } = (await import(address)) as { default: ClockPlugin };
  const { defaultParams, mount } = plugin.animation;
  if (query.has('paced')) holdFrames(traitsOf(plugin.animation).frameRate);
  const instance = mount?.call(plugin.animation, container, { ...defaultParams });
  instance?.resize?.(container.clientWidth, container.clientHeight);
  instance?.setPaused?.(false);
}

const playInPlayer = (container: HTMLElement): Promise<void> =>
  new Promise((resolve, reject) => {
    const onFailure = (message: string) => reject(new Error(message));
    mountCodeClockPlayer(container, { fileUrl: '/plugin.js', onReady: resolve, onFailure });
  });

const containers = Array.from({ length: count }, () => {
  const container = document.createElement('div');
  container.style.cssText = 'float: left; width: 300px; height: 300px';
  document.body.append(container);
  return container;
});
globalThis.bench = {
  frames: 0,
  hideClocks() {
    for (const { style } of containers) style.marginTop = '5000px';
  },
};
Promise.all(containers.map(query.has('alone') ? playAlone : playInPlayer)).then(() => {
  document.title = 'playing';
});
