/*
 * Draws the picture side of the detail page: a plate seeded by the world's id, its number, the
 * back button and the live preview above a caption. The frame around the preview carries data
 * attributes that mark it as the source for the desktop.
 */
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import { AntonNumber } from '../../app/kit';
import { fitTransform } from '../../app/media/fitTransform';
import { LibraryLivePreview } from '../pictures/LibraryLivePreview';
import { SeededPlate } from '../pictures/SeededPlate';
import { deskSourceMarks } from '../world/deskSourceMarks';
import { BackButton } from './BackButton';
import './DetailPreviewPane.css';

interface Props {
  readonly card: WorldCardRecord;
  /**
   * Null until the detail has come, and also when that detail has no bundle.
   */
  readonly bundlePath: string | null;
  readonly onBack: () => void;
}

/** The world at work. From here it flies to the desktop. */
export function DetailPreviewPane({ card, bundlePath, onBack }: Props) {
  const { t } = useTranslation();
  // The id seeds the plate, so the same world asks for the same pattern on each visit.
  const { id, worldNo, primaryColor, media } = card;
  return (
    <section className="bq-detail-preview" aria-label={card.title}>
      <SeededPlate seed={id} colors={[primaryColor]} />
      <AntonNumber value={worldNo} outline className="bq-detail-number" />
      <BackButton onClick={onBack} />
      <div className="bq-detail-clock" {...deskSourceMarks(card)} data-desk-fit={fitTransform(media.fit)}>
        <LibraryLivePreview card={card} bundlePath={bundlePath} />
      </div>
      <p className="bq-detail-caption">
        <i aria-hidden />
        {t('预览 · 放到桌面后实时走')}
      </p>
    </section>
  );
}
