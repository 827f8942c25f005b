import { Check } from 'lucide-react';
import { memo, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { cn } from '../../app/kit/cn';
import { LoadingLayer } from '../../app/kit/LoadingLayer';
import { useShownRows } from './useShownRows';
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

const COLUMNS = 6;
const STAGGER_MS = 20;
const LONGEST_DELAY_MS = 80;
/** Until the last tile of a new list has come in. */
const ENTRANCE_MS = 300;

function KeptBadge() {
  const { t } = useTranslation();
  return (
    <span className="bq-kept-badge">
      <Check size={12} />
      {t('在架子上')}
    </span>
  );
}

interface ResultProps<World extends WorldItem> extends Pick<Props<World>, 'onOpen' | 'onPlace'> {
  readonly world: World;
  readonly index: number;
  readonly kept: boolean;
}

function ResultCell<World extends WorldItem>({ world, index, kept, onOpen, onPlace }: ResultProps<World>) {
  return (
    <div
      className="bq-result-enter"
      style={{
        gridArea: `${Math.floor(index / COLUMNS) + 1} / ${(index % COLUMNS) + 1}`,
        animationDelay: `${Math.min(STAGGER_MS * index, LONGEST_DELAY_MS)}ms`,
      }}
    >
      <WorldTile
        world={world}
        index={index}
        size="md"
        onOpen={onOpen}
        onPlace={onPlace}
        badge={kept && <KeptBadge />}
      />
    </div>
  );
}

/** Scrolling draws the grid again with each row; most of its tiles stay as they are. */
const Result = memo(ResultCell) as typeof ResultCell;

/** True while a new list comes in. Tiles that come with a scroll are simply there. */
function useIsFresh(revision: number | string): boolean {
  const [settled, setSettled] = useState<typeof revision | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(revision), ENTRANCE_MS);
    return () => clearTimeout(timer);
  }, [revision]);
  return settled !== revision;
}

/** Worlds in rows of six. Tiles far out of view aren't there, but for the one with the focus. */
export function WorldResultsGrid<World extends WorldItem>({
  worlds,
  isKept,
  onOpen,
  onPlace,
  loading,
  stale,
  refreshing,
  revision,
}: Props<World>) {
  const rows = Math.ceil(worlds.length / COLUMNS);
  const { grid, shownRows } = useShownRows<HTMLDivElement>(rows);
  const isFresh = useIsFresh(revision);
  const placeRow = (row: number) =>
    worlds
      .slice(row * COLUMNS, (row + 1) * COLUMNS)
      .map((world, column) => (
        <Result
          key={`${revision}:${world.id}`}
          world={world}
          index={row * COLUMNS + column}
          kept={isKept(world)}
          onOpen={onOpen}
          onPlace={onPlace}
        />
      ));
  return (
    <LoadingLayer loading={loading}>
      <div
        ref={grid}
        className={cn('bq-results', isFresh && 'bq-results--fresh', stale && 'bq-results--stale')}
        style={{ height: `calc(${rows} * var(--row) - var(--gap))` }}
        aria-busy={refreshing}
      >
        {shownRows.flatMap(placeRow)}
      </div>
    </LoadingLayer>
  );
}
