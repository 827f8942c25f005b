/*
 * Draws a row of toggle buttons: three fixed selections first, then one for each group. It keeps
 * no selection of its own: a click passes the chip's id to the parent, and the pressed state comes
 * back through `selection`.
 */
import { useTranslation } from 'react-i18next';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { useHorizontalStrip } from '../../app/motion/useHorizontalStrip';
import type { DiscoverSelection } from './useDiscoverBrowse';
import './CategoryChips.css';

interface Props {
  readonly groups: readonly { readonly id: number; readonly name: string }[];
  readonly selection: DiscoverSelection;
  readonly onSelect: (id: DiscoverSelection) => void;
}

interface Chip {
  readonly id: DiscoverSelection;
  readonly name: string;
}

export function CategoryChips({ groups, selection, onSelect }: Props) {
  const { t } = useTranslation();
  const { strip, edges } = useHorizontalStrip();
  // The index in this array is what a click tracks: the first group is at 3, and another fixed
  // chip would shift every group.
  const chips: readonly Chip[] = [
    { id: 'all', name: t('全部') },
    { id: 'popular', name: t('热门') },
    { id: 'newest', name: t('最新') },
    ...groups,
  ];
  return (
    <fieldset
      ref={strip}
      className="bq-chips"
      aria-label={t('类别')}
      data-more-left={edges.left}
      data-more-right={edges.right}
    >
      {chips.map(({ id, name }, position) => (
        <button
          key={id}
          type="button"
          className="bq-chip bq-no-drag"
          aria-pressed={id === selection}
          onClick={({ currentTarget }) => {
            // Pulls a chip that is cut off at the edge fully into the strip; one already in full
            // view stays put.
            currentTarget.scrollIntoView({ block: 'nearest', inline: 'nearest' });
            trackHomeModule('category', position);
            onSelect(id);
          }}
        >
          {name}
        </button>
      ))}
    </fieldset>
  );
}
