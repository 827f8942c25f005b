/*
 * Runs one twist from the catch of the crown to the reveal page. `fire` freezes the floats, loads
 * the pool, draws a world and waits for the floats to vanish; then the phase turns to reeling and
 * hands out the reel. The component that shows the reel calls `finish`, which saves the result and
 * navigates. An error on the way to the reel resets the floats and frees the hook for another try,
 * while a stage that has been left ends the run silently.
 */
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { type WorldItem, worldPosterOf } from '../../app/api/worldCard';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { localLogger } from '../../app/log/localLogger';
import { preparePoster } from '../../app/media/posterCache';
import { useLatest } from '../../app/motion/useLatest';
import { PATHS } from '../../app/navigation/paths';
import { worldRouteState } from '../../app/session/worldRouteState';
import { windowPoint } from '../crown/stageSurface';
import type { RevealRouteState } from '../revealRouteState';
import { readLastResult, saveTodayResult } from '../todayResult';
import { loadTwistPool } from './dayContent';
import { drawTwist, reelSequence } from './drawTwist';
import { suckFloats } from './suckFloats';

/**
 * `freeze` is called at the start of a twist and `reset` only after a failed one; a twist that
 * succeeds leaves the floats where the spiral took them.
 */
export interface FloatsControl {
  readonly freeze: () => void;
  readonly reset: () => void;
}

export interface TwistReelState {
  /** The winner last. */
  readonly seq: readonly WorldItem[];
  readonly world: WorldItem;
}

interface TwistOptions {
  readonly owner: string | null;
  /** The surface that is drawn in stage units. */
  readonly canvasRef: RefObject<HTMLElement | null>;
  readonly ticksRef: RefObject<SVGElement | null>;
  /** How far the crown is wound, 0 to 1. */
  readonly windRef: RefObject<number>;
  /** Middle of the dial. */
  readonly cx: number;
  readonly cy: number;
  readonly floatsControl: RefObject<FloatsControl | null>;
  readonly onFailed: () => void;
}

export interface Twist {
  /** From the catch of the crown until the stage is left, or until the twist has failed. */
  readonly firing: boolean;
  /** The crown has caught, but the worlds to draw from are still on their way. */
  readonly waiting: boolean;
  readonly reel: TwistReelState | null;
  readonly failed: boolean;
  readonly fire: () => Promise<void>;
  /** Opens the reveal, once the reel has landed. */
  readonly finish: () => void;
}

/**
 * The reel exists in one status alone, so a reel without a running twist can't be expressed.
 */
type Phase =
  | { readonly status: 'ready' | 'failed' | 'waiting' | 'firing' }
  | { readonly status: 'reeling'; readonly reel: TwistReelState };

/** Turns the catch of the crown into today's world. */
export function useTwist(options: TwistOptions): Twist {
  const { language } = useTranslation().i18n;
  const navigate = useNavigate();
  const isRouteActive = useRouteActive();
  // `fire` outlives many renders. It reads options, language and route from here, so it needn't be
  // made anew when they change.
  const latest = useLatest({ ...options, language, navigate, isRouteActive });
  const [phase, setPhase] = useState<Phase>({ status: 'ready' });
  // A ref and not the phase: it changes at once, so a second call in the same tick already sees
  // it. It stays true after a success, and just the catch below sets it back.
  const isBusy = useRef(false);
  const isMounted = useRef(false);

  useEffect(() => {
    // Set here and not as the initial value, because StrictMode runs the cleanup and then the
    // effect again on the same refs.
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const fire = useCallback(async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      latest.current.floatsControl.current?.freeze();
      setPhase({ status: 'waiting' });
      const pool = await loadTwistPool(latest.current.language);
      // The stage may have been left during the load; without this check the missing surface below
      // would count as a failed twist.
      if (!isMounted.current) return;

      // Read after the load, so that owner and dial are those of now and not of the moment the
      // crown caught.
      const { owner, canvasRef, ticksRef, windRef, cx, cy } = latest.current;
      const world = drawTwist(pool, { lastId: readLastResult(owner)?.world.id });
      // Thrown to reach the catch below: having nothing to draw ends like a failed load.
      if (!world || !canvasRef.current) throw new Error('No world to draw');
      const seq = reelSequence(
        pool.map((entry) => entry.world),
        world,
      );
      setPhase({ status: 'firing' });
      // The posters are prepared while the floats still move, which gives them a head start on the
      // reel.
      for (const passing of seq) preparePoster(worldPosterOf(passing));
      await suckFloats(canvasRef.current, cx, cy, ticksRef.current, windRef.current);
      if (isMounted.current) setPhase({ status: 'reeling', reel: { seq, world } });
    } catch (error) {
      localLogger.warn('stage', 'twist failed', error);
      // A stage that is gone has no floats to reset and nobody to tell.
      if (!isMounted.current) return;
      latest.current.floatsControl.current?.reset();
      // Freed before `onFailed` runs, so a new twist may begin from there.
      isBusy.current = false;
      setPhase({ status: 'failed' });
      latest.current.onFailed();
    }
  }, [latest]);

  const reel = phase.status === 'reeling' ? phase.reel : null;
  const finish = useCallback(() => {
    const { owner, canvasRef, cx, cy, navigate, isRouteActive } = latest.current;
    // A stage that gives way to another page is still mounted for a moment.
    if (!reel || !isRouteActive) return;
    const { world } = reel;
    const { current: surface } = canvasRef;
    // Saving happens while the state is built, and its answer gives the number of today's twists.
    // Without a surface `burst` is left out altogether.
    const state: RevealRouteState = {
      ...worldRouteState(world),
      owner,
      twist: saveTodayResult(world, owner).twists,
      fresh: true,
      ...(surface && { burst: windowPoint(surface, { x: cx, y: cy }) }),
    };
    navigate(PATHS.reveal(world.id), { state });
  }, [reel, latest]);

  return {
    firing: phase.status !== 'ready' && phase.status !== 'failed',
    waiting: phase.status === 'waiting',
    reel,
    failed: phase.status === 'failed',
    fire,
    finish,
  };
}
