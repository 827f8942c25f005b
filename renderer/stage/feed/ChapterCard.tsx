/*
 * Shows one chapter as a block with a label, its name and, where there is room, tagline and body.
 * `useChapterCopyFit` gets the two texts and returns refs for the copy's elements along with a
 * fit. The fit decides how many lines the tagline keeps and whether the body shows. Text that is
 * left out stays in the tree with the class `is-out`, so its ref stays attached.
 */
import { useTranslation } from 'react-i18next';
import { formatWorldNo, MonoLabel, useIsCjk } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useLangOf } from '../../app/kit/interfaceLanguage';
import { RichText } from '../../app/kit/RichText';
import type { Tone } from '../../app/kit/tone';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import type { TextKey } from '../../app/languages/resources';
import type { FeedGroup } from '../../catalogue/todayFeed';
import { GroupBlock, worldCount } from './GroupBlock';
import { useChapterCopyFit } from './useChapterCopyFit';
import './ChapterCard.css';

/**
 * Holds translation keys, not finished text, so a label must go through `t`. A `dim` that is not
 * listed finds nothing, and the label then consists of the chapter number alone.
 */
const DIMENSIONS: Readonly<Record<string, TextKey>> = {
  holiday: '节日',
  taste: '地区口味',
  scene: '生活场景',
  hobby: '爱好',
};

interface Props {
  readonly group: FeedGroup;
  /** Place among today's chapters, from 0. */
  readonly index: number;
  readonly tone: Tone;
  readonly onOpen: () => void;
}

/** One of today's chapters, with as much of its text as its name leaves room for. */
export function ChapterCard({ group, index, tone, onOpen }: Props) {
  const { t } = useTranslation();
  // The name gets `is-cjk` only if `langOf` gives it no language of its own.
  const isCjk = useIsCjk();
  const langOf = useLangOf();
  const { name, tagline, dim = '' } = group;
  // A body that merely repeats the tagline is dropped before measuring, so the same text neither
  // shows twice nor takes up room.
  const body = group.body === tagline ? undefined : group.body;
  const copy = useChapterCopyFit(tagline, body);
  // With 0 lines the tagline is marked as out and gets no line clamp; any other number becomes the
  // clamp.
  const { lines, body: hasBody } = copy.fit;
  const dimension = DIMENSIONS[dim];
  return (
    <GroupBlock
      group={group}
      tone={tone}
      figure={index + 1}
      digits={2}
      seed={group.key}
      tag={t('{{n}} 个世界 →', { n: worldCount(group) })}
      onOpen={onOpen}
      className="bq-feed-chapter"
    >
      <span ref={copy.copy} className="bq-feed-chapter__copy">
        <MonoLabel>
          {[`Chapter ${formatWorldNo(index + 1, 2)}`, ...(dimension ? [t(dimension)] : [])].join(' · ')}
        </MonoLabel>
        <span ref={copy.title} lang={langOf(name)} className={cn('bq-title', isCjk && !langOf(name) && 'is-cjk')}>
          <ZhWrapText title>{name}</ZhWrapText>
        </span>
        {tagline && (
          <span
            ref={copy.tagline}
            lang={langOf(tagline)}
            className={cn('bq-feed-chapter__tagline', lines === 0 && 'is-out')}
            style={{ WebkitLineClamp: lines || undefined }}
          >
            <RichText segment>{tagline}</RichText>
          </span>
        )}
        {body && (
          <span ref={copy.body} className={cn('bq-feed-chapter__body', !hasBody && 'is-out')}>
            <RichText segment>{body}</RichText>
          </span>
        )}
      </span>
    </GroupBlock>
  );
}
