/*
 * Draws the cover that stands above a list of worlds, from values that its caller has already
 * translated and counted. The worlds passed as hero feed two things: their colours go into the
 * seeded plate of the window, and up to three of them become live posters. Title fits the heading
 * to its space, within bounds that depend on the interface language. The header keeps no state of
 * its own.
 */
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { ChapterBlock, MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useIsZh, useLangOf } from '../../app/kit/interfaceLanguage';
import { RichText } from '../../app/kit/RichText';
import { type Tone, toneClass } from '../../app/kit/tone';
import { useAutoFitText } from '../../app/kit/useAutoFitText';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { LivePoster } from '../pictures/LivePoster';
import { SeededPlate } from '../pictures/SeededPlate';
import './CategoryHeader.css';

interface Props {
  readonly tone: Tone;
  readonly title: string;
  /** May hold emphasis and line breaks. */
  readonly subtitle?: string | null;
  readonly crumb: string;
  /** Huge, behind everything. */
  readonly bigNumber: string;
  readonly countLabel: string;
  /** Without it there is no chip. */
  readonly keptCount?: string | null;
  /**
   * Empty leaves out both the window and the posters. Of five worlds, all five give their colour
   * to the plate, but only the first three get a poster.
   */
  readonly hero: readonly WorldItem[];
  /** The same key, the same plate. */
  readonly plateKey: string;
  /** Nothing can be counted yet. */
  readonly isWaiting?: boolean;
}

/** Edges of the posters, from the front to the smallest. */
const POSTER_SIZES = [188, 176, 130] as const;

function Title({ children }: { readonly children: string }) {
  const isZh = useIsZh();
  const langOf = useLangOf();
  // A Chinese title may take two lines and shrinks from 96 to no less than 64; in other languages
  // it gets one line and may go from 88 down to 36, with the full text kept in the title
  // attribute.
  const [largest, smallest, mostLines] = isZh ? [96, 64, 2] : [88, 36, 1];
  const title = useAutoFitText<HTMLHeadingElement>(children, true, largest, smallest, 1, mostLines);
  return (
    <h1
      ref={title}
      lang={langOf(children)}
      className={cn('bq-title', 'bq-category-title', isZh && 'bq-category-title--zh')}
      title={isZh ? undefined : children}
    >
      <ZhWrapText title>{children}</ZhWrapText>
    </h1>
  );
}

/** The cover of a list of worlds: its name, its size, and the first ones looking out of a round window. */
export function CategoryHeader({
  tone,
  title,
  subtitle,
  crumb,
  bigNumber,
  countLabel,
  keptCount,
  hero,
  plateKey,
  isWaiting = false,
}: Props) {
  const { t } = useTranslation();
  const langOf = useLangOf();
  // On these two tones the count chip takes the inverse class; on the others it wears the ink tone
  // itself.
  const isDeep = tone === 'ink' || tone === 'cob';
  return (
    <ChapterBlock tone={tone} className={cn('bq-category-header', isWaiting && 'is-waiting')}>
      <span className="bq-category-number" aria-hidden="true">
        {bigNumber}
      </span>
      {hero.length > 0 && (
        <div className="bq-category-window">
          <SeededPlate seed={plateKey} colors={hero.map(({ primaryColor }) => primaryColor)} group />
        </div>
      )}
      <div className="bq-category-copy">
        <MonoLabel className="bq-category-crumb">{crumb}</MonoLabel>
        <Title>{title}</Title>
        {subtitle && (
          <p className="bq-em bq-category-subtitle" lang={langOf(subtitle)}>
            <RichText>{subtitle}</RichText>
          </p>
        )}
        <div className="bq-category-chips">
          <span className={cn('bq-category-chip', isDeep ? 'bq-category-chip--inverse' : toneClass('ink'))}>
            {countLabel}
          </span>
          {keptCount != null && (
            <span className="bq-category-chip bq-category-chip--outlined">
              {t('在架子上 {{count}}', { count: keptCount })}
            </span>
          )}
        </div>
      </div>
      {hero.slice(0, POSTER_SIZES.length).map((world, index) => (
        <div key={world.id} className="bq-category-poster">
          <LivePoster world={world} displayPx={POSTER_SIZES[index]} />
        </div>
      ))}
    </ChapterBlock>
  );
}
