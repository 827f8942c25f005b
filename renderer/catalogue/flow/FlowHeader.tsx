/*
 * Draws the bar over the worlds: a label for the current feed, buttons for the previous and next
 * chapter, and ways to the arcade, a category and the full catalogue. Stepping is left to the
 * parent, while the other buttons navigate on their own.
 */
import { ChevronLeft, ChevronRight, Gamepad2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { Button, MonoLabel } from '../../app/kit';
import { PATHS } from '../../app/navigation/paths';
import { categoryGroups, type TodayFeed } from '../todayFeed';
import { usePublishedCount } from '../usePublishedCount';
import type { Step } from './useChapterTurns';
import { useFlowLabel } from './useFlowLabel';
import './FlowHeader.css';

interface Props {
  /**
   * May be null, and is passed on as it is to the label and category lookups.
   */
  readonly today: TodayFeed | null;
  readonly onStep: (delta: Step) => void;
}

/** The line over the worlds: where this is, and where else to go. */
export function FlowHeader({ today, onStep }: Props) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const label = useFlowLabel(today);
  // Null means the number is not known, and the button then reads without one. A count of zero
  // would still be shown.
  const count = usePublishedCount();
  const categories = categoryGroups(today);
  // Undefined for an empty list, which hides the category button. The button opens this first
  // category, though its label counts them all.
  const [firstCategory] = categories;
  // Shared look of the outlined buttons. The const assertion keeps the values as literal types
  // instead of widening them to string.
  const pill = { variant: 'outline', size: 'sm' } as const;
  return (
    <div className="bq-flow-bar">
      <MonoLabel>{label}</MonoLabel>
      <Button
        {...pill}
        icon={<ChevronLeft />}
        className="is-round"
        aria-label={t('上一章')}
        onClick={() => onStep(-1)}
      />
      <Button
        {...pill}
        icon={<ChevronRight />}
        className="is-round"
        aria-label={t('下一章')}
        onClick={() => onStep(1)}
      />
      <Button
        {...pill}
        icon={<Gamepad2 />}
        className="is-arcade"
        aria-label={t('像素游戏厅')}
        title={t('像素游戏厅')}
        onClick={() => void navigate(PATHS.arcade)}
      >
        <span>{t('像素游戏厅')}</span>
      </Button>
      {firstCategory && (
        <Button {...pill} onClick={() => void navigate(PATHS.category(firstCategory.id))}>
          {t('类别 {{count}}', { count: categories.length })}
        </Button>
      )}
      <Button variant="ink" size="sm" onClick={() => void navigate(PATHS.category('all'))}>
        {count === null ? t('全部 →') : t('全部 {{count}} →', { count })}
      </Button>
    </div>
  );
}
