import { type ComponentProps, type ReactNode, type RefObject, useState } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { TimeZoneDialog } from './TimeZoneDialog';
import { appliedText, placeUnder, TimeZoneToast } from './TimeZoneToast';
import { useClockTimeZone } from './useClockTimeZone';
import { usePanelExpansion } from './usePanelExpansion';

export interface ClockTimeZoneDialog {
  /** The zone to draw the clock in: the one that is being tried, else the clock's own. */
  readonly timeZone: string | null;
  readonly openDialog: () => void;
  readonly open: boolean;
  readonly dialog: ReactNode;
}

type ClockId = number | null | undefined;

interface Opened {
  readonly clockId: ClockId;
  readonly isFullscreen: boolean;
  readonly tried: string | null;
}

interface Applied extends Pick<ComponentProps<typeof TimeZoneToast>, 'city' | 'place'> {
  readonly clockId: ClockId;
}

/** The time zone of one clock, with the dialog that changes it. */
export function useClockTimeZoneDialog(
  clockId: ClockId,
  isFullscreen = false,
  enabled = true,
  clock?: RefObject<HTMLElement | null>,
): ClockTimeZoneDialog {
  const { t } = useTranslation();
  const { timeZone, setTimeZone } = useClockTimeZone(clockId);
  const [opened, setOpened] = useState<Opened | null>(null);
  const [applied, setApplied] = useState<Applied | null>(null);
  const close = () => setOpened(null);

  // It belongs to one clock in one place: with either of them it goes at once.
  const open = enabled && opened?.clockId === clockId && opened?.isFullscreen === isFullscreen;
  if (opened && !open) close();
  if (applied && !(enabled && applied.clockId === clockId)) setApplied(null);
  const panel = usePanelExpansion(open && !isFullscreen, close);

  return {
    timeZone: open ? opened.tried : timeZone,
    openDialog() {
      if (!enabled) return;
      setApplied(null);
      setOpened({ clockId, isFullscreen, tried: timeZone });
    },
    open,
    dialog: (
      <>
        {open &&
          (isFullscreen || panel) &&
          createPortal(
            <TimeZoneDialog
              panel={panel}
              timeZone={timeZone}
              onPreview={(tried) => setOpened((current) => current && { ...current, tried })}
              onClose={close}
              onConfirm={(zone, city) => {
                setTimeZone(zone);
                const place = isFullscreen ? placeUnder(clock?.current?.getBoundingClientRect()) : undefined;
                setApplied({ clockId, city: zone === null ? null : city, place });
                close();
              }}
            />,
            document.body,
          )}
        {/* Always there: of a line that comes with its text, screen readers may say nothing. */}
        <p role="status" className="bq-sr-only">
          {applied && appliedText(t, applied.city)}
        </p>
        {applied && <TimeZoneToast city={applied.city} place={applied.place} onEnd={() => setApplied(null)} />}
      </>
    ),
  };
}
