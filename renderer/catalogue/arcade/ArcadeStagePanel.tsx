/*
 * Presents the selected level at large, with its poster, stage, number and title, and offers two
 * ways on: placing it on the desktop or opening its details. Both actions come from the caller,
 * and the panel keeps no state, so it follows the selection by its props alone.
 */
import { Play } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import { Button, formatWorldNo, MonoLabel } from '../../app/kit';
import { LivePoster } from '../pictures/LivePoster';
import { SeededPlate } from '../pictures/SeededPlate';
import { WorldTitle } from '../world/WorldTitle';
import './ArcadeStagePanel.css';

interface Props {
  readonly world: WorldCardRecord;
  /**
   * Ready-made text such as 1-3, shown both as the large figure, which is hidden from screen
   * readers, and in the label.
   */
  readonly stage: string;
  readonly onStart: () => void;
  readonly onDetail: () => void;
}

/** The chosen level, ready to start. */
export function ArcadeStagePanel({ world, stage, onStart, onDetail }: Props) {
  const { t } = useTranslation();
  // The number may be null, and then its part of the label is left out. The check is against null,
  // so a number of 0 would still be shown.
  const { id, title, worldNo, primaryColor } = world;
  return (
    <aside className="bq-arcade-stage">
      <SeededPlate seed={id} colors={[primaryColor]} variant={3} />
      <span className="bq-number bq-number--outline bq-arcade-figure" aria-hidden>
        {stage}
      </span>
      <div className="bq-arcade-screen">
        <LivePoster world={world} displayPx={270} className="bq-pixelated" />
      </div>
      <div className="bq-arcade-start">
        <MonoLabel className="bq-accent">
          Stage {stage}
          {worldNo !== null && ` · No.${formatWorldNo(worldNo)}`}
        </MonoLabel>
        <WorldTitle as="h2" width={270} largest={44}>
          {title}
        </WorldTitle>
        <Button icon={<Play fill="currentColor" />} onClick={onStart}>
          {t('START · 放到桌面')}
        </Button>
        <Button variant="outline" size="md" onClick={onDetail}>
          {t('详情')}
        </Button>
      </div>
    </aside>
  );
}
