import { useState } from 'react';
import { isCalendar } from '../../../shared/clockTypes';
import { useLatest } from '../../app/motion/useLatest';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import type { OwnControls } from '../../codeClock/useOwnControls';
import { type ActiveClock, useActiveClockPublisher } from '../worlds/activeClock';

interface PublishedClock
  extends Pick<ActiveClock, 'clockScale' | 'hasDigits' | 'timeZone' | 'onOpenTimeZone' | 'onReset'> {
  readonly emoji: EmojiItem | null;
  readonly own: OwnControls;
}

/** Lets the controls around the stage know the clock on show. */
export function usePublishedClock(active: boolean, clock: PublishedClock): void {
  const { emoji, own, timeZone, clockScale, hasDigits } = clock;
  const latest = useLatest(clock);
  // Lasting ones: others would announce the same clock with every render.
  const [actions] = useState<Pick<ActiveClock, 'onOpenTimeZone' | 'onReset' | 'onOwnControlChange'>>(() => ({
    onOpenTimeZone: () => latest.current.onOpenTimeZone(),
    onReset: () => latest.current.onReset(),
    onOwnControlChange: (key, value) => latest.current.own.set(key, value),
  }));
  useActiveClockPublisher(
    active,
    emoji && {
      ...actions,
      clockId: emoji.id,
      clockScale,
      hasSecondHand: emoji.clockType === 'code',
      isCalendar: isCalendar(emoji.clockType),
      hasDigits,
      timeZone,
      ownControls: own.controls,
    },
  );
}
