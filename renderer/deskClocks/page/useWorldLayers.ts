import { useCallback, useEffect, useRef, useState } from 'react';
import type { ImageWindowRecord } from '../../../shared/channels';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import type { DeskIntro } from '../../codeClock/DeskIntroContext';
import { clearPreloads } from '../worlds/preloadWorld';
import { keepReplacedWorld, restoreWorld } from '../worlds/replaceWorld';
import { settleWorldSwap, takeWorldSwapMotion, type WorldSwapMotion } from '../worlds/worldSwap';
import { createDeskIntro } from './createDeskIntro';

/** The longest motion of a swap, and a little. */
const OUTGOING_MS = 560;

export interface ClockWorldLayer {
  readonly id: number;
  readonly identifier: ImageWindowRecord;
  /** It takes the place of another world. */
  readonly replacement: boolean;
  readonly intro: DeskIntro;
  readonly motion: WorldSwapMotion;
  readonly ready: boolean;
}

interface LayerStack {
  readonly current: ClockWorldLayer | null;
  readonly outgoing: ClockWorldLayer | null;
}

export interface WorldLayers extends LayerStack {
  readonly onPresentable: (layerId: number) => void;
  readonly onFailure: (layerId: number) => void;
}

/** The world of this window, one layer for each that the main process names, and the one that it replaces. */
export function useWorldLayers(): WorldLayers {
  const [stack, setStack] = useState<LayerStack>({ current: null, outgoing: null });
  // Messages and timers between two renders have to see the latest one.
  const latest = useRef(stack);
  const lastGood = useRef<ImageWindowRecord | null>(null);
  const failed = useRef(0);
  const change = useCallback((next: LayerStack) => {
    latest.current = next;
    setStack(next);
  }, []);

  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    let count = 0;
    const stopListening = ipc?.on('emoji-pack-data', (identifier, origin) => {
      if (typeof identifier !== 'object' || identifier === null) return;
      const { current, outgoing } = latest.current;
      count += 1;
      const layer: ClockWorldLayer = {
        id: count,
        identifier,
        replacement: current !== null,
        intro: createDeskIntro(current === null && origin === 'desk-place'),
        motion: takeWorldSwapMotion(),
        ready: false,
      };
      lastGood.current ??= identifier;
      const last = current?.ready ? current : outgoing;
      change({ current: layer, outgoing: prefersReducedMotion() ? null : last });
    });
    ipc?.sendMessage('emoji-pack-get-data');
    return () => {
      stopListening?.();
      clearPreloads();
    };
  }, [change]);

  const currentId = stack.current?.id;
  const outgoingId = stack.outgoing?.id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another layer, another wait
  useEffect(() => {
    if (outgoingId === undefined) return;
    const timer = setTimeout(() => change({ ...latest.current, outgoing: null }), OUTGOING_MS);
    return () => clearTimeout(timer);
  }, [currentId, outgoingId, change]);

  const onPresentable = useCallback(
    (layerId: number) => {
      const { current, outgoing } = latest.current;
      if (current?.id !== layerId || current.ready) return;
      change({ current: { ...current, ready: true }, outgoing });
      lastGood.current = current.identifier;
      settleWorldSwap();
      if (!current.replacement) return;
      const { id } = current.identifier;
      globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-commit-product', id);
      void keepReplacedWorld(id);
    },
    [change],
  );

  const onFailure = useCallback(
    (layerId: number) => {
      const { current, outgoing } = latest.current;
      if (current?.id !== layerId || current.ready || failed.current === layerId) return;
      failed.current = layerId;
      settleWorldSwap();
      const { current: record } = lastGood;
      // Still there, it needs no server to come back.
      if (outgoing) change({ current: outgoing, outgoing: null });
      // Without another world to go back to, this one says that it has failed.
      else if (record?.id !== undefined && record.id !== current.identifier.id) restoreWorld(record);
    },
    [change],
  );

  return { ...stack, onPresentable, onFailure };
}
