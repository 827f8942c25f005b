import { useEffect } from 'react';
import { type ToastT, toast, useSonner } from 'sonner';

export const NOTIFICATION_DURATION_MS = 4000;

/** Whoever presses a button again gets the same notice again, or the next plain one: one is enough. */
const isFollowedBy = (record: ToastT, newer: ToastT): boolean =>
  newer.type === record.type &&
  (record.type === undefined || (newer.title === record.title && newer.description === record.description));

interface TimerProps {
  readonly record: ToastT;
  readonly isOutdated: boolean;
}

function DismissalTimer({ record, isOutdated }: TimerProps) {
  useEffect(() => {
    const duration = record.duration ?? NOTIFICATION_DURATION_MS;
    if (record.type === 'loading' || !Number.isFinite(duration)) return;
    const timer = setTimeout(() => toast.dismiss(record.id), isOutdated ? 0 : duration);
    return () => clearTimeout(timer);
  }, [record, isOutdated]);
  return null;
}

/** The toast area stops its own clock while the pointer rests on it or the window is hidden; this one runs on. */
export function ToastAutoDismiss() {
  const { toasts } = useSonner();
  // The newest comes first.
  return toasts.map((record, index) => {
    const isOutdated = toasts.slice(0, index).some((newer) => isFollowedBy(record, newer));
    return <DismissalTimer key={record.id} record={record} isOutdated={isOutdated} />;
  });
}
