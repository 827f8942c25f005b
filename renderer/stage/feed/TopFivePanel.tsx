/*
 * Draws up to five worlds as an ordered list, each row one button with rank, picture and title.
 * Nothing is sorted here: the order of the list is the ranking. A world's number appears only if
 * it has one, and 0 would count as one.
 */
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { AntonNumber, formatWorldNo, MonoLabel } from '../../app/kit';
import type { OpenWorld } from '../../catalogue/useOpenWorld';
import { WorldPoster } from './WorldPoster';
import './TopFivePanel.css';

const SHOWN = 5;

interface Props {
  readonly worlds: readonly WorldItem[];
  /**
   * Gets the place counted from 0, while the row shows it plus one: the fifth row reads 5 and
   * reports 4.
   */
  readonly onOpen: OpenWorld;
}

export function TopFivePanel({ worlds, onOpen }: Props) {
  const { t } = useTranslation();
  return (
    <section className="bq-feed-top">
      <MonoLabel className="bq-muted">{t('Top 5 · 本周推荐')}</MonoLabel>
      <h3 className="bq-title" lang="en">
        On desks now
      </h3>
      <ol>
        {worlds.slice(0, SHOWN).map((world, position) => (
          <li key={world.id}>
            <button type="button" onClick={() => onOpen(world, position)}>
              <AntonNumber value={position + 1} digits={1} outline />
              <WorldPoster world={world} />
              <span className="bq-feed-top__names">
                <b>{world.title}</b>
                {world.worldNo != null && <MonoLabel className="bq-muted">No.{formatWorldNo(world.worldNo)}</MonoLabel>}
              </span>
            </button>
          </li>
        ))}
      </ol>
    </section>
  );
}
