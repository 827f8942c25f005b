import type { DeskSource, PlacementSample } from '../../../shared/channels';
import { motionTime } from '../../../shared/placementMotion';
import { afterFrame, box, createCopy, easeOut, fade, raisedShadow } from '../../deskPlace/copy';
import { localMedia } from './localMedia';
import { retreatShell } from './shellRetreat';
import './localScene.css';

const RETURN_MS = 520;

/** The card's picture in the main window, from being lifted off until it is back. */
export function localScene(node: HTMLElement, source: DeskSource, signal: AbortSignal) {
  const shell = node.closest<HTMLElement>('.bq-shell');
  const base = shell?.parentElement;
  if (!shell || !base) throw new Error('Missing placement shell');
  const copy = createCopy();
  const { clock, shadow } = copy;
  let clip: HTMLVideoElement | null = null;
  let retreat: ReturnType<typeof retreatShell> | null = null;
  let rise: Animation | null = null;
  let comingBack: Animation | null = null;
  let isHandedOver = false;

  function restoreSource(duration: number = RETURN_MS): void {
    if (node.style.opacity !== '0') return;
    node.style.opacity = '';
    if (duration === 0) return;
    comingBack = node.animate(
      [
        { opacity: 0, transform: 'scale(.9)', filter: 'blur(6px)' },
        { opacity: 1, transform: 'scale(1)', filter: 'blur(0px)' },
      ],
      { duration, easing: easeOut },
    );
  }

  return {
    async lift(): Promise<void> {
      box(clock, node.getBoundingClientRect());
      base.append(clock);
      clip = await localMedia(copy, node, source, signal);
      // The card stays until the copy is seen at its full strength, or there would be a moment with neither.
      await afterFrame();
      signal.throwIfAborted();
      // A clip that isn't visible any more takes a moment to be drawn again; a transparent one is there at once.
      node.style.opacity = '0';
      retreat = retreatShell(shell, base);
      const timing = { duration: motionTime.retreat, easing: easeOut, fill: 'forwards' } as const;
      rise = clock.animate([{ transform: 'none' }, { transform: 'translateY(-10px) scale(1.02)' }], timing);
      shadow.animate([{ opacity: 0, transform: 'translateY(30px)' }, raisedShadow], timing);
    },
    sample(): PlacementSample {
      // On a busy machine the last frame is still to come.
      rise?.finish();
      const { x, y, width, height } = clock.getBoundingClientRect();
      const zoom = window.outerWidth / window.innerWidth;
      const own = clock.querySelector('video') ?? clip;
      return {
        bounds: {
          x: window.screenX + x * zoom,
          y: window.screenY + y * zoom,
          width: width * zoom,
          height: height * zoom,
        },
        zoom,
        currentTime: own?.currentTime ?? null,
        sampledAt: Date.now(),
      };
    },
    handoff(): Promise<unknown> {
      isHandedOver = true;
      return fade(clock, 'out');
    },
    restoreSource,
    /** Puts the picture back, for want of a flight. */
    async fadeOut(): Promise<void> {
      if (!retreat) return;
      retreat.hurry();
      if (isHandedOver) {
        restoreSource(motionTime.fade);
        await comingBack?.finished;
        return;
      }
      const timing = { duration: motionTime.fade, easing: easeOut, fill: 'forwards' } as const;
      shadow.animate({ opacity: 0 }, timing);
      await clock.animate({ transform: 'none' }, timing).finished;
      // The card takes over where the copy lies on it. Were both to fade, the page would shine through.
      restoreSource(0);
      await afterFrame();
    },
    dispose(): void {
      retreat?.end();
      restoreSource(0);
      comingBack?.cancel();
      clock.remove();
    },
  };
}
