import { type CSSProperties, useCallback, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { FlowChapter } from '../../app/api/todayFeed';
import { AntonNumber } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { useLoadMoreSentinel } from '../../app/motion/useLoadMoreSentinel';
import type { ChapterLabel } from './useChapterLabel';
import type { FlowLoadResult } from './useFlowChapters';
import './FlowChapterList.css';

const AHEAD_PX = 48;

interface LoadMoreProps {
  readonly chapters: readonly FlowChapter[];
  readonly onLoadMore: () => Promise<FlowLoadResult>;
}

/** The end of the list loads the next page as soon as it comes near; once that has failed, only when it is told to. */
function LoadMore({ chapters, onLoadMore }: LoadMoreProps) {
  const { t } = useTranslation();
  const [state, setState] = useState<'idle' | 'loading' | 'failed'>('idle');
  const [known, setKnown] = useState(chapters);
  if (known !== chapters) {
    setKnown(chapters);
    setState('idle');
  }
  // Another function after each answer: an end that is still in view asks again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  const load = useCallback(async () => {
    setState('loading');
    if ((await onLoadMore()) === 'error') setState('failed');
  }, [onLoadMore, chapters]);
  const sentinel = useLoadMoreSentinel(load, AHEAD_PX);
  return (
    <li ref={state === 'idle' ? sentinel : undefined} className="bq-flow-list__more">
      <button type="button" className="bq-no-drag" disabled={state === 'loading'} onClick={load}>
        {t(state === 'failed' ? '重试' : '加载更多')}
      </button>
    </li>
  );
}

interface Props extends LoadMoreProps {
  readonly maxHeight: number | null;
  readonly current: number;
  /** On a bright ground, where yellow figures would be lost. */
  readonly highlight: boolean;
  readonly labelOf: ChapterLabel;
  readonly onPick: (index: number) => void;
  readonly hasMore: boolean;
}

/** The table of contents, as far as the flow is known. */
export function FlowChapterList({
  chapters,
  maxHeight,
  current,
  highlight,
  labelOf,
  onPick,
  hasMore,
  onLoadMore,
}: Props) {
  const currentRow = useRef<HTMLLIElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another chapter, or less room for it
  useLayoutEffect(() => {
    currentRow.current?.scrollIntoView({ block: 'nearest', behavior: prefersReducedMotion() ? 'instant' : 'smooth' });
  }, [current, maxHeight]);

  const style: CSSProperties & Record<`--${string}`, unknown> = {
    '--current': current,
    '--most': maxHeight === null ? undefined : `${maxHeight}px`,
  };
  return (
    <ol className={cn('bq-flow-list', highlight && 'is-highlighted')} style={style}>
      {chapters.map(({ group }, index) => {
        const label = labelOf(group);
        const isCurrent = index === current;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a group may stand in the flow twice
          <li key={index} ref={isCurrent ? currentRow : undefined}>
            <button
              type="button"
              className="bq-flow-list__row bq-no-drag"
              aria-current={isCurrent ? 'step' : undefined}
              onClick={() => onPick(index)}
            >
              <AntonNumber value={index + 1} digits={2} />
              <span className="bq-flow-list__label" title={label}>
                {label}
              </span>
              {label !== group.name && <small>{group.name}</small>}
            </button>
          </li>
        );
      })}
      {hasMore && <LoadMore chapters={chapters} onLoadMore={onLoadMore} />}
    </ol>
  );
}
