/*
 * Runs a clock plugin in a container element and reports whether it is loading, ready or failed. A
 * layout effect mounts the player and takes it down when the file or key changes; a second effect
 * sends changed parameters to the running one. They share `running`, which holds the player and
 * what it has been sent. On a desk with a pending intro, the player waits until the intro has been
 * granted or refused.
 */
import { type RefObject, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { localLogger } from '../../app/log/localLogger';
import { useLatest } from '../../app/motion/useLatest';
import { CodeReadyContext } from '../CodeReadyContext';
import { type ClockPlayerHandle, mountCodeClockPlayer } from '../codeClockPlayer';
import { DeskIntroContext } from '../DeskIntroContext';
import type { ClockManifest, ClockValues } from '../format';
import { changedParams } from './pluginParams';
import { whenInView } from './whenInView';

export interface PlayedClock {
  /**
   * Without an address nothing is mounted and the state stays at loading.
   */
  readonly fileUrl: string | undefined;
  /** Another key, another player. */
  readonly key: string;
  /** Reach the running plugin. */
  readonly params: ClockValues;
  /**
   * Sent in place of a time zone that was taken away.
   */
  readonly systemZone: string;
  readonly onManifest?: (manifest: ClockManifest) => void;
  readonly onReadyChange?: (isReady: boolean) => void;
}

export type PlayerState =
  { readonly status: 'loading' | 'ready' } | { readonly status: 'failed'; readonly message: string };

interface RunningPlayer {
  /**
   * Everything the plugin has been sent so far, not just the latest change. The next changes are
   * found by comparing with it.
   */
  readonly player: ClockPlayerHandle;
  readonly sent: ClockValues;
}

const LOADING: PlayerState = { status: 'loading' };
/**
 * `show` recognises readiness by this very object, so an equal literal would be reported as not
 * ready.
 */
const READY: PlayerState = { status: 'ready' };

/** Plays the clock in the container and keeps its parameters current. */
export function useClockPlayer(container: RefObject<HTMLElement | null>, clock: PlayedClock): PlayerState {
  const { fileUrl, key, params, systemZone } = clock;
  const [state, setState] = useState(LOADING);
  const running = useRef<RunningPlayer | null>(null);
  const setCodeReady = useContext(CodeReadyContext);
  const { clock: deskIntro, setIntroCover } = useContext(DeskIntroContext);
  // Lets the callbacks of a long-running player see current parameters and handlers without
  // mounting it again when those change.
  const latest = useLatest({ ...clock, deskIntro });

  // Before the next message can arrive: one from the former plugin must not count for its successor.
  // biome-ignore lint/correctness/useExhaustiveDependencies: everything else reaches the running plugin
  useLayoutEffect(() => {
    // A failure counts as settled for the code window, but `onReadyChange` hears true only for a
    // clock that is ready.
    const show = (next: PlayerState, isSettled: boolean) => {
      setState(next);
      latest.current.onReadyChange?.(next === READY);
      setCodeReady?.(isSettled);
    };
    show(LOADING, false);
    const element = container.current;
    if (!element || !fileUrl) return;

    const intro = latest.current.deskIntro;
    // Decided once for this player. The manifest, failure and cleanup steps below rely on it even
    // if the intro's own state changes meanwhile.
    const isPending = intro?.pending === true;
    let playsIntro = false;
    if (!isPending) {
      localLogger.debug('clock', 'code clock start', { intro: false, reason: intro?.reason ?? 'not-desk' });
    }

    const start = () => {
      const sent = latest.current.params;
      const player = mountCodeClockPlayer(element, {
        fileUrl,
        params: sent,
        deferIntro: isPending,
        onManifest(manifest) {
          // The player was told to defer its intro, and `begin` passes on the decision. The cover
          // waits only if the plugin has an intro and it is still pending; a refusal takes the
          // cover away.
          if (isPending) {
            if (manifest.intro && intro.pending) setIntroCover?.('waiting');
            intro.manifest(manifest.intro, (isGranted) => {
              playsIntro = isGranted;
              if (!isGranted) setIntroCover?.('none');
              player.begin(isGranted);
            });
          }
          latest.current.onManifest?.(manifest);
        },
        onReady() {
          if (playsIntro) setIntroCover?.('revealed');
          show(READY, true);
        },
        onFailure(message) {
          if (isPending) setIntroCover?.('none');
          show({ status: 'failed', message }, true);
        },
      });
      running.current = { player, sent };
    };
    // Out of view a clock gets no frames and never becomes ready. A clock window is all clock and waits for it.
    const isClockWindow = setCodeReady !== null || intro !== null;
    // `start` returns nothing, so a clock window has no waiting to stop, while a clock out of view
    // can still be called off.
    const stopWaiting = isClockWindow ? start() : whenInView(element, start);

    // Waiting is ended first, so that no player starts after the cleanup. If the clock never came
    // into view, `running` is still null and there is no player to stop.
    return () => {
      stopWaiting?.();
      if (isPending) {
        intro.cancel('desk-remount');
        setIntroCover?.('none');
      }
      running.current?.player();
      running.current = null;
    };
  }, [fileUrl, key, setCodeReady, setIntroCover]);

  // Changes made before the player exists are not lost, because `start` reads the latest
  // parameters. Afterwards just the differences go out. If a zone was sent and is missing now, the
  // plugin gets `systemZone`; that is stored in `sent`, so the next run finds no difference and
  // sends nothing.
  useEffect(() => {
    if (!running.current) return;
    const { player, sent } = running.current;
    const changes = changedParams(sent, params, systemZone);
    if (Object.keys(changes).length === 0) return;
    running.current = { player, sent: { ...sent, ...changes } };
    player.updateParams(changes);
  }, [params, systemZone]);

  return state;
}
