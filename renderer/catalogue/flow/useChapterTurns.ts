import { useCallback, useEffect, useRef } from 'react';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { useLatest } from '../../app/motion/useLatest';
import { ToastManager } from '../../app/toast/ToastManager';
import type { FlowChapters } from './useFlowChapters';

export type Step = -1 | 1;

interface Reading {
  readonly flow: Pick<FlowChapters, 'chapters' | 'hasMore' | 'loadMore'>;
  readonly index: number;
  readonly select: (index: number) => void;
  /** A chapter is being looked for: steps would lead away from it. */
  readonly isLocating: boolean;
}

interface ChapterTurns {
  readonly step: (delta: Step) => Promise<void>;
  readonly pick: (index: number) => void;
}

/** Leafs through the flow, round and round, and reads on where its known part ends. */
export function useChapterTurns(reading: Reading): ChapterTurns {
  const latest = useLatest(reading);
  const isActive = useRouteActive();
  /** Who has turned the page meanwhile, or left it, isn't moved by an older step. */
  const turns = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: leaving counts too
  useEffect(
    () => () => {
      turns.current += 1;
    },
    [isActive],
  );

  const step = useCallback(
    async (delta: Step) => {
      const { flow, index, select, isLocating } = latest.current;
      if (isLocating) return;
      turns.current += 1;
      const turn = turns.current;
      const { length } = flow.chapters;
      const target = index + delta;
      if (target < 0) return select(Math.max(0, length - 1));
      if (target < length) return select(target);
      const result = flow.hasMore ? await flow.loadMore() : 'empty';
      if (turns.current !== turn) return;
      if (result === 'error') {
        ToastManager.error('下一章没加载出来，再试一次');
        return;
      }
      // The list may have been brought up to date meanwhile.
      const { flow: now, index: place } = latest.current;
      const next = length > 0 ? place + 1 : 0;
      select(next < now.chapters.length ? next : 0);
    },
    [latest],
  );

  const pick = useCallback(
    (index: number) => {
      turns.current += 1;
      latest.current.select(index);
    },
    [latest],
  );
  return { step, pick };
}
