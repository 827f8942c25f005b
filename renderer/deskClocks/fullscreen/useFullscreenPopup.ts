import { useEffect, useId } from 'react';
import { useLatest } from '../../app/motion/useLatest';

/** Lets Escape close what is open before it ends full screen, where the main process hears the key first. */
export function useFullscreenPopup(open: boolean, onDismiss: () => void): void {
  const id = useId();
  const dismiss = useLatest(onDismiss);
  useEffect(() => {
    if (!open) return;
    const press = (event: KeyboardEvent) => {
      // In the middle of a word it takes back the word.
      if (event.key !== 'Escape' || event.isComposing) return;
      event.preventDefault();
      event.stopPropagation();
      if (!event.repeat) dismiss.current();
    };
    const ipc = globalThis.desktopBridge?.ipc;
    const stopListening = ipc?.on('emoji-pack-dismiss-fullscreen-popups', () => dismiss.current());
    ipc?.sendMessage('emoji-pack-set-fullscreen-popup-open', id, true);
    window.addEventListener('keydown', press, true);
    return () => {
      window.removeEventListener('keydown', press, true);
      ipc?.sendMessage('emoji-pack-set-fullscreen-popup-open', id, false);
      stopListening?.();
    };
  }, [open, id, dismiss]);
}
