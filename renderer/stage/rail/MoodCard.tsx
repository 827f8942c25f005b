/*
 * Draws the day's mood as one large button: a name, an optional tagline and a row of up to three
 * posters with a count of the rest. A tagline decides the shape of the name, which gets one line
 * beside it and two without it. The interface language picks the sizes for useAutoFitText, whose
 * ref has to sit on the span around the name.
 */
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useIsZh, useLangOf } from '../../app/kit/interfaceLanguage';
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
  const langOf = useLangOf();
  const isZh = useIsZh();
  const isSingle = Boolean(tagline);
  const [largest, smallest, leading] = isZh ? [36, 24, 1.1] : [28, 18, 1.5];
  // On its one line a name gets smaller before it is cut: half of one says nothing.
  const title = useAutoFitText<HTMLSpanElement>(name, isZh || isSingle, largest, smallest, leading, isSingle ? 1 : 2);
  // The larger count wins, since a total may be absent or smaller than the list at hand: 5 worlds
  // with a total of 40 give 37, 5 with a total of 2 give 2. At zero or below no badge is drawn.
  const more = Math.max(total, worlds.length) - SHOWN;
  return (
    <button type="button" className={cn('bq-st-card bq-st-card--mood', toneClass('sun'))} onClick={onOpen}>
      <span className="bq-st-card__copy">
        <MonoLabel>{t('今日心情')}</MonoLabel>
        <span ref={title} lang={langOf(name)} className={cn('bq-title', isSingle && 'is-single')}>
          <ZhWrapText title>{name}</ZhWrapText>
        </span>
        {tagline && (
          <span className="bq-st-card__tagline" lang={langOf(tagline)}>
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
