/*
 * Lays the dots and the two pairs of arrows over the canvas and feeds them from the overlay state
 * it is given. Worlds step by the cycle's own function and side cards by stepCard, while a chosen
 * layout goes to switchBedsideLayout, which also resets placement and clock size. A running hint
 * keeps its dots and arrows in sight even when the pointer rests.
 */
import { useTranslation } from 'react-i18next';
import { useActiveClock } from '../../worlds/activeClock';
import type { BedsidePreferences } from '../bedsidePrefs';
import { canvasBox } from '../canvasBox';
import { useBedsideStage } from '../useBedsideStage';
import { BedsideDots } from './BedsideDots';
import { switchBedsideLayout } from './switchBedsideLayout';
import type { BedsideOverlay } from './useBedsideOverlay';
import { WorldSwitcher } from './WorldSwitcher';

interface Props {
  readonly prefs: BedsidePreferences;
  readonly overlay: BedsideOverlay;
}

/** Dots, arrows and hints around the clock, and the hand that moves the side card. */
export function BedsideNavigation({ prefs: { layout }, overlay }: Props) {
  const { t } = useTranslation();
  const stage = useBedsideStage();
  // Undefined while there is no active clock; switching the layout then just leaves out the
  // clock's size.
  const clockScale = useActiveClock()?.clockScale;
  const { cards, worlds, visible, hint, cardHint, stepCard } = overlay;
  // Counting no cards outside "l1" takes away both their dots and their arrows.
  const cardCount = layout === 'l1' ? cards.cards.length : 0;
  return (
    <div className="bq-bedside-canvas" style={canvasBox(stage)}>
      <BedsideDots
        layout={layout}
        worldCount={worlds.list?.length ?? 0}
        worldIndex={worlds.index}
        cardCount={cardCount}
        cardIndex={cards.index}
        visible={visible || hint}
        stage={stage}
        onLayout={(next) => switchBedsideLayout(next, clockScale)}
      />
      {worlds.index >= 0 && (
        <WorldSwitcher
          x={16}
          count={worlds.list?.length ?? 0}
          visible={visible || hint}
          labels={[t('上一个世界'), t('下一个世界')]}
          hint={hint ? t('上下滚动或按 ↑ ↓ 切换世界 · ← → 切换布局') : undefined}
          step={worlds.step}
        />
      )}
      {cardCount > 1 && (
        <WorldSwitcher
          x={840}
          count={cardCount}
          visible={visible || cardHint}
          labels={[t('上一张侧卡'), t('下一张侧卡')]}
          hint={cardHint ? t('右半边上下滚动或按 ↑ ↓ 切换侧卡') : undefined}
          hintDirection="left"
          step={stepCard}
        />
      )}
    </div>
  );
}
