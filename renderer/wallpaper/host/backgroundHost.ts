import { startDrawLoop } from '../../app/sandbox/host/drawLoop';
import type { FramePump } from '../../app/sandbox/host/framePump';
import { runModule } from '../../app/sandbox/host/runModule';
import { watchSize } from '../../app/sandbox/host/watchSize';
import type { ClockAnimation, ClockValues } from '../../codeClock/format';
import { initialValues } from '../../codeClock/readPlugin';
import { capOf, withPixelCap } from './drawingValues';
import type { HostReport, StartRequest } from './protocol';

export interface BackgroundHostSetting {
  readonly root: HTMLElement;
  readonly pump: FramePump;
  readonly report: (report: HostReport) => void;
}

export interface BackgroundHost {
  start(request: StartRequest): Promise<void>;
  fail(error: unknown): void;
}

/** More would cost power and show nothing. */
const MOST_FRAMES_PER_SECOND = 60;

/** Throws for anything but a background; `exported` is the default export of a foreign module. */
function readBackground(exported: unknown): ClockAnimation {
  const plugin = exported as { apiVersion?: unknown; animation?: Partial<ClockAnimation> | null } | null | undefined;
  if (plugin?.apiVersion !== 1 || !plugin.animation?.id) throw new Error('动态背景插件格式无效');
  return plugin.animation as ClockAnimation;
}

/** Plays one background at a time, each in place of the one before. */
export function createBackgroundHost({ root, pump, report }: BackgroundHostSetting): BackgroundHost {
  let latest = 0;
  let wanted: StartRequest | null = null;
  let hasFailed = false;
  let end = () => {};

  /** What fails with each frame says nothing new, and what has failed isn't ready any more. */
  function fail(error: unknown): void {
    if (hasFailed) return;
    hasFailed = true;
    const { message } = (error ?? {}) as { readonly message?: unknown };
    report({ type: 'error', message: message ? String(message) : '' });
  }

  function clear(): void {
    const endLast = end;
    end = () => {};
    try {
      endLast();
    } catch (error) {
      // The next one begins all the same.
      console.warn(error);
    }
    root.replaceChildren();
  }

  function mount(animation: ClockAnimation, values: ClockValues): () => void {
    const instance = animation.mount?.(root, values) as { resize?: unknown; dispose?: unknown } | undefined;
    const resize = () => {
      if (typeof instance?.resize === 'function') instance.resize(window.innerWidth, window.innerHeight);
    };
    const stopWatching = watchSize(root, resize);
    resize();
    return () => {
      stopWatching();
      if (typeof instance?.dispose === 'function') instance.dispose();
    };
  }

  function play(animation: ClockAnimation, { params, renderOptions }: StartRequest): () => void {
    const fps = capOf(renderOptions.maxFramesPerSecond);
    if (fps) pump.setRequestedRate(Math.min(MOST_FRAMES_PER_SECOND, fps));
    const maxPixelCount = capOf(renderOptions.maxPixelCount);
    const values = withPixelCap(initialValues(animation, params, null), maxPixelCount);
    if (typeof animation.mount === 'function') return mount(animation, values);
    if (typeof animation.draw !== 'function') throw new Error('动态背景缺少 mount 或 draw');
    const draw = animation.draw.bind(animation);
    const loop = startDrawLoop({
      root,
      draw: (context, width, height, seconds) => draw(context, width, height, seconds, values),
      pump,
      onError: fail,
      maxPixelCount,
    });
    loop.setPaused(false);
    return loop.dispose;
  }

  const host: BackgroundHost = {
    fail,
    async start(request) {
      wanted = request;
      latest += 1;
      const own = latest;
      try {
        await runModule(request.source, (exported) => {
          if (own !== latest) return;
          // Only now: until the next one can draw, the last picture stays.
          clear();
          hasFailed = false;
          end = play(readBackground(exported), request);
          pump.restart();
          report({ type: 'mounted' });
          const onNextFrame = (act: () => void) => pump.request(() => own === latest && !hasFailed && act());
          onNextFrame(() => onNextFrame(() => report({ type: 'ready' })));
        });
      } catch (error) {
        if (own !== latest) return;
        clear();
        hasFailed = false;
        fail(error);
      }
    },
  };
  // After a sleep or a new driver the graphics of a picture are gone, and it doesn't know how to begin anew.
  root.addEventListener('webglcontextlost', (event) => event.preventDefault(), { capture: true });
  root.addEventListener('webglcontextrestored', () => wanted && void host.start(wanted), { capture: true });
  return host;
}
