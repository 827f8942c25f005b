import { ChevronRight } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { AntonNumber, MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useIsZh, useLangOf } from '../../app/kit/interfaceLanguage';
import { RichText } from '../../app/kit/RichText';
import { toneClass } from '../../app/kit/tone';
import { useAutoFitText } from '../../app/kit/useAutoFitText';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import type { TextKey } from '../../app/languages/resources';
import { type FeedGroup, MARKET_NAMES } from '../../catalogue/todayFeed';
import { WorldArtPlate } from '../../catalogue/WorldArtPlate';
import { StagePoster } from '../posters/StagePoster';

const DIMENSIONS: Readonly<Record<string, TextKey>> = { holiday: '节日', taste: '口味', scene: '场景', hobby: '爱好' };

interface Props {
  readonly group: FeedGroup;
  /** Place in the carousel, from 0. */
  readonly index: number;
  readonly dim: string | undefined;
  readonly market: string | undefined;
  readonly onOpen: () => void;
}

/** Today's chapter: its number, its name, and its first worlds rising from the edge. */
export function ChapterCard({ group, index, dim = '', market = '', onOpen }: Props) {
  const { t } = useTranslation();
  const langOf = useLangOf();
  const title = useAutoFitText<HTMLSpanElement>(group.name, useIsZh(), 44, 26, 1.14);
  const keys: readonly (TextKey | undefined)[] = ['今日推荐', MARKET_NAMES[market], DIMENSIONS[dim]];
  const label = keys.filter((key) => key !== undefined);
  const [first, second] = group.worlds;
  return (
    <button type="button" className={cn('bq-st-card bq-st-card--chapter', toneClass('acc'))} onClick={onOpen}>
      <AntonNumber value={index + 1} digits={2} outline className="bq-st-card__no" />
      <span className="bq-st-card__copy">
        <MonoLabel>{label.map((key) => t(key)).join(' · ')}</MonoLabel>
        <span ref={title} lang={langOf(group.name)} className="bq-title">
          <ZhWrapText title>{group.name}</ZhWrapText>
        </span>
        {group.tagline && (
          <span className="bq-st-card__tagline" lang={langOf(group.tagline)}>
            <RichText segment>{group.tagline}</RichText>
          </span>
        )}
      </span>
      <span className="bq-st-card__plate">
        <WorldArtPlate seed={group.key} color={group.color ?? first?.primaryColor} />
      </span>
      <span className="bq-st-card__pair">
        <StagePoster world={first ?? null} />
        <StagePoster world={second ?? null} />
      </span>
      <span className="bq-st-card__go">
        {t('去看看')}
        <ChevronRight size={15} />
      </span>
    </button>
  );
}
