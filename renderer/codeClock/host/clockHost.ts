/*
 * Runs one clock plugin at a time inside the root element and tells the owner how it fares through
 * `report`. A start evaluates the source, reports a manifest and then shows a face, either at once
 * or, if the intro is deferred, on `begin`. The face comes from the plugin's own `mount` or else
 * from a draw loop around its `draw`. The session keeps what a later remount needs, and
 * `generation` rises with each start and end so that results of an earlier run are dropped.
 */
import { startDrawLoop } from '../../app/sandbox/host/drawLoop';
import type { FramePump } from '../../app/sandbox/host/framePump';
import { runModule } from '../../app/sandbox/host/runModule';
import { watchSize } from '../../app/sandbox/host/watchSize';
import type { ClockAnimation, ClockInstance, ClockValues } from '../format';
import { type ClockTraits, copyValues, initialValues, manifestOf, readAnimation, traitsOf } from '../readPlugin';
import { type HostReport, RUNNING_FAILED, type StartOptions } from './protocol';

export interface ClockHostSetting {
  readonly root: HTMLElement;
  readonly pump: FramePump;
  readonly report: (report: HostReport) => void;
}

export interface ClockHost {
  start(source: string, params?: ClockValues, timeZone?: string | null, options?: StartOptions): Promise<void>;
  begin(intro: boolean): void;
  setFill(fill: boolean): void;
  setFrameRate(fps: number): void;
  setPaused(paused: boolean): void;
  updateParams(params: ClockValues): void;
  /** Tells the plugin again whether it is paused, after the page was hidden or shown. */
  refreshPaused(): void;
  fail(error: unknown): void;
  end(): void;
}

/** The plugin that the latest start accepted. */
interface Session {
  readonly generation: number;
  readonly animation: ClockAnimation;
  readonly traits: ClockTraits;
  /**
   * One record for the whole session: updates write into it, so a face that `setFill` builds anew
   * starts with the latest values.
   */
  readonly values: ClockValues;
  readonly timeZone: string | null;
}

/**
 * What the host needs of the thing on show, mounted or drawn; for a mounted plugin `end` also
 * stops the size watcher.
 */
interface Face {
  readonly instance: Pick<ClockInstance, 'update' | 'setPaused'>;
  readonly end: () => void;
}

export function createClockHost({ root, pump, report }: ClockHostSetting): ClockHost {
  let generation = 0;
  let session: Session | null = null;
  // Set between a deferred start and its `begin`, which takes it, so a second `begin` does
  // nothing.
  let awaitingBegin: Session | null = null;
  let face: Face | null = null;
  let isPauseRequested = false;
  let isFillRequested = false;

  // Two independent reasons to pause: a page that becomes visible again does not resume a clock
  // that the owner paused.
  const isPaused = () => isPauseRequested || document.visibilityState === 'hidden';

  function fail(error: unknown): void {
    // A plugin can throw anything. `null` would break the destructuring, and a thrown string has
    // no `message`, so it gets the general text.
    const { message } = (error ?? {}) as { message?: unknown };
    report({ type: 'error', message: message ? String(message) : RUNNING_FAILED });
  }

  /** Runs code of the plugin outside a start. */
  function attempt(action: () => void): void {
    try {
      action();
    } catch (error) {
      fail(error);
    }
  }

  /** A plugin that fails to clean up must not keep the next one from starting. */
  function removeFace(): void {
    const removed = face;
    // Cleared before `end` runs, so an intro callback that fires during the cleanup no longer
    // counts as coming from the current face.
    face = null;
    attempt(() => removed?.end());
    root.replaceChildren();
  }

  function showFace(shown: Session, withIntro: boolean): void {
    const { animation, traits, values } = shown;
    if (animation.mount) {
      mount(shown, withIntro ? traits.introVersion : 0);
      return;
    }
    const instance = startDrawLoop({
      root,
      draw: (context, width, height, seconds) => animation.draw?.(context, width, height, seconds, values),
      pump,
      onError: fail,
    });
    face = { instance, end: instance.dispose };
    instance.setPaused(isPaused());
  }

  // Makes what the plugin's `mount` returns the current face. Intro version 1 passes `intro:
  // true`, version 2 adds `onIntroEnd`, and with version 0 and no fill the options argument is
  // left out altogether.
  function mount(shown: Session, introVersion: 0 | 1 | 2): void {
    const { animation, traits, values } = shown;
    let own: Face | null = null;
    let hasReportedEnd = false;
    const mountedAt = performance.now();
    const onIntroEnd = () => {
      const mountedMs = Math.round(performance.now() - mountedAt);
      // The plugin may call from inside its own mount, before its face counts as shown.
      queueMicrotask(() => {
        // Only the first call counts, and only from the face still on show; one that `setFill` or
        // a later start replaced stays silent.
        if (hasReportedEnd || own === null || own !== face || shown.generation !== generation) return;
        hasReportedEnd = true;
        report({ type: 'introEnd', mountedMs });
      });
    };
    const fill = isFillRequested && traits.fill;
    const options = {
      ...(fill && { fill }),
      ...(introVersion > 0 && { intro: true as const }),
      ...(introVersion === 2 && { onIntroEnd }),
    };
    const instance =
      fill || introVersion > 0 ? animation.mount?.(root, values, options) : animation.mount?.(root, values);
    if (typeof instance?.dispose !== 'function') throw new Error('代码时钟缺少 dispose 接口');

    const tellSize = () => instance.resize?.(root.clientWidth, root.clientHeight);
    const stopWatching = watchSize(root, tellSize);
    own = {
      instance,
      end() {
        stopWatching();
        instance.dispose();
      },
    };
    // Must precede the first `resize` and `setPaused`: if either throws, `removeFace` can then
    // find this face, stop its watcher and dispose of it before the error goes on.
    face = own;
    try {
      tellSize();
      instance.setPaused?.(isPaused());
    } catch (error) {
      removeFace();
      throw error;
    }
  }

  // The callback runs later, when another start may have taken over, so it compares generations
  // again.
  function reportReady(shown: Session): void {
    pump.requestUnpaced(() => {
      if (shown.generation === generation) report({ type: 'ready' });
    });
  }

  function refreshPaused(): void {
    attempt(() => face?.instance.setPaused?.(isPaused()));
  }

  // A plugin's failure does not reject the promise but arrives as an `error` report, unless a
  // newer start or an end has made it irrelevant.
  async function start(
    source: string,
    params?: ClockValues,
    timeZone?: string | null,
    options: StartOptions = {},
  ): Promise<void> {
    generation += 1;
    // If a second start raises the counter from 1 to 2 while the first still loads, the first
    // holds 1, sees 2 and leaves the new face alone.
    const own = generation;
    pump.setPluginRate(0);
    session = null;
    awaitingBegin = null;
    isFillRequested = options.fill === true;
    removeFace();
    try {
      await runModule(source, (exported) => {
        if (own !== generation) return;
        const animation = readAnimation(exported);
        const traits = traitsOf(animation);
        pump.setPluginRate(traits.frameRate);
        const zone = timeZone || null;
        const values = initialValues(animation, params, zone);
        const shown: Session = { generation: own, animation, traits, values, timeZone: zone };
        session = shown;
        // A plugin without an intro is shown at once even when the owner asked to defer.
        const isDeferred = options.deferIntro === true && traits.introVersion > 0;
        if (isDeferred) awaitingBegin = shown;
        report({ type: 'manifest', manifest: manifestOf(animation, traits) });
        if (isDeferred) return;
        showFace(shown, options.intro === true);
        reportReady(shown);
      });
    } catch (error) {
      if (own !== generation) return;
      pump.setPluginRate(0);
      fail(error);
    }
  }

  return {
    start,
    begin(intro) {
      const shown = awaitingBegin;
      awaitingBegin = null;
      if (!shown) return;
      attempt(() => {
        showFace(shown, intro === true);
        reportReady(shown);
      });
    },
    setFill(value) {
      const fill = value === true;
      // Nothing is mounted yet, so the wish is only noted; the mount that `begin` causes reads it.
      if (awaitingBegin) {
        isFillRequested = fill;
        return;
      }
      const shown = session;
      if (!shown?.traits.fill || fill === isFillRequested) return;
      isFillRequested = fill;
      // Fill is an option of `mount`, so changing it takes a remount, which goes without the
      // intro.
      removeFace();
      attempt(() => showFace(shown, false));
    },
    setFrameRate(fps) {
      // Zero, negative and non-finite rates all become 0, while 30 stays 30.
      pump.setRequestedRate(Number.isFinite(fps) && fps > 0 ? fps : 0);
    },
    setPaused(paused) {
      isPauseRequested = Boolean(paused);
      refreshPaused();
    },
    // The session's own zone is laid over the new values last, so a `timeZone` among them cannot
    // displace it. Before `begin` there is no face, and only the record changes.
    updateParams(params) {
      const shown = session;
      if (!shown) return;
      attempt(() => {
        // In place: a draw loop, and a plugin without `update`, read the record that they were given.
        Object.assign(shown.values, copyValues(params), shown.timeZone && { timeZone: shown.timeZone });
        face?.instance.update?.(copyValues(shown.values));
      });
    },
    refreshPaused,
    fail,
    end() {
      pump.setPluginRate(0);
      // Makes a module that is still loading find itself outdated and show nothing.
      generation += 1;
      session = null;
      awaitingBegin = null;
      removeFace();
    },
  };
}
