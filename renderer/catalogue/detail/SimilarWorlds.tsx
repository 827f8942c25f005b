/*
 * Shows a short row of similar worlds as buttons, each with a seeded plate under the poster, and
 * hands the pressed world to the caller.
 */
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { formatWorldNo, MonoLabel } from '../../app/kit';
import { LibraryPoster } from '../LibraryPoster';
import { SeededPlate } from '../pictures/SeededPlate';
import './SimilarWorlds.css';

interface Props {
  readonly worlds: readonly WorldItem[];
  readonly onOpen: (world: WorldItem) => void;
}

/**
 * Upper limit of the row: of ten worlds the first four appear, in the order given.
 */
const SHOWN = 4;

/**
 * The heading is drawn even for an empty list, so DetailInfoPanel leaves the section out when
 * there are none.
 */
export function SimilarWorlds({ worlds, onOpen }: Props) {
  const { t } = useTranslation();
  return (
    <section className="bq-similar">
      <h2>
        <MonoLabel>{t('相似的小世界')}</MonoLabel>
      </h2>
      <div className="bq-similar-row">
        {worlds.slice(0, SHOWN).map((world, index) => (
          <button
            key={world.id}
            type="button"
            className="bq-no-drag"
            aria-label={world.title}
            title={world.title}
            onClick={() => onOpen(world)}
          >
            <SeededPlate seed={world.id} colors={[world.primaryColor]} variant={index} />
            <LibraryPoster world={world} />
            <span>{world.worldNo != null && formatWorldNo(world.worldNo)}</span>
          </button>
        ))}
      </div>
    </section>
  );
}
