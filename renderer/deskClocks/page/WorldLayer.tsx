/*
 * Renders one clock world of a window and decides what becomes of its opening animation.
 * `WorldLayer` passes all its props to `useLayerIntro`, which settles or cancels `layer.intro` as
 * the flight and the desk state change, and hands the clock below that intro through
 * `DeskIntroContext`. A layer that is leaving or fullscreen gets a null intro and the cover state
 * 'none'. The loader's reports go back up with the layer's id, so the owner can tell two layers
 * apart during a swap.
 */
import { type CSSProperties, useCallback, useLayoutEffect, useMemo, useState } from 'react';
import { DeskIntroContext, type IntroCover } from '../../codeClock/DeskIntroContext';
import type { DisplayWorld } from '../worlds/displayWorld';
import type { WorldSwapMotion } from '../worlds/worldSwap';
import { ClockWorldLoader } from './ClockWorldLoader';
import type { Placement } from './useClockEntrance';
import type { ClockWorldLayer } from './useWorldLayers';
import './WorldLayer.css';

interface Props {
  readonly layer: ClockWorldLayer;
  /** False for the world that leaves. */
  readonly active: boolean;
  /** Of the swap that is under way. */
  readonly motion: WorldSwapMotion | null;
  readonly placement: Placement;
  readonly isFullscreen: boolean;
  readonly onWorldChange: (world: DisplayWorld | null) => void;
  readonly onPresentable: (layerId: number) => void;
  readonly onFailure: (layerId: number) => void;
}

/** The flight decides whether the clock that it brings plays its opening animation. */
function useLayerIntro({ layer: { intro }, active, placement, isFullscreen }: Props) {
  const [introCover, setIntroCover] = useState<IntroCover>('none');
  const isOnDesk = active && !isFullscreen;

  useLayoutEffect(() => {
    // An intro that has begun or been cancelled is no longer pending, so later changes of place or
    // fullscreen leave it alone.
    if (!intro.pending) return;
    if (!isOnDesk) return intro.cancel('not-desk');
    if (placement === 'cancelled') return intro.cancel('desk-place-cancelled');
    // There is no return here: if no clock has asked to start yet, the settled intro is still
    // pending and must still hear of a fullscreen transition.
    if (placement === 'settled') intro.settle();
    return globalThis.desktopBridge?.ipc.on('emoji-pack-fullscreen-transition', (target) => {
      if (target === true) intro.cancel('not-desk');
    });
  }, [intro, isOnDesk, placement]);

  return useMemo(
    () => ({ clock: isOnDesk ? intro : null, introCover: isOnDesk ? introCover : 'none', setIntroCover }),
    [intro, isOnDesk, introCover],
  );
}

export function WorldLayer(props: Props) {
  const { layer, active, motion, isFullscreen, onWorldChange, onPresentable, onFailure } = props;
  const intro = useLayerIntro(props);
  // `typeof null` is 'object' too, hence the `?.`. A motion without a slide, or with slide 0, is
  // named 'breathe': the active layer then gets 'breathe-in', the other 'breathe-out'.
  const slide = typeof motion === 'object' ? motion?.slide : undefined;
  return (
    <div
      className="bq-clock-world"
      data-active={active}
      data-swap={motion ? `${slide ? 'slide' : 'breathe'}-${active ? 'in' : 'out'}` : undefined}
      style={{ '--slide': slide } as CSSProperties}
    >
      <DeskIntroContext value={intro}>
        <ClockWorldLoader
          identifier={layer.identifier}
          replacement={layer.replacement}
          active={active}
          isFullscreen={isFullscreen}
          onWorldChange={onWorldChange}
          onPresentable={useCallback(() => onPresentable(layer.id), [onPresentable, layer.id])}
          onFailure={useCallback(() => onFailure(layer.id), [onFailure, layer.id])}
        />
      </DeskIntroContext>
    </div>
  );
}
