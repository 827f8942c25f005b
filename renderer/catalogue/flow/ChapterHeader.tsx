/*
 * Draws the heading of a chapter: its large figure, a line with position and label, the name, and
 * optional tagline and body. During a turn two of these can stand together, told apart by phase,
 * and the leaving one is hidden from screen readers. Tone, language and the length of the name
 * decide the styling.
 */
import type { CSSProperties, Ref } from 'react';
import type { FlowChapter } from '../../app/api/todayFeed';
import { AntonNumber, formatWorldNo, MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useIsZh, useLangOf } from '../../app/kit/interfaceLanguage';
import { RichText } from '../../app/kit/RichText';
import { toneClass } from '../../app/kit/tone';
import { useAutoFitText } from '../../app/kit/useAutoFitText';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { chapterTone } from './chapterTone';
import './ChapterHeader.css';

/**
 * Counted by name.length and inclusive, so a name of exactly 12 is still short. It is not
 * consulted once the title has been classed as CJK.
 */
const SHORT_NAME = 12;

interface Props {
  readonly chapter: FlowChapter;
  /**
   * Starts at zero; the figure and the line both show index + 1.
   */
  readonly index: number;
  /** How many chapters there are, as far as that is known. */
  readonly total: string;
  readonly label: string;
  /**
   * Passed in by the panel, not worked out from the name. A name for which langOf returns a
   * language does not get the CJK class.
   */
  readonly isCjk: boolean;
  /** While one chapter gives way to another. */
  readonly phase?: 'arriving' | 'leaving';
  readonly ref?: Ref<HTMLElement>;
}

/** The longest word has to fit on a line. */
const longestWord = (name: string): number => Math.max(...name.split(/[\s-]+/).map((word) => [...word].length));

/** What a chapter is called, and what it has to say. */
export function ChapterHeader({ chapter: { group }, index, total, label, isCjk, phase, ref }: Props) {
  const isZh = useIsZh();
  const langOf = useLangOf();
  const { name, tagline, body } = group;
  const title = useAutoFitText<HTMLHeadingElement>(name, isZh, 64, 48, 1.16);
  // Hands the word length to the stylesheet as a custom property. "Half-light garden" splits into
  // 4, 5 and 6 characters and gives 6.
  const style: CSSProperties & { '--longest': number } = { '--longest': longestWord(name) };
  return (
    <header
      ref={ref}
      className={cn('bq-flow-header', toneClass(chapterTone(group)), phase && `is-${phase}`)}
      aria-hidden={phase === 'leaving'}
    >
      <span className="bq-flow-header__figure" aria-hidden="true">
        <AntonNumber value={index + 1} digits={2} outline />
      </span>
      <MonoLabel>{`Chapter ${formatWorldNo(index + 1, 2)} / ${total} · ${label}`}</MonoLabel>
      <h2
        ref={title}
        lang={langOf(name)}
        className={cn('bq-title', isCjk && !langOf(name) ? 'is-cjk' : name.length <= SHORT_NAME && 'is-short')}
        style={style}
      >
        <ZhWrapText title>{name}</ZhWrapText>
      </h2>
      {tagline && (
        <p className="bq-flow-header__tagline" lang={langOf(tagline)}>
          <RichText segment>{tagline}</RichText>
        </p>
      )}
      {body && (
        <p className="bq-flow-header__body">
          <RichText segment>{body}</RichText>
        </p>
      )}
    </header>
  );
}
