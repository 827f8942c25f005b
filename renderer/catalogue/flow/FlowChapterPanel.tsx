/*
 * Draws the panel beside the worlds: the chapter's heading, the list of chapters, and the keys to
 * step through them. The parent owns which chapter is open; picks, steps and loading go back to it
 * through callbacks. During a turn the parent also passes the previous chapter, and its ground,
 * heading and count are drawn next to the new ones. The measured heading determines how much
 * height the list may take.
 */
import { ArrowLeft, ArrowRight } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { FlowChapter } from '../../app/api/todayFeed';
import { ChapterBlock, formatWorldNo, useIsCjk } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { Kbd } from '../../app/kit/Kbd';
import { toneClass } from '../../app/kit/tone';
import { ChapterHeader } from './ChapterHeader';
import { chapterTone } from './chapterTone';
import { FlowChapterList } from './FlowChapterList';
import { shownWorlds } from './shownWorlds';
import { useChapterLabel } from './useChapterLabel';
import { useChapterListHeight } from './useChapterListHeight';
import type { Step } from './useChapterTurns';
import type { FlowLoadResult } from './useFlowChapters';
import './FlowChapterPanel.css';

/**
 * The index travels with the chapter because a group may stand in the flow twice, so the group
 * alone does not tell the position.
 */
export interface OpenChapter {
  readonly chapter: FlowChapter;
  readonly index: number;
}

interface Props {
  readonly chapters: readonly FlowChapter[];
  readonly current: OpenChapter;
  /** The chapter that gives way. */
  readonly previous?: OpenChapter;
  readonly hasMore: boolean;
  readonly onPick: (index: number) => void;
  readonly onStep: (delta: Step) => void;
  readonly onLoadMore: () => Promise<FlowLoadResult>;
}

/** The left-hand page: a chapter's own words, and the way to all others. */
export function FlowChapterPanel({ chapters, current, previous, hasMore, onPick, onStep, onLoadMore }: Props) {
  const { t } = useTranslation();
  const isCjk = useIsCjk();
  const labelOf = useChapterLabel();
  // Kept in state rather than a ref: when another heading mounts, the panel renders again and
  // useChapterListHeight receives the new element. Only the current chapter's heading is
  // registered.
  const [header, setHeader] = useState<HTMLElement | null>(null);
  const maxHeight = useChapterListHeight(header);

  const tone = chapterTone(current.chapter.group);
  // Undefined when no chapter is leaving. The old ground is drawn only if its tone differs, since
  // otherwise nothing would change behind the text.
  const previousTone = previous && chapterTone(previous.chapter.group);
  // The plus says that the count is not final: with 12 chapters loaded it reads "12+", and "12"
  // once there are no more.
  const total = `${formatWorldNo(chapters.length, 2)}${hasMore ? '+' : ''}`;
  const count = shownWorlds(current.chapter).length;
  // Zero is a real count, so the check further down compares with undefined instead of testing for
  // truth.
  const previousCount = previous && shownWorlds(previous.chapter).length;
  // Serves the old and the new line. Going from 8 worlds to 6 shows the leaving 8 beside the
  // arriving 6, and the key on the count mounts a fresh element. With equal counts the line stays
  // as it is.
  const countLine = (count: number) => t('翻章节 · 本章 {{count}} 个世界', { count });

  return (
    <ChapterBlock tone={tone} className="bq-flow-panel">
      {previousTone && previousTone !== tone && (
        <div className={cn('bq-flow-panel__ground', toneClass(previousTone))} aria-hidden="true" />
      )}
      {[previous, current].map(
        (open) =>
          open && (
            <ChapterHeader
              key={open.chapter.group.id}
              ref={open === current ? setHeader : undefined}
              chapter={open.chapter}
              index={open.index}
              total={total}
              label={labelOf(open.chapter.group)}
              isCjk={isCjk}
              phase={open === previous ? 'leaving' : previous && 'arriving'}
            />
          ),
      )}
      {/* The heading is another element for each chapter, which a screen reader would pass over. */}
      <p role="status" className="bq-sr-only">
        {current.chapter.group.name}
      </p>
      <FlowChapterList
        chapters={chapters}
        maxHeight={maxHeight}
        current={current.index}
        highlight={tone === 'acc' || tone === 'sun'}
        labelOf={labelOf}
        onPick={onPick}
        hasMore={hasMore}
        onLoadMore={onLoadMore}
      />
      <div className="bq-flow-panel__keys">
        <Kbd label={t('上一章')} onClick={() => onStep(-1)}>
          <ArrowLeft size={15} />
        </Kbd>
        <Kbd label={t('下一章')} onClick={() => onStep(1)}>
          <ArrowRight size={15} />
        </Kbd>
        <span className="bq-flow-panel__count">
          {previousCount !== undefined && previousCount !== count && (
            <span className="is-leaving" aria-hidden="true">
              {countLine(previousCount)}
            </span>
          )}
          <span key={count} className={cn(previous && previousCount !== count && 'is-arriving')}>
            {countLine(count)}
          </span>
        </span>
      </div>
    </ChapterBlock>
  );
}
