/*
 * Draws the content of one world's row in the search results: picture, title with the match
 * marked, and a line with series and number. Selection decides the rest. A selected row gets the
 * details hint and a button that calls onPlace, while an unselected one may show that the world is
 * on the shelf.
 */
import { Check } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { formatWorldNo } from '../../app/kit';
import { Kbd } from '../../app/kit/Kbd';
import { LivePoster } from '../pictures/LivePoster';
import { SeededPlate } from '../pictures/SeededPlate';
import { MatchedText } from './MatchedText';
import { placeKeys } from './placeKeys';

interface Props {
  readonly world: WorldItem;
  readonly index: number;
  readonly query: string;
  readonly seriesName: string | undefined;
  readonly selected: boolean;
  /**
   * Has no effect while the row is selected, as the details hint then takes that place.
   */
  readonly kept: boolean;
  readonly disabled: boolean;
  readonly onPlace: () => void;
}

export function WorldResult({ world, index, query, seriesName, selected, kept, disabled, onPlace }: Props) {
  const { t } = useTranslation();
  // Only null and undefined count as no number, so 0 would still be shown. An undefined number or
  // series name is filtered out before the join, which leaves no stray dot between them.
  const number = world.worldNo == null ? undefined : `No.${formatWorldNo(world.worldNo)}`;
  return (
    <>
      <div className="bq-search-run">
        <span className="bq-search-thumb">
          <SeededPlate seed={world.id} colors={[world.primaryColor]} variant={index} />
          <LivePoster world={world} className="bq-search-poster" />
        </span>
        <span className="bq-search-name">
          <span>
            <MatchedText text={world.title} query={query} />
          </span>
          <small>{[seriesName, number].filter(Boolean).join(' · ')}</small>
        </span>
        {selected && (
          <span className="bq-search-hint">
            <Kbd>↵</Kbd>
            {t('详情')}
          </span>
        )}
        {!selected && kept && (
          <span className="bq-search-hint bq-search-kept">
            <Check size={15} />
            {t('在架子上')}
          </span>
        )}
      </div>
      {selected && (
        <button
          type="button"
          tabIndex={-1}
          className="bq-search-place"
          disabled={disabled}
          onClick={(event) => {
            // The button's click ends here, so a click handler on an element around it doesn't run
            // as well.
            event.stopPropagation();
            onPlace();
          }}
        >
          <Kbd>{placeKeys()}</Kbd>
          {t('放到桌面')}
        </button>
      )}
    </>
  );
}
