/*
 * Answers the main process's request to close at once when animation is skipped, and otherwise
 * first reports closing, so that the caller can play its exit and then call completeClose.
 */
import { useEffect, useState } from 'react';

const answer = (): void => globalThis.desktopBridge?.ipc.sendMessage('window-close-ready');

/** Lets the page leave before its window closes. */
export function useCloseHandshake(skipAnimation: boolean): { closing: boolean; completeClose: () => void } {
  const [closing, setClosing] = useState(false);
  useEffect(() => {
    const close = () => (skipAnimation ? answer() : setClosing(true));
    return globalThis.desktopBridge?.ipc.on('window-close-request', close);
  }, [skipAnimation]);
  return {
    closing,
    completeClose() {
      if (closing) answer();
    },
  };
}
