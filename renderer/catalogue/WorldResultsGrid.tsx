/*
 * Lays out a list of worlds as tiles that come in one after another, under a loading layer. It
 * keeps no state: the caller says which worlds are kept and what opening or placing one does. The
 * revision is part of each tile's key, so a new revision mounts every tile afresh and its entrance
 * plays again, while worlds added under the same revision leave the mounted tiles alone.
 */
import { Check } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../app/api/worldCard';
import { cn } from '../app/kit/cn';
import { LoadingLayer } from '../app/kit/LoadingLayer';
import { WorldTile } from './WorldTile';
import './WorldResultsGrid.css';

interface Props<World extends WorldItem> {
  readonly worlds: readonly World[];
  readonly isKept: (world: World) => boolean;
  readonly onOpen: (world: World) => void;
  readonly onPlace: (world: World) => void;
  readonly loading: boolean;
  /** These are still the worlds of the query before. */
  readonly stale: boolean;
  readonly refreshing: boolean;
  /** Another one: another list, which comes in afresh. */
  readonly revision: number | string;
}

const STAGGER_MS = 20;
/**
 * Caps the stagger: the tiles at index 0 to 4 wait 0, 20, 40, 60 and 80 ms, and later ones wait 80
 * ms too.
 */
const LONGEST_DELAY_MS = 80;

function KeptBadge() {
  const { t } = useTranslation();
  return (
    <span className="bq-kept-badge">
      <Check size={12} />
      {t('在架子上')}
    </span>
  );
}

export const WorldResultsGrid = <World extends WorldItem>({
  worlds,
  isKept,
  onOpen,
  onPlace,
  loading,
  stale,
  refreshing,
  revision,
}: Props<World>) => (
  <LoadingLayer loading={loading}>
    <div className={cn('bq-results', stale && 'bq-results--stale')} aria-busy={refreshing}>
      {worlds.map((world, index) => (
        <div
          key={`${revision}:${world.id}`}
          className="bq-result-enter"
          style={{ animationDelay: `${Math.min(STAGGER_MS * index, LONGEST_DELAY_MS)}ms` }}
        >
          <WorldTile
            world={world}
            index={index}
            size="md"
            onOpen={onOpen}
            onPlace={onPlace}
            badge={isKept(world) && <KeptBadge />}
          />
        </div>
      ))}
    </div>
  </LoadingLayer>
);
