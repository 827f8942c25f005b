/*
 * Draws up to six picks as one chapter block, with the copy first and then a list of worlds, each
 * one button. A world's English name leads where it has one, and the title follows only if it
 * differs; otherwise the title leads alone.
 */
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { AntonNumber, ChapterBlock, formatWorldNo, MonoLabel } from '../../app/kit';
import type { OpenWorld } from '../../catalogue/useOpenWorld';
import { WorldPoster } from './WorldPoster';
import './GlobalPicksSection.css';

const SHOWN = 6;

interface Props {
  readonly picks: readonly WorldItem[];
  /**
   * Comes from the caller, because it depends on how many chapters stand before this block. The
   * large figure is hidden from screen readers, which get the number from the label instead.
   */
  readonly chapterNo: number;
  /**
   * Gets the place in the row counted from 0, so the sixth pick reports 5.
   */
  readonly onOpen: OpenWorld;
}

/** The week's picks, the same ones all over the world. */
export function GlobalPicksSection({ picks, chapterNo, onOpen }: Props) {
  const { t } = useTranslation();
  return (
    <ChapterBlock tone="cob" className="bq-feed-picks">
      <div className="bq-feed-picks__copy">
        <span className="bq-feed-picks__figure" aria-hidden="true">
          <AntonNumber value={chapterNo} digits={2} outline />
        </span>
        <MonoLabel>{`Chapter ${formatWorldNo(chapterNo, 2)} · ${t('全球精选 · 每周一换')}`}</MonoLabel>
        <h3 className="bq-title">{t('全球精选')}</h3>
        <p className="bq-em">{t('精选小世界标题')}</p>
        <small>{t('做得最好的小世界，全球同一排。')}</small>
      </div>
      <ul className="bq-feed-picks__worlds">
        {picks.slice(0, SHOWN).map((world, position) => (
          <li key={world.id}>
            <button type="button" onClick={() => onOpen(world, position)}>
              <span className="bq-feed-picks__disc">
                <WorldPoster world={world} />
              </span>
              <b className="bq-title" lang={world.nameEn ? 'en' : undefined}>
                {world.nameEn || world.title}
              </b>
              {world.nameEn && world.nameEn !== world.title && <small>{world.title}</small>}
            </button>
          </li>
        ))}
      </ul>
    </ChapterBlock>
  );
}
