/*
 * Draws up to six new worlds, each as one button with a coloured plate, a tag, its picture and its
 * title, under a heading that counts them. It has no view for an empty list and would show a zero
 * count, so WeekScreen leaves it out then.
 */
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { AntonNumber, MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { toneClass } from '../../app/kit/tone';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import type { OpenWorld } from '../../catalogue/useOpenWorld';
import { WorldArtPlate } from '../../catalogue/WorldArtPlate';
import { WorldPoster } from './WorldPoster';
import './NewThisWeekSection.css';

const SHOWN = 6;

interface Props {
  readonly worlds: readonly WorldItem[];
  readonly onOpen: OpenWorld;
}

export function NewThisWeekSection({ worlds, onOpen }: Props) {
  const { t } = useTranslation();
  // Cut once for both the number and the list, so the heading cannot promise more than stands
  // below it: nine worlds give 06 and six buttons. The order is the caller's.
  const shown = worlds.slice(0, SHOWN);
  return (
    <section className="bq-feed-new">
      <header>
        <AntonNumber value={shown.length} digits={2} className="bq-accent" />
        <div>
          <MonoLabel className="bq-muted">{t('本周上新 · 不和精选重复')}</MonoLabel>
          <h3 className="bq-title" lang="en">
            New this week
          </h3>
        </div>
      </header>
      <ul>
        {shown.map((world, position) => (
          <li key={world.id}>
            <button type="button" onClick={() => onOpen(world, position)}>
              <WorldArtPlate seed={world.id} color={world.primaryColor} />
              <span className={cn('bq-feed-new__tag', toneClass('acc'))} lang="en">
                New
              </span>
              <WorldPoster world={world} />
              <b>
                <ZhWrapText title>{world.title}</ZhWrapText>
              </b>
            </button>
          </li>
        ))}
      </ul>
    </section>
  );
}
