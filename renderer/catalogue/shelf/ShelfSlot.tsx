/*
 * Draws a kept world as a slot with its poster, its number, a label while it stands on the desktop
 * and a panel of actions. The slot mounts these parts in steps: a bare button at first, the poster
 * once it is near the screen, and the panel after a first touch. It changes nothing itself, but
 * hands the world to the callbacks of SlotActions.
 */
import { Monitor } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { Button, formatWorldNo } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useNearView } from '../../app/motion/useNearView';
import { usePresence } from '../../app/motion/usePresence';
import { LivePoster } from '../pictures/LivePoster';
import { LEAVE_MS } from './usePresentItems';
import './ShelfSlot.css';

export interface SlotActions {
  readonly onOpen: (world: WorldItem) => void;
  readonly onPlace: (world: WorldItem) => void;
  readonly onTakeDown: (world: WorldItem) => void;
}

interface Props extends SlotActions {
  readonly world: WorldItem;
  readonly onDesk: boolean;
}

function DeskLabel({ onDesk }: Pick<Props, 'onDesk'>) {
  const { t } = useTranslation();
  // The label may outlast `onDesk`: while "exiting" it is still drawn with its leaving class, and
  // it goes when `mounted` turns false.
  const { mounted, phase, onAnimationEnd } = usePresence(onDesk, LEAVE_MS);
  if (!mounted) return null;
  return (
    <span className={cn('bq-shelf-on-desk', phase === 'exiting' && 'is-leaving')} onAnimationEnd={onAnimationEnd}>
      <i className="bq-shelf-dot" />
      {t('在桌面上')}
    </span>
  );
}

/**
 * Both captions of the first button are in the page at all times, and aria-hidden keeps the one
 * that doesn't apply from screen readers. The click follows the same flag: onTakeDown for a world
 * on the desktop, onPlace for any other.
 */
function SlotPanel({ world, onDesk, onOpen, onPlace, onTakeDown }: Props) {
  const { t } = useTranslation();
  return (
    <div className="bq-shelf-panel">
      <b>{world.title}</b>
      <Button
        size="sm"
        variant={onDesk ? 'outline' : 'primary'}
        className="bq-shelf-action"
        onClick={() => (onDesk ? onTakeDown : onPlace)(world)}
      >
        <span aria-hidden={onDesk}>
          <Monitor />
          {t('放到桌面')}
        </span>
        <span aria-hidden={!onDesk}>{t('从桌面拿下')}</span>
      </Button>
      <Button size="sm" variant="outline" onClick={() => onOpen(world)}>
        {t('详情')}
      </Button>
    </div>
  );
}

/** A kept world on its board. Far from the screen it is no more than its name. */
export function ShelfSlot(props: Props) {
  const { world, onDesk, onOpen } = props;
  // The element with this ref and the button in it are rendered far from the screen too, so a slot
  // can be focused and opened by its title before its poster is there.
  const { place, isNear } = useNearView();
  // Hundreds of slots, and one hand: the panel comes with the first touch.
  const [isTouched, setTouched] = useState(false);
  // Never set back: a slot that was touched gets its panel again when it returns near the screen.
  const touch = () => setTouched(true);
  return (
    <div ref={place} className="bq-shelf-slot">
      <button
        type="button"
        className="bq-shelf-open bq-no-drag"
        aria-label={world.title}
        onPointerOver={touch}
        onFocus={touch}
        onClick={() => onOpen(world)}
      />
      {isNear && (
        <>
          <div className="bq-shelf-object">
            <div className="bq-shelf-picture">
              <LivePoster world={world} />
            </div>
            {world.worldNo != null && <span className="bq-shelf-number">{formatWorldNo(world.worldNo)}</span>}
            <DeskLabel onDesk={onDesk} />
          </div>
          {isTouched && <SlotPanel {...props} />}
        </>
      )}
    </div>
  );
}
