/*
 * Draws the place of a world that isn't kept, with a question mark and a caption that are there
 * from the start. The silhouette of its poster joins them only near the screen, and only if a
 * world was given.
 */
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { useNearView } from '../../app/motion/useNearView';
import { LibraryPoster } from '../LibraryPoster';
import './ShelfSilhouette.css';

/** The place of a world that isn't kept yet. */
export function ShelfSilhouette({ world }: { readonly world?: WorldItem }) {
  const { t } = useTranslation();
  const { place, isNear } = useNearView();
  const caption = t('还没拧到');
  return (
    <div ref={place} className="bq-shelf-silhouette" title={caption}>
      {isNear && world && <LibraryPoster world={world} silhouette />}
      <span className="bq-shelf-question" aria-hidden="true">
        ?
      </span>
      <span className="bq-shelf-caption">{caption}</span>
    </div>
  );
}
