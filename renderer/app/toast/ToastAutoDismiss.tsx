import { useEffect } from 'react';
import { type ToastT, toast, useSonner } from 'sonner';

export const NOTIFICATION_DURATION_MS = 4000;

function DismissalTimer({ record }: { readonly record: ToastT }) {
  useEffect(() => {
    const duration = record.duration ?? NOTIFICATION_DURATION_MS;
    if (record.type === 'loading' || !Number.isFinite(duration)) return;
    const timer = setTimeout(() => toast.dismiss(record.id), duration);
    return () => clearTimeout(timer);
  }, [record]);
  return null;
}

/** The toast area stops its own clock while the pointer rests on it or the window is hidden; this one runs on. */
export function ToastAutoDismiss() {
  const { toasts } = useSonner();
  return toasts.map((record) => <DismissalTimer key={record.id} record={record} />);
}
