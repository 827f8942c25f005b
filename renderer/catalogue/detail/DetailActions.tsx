/*
 * Draws the row of buttons that act on one world: bring it to the desktop, show it fullscreen,
 * keep it on the shelf. The row holds no state of its own. Flags from the parent choose labels and
 * looks, and presses go back up through the callbacks. Fullscreen is offered only where
 * canFullscreen accepts the clock type.
 */
import { Check, Maximize, Monitor } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import { canFullscreen } from '../../../shared/clockTypes';
import { Button } from '../../app/kit';
import { KeepIcon } from '../world/KeepIcon';
import './DetailActions.css';

export interface DetailActionsProps {
  readonly card: WorldCardRecord;
  readonly kept: boolean;
  readonly onDesk: boolean;
  readonly onPlace: () => void;
  readonly onFullscreen: () => void;
  readonly onShowDesk: () => void;
  readonly onKeep: () => void;
}

/**
 * Whichever button is drawn carries data-desk-place-button, so a lookup by that attribute works
 * before and after placing.
 */
function PlaceButton({ onDesk, onPlace, onShowDesk }: Pick<DetailActionsProps, 'onDesk' | 'onPlace' | 'onShowDesk'>) {
  const { t } = useTranslation();
  return onDesk ? (
    <Button className="bq-detail-place" variant="ink" icon={<Check />} data-desk-place-button onClick={onShowDesk}>
      {t('在桌面上 · 去看看')}
    </Button>
  ) : (
    <Button className="bq-detail-place" icon={<Monitor />} data-desk-place-button onClick={onPlace}>
      {t('放到桌面')}
    </Button>
  );
}

function KeepButton({ card, kept, onKeep }: Pick<DetailActionsProps, 'card' | 'kept' | 'onKeep'>) {
  const { t } = useTranslation();
  // Only null rules a world out. An undefined clockId, which useWorldDetail may still fill in,
  // leaves the button enabled.
  const canBeKept = card.clockId !== null;
  // Being unable to keep it outranks kept, so a null clockId gives the refusal text either way.
  const label = t(!canBeKept ? '这款收不进架子' : kept ? '移出架子' : '收进架子');
  return (
    <Button
      variant={kept ? 'primary' : 'outline'}
      disabled={!canBeKept}
      aria-label={label}
      aria-pressed={kept}
      title={label}
      onClick={onKeep}
    >
      <KeepIcon kept={kept} />
    </Button>
  );
}

export function DetailActions({ card, kept, onDesk, onPlace, onFullscreen, onShowDesk, onKeep }: DetailActionsProps) {
  const { t } = useTranslation();
  return (
    <div className="bq-detail-actions">
      <PlaceButton onDesk={onDesk} onPlace={onPlace} onShowDesk={onShowDesk} />
      {canFullscreen(card.clockType) && (
        <Button variant="outline" icon={<Maximize />} aria-label={t('全屏')} title={t('全屏')} onClick={onFullscreen} />
      )}
      <KeepButton card={card} kept={kept} onKeep={onKeep} />
    </div>
  );
}
