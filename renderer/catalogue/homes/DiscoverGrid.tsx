/*
 * Lays the worlds out as tiles and works out for each one its width, badge and label. Width
 * follows from the index alone, badges are chosen block by block from today's lists, and the label
 * comes from the series or else from the clock type. The tiles get finished texts and one shared
 * callback for opening a world.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import { isCalendar, isDecor } from '../../../shared/clockTypes';
import type { FeedGroup, TodayFeed } from '../todayFeed';
import { useOpenWorld } from '../useOpenWorld';
import { DiscoverGridTile } from './DiscoverGridTile';
import { discoverBadges } from './discoverBadges';
import type { DiscoverSelection } from './useDiscoverBrowse';
import './DiscoverGrid.css';

interface Props {
  readonly worlds: readonly WorldCardRecord[];
  readonly today: TodayFeed | null;
  readonly groups: readonly FeedGroup[];
  readonly selection: DiscoverSelection;
}

/** Two rows: wide, narrow, narrow, then narrow, narrow, wide. */
const BLOCK = 6;
/**
 * Remainders 0 and 5 are wide. Of the indexes 0 to 6 these are 0, 5 and 6, because 6 opens the
 * next block.
 */
const isWide = (index: number): boolean => index % BLOCK === 0 || index % BLOCK === BLOCK - 1;

const idsOf = (worlds: readonly { readonly id: number }[] = []): ReadonlySet<number> =>
  new Set(worlds.map(({ id }) => id));

/** Where every world shown has a mark, the mark says nothing. */
function useBadges({ worlds, today, selection }: Omit<Props, 'groups'>) {
  return useMemo(() => {
    // An empty set switches a mark off. Without a feed `today?.top5` is undefined, and the default
    // of `idsOf` gives an empty set as well.
    const popular = idsOf(selection === 'popular' ? [] : today?.top5);
    const fresh = idsOf(selection === 'newest' ? [] : today?.newThisWeek);
    // Seven worlds make two blocks, one of six and one of a single world.
    const blocks = Array.from({ length: Math.ceil(worlds.length / BLOCK) }, (_, block) =>
      worlds.slice(block * BLOCK, (block + 1) * BLOCK),
    );
    // Flattening keeps the order and gives one entry per world, null included, so the grid can
    // read `badges[index]`.
    return blocks.flatMap((block) => discoverBadges(block, popular, fresh));
  }, [worlds, today, selection]);
}

function useLabelOf(groups: readonly FeedGroup[]): (world: WorldCardRecord) => string {
  const { t } = useTranslation();
  const names = useMemo(() => new Map(groups.map(({ id, name }) => [id, name])), [groups]);
  return ({ primarySeriesId, clockType }) => {
    // A series that isn't among the groups yields no name, and the clock type decides instead.
    const name = primarySeriesId != null && names.get(primarySeriesId);
    if (name) return name;
    if (isCalendar(clockType)) return t('日历');
    return isDecor(clockType) ? t('装饰') : '';
  };
}

export function DiscoverGrid({ worlds, today, groups, selection }: Props) {
  const { t } = useTranslation();
  const badges = useBadges({ worlds, today, selection });
  const labelOf = useLabelOf(groups);
  const open = useOpenWorld('grid');
  const texts = { popular: t('热门'), new: 'NEW' };
  return (
    <div className="bq-discover-grid">
      {worlds.map((world, index) => {
        const badge = badges[index];
        return (
          <DiscoverGridTile
            key={world.id}
            world={world}
            index={index}
            wide={isWide(index)}
            badge={badge ? texts[badge] : null}
            label={labelOf(world)}
            onOpen={open}
          />
        );
      })}
    </div>
  );
}
