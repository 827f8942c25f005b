/*
 * Draws the tabs that filter the shelf, one for everything, one for what stands on the desktop and
 * one per series found among the given worlds, with the desktop count beside them. It holds no
 * choice of its own: which tab is pressed follows from `selected` and `deskOnly`, and a press
 * hands both values back to the parent. The series are counted here from `worlds`, while the other
 * two numbers come in as props.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { ZhLabelText } from '../../app/kit/ZhLabelText';
import { useHorizontalStrip } from '../../app/motion/useHorizontalStrip';
import { useSeries } from '../lists/useSeries';
import './ShelfFilterBar.css';

interface Props {
  readonly worlds: readonly WorldItem[];
  /** Kept worlds; null until the shelf has been read. */
  readonly count: number | null;
  /**
   * Shown as a dash for as long as `count` is null, whatever its own value.
   */
  readonly deskCount: number;
  readonly deskOnly: boolean;
  /** A series. */
  readonly selected: number | null;
  readonly onDeskOnly: (deskOnly: boolean) => void;
  readonly onSelect: (series: number | null) => void;
}

interface TabProps {
  readonly isPressed: boolean;
  readonly onPress: () => void;
  readonly children: ReactNode;
}

const Tab = ({ isPressed, onPress, children }: TabProps) => (
  <button type="button" className="bq-shelf-tag bq-no-drag" aria-pressed={isPressed} onClick={onPress}>
    <ZhLabelText>{children}</ZhLabelText>
  </button>
);

/** How many worlds each series has here. */
function countSeries(worlds: readonly WorldItem[]): ReadonlyMap<number, number> {
  // Worlds without a series are left out: series ids 3, 3, null and 5 give 3 → 2 and 5 → 1.
  const counts = new Map<number, number>();
  for (const { primarySeriesId } of worlds)
    if (primarySeriesId != null) counts.set(primarySeriesId, (counts.get(primarySeriesId) ?? 0) + 1);
  return counts;
}

export function ShelfFilterBar({ worlds, count, deskCount, deskOnly, selected, onDeskOnly, onSelect }: Props) {
  const { t } = useTranslation();
  const { strip, edges } = useHorizontalStrip();
  const counts = countSeries(worlds);
  // The tabs keep the order of useSeries. A series without a world here gets none, so each one
  // drawn has its number in `counts`.
  const series = useSeries().filter(({ id }) => counts.has(id));
  // Of a shelf that hasn't been read there is nothing to count.
  const known = (value: number | null) => (count === null ? '–' : value);
  // A tab sets both filters at once, so that picking a series ends the desktop filter and the
  // other way round.
  const choose = (series: number | null, deskOnly: boolean) => () => {
    onSelect(series);
    onDeskOnly(deskOnly);
  };
  return (
    <div className="bq-shelf-filters">
      <div ref={strip} className={cn('bq-shelf-tags', edges.left && 'is-cut-left', edges.right && 'is-cut-right')}>
        <Tab isPressed={selected === null && !deskOnly} onPress={choose(null, false)}>
          {t('全部 · {{count}}', { count: known(count) })}
        </Tab>
        <Tab isPressed={deskOnly} onPress={choose(null, true)}>
          {t('在桌面上 · {{count}}', { count: known(deskCount) })}
        </Tab>
        {series.map(({ id, name }) => (
          <Tab key={id} isPressed={selected === id && !deskOnly} onPress={choose(id, false)}>
            {`${name} · ${counts.get(id)}`}
          </Tab>
        ))}
      </div>
      <MonoLabel className="bq-shelf-desk-count">
        <i className="bq-shelf-dot" />
        {t('桌面上 {{count}} 个', { count: known(deskCount) })}
      </MonoLabel>
    </div>
  );
}
