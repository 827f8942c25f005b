/*
 * Draws a row of layout buttons and up to two columns of plain dots, for worlds at the left and
 * side cards at the right. It holds no state: the parent says what is current and whether the
 * controls are in sight, and a click on a button goes back through onLayout. The columns only show
 * a position and take no clicks.
 */
import type { CSSProperties } from 'react';
import { useTranslation } from 'react-i18next';
import { BEDSIDE_LAYOUTS, type BedsideLayout } from '../bedsidePrefs';
import type { BedsideStage } from '../canvas';
import { dotsAround, layoutDotsBottom } from './dots';
import { layoutNames } from './layoutNames';
import { releaseFocus } from './releaseFocus';
import './BedsideDots.css';

interface Props {
  readonly layout: BedsideLayout;
  readonly worldCount: number;
  /** -1: there are no others. */
  readonly worldIndex: number;
  /**
   * A column needs at least two cards, whereas the worlds' column appears for any index from 0 up.
   */
  readonly cardCount: number;
  readonly cardIndex: number;
  readonly visible: boolean;
  /**
   * Its scale sets the button size in canvas units: 24 from scale 1 upwards, 48 at scale 0.5,
   * which is still 24 pixels in the window.
   */
  readonly stage: BedsideStage;
  readonly onLayout: (layout: BedsideLayout) => void;
}

interface ColumnProps {
  readonly x: number;
  readonly count: number;
  readonly index: number;
}

/**
 * The dots carry places in the whole list, not in the column, so they compare directly with index.
 * For index 10 of 20 they run from 3 to 17.
 */
const DotColumn = ({ x, count, index }: ColumnProps) => (
  <div className="bq-bedside-dot-column" style={{ left: x }}>
    {dotsAround(index, count).map((dot) => (
      <i key={dot} data-current={dot === index} />
    ))}
  </div>
);

/** How many there are of everything, and where one stands. */
export function BedsideDots(props: Props) {
  const { layout, worldCount, worldIndex, cardCount, cardIndex, visible, stage, onLayout } = props;
  const { t } = useTranslation();
  // Never smaller than a finger in the window.
  const buttonSize = Math.max(24, 24 / stage.scale);
  return (
    <div className="bq-bedside-dots" data-visible={visible}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is made for forms */}
      <div
        role="group"
        aria-label={t('布局')}
        className="bedside-layout-dots"
        style={{ '--size': `${buttonSize}px`, bottom: layoutDotsBottom(stage, buttonSize) } as CSSProperties}
      >
        {BEDSIDE_LAYOUTS.map((each) => (
          <button
            key={each}
            type="button"
            title={t(layoutNames[each])}
            aria-label={t(layoutNames[each])}
            aria-pressed={each === layout}
            tabIndex={visible ? 0 : -1}
            onClick={(event) => {
              releaseFocus(event);
              onLayout(each);
            }}
          >
            <i data-current={each === layout} />
          </button>
        ))}
      </div>
      {worldIndex >= 0 && <DotColumn x={16} count={worldCount} index={worldIndex} />}
      {cardCount > 1 && <DotColumn x={840} count={cardCount} index={cardIndex} />}
    </div>
  );
}
