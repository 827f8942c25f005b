import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useIsZh } from '../../app/kit/interfaceLanguage';
import { RichText } from '../../app/kit/RichText';
import { toneClass } from '../../app/kit/tone';
import { useAutoFitText } from '../../app/kit/useAutoFitText';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import type { FeedGroup } from '../../catalogue/todayFeed';
import { StagePoster } from '../posters/StagePoster';

const SHOWN = 3;

interface Props {
  readonly mood: FeedGroup;
  readonly onOpen: () => void;
}

export function MoodCard({ mood: { name, tagline, worlds, total = 0 }, onOpen }: Props) {
  const { t } = useTranslation();
  const title = useAutoFitText<HTMLSpanElement>(name, useIsZh(), 36, 24, 1.1, tagline ? 1 : 2);
  const more = Math.max(total, worlds.length) - SHOWN;
  return (
    <button type="button" className={cn('bq-st-card bq-st-card--mood', toneClass('sun'))} onClick={onOpen}>
      <span className="bq-st-card__copy">
        <MonoLabel>{t('今日心情')}</MonoLabel>
        <span ref={title} className={cn('bq-title', tagline && 'is-single')}>
          <ZhWrapText title>{name}</ZhWrapText>
        </span>
        {tagline && (
          <span className="bq-st-card__tagline">
            <RichText segment>{tagline}</RichText>
          </span>
        )}
      </span>
      <span className="bq-st-card__row">
        {worlds.slice(0, SHOWN).map((world) => (
          <span key={world.id}>
            <StagePoster world={world} />
          </span>
        ))}
        {more > 0 && <b>+{more}</b>}
      </span>
    </button>
  );
}
