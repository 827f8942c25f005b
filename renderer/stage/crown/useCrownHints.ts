/*
 * Tells whether the crown still needs explaining, by asking the desktop bridge once on mount and
 * reporting back when the crown is turned.
 */
import { useCallback, useEffect, useRef, useState } from 'react';

export interface CrownHints {
  /** Somebody has turned the crown since the program was started: no need to explain it. */
  readonly used: boolean;
  readonly markUsed: () => void;
}

const askUsed = async (): Promise<boolean> => (await globalThis.desktopBridge?.ipc.invoke('stage-hints-used')) ?? false;

export function useCrownHints(): CrownHints {
  // Starts as used, so that no hint shows before the answer is there.
  const [used, setUsed] = useState(true);
  const isMarked = useRef(false);

  useEffect(() => {
    let isCurrent = true;
    const adopt = (answer: boolean) => {
      // A late answer must not undo a mark made meanwhile. A failed request counts as not used.
      if (isCurrent && !isMarked.current) setUsed(answer);
    };
    askUsed().then(adopt, () => adopt(false));
    return () => {
      isCurrent = false;
    };
  }, []);

  const markUsed = useCallback(() => {
    isMarked.current = true;
    setUsed(true);
    globalThis.desktopBridge?.ipc.sendMessage('stage-hints-dismiss');
  }, []);
  return { used, markUsed };
}
