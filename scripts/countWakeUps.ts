import { setTimeout as wait } from 'node:timers/promises';
import type { Journey } from '../e2e/brisquel';

interface TraceEvent {
  readonly name: string;
  readonly args: {
    readonly data?: {
      readonly frame?: string;
      readonly frames?: readonly { readonly frame: string; readonly isOutermostMainFrame?: boolean }[];
    };
  };
}

/** A script that runs for its timer or for the next frame, and a frame that shows something new. */
const WAKE_UPS: readonly string[] = ['TimerFire', 'FireAnimationFrame', 'DrawFrame'];

/**
 * How often a second the pages on the desktop do something by themselves. What nobody sees should do nothing, and its
 * processor time can't tell: for seconds the engine clears away what was drawn before.
 */
export async function countWakeUps({ browser, desktop }: Journey, sampleMs: number): Promise<number> {
  const timeline = 'disabled-by-default-devtools.timeline';
  await browser.startTracing(desktop, { categories: ['devtools.timeline', timeline, `${timeline}.frame`] });
  await wait(sampleMs);
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString('utf8'));
  const events: readonly TraceEvent[] = traceEvents;
  // The simulated desktop has a clock of its own.
  const frames = events.flatMap(({ args }) => args.data?.frames ?? []);
  const desktopFrame = frames.find(({ isOutermostMainFrame }) => isOutermostMainFrame)?.frame;
  const isDesktops = ({ args }: TraceEvent) => desktopFrame !== undefined && args.data?.frame === desktopFrame;
  return (1000 * events.filter((event) => WAKE_UPS.includes(event.name) && !isDesktops(event)).length) / sampleMs;
}
