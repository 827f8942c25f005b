import type { TFunction } from 'i18next';
import { type CSSProperties, useEffect } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { useLatest } from '../../app/motion/useLatest';
import { STAGE_ID } from '../worlds/useClockWindowSize';
import './TimeZoneToast.css';

const SHOWN_MS = 1600;
const SIDE_PX = 100;
const BELOW_PX = 44;
const EDGE_PX = 12;

/** In full screen it stands under the clock. */
export function placeUnder(clock: DOMRect | undefined): CSSProperties | undefined {
  if (!clock) return undefined;
  const { innerWidth: width, innerHeight: height } = window;
  const middle = Math.max(Math.min(SIDE_PX, width / 2), clock.x + clock.width / 2);
  return {
    left: Math.min(middle, Math.max(width / 2, width - SIDE_PX)),
    bottom: Math.max(EDGE_PX, height - clock.bottom - BELOW_PX),
  };
}

/** `city`: none for the computer's own zone. */
export const appliedText = (t: TFunction, city: string | null): string =>
  city === null ? t('已切换到系统时区') : t('已切换到 {{city}} 时间', { city });

interface Props {
  readonly city: string | null;
  /** None on the desktop, where it stands at the bottom of the window. */
  readonly place?: CSSProperties;
  readonly onEnd: () => void;
}

/** Shows what has become of the clock, for a moment. */
export function TimeZoneToast({ city, place, onEnd }: Props) {
  const { t } = useTranslation();
  const end = useLatest(onEnd);
  useEffect(() => {
    const timer = setTimeout(() => end.current(), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [end]);
  return createPortal(
    <p aria-hidden="true" className="bq-zone-toast" style={place}>
      {appliedText(t, city)}
    </p>,
    (!place && document.getElementById(STAGE_ID)) || document.body,
  );
}
